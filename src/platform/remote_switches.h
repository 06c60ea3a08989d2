#pragma once
#include "base/task.h"
#include "base/value.h"

// Values that the makers can change while the game is out. On a desktop they come from the file
// switches/game.json of the cloud folder, {"game_version": "1.0.0"}; other platforms provide their own.
class RemoteSwitches {
public:
    enum class FetchStatus { Success, Failure, Pending };

    virtual ~RemoteSwitches() = default;
    virtual void SetDefaults(ValueMap defaults) { _defaults = std::move(defaults); }
    // Asks for new values, which count from Activate on.
    virtual Task<FetchStatus> Fetch(double longestWait);
    virtual void Activate();
    // Fetched, else the default, else null.
    virtual Value Get(std::string_view key);

private:
    ValueMap _defaults;
    std::optional<ValueMap> _active;  // kept on the device for starts without a network
    ValueMap _fetched;
};
