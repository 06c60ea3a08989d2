#pragma once
#include "base/task.h"

// What a desktop has for a cloud: a folder that keeps accounts, documents and switches. Two copies of the
// game with data folders of their own and one cloud folder are two devices of one player. Preferences:
//
//   cloud_folder  where it is; it has to exist, and to know the device's user, once there is one. When empty,
//                 "cloud" in the data folder, which is made for the first user
//   cloud         how it behaves, so that every branch can be played: "missing" (this build has no cloud),
//                 "offline" (no network at all), "slow", "failing"; or one collection: "player_gears=failing"
class CloudFolder {
public:
    enum class Behaviour { Working, Slow, Failing };
    static constexpr double SLOW_SECONDS = 20;

    CloudFolder();

    // Whether the device has a network at all; answers at once.
    bool HasNetwork() const;
    // Ends when the cloud would have answered about these topics; throws when it does not, or when the folder
    // is gone. Before every use of a file.
    Task<> Answer(std::vector<std::string> topics);
    const std::string& Path() const { return _path; }
    // False for a folder inside the data folder, which is lost together with the device.
    bool IsShared() const;
    // The file of a thing in one of the cloud's folders, whatever signs its name has.
    std::string FileOf(std::string_view folder, std::string_view name) const {
        return fmt::format("{}/{}/{}", _path, folder, FileNameOf(name));
    }
    static std::string FileNameOf(std::string_view name);
    // The signed-in user is remembered on the device, so that he is known without a network.
    static std::string UserFile();

    bool isMissing = false;
    std::map<std::string, Behaviour> behaviours;  // by topic; "" for all that are not listed

private:
    static bool IsInUse();
    void Behave(std::string_view text);
    bool Does(Behaviour behaviour, const std::vector<std::string>& topics) const;

    std::string _path;
};
