#pragma once
#include "base/task.h"
#include "platform/cloud_documents.h"
#include "player/save/base_player_component.h"

enum class RecordForm;

// What stands in the cloud. Only what was found or is definitely missing may be written over.
enum class CloudAnswer {
    Found,
    Missing,
    Failed,   // no answer
    Damaged,  // it makes no sense, however often it is read
    Newer,    // from a newer version of the game
};

// Written by a newer version of the game: writing it back would lose what this one does not know.
struct NewerRecord : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Everything about the slot of a collection that does not depend on the type of its record.
//
// A slot knows up to three copies: the device's, the cloud's, and the pending one that writes and uploads
// send. After the first save the device's and the pending one are the living record of the owning service.
class SaveSlot {
public:
    static constexpr double SAVE_FIRESTORE_INTERVAL = 60;  // seconds between two uploads of one collection
    static constexpr double LONGEST_CLOUD_WAIT = 5;  // seconds that a start or a link waits for an answer

    explicit SaveSlot(std::string_view collectionName);
    SaveSlot(const SaveSlot&) = delete;
    virtual ~SaveSlot() = default;

    const std::string& CollectionName() const { return _collectionName; }
    const std::string& PlayerId() const { return _playerId; }
    // From now on the slot reads and writes the documents of this player.
    void Initialize(std::string playerId) { _playerId = std::move(playerId); }

    Task<> LoadOffline(std::string playerId);  // takes a frame, so that many loads spread over many
    // Reads this player's cloud copy; the slot itself stays with the player it has.
    Task<CloudAnswer> LoadOnline(std::string playerId);
    bool HasDeviceCopy() const { return _snapshotFromDevice != nullptr; }
    bool IsDeviceCopyLost() const;  // its file was damaged
    using SharedRecord = std::shared_ptr<BasePlayerComponent>;
    const SharedRecord& CloudCopy() const { return _snapshotFromFirestore; }
    void SetCloudCopy(SharedRecord copy) { _snapshotFromFirestore = std::move(copy); }

    // Writes the pending copy to its file.
    void TrySaveOffline();
    // True once a minute, for a slot that has something to upload.
    bool TakeTurnToUpload();
    // How the document has to look: like the pending copy; gone, when a choice has left the collection
    // without one. Empty when there is nothing to change.
    std::optional<CloudDocumentState> DocumentToUpload();
    // What was not saved in this run is uploaded, too: the cloud has nothing.
    void UploadDeviceCopy();
    // Writes the pending copy to its file and starts its upload.
    void ForceSaveData();
    // Uploads the pending copy; ends when the cloud has it or does not answer.
    Task<> SaveToFireStore();
    // Writes the device copy to its file and leaves the pending one alone.
    void SaveDeviceCopy();

    // Keeps one of the two copies and writes it to its file. Where the chosen side has none, the collection
    // starts anew.
    void OnSelectSnapshotAndSave(bool selectLocal);

    void DeleteDataOffline();

    // Tools of the developer panel: an upload for guests too, and the device copy as a text and back.
    Task<> CheatSaveOnline();
    std::string BindDataToSave() const;
    void LoadDataFromServerAdmin(const std::string& jsonData);

protected:
    virtual std::string_view ClassName() const = 0;
    virtual Value Write(const BasePlayerComponent& record, RecordForm form) const = 0;
    virtual SharedRecord Read(const Value& value, RecordForm form) const = 0;

    const SharedRecord& FindSnapshot() const {
        return _snapshotFromDevice ? _snapshotFromDevice : _snapshotFromFirestore;
    }
    void Save(SharedRecord record);

    SharedRecord _snapshotFromFirestore;
    SharedRecord _snapshotFromDevice;

private:
    void SaveToDevice(BasePlayerComponent& record);
    SharedRecord LoadFromDevice();
    Task<CloudDocumentState> LoadFromFirestore(std::string playerId);

    std::string _playerId;
    std::string _collectionName;
    DateTime _lastSaveTimeOnline;
    SharedRecord _offlineNeedSaveData;  // the pending copy
};
