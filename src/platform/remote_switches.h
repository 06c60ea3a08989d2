#pragma once
#include "base/task.h"
#include "base/value.h"

// Values that the operator can change after the release. On a desktop they come from the file
// switches/game.json in the cloud folder, like {"game_version": "1.0.0"}; other platforms have their own
// class.
class RemoteSwitches {
public:
    enum class FetchStatus { Success, Failure, Pending };

    virtual ~RemoteSwitches() = default;
    virtual void SetDefaults(ValueMap defaults) { _defaults = std::move(defaults); }
    // Asks for new values, which take effect with Activate().
    virtual Task<FetchStatus> Fetch(double longestWait);
    virtual void Activate();
    // The activated value, else the default, else null.
    virtual Value Get(std::string_view key);

private:
    ValueMap _defaults;
    std::optional<ValueMap> _active;  // kept on the device for starts without a network
    ValueMap _fetched;
};
