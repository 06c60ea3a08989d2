#pragma once
#include "base/handle.h"
#include "platform/cloud_documents.h"

// The player's save in the cloud. The player's other devices write there too. This class remembers the
// documents as this device last saw them, and changes them only if they are still the same: so nothing unseen
// is overwritten.
class CloudSave : public Mortal {
public:
    // Call it after loading a document, or if the document may be overwritten for another reason.
    void See(CloudDocumentState document);
    // After this, the documents must be loaded again before an upload.
    void Forget() { _seen.clear(); }

    // True if the account of this player was seen. Nothing is written before that.
    bool IsKnown(const std::string& playerId) const;
    bool Has(const std::string& collection, const std::string& playerId) const;

    // Writes all changes, or none if it throws. Returns false if the account of this player was not seen, or
    // if another device has changed a document since: then it also forgets all documents.
    Task<bool> Write(CloudDocuments::States changes);
    // Returns whether all documents are still as this device last saw them.
    Task<bool> IsAsSeen();

private:
    CloudDocuments::States Seen() const;

    std::map<std::string, CloudDocumentState> _seen;  // by collection
    bool _isWriting = false;
};
