#include "platform/cloud_folder.h"

#include <filesystem>

#include "engine/device.h"
#include "engine/folders.h"
#include "engine/preferences.h"

CloudFolder::CloudFolder() : _path(Single<Preferences>().Get("cloud_folder")) {
    if (_path.empty()) {
        _path = Single<Folders>().data + "/cloud";
        std::error_code ignored;  // Answer() reports a missing folder
        if (!IsInUse()) std::filesystem::create_directories(_path, ignored);
    }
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

bool CloudFolder::Does(Behaviour behaviour, const std::vector<std::string>& topics) const {
    return std::ranges::any_of(topics, [&](const std::string& topic) {
        auto known = behaviours.find(topic);
        if (known == behaviours.end()) known = behaviours.find("");
        return known != behaviours.end() && known->second == behaviour;
    });
}

Task<> CloudFolder::Answer(std::vector<std::string> topics) {
    if (isMissing) throw std::runtime_error("there is no cloud");
    if (Does(Behaviour::Slow, topics)) co_await RealSeconds(SLOW_SECONDS);
    if (Does(Behaviour::Failing, topics) || !HasNetwork()) {
        throw std::runtime_error("the cloud does not answer");
    }
    // A missing folder must not look like a cloud without saves: it may be a disk that is not mounted.
    if (!std::filesystem::is_directory(IsInUse() ? _path + "/accounts" : _path))
        throw std::runtime_error("there is no cloud folder " + _path);
}

bool CloudFolder::IsInUse() {
    std::error_code ignored;
    return std::filesystem::exists(UserFile(), ignored);
}

bool CloudFolder::IsShared() const {
    std::error_code error;
    auto place = [&error](const std::string& path) {
        return error ? "" : std::filesystem::weakly_canonical(path, error).string() + "/";
    };
    std::string own = place(Single<Folders>().data), cloud = place(_path);
    return !error && !cloud.starts_with(own);
}

std::string CloudFolder::UserFile() { return Single<Folders>().data + "/account.json"; }

std::string CloudFolder::FileNameOf(std::string_view name) {
    std::string file;
    for (unsigned char letter : name) {
        bool isPlain = std::isalnum(letter) || letter == '_' || letter == '-' || letter == '@';
        file += isPlain || (letter == '.' && !file.empty()) ? std::string(1, letter)
                                                            : fmt::format("%{:02x}", letter);
    }
    return file + ".json";
}
