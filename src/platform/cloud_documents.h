#pragma once
#include "base/task.h"
#include "base/value.h"

// One document in the cloud. Every operation throws when the cloud does not answer.
class CloudDocument {
public:
    CloudDocument(std::string collection, std::string id)
        : _collection(std::move(collection)), _id(std::move(id)) {}

    Task<std::optional<ValueMap>> Get() const;  // empty when there is none
    Task<> Set(ValueMap fields) const;          // replaces all of it
    Task<> Delete() const;

private:
    std::string _collection;
    std::string _id;
};

// The documents of all players, by collection and id. On a desktop they are files of the cloud folder; other
// platforms provide their own.
class CloudDocuments {
public:
    virtual ~CloudDocuments() = default;
    virtual Task<std::optional<ValueMap>> Get(std::string collection, std::string id);
    virtual Task<> Set(std::string collection, std::string id, ValueMap fields);
    virtual Task<> Delete(std::string collection, std::string id);
};
