#pragma once
#include "base/task.h"

// Stands for the cloud on a desktop: a folder with accounts, documents and switches. Two copies of the game
// with data folders of their own and one cloud folder are like two devices of one player. Preferences:
//
//   cloud_folder  path of the folder. It must exist. After the first sign-in on this device, it must also
//                 contain the accounts. If empty: "cloud" in the data folder, created at the first sign-in
//   cloud         how the cloud behaves, for tests: "missing" (this build has no cloud), "offline" (no
//                 network at all), "slow", "failing"; or for one collection: "player_gears=failing"
class CloudFolder {
public:
    enum class Behaviour { Working, Slow, Failing };
    static constexpr double SLOW_SECONDS = 20;

    CloudFolder();

    // Whether the device has any network; known at once.
    bool HasNetwork() const;
    // Returns when the cloud would have answered about these topics. Throws if it does not answer or if the
    // folder is missing. Call it before each use of a file.
    Task<> Answer(std::vector<std::string> topics);
    const std::string& Path() const { return _path; }
    // False for a folder inside the data folder, which is lost together with the device.
    bool IsShared() const;
    // The path of a file in one of the cloud's folders. `name` may have any characters.
    std::string FileOf(std::string_view folder, std::string_view name) const {
        return fmt::format("{}/{}/{}", _path, folder, FileNameOf(name));
    }
    static std::string FileNameOf(std::string_view name);
    // The file on the device that remembers the signed-in account, so that it is known without a network.
    static std::string UserFile();

    bool isMissing = false;
    std::map<std::string, Behaviour> behaviours;  // by topic; "" for all that are not listed

private:
    static bool IsInUse();
    void Behave(std::string_view text);
    bool Does(Behaviour behaviour, const std::vector<std::string>& topics) const;

    std::string _path;
};
