#pragma once
#include "base/handle.h"
#include "platform/cloud_documents.h"

// The player's save in the cloud, where his other devices write, too. It remembers how the documents looked
// when this device last saw them, and changes them only while they still do: nothing unseen is ever replaced.
class CloudSave : public Mortal {
public:
    // What stands there was loaded, or may be replaced for another good reason.
    void See(CloudDocumentState document);
    // Nobody knows what an upload would replace: it has to be looked at again.
    void Forget() { _seen.clear(); }

    // Whether this player's account was seen, without which nothing is written.
    bool IsKnown(const std::string& playerId) const;
    bool Has(const std::string& collection, const std::string& playerId) const;

    // All of it or, when it throws, nothing. False when another device has been there since: then nothing is
    // known any more.
    Task<bool> Write(CloudDocuments::States changes);
    // Whether everything still looks as it was seen.
    Task<bool> IsAsSeen();

private:
    std::map<std::string, CloudDocumentState> _seen;  // by collection
    bool _isWriting = false;
};
