#pragma once
#include "base/task.h"
#include "base/value.h"

// The document exists but cannot be read. Trying again only helps if another device has replaced it.
struct DamagedDocument : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One document in the cloud. Every operation throws if the cloud does not answer.
class CloudDocument {
public:
    CloudDocument(std::string collection, std::string id)
        : _collection(std::move(collection)), _id(std::move(id)) {}

    Task<std::optional<ValueMap>> Get() const;  // nothing if it does not exist; may throw DamagedDocument
    Task<> Set(ValueMap fields) const;          // replaces the whole document
    Task<> Delete() const;

private:
    std::string _collection;
    std::string _id;
};

struct CloudDocumentState {
    std::string collection;
    std::string id;
    std::optional<ValueMap> fields;  // empty: the document does not exist
};

// The documents of all players, by collection and id. On a desktop they are files in the cloud folder; other
// platforms provide a class of their own.
class CloudDocuments {
public:
    using States = std::vector<CloudDocumentState>;

    virtual ~CloudDocuments() = default;
    virtual Task<std::optional<ValueMap>> Get(std::string collection, std::string id);
    // Changes several documents: all of them, or none if it throws. Returns false and changes nothing if one
    // of `expected` is different now, because another device has changed it.
    virtual Task<bool> Change(States changes, States expected = {});
};
