#include "player/save/cloud_save.h"

#include "base/busy.h"
#include "player/save/player_collection_name.h"

void CloudSave::See(CloudDocumentState document) {
    // Forgets the documents of another player.
    std::erase_if(_seen, [&](const auto& known) { return known.second.id != document.id; });
    std::string collection = document.collection;
    _seen.insert_or_assign(std::move(collection), std::move(document));
}

bool CloudSave::IsKnown(const std::string& playerId) const {
    auto account = _seen.find(std::string(PlayerCollectionName::PLAYER_AUTH));
    return account != _seen.end() && account->second.id == playerId;
}

bool CloudSave::Has(const std::string& collection, const std::string& playerId) const {
    auto known = _seen.find(collection);
    return known != _seen.end() && known->second.id == playerId && known->second.fields;
}

Task<bool> CloudSave::Write(CloudDocuments::States changes) {
    co_await Until([this] { return !_isWriting; });
    if (changes.empty() || !IsKnown(changes.front().id)) co_return false;
    Busy busy(*this, _isWriting);
    bool isDone = co_await Single<CloudDocuments>().Change(changes, Seen());
    if (!isDone) Forget();
    for (CloudDocumentState& change : changes) {
        if (isDone) See(std::move(change));
    }
    co_return isDone;
}

Task<bool> CloudSave::IsAsSeen() { return Single<CloudDocuments>().Change({}, Seen()); }

CloudDocuments::States CloudSave::Seen() const {
    CloudDocuments::States seen;
    for (const auto& [collection, document] : _seen) seen.push_back(document);
    return seen;
}
