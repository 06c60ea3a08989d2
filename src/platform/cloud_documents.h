#pragma once
#include "base/task.h"
#include "base/value.h"

// A document is there, and makes no sense. Asking again will not help unless another device mends it.
struct DamagedDocument : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// One document in the cloud. Every operation throws when the cloud does not answer.
class CloudDocument {
public:
    CloudDocument(std::string collection, std::string id)
        : _collection(std::move(collection)), _id(std::move(id)) {}

    Task<std::optional<ValueMap>> Get() const;  // empty when there is none; may throw DamagedDocument
    Task<> Set(ValueMap fields) const;          // replaces all of it
    Task<> Delete() const;

private:
    std::string _collection;
    std::string _id;
};

struct CloudDocumentState {
    std::string collection;
    std::string id;
    std::optional<ValueMap> fields;  // none: there is no such document
};

// The documents of all players, by collection and id. On a desktop they are files of the cloud folder; other
// platforms provide their own.
class CloudDocuments {
public:
    using States = std::vector<CloudDocumentState>;

    virtual ~CloudDocuments() = default;
    virtual Task<std::optional<ValueMap>> Get(std::string collection, std::string id);
    // Gives several documents a new state: all of them or, when it throws, none. False, and nothing has
    // changed, when one of `expected` does not look like that any more: somebody else was there.
    virtual Task<bool> Change(States changes, States expected = {});
};
