#pragma once
#include "core/time/time_update_service.h"
#include "player/save/player_collection_name.h"
#include "player/save/save_load_service.h"
#include "words/result_code.h"

struct PlayerDocument;

// A new player has started: there is no save on this device.
struct NewPlayerMessage {};

// The player's whole save: one slot for each collection. Loads it at the start, lets the player choose
// between the copy of this device and the one in the cloud, and keeps the cloud up to date. Collections that
// no feature has joined are kept unchanged.
class PlayerSaveLoadService final : public IUpdateRealTime {
public:
    PlayerSaveLoadService();
    ~PlayerSaveLoadService();

    // Sets the type of a collection's record. Must be called before the save is first used.
    template <class T>
    static void Join(const SaveSlotOf<T>& collection) {
        JoinAs(collection.name, [](std::string_view name) -> std::unique_ptr<SaveSlot> {
            return std::make_unique<SaveLoadService<T>>(name);
        });
    }

    template <class T>
    SaveLoadService<T>& operator[](const SaveSlotOf<T>& collection) const {
        auto* slot = dynamic_cast<SaveLoadService<T>*>(&Find(collection.name));
        if (!slot) throw std::logic_error(fmt::format("{} has not joined the save", collection.name));
        return *slot;
    }
    // In the order of SAVE_ORDER.
    const std::vector<std::unique_ptr<SaveSlot>>& Slots() const { return _slots; }

    // True while the regular uploads run: after a start without a conflict, except while an account is linked
    // or deleted.
    bool IsStart = false;

    // Loads the save at the start. Returns SUCCESS, or DATA_CONFLICTED if the player must first choose
    // between two saves.
    Task<ResultCode> LoadDataPlayer(std::function<void(bool)> onLoadSuccess = {});
    // Call it after an account was linked. Returns one of the same two codes, or another one if the save in
    // the cloud cannot be read. Then the game continues with the device's save and uploads nothing, and the
    // next start asks the player.
    Task<ResultCode> LoadDataAfterBinding();
    // Checks whether another device has played while the player was choosing. If it has, loads the cloud's
    // save again and returns false: the player must look at both saves again.
    Task<bool> IsOfferStillGood();
    // Keeps the device's copy of every collection, or the cloud's copy of every collection.
    void SelectSnapshotAndSave(bool selectLocal, const std::function<void()>& callback = {});

    void UpdateRealTime(float dt) override;
    // Uploads these slots, all of them or none, and only if no other device has written to the cloud since.
    Task<> Upload(std::vector<SaveSlot*> slots);
    // Writes and uploads everything at once, for example after a purchase.
    void ForceSaveAll(bool ignoreIsCheating);
    // Deletes the save in the cloud, then on this device. After a success, nothing is saved until the game
    // quits. After a failure, everything is as before.
    Task<ResultCode> DeletePlayerAsync();

    // Tools of the developer panel.
    void CheatSaveDataToFireStore();
    Task<ResultCode> CheatLoadData(std::string playerId);
    Task<> BindDataToSave(std::string documentName);
    Task<> LoadDataFromServerAdmin(std::string documentName, std::function<void(bool)> callback);

private:
    using MakeSlot = std::unique_ptr<SaveSlot> (*)(std::string_view name);
    static void JoinAs(std::string_view name, MakeSlot make);
    SaveSlot& Find(std::string_view name) const;
    SaveLoadService<class PlayerAuthCollection>& Auth() const;

    Task<ResultCode> OnOnlineLoadData();
    Task<ResultCode> OnOfflineLoadData();
    Task<ResultCode> OnConflict(std::string playerId);
    Task<> LoadOfflineDataPlayer(std::string playerId);
    Task<bool> LoadOnlineDataPlayer(std::string playerId, std::vector<SaveSlot*> slots);
    Task<bool> RepairCloud(std::string playerId, std::vector<SaveSlot*> damaged);
    std::vector<SaveSlot*> AllSlots() const;
    Task<> RestoreLostCollections(std::string playerId, CloudAnswer cloud);
    void DropCloudCopies();
    void BeginUploads();
    std::string NextMark();
    bool IsNewAccount() const;
    bool IsConflicted() const;
    void CreateNewAccount(CloudAnswer cloud);
    void MarkChoice(bool isMade);
    static bool CanUpload();
    void SaveCorrectedTimes();
    void TrySaveData();
    Task<> AskForLastDevice();
    void ReadDocument(const PlayerDocument& document);

    std::vector<std::unique_ptr<SaveSlot>> _slots;
    // The next upload must contain all collections: the cloud is empty, or still has the save that the player
    // has rejected.
    bool _isWholeSaveDue = false;
    std::string _markInCloud;  // PlayerAuthCollection::UploadMark in the cloud, as last read or written
    int _timesTakenBack = 0;   // PastTime::CountTakenBack() when the files were written
};
