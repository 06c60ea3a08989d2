#pragma once
#include "base/task.h"
#include "platform/cloud_documents.h"
#include "player/save/base_player_component.h"

enum class RecordForm;

// The result of reading a document from the cloud. Only found and missing documents may be overwritten.
enum class CloudAnswer {
    Found,
    Missing,
    Failed,   // no answer
    Damaged,  // makes no sense, even after several attempts
    Newer,    // from a newer version of the game
};

// Written by a newer version of the game. Writing it back would lose the fields that this version does not
// know.
struct NewerRecord : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The parts of a collection's slot that do not depend on the type of its record.
//
// A slot has up to three copies: the device's, the cloud's, and the pending copy that is written and
// uploaded. After the first save, the device's copy and the pending copy are the same object: the record that
// the service changes.
class SaveSlot {
public:
    static constexpr double SAVE_FIRESTORE_INTERVAL = 60;  // seconds between two uploads of one collection
    static constexpr double LONGEST_CLOUD_WAIT = 5;  // seconds that a start or a link waits for an answer

    explicit SaveSlot(std::string_view collectionName);
    SaveSlot(const SaveSlot&) = delete;
    virtual ~SaveSlot() = default;

    const std::string& CollectionName() const { return _collectionName; }
    const std::string& PlayerId() const { return _playerId; }
    // Sets the player whose documents the slot reads and writes.
    void Initialize(std::string playerId) { _playerId = std::move(playerId); }

    Task<> LoadOffline(std::string playerId);  // waits a frame, so that many loads do not stop the game
    // Reads the cloud's copy of this player. Does not change the player of the slot.
    Task<CloudAnswer> LoadOnline(std::string playerId);
    bool HasDeviceCopy() const { return _snapshotFromDevice != nullptr; }
    bool IsDeviceCopyLost() const;  // its file was damaged
    using SharedRecord = std::shared_ptr<BasePlayerComponent>;
    const SharedRecord& CloudCopy() const { return _snapshotFromFirestore; }
    void SetCloudCopy(SharedRecord copy) { _snapshotFromFirestore = std::move(copy); }

    // Writes the pending copy to its file.
    void TrySaveOffline();
    // Returns true once a minute, if the slot has something to upload.
    bool TakeTurnToUpload();
    // Returns the document to upload: the pending copy, or an empty document if the chosen save does not have
    // this collection. Returns nothing if there is nothing to change.
    std::optional<CloudDocumentState> DocumentToUpload();
    // For an empty cloud: also uploads a copy that was not saved in this run.
    void UploadDeviceCopy();
    // Writes the pending copy to its file and starts its upload.
    void ForceSaveData();
    // Uploads the pending copy; ends when the cloud has it or does not answer.
    Task<> SaveToFireStore();
    // Writes the device's copy to its file. Does not change the pending copy.
    void SaveDeviceCopy();

    // Keeps the device's or the cloud's copy, and writes it to its file. If the chosen side has no copy, the
    // collection starts again from nothing.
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
