#pragma once
#include <filesystem>

#include "player/account/account_service.h"
#include "tests/player/save/played_device.h"
#include "tests/temporary_folder.h"
#include "tests/test.h"

namespace fs = std::filesystem;

// A linked player with 100 gold, saved on the device and in the cloud.
class SaveChoice : public testing::Test {
public:
    SaveChoice() {
        PlayedDevice device(DataFolder(), CloudFolderPath());
        EXPECT_EQ(device.Start(), LogicCode::SUCCESS);
        device.SetGold(100);
        device.SetPets("cat");
        EXPECT_EQ(Bind(device), LogicCode::SUCCESS);
    }

    static LogicCode Bind(PlayedDevice& device) {
        return device.Await(Single<AccountService>().Bind(AuthMethod::LOGIN_GOOGLE))->LogicCode;
    }

    std::string DataFolder(const std::string& device = "phone") const { return _folder.path + "/" + device; }
    std::string CloudFolderPath() const { return _folder.path + "/cloud"; }
    PlayedDevice On(const std::string& device) const {
        return PlayedDevice(DataFolder(device), CloudFolderPath());
    }

    // Changes one field of the player's document, or removes it.
    void ChangeDocument(std::string_view collection, std::string_view field, Value value) const {
        for (const auto& file :
             fs::directory_iterator(CloudFolderPath() + "/documents/" + std::string(collection))) {
            Value content = ParseJson(ReadFile(file.path()));
            content.As<ValueMap>()->Set(field, std::move(value));
            WriteFileSafely(file.path(), WriteJson(content));
        }
    }
    void RemoveDocuments(std::string_view collection = "") const {
        fs::remove_all(CloudFolderPath() + "/documents/" + std::string(collection));
    }
    // Returns all documents in the cloud, by file.
    std::map<std::string, std::string> Documents() const {
        std::map<std::string, std::string> documents;
        for (const auto& file : fs::recursive_directory_iterator(CloudFolderPath() + "/documents")) {
            if (file.is_regular_file()) documents[file.path()] = ReadFile(file.path());
        }
        return documents;
    }

    // Plays each case from the same state.
    template <class Cases, class Play>
    void ForEach(const Cases& cases, Play play) {
        fs::path start = _folder.path + "-start";
        fs::rename(_folder.path, start);
        for (const auto& each : cases) {
            fs::remove_all(_folder.path);
            fs::copy(start, _folder.path, fs::copy_options::recursive);
            play(each);
        }
        fs::remove_all(start);
    }

protected:
    TemporaryFolder _folder;
};
