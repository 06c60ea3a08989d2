#pragma once
#include "core/time/time_update_service.h"
#include "player/save/player_collection_name.h"
#include "player/save/save_load_service.h"
#include "words/result_code.h"

struct PlayerDocument;

// Somebody plays for the first time on this device.
struct NewPlayerMessage {};

// The player's whole save: one slot for each collection. Loads it at start, lets the player choose between
// the copy of this device and the one in the cloud, and keeps the cloud up to date. Collections that no
// feature has joined are kept as they are, unread.
class PlayerSaveLoadService final : public IUpdateRealTime {
public:
    PlayerSaveLoadService();
    ~PlayerSaveLoadService();

    // Gives a collection the type of its record: before anybody asks for the save.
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

    // Lets the uploads of every minute run: from a start without a conflict on, except while an account is
    // being linked.
    bool IsStart = false;

    // At start: SUCCESS, or DATA_CONFLICTED when the player has to choose a side first.
    Task<ResultCode> LoadDataPlayer(std::function<void(bool)> onLoadSuccess = {});
    // After an account was linked: the same two, or another code when its cloud save cannot be read. Then the
    // game goes on with the device's save, nothing is uploaded, and the next start asks.
    Task<ResultCode> LoadDataAfterBinding();
    // A choice may have been open for long, and the other device plays on. False when it has: then what it
    // offers was loaded anew, and the player has to look again.
    Task<bool> IsOfferStillGood();
    // Keeps the device's or the cloud's side of every collection.
    void SelectSnapshotAndSave(bool selectLocal, const std::function<void()>& callback = {});

    void UpdateRealTime(float dt) override;
    // Brings the cloud to what these slots hold: all of it or nothing, and only while no other device has
    // written there.
    Task<> Upload(std::vector<SaveSlot*> slots);
    // Writes and uploads everything now; a purchase must not get lost.
    void ForceSaveAll(bool ignoreIsCheating);
    // Deletes the save in the cloud and then here. After a success nothing is saved until the game quits;
    // after a failure everything is as before.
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
    void OnCloudMissing();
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
    // The cloud has nothing yet, or the side that the player has rejected: a part of ours must not get there
    // alone.
    bool _isWholeSaveDue = false;
    int _timesTakenBack = 0;  // that the files know
};
