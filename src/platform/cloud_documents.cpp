#include "platform/cloud_documents.h"

#include <filesystem>

#include "engine/folders.h"
#include "platform/cloud_folder.h"

namespace {

std::string FileOf(const std::string& collection, const std::string& id) {
    if (id.empty()) throw std::invalid_argument("a document needs an id");
    return Single<CloudFolder>().FileOf("documents/" + collection, id);
}

}

Task<std::optional<ValueMap>> CloudDocument::Get() const {
    return Single<CloudDocuments>().Get(_collection, _id);
}
Task<> CloudDocument::Set(ValueMap fields) const {
    return Single<CloudDocuments>().Set(_collection, _id, std::move(fields));
}
Task<> CloudDocument::Delete() const { return Single<CloudDocuments>().Delete(_collection, _id); }

Task<std::optional<ValueMap>> CloudDocuments::Get(std::string collection, std::string id) {
    co_await Single<CloudFolder>().Answer(collection);
    std::string file = FileOf(collection, id);
    if (!std::filesystem::exists(file)) co_return std::nullopt;
    std::string text = ReadFile(file);
    // A file that a power cut has damaged is no document any more.
    Value content;
    Guarded([&] { content = ParseJson(text); });
    ValueMap* fields = content.As<ValueMap>();
    if (!fields) co_return std::nullopt;
    co_return std::move(*fields);
}

Task<> CloudDocuments::Set(std::string collection, std::string id, ValueMap fields) {
    co_await Single<CloudFolder>().Answer(collection);
    WriteFileSafely(FileOf(collection, id), WriteJson(fields, true));
}

Task<> CloudDocuments::Delete(std::string collection, std::string id) {
    co_await Single<CloudFolder>().Answer(collection);
    std::filesystem::remove(FileOf(collection, id));
}
