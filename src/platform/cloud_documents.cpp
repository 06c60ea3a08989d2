#include "platform/cloud_documents.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>

#include "engine/device.h"
#include "engine/files_together.h"
#include "engine/folders.h"
#include "platform/background_work.h"
#include "platform/cloud_folder.h"

namespace {

namespace fs = std::filesystem;

std::string Folder() { return Single<CloudFolder>().Path() + "/documents"; }

// The path of a document, relative to Folder().
std::string FileOf(const std::string& collection, const std::string& id) {
    if (id.empty()) throw std::invalid_argument("a document needs an id");
    return collection + "/" + CloudFolder::FileNameOf(id);
}

// Locks the cloud folder for one device. Two devices that both found everything as expected would otherwise
// mix their saves.
class Turn {
public:
    explicit Turn(const std::string& folder)
        : _folder(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
        constexpr int patience = 500;
        // If the folder cannot be locked, goes on without a lock.
        for (int attempt = 0; flock(_folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; ++attempt) {
            if (attempt == patience) {
                close(_folder);
                throw std::runtime_error("another device does not leave the cloud");
            }
            usleep(10'000);
        }
    }
    ~Turn() {
        if (_folder >= 0) close(_folder);
    }
    Turn(const Turn&) = delete;

private:
    int _folder;
};

// Lists that devices left behind when they were interrupted while they changed several documents.
std::vector<std::string> ListsOfChanges(const std::string& folder) {
    std::vector<std::string> lists;
    std::error_code ignored;  // there is no folder yet
    for (const auto& entry : fs::directory_iterator(folder, ignored)) {
        std::string name = entry.path().filename();
        if (name.starts_with("next-") && name.ends_with(".json")) lists.push_back(entry.path());
    }
    return lists;
}

// Completes these changes. Any device may do so while it holds the Turn.
void FinishChanges(const std::string& folder) {
    for (const std::string& list : ListsOfChanges(folder)) FilesTogether(list).Finish();
}

std::optional<ValueMap> ReadDocument(const std::string& path) {
    std::optional<std::string> text = ReadFileIfThere(path);
    if (!text) return std::nullopt;
    try {
        Value content = ParseJson(*text);
        if (ValueMap* fields = content.As<ValueMap>()) return std::move(*fields);
    } catch (const std::exception&) {
    }
    throw DamagedDocument(path + " is no document");
}

}

Task<std::optional<ValueMap>> CloudDocument::Get() const {
    return Single<CloudDocuments>().Get(_collection, _id);
}
Task<> CloudDocument::Set(ValueMap fields) const {
    co_await Single<CloudDocuments>().Change({{_collection, _id, std::move(fields)}});
}
Task<> CloudDocument::Delete() const {
    co_await Single<CloudDocuments>().Change({{_collection, _id, std::nullopt}});
}

Task<std::optional<ValueMap>> CloudDocuments::Get(std::string collection, std::string id) {
    std::string file = FileOf(collection, id);
    co_await Single<CloudFolder>().Answer({std::move(collection)});
    auto read = [cloud = Single<CloudFolder>().Path(), folder = Folder(), file] {
        if (!ListsOfChanges(folder).empty()) {
            Turn turn(cloud);
            FinishChanges(folder);
        }
        return ReadDocument(folder + "/" + file);
    };
    std::optional<ValueMap> fields = co_await Single<BackgroundWork>().Do(read);
    co_return fields;
}

Task<bool> CloudDocuments::Change(States changes, States expected) {
    std::vector<std::string> topics;
    FilesTogether::Changes files;
    for (const CloudDocumentState& change : changes) {
        topics.push_back(change.collection);
        auto& text = files[FileOf(change.collection, change.id)];
        if (change.fields) text = WriteJson(*change.fields, true);
    }
    for (const CloudDocumentState& each : expected) topics.push_back(each.collection);
    co_await Single<CloudFolder>().Answer(std::move(topics));
    std::string list = fmt::format("{}/next-{}.json", Folder(), Single<Device>().uniqueId);
    auto write = [cloud = Single<CloudFolder>().Path(), folder = Folder(), list, files, expected]() mutable {
        Turn turn(cloud);
        FinishChanges(folder);
        for (const CloudDocumentState& each : expected) {
            if (ReadDocument(folder + "/" + FileOf(each.collection, each.id)) != each.fields) return false;
        }
        std::erase_if(files, [&](const auto& file) {
            return ReadFileIfThere(folder + "/" + file.first) == file.second;
        });
        FilesTogether(list).Change(files);
        return true;
    };
    bool isChanged = co_await Single<BackgroundWork>().Do(write);
    co_return isChanged;
}
