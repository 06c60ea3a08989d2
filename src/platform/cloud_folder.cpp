#include "platform/cloud_folder.h"

#include "engine/device.h"
#include "engine/folders.h"
#include "engine/preferences.h"

CloudFolder::CloudFolder() : _path(Single<Preferences>().Get("cloud_folder")) {
    if (_path.empty()) _path = Single<Folders>().data + "/cloud";
    Behave(Single<Preferences>().Get("cloud"));
}

void CloudFolder::Behave(std::string_view text) {
    if (text == "missing") isMissing = true;
    if (text == "offline") Single<Device>().isNetworkReachable = false;
    size_t equals = text.find('=');
    std::string topic(equals == text.npos ? "" : text.substr(0, equals));
    std::string_view behaviour = text.substr(equals + 1);
    if (behaviour == "slow") behaviours[topic] = Behaviour::Slow;
    if (behaviour == "failing") behaviours[topic] = Behaviour::Failing;
}

bool CloudFolder::HasNetwork() const { return Single<Device>().isNetworkReachable; }

Task<> CloudFolder::Answer(std::string topic) {
    if (isMissing) throw std::runtime_error("there is no cloud");
    auto known = behaviours.find(topic);
    if (known == behaviours.end()) known = behaviours.find("");
    Behaviour behaviour = known == behaviours.end() ? Behaviour::Working : known->second;
    if (behaviour == Behaviour::Slow) co_await RealSeconds(SLOW_SECONDS);
    if (behaviour == Behaviour::Failing || !HasNetwork()) {
        throw std::runtime_error("the cloud does not answer");
    }
}

std::string CloudFolder::FileOf(std::string_view folder, std::string_view name) const {
    std::string file;
    for (unsigned char letter : name) {
        bool isPlain = std::isalnum(letter) || letter == '_' || letter == '-' || letter == '@';
        file += isPlain || (letter == '.' && !file.empty()) ? std::string(1, letter)
                                                            : fmt::format("%{:02x}", letter);
    }
    return fmt::format("{}/{}/{}.json", _path, folder, file);
}
