#include "player/save/player_save_load_service.h"

#include "base/messenger.h"
#include "core/text/utility_game.h"
#include "engine/device.h"
#include "engine/input.h"
#include "platform/cloud_folder.h"
#include "platform/within.h"
#include "player/login/firebase_service.h"
#include "player/save/player_auth_service.h"
#include "player/save/player_document.h"
#include "player/save/player_service.h"
#include "player/save/raw_player_collection.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

namespace {

struct JoinedCollections {
    std::map<std::string_view, std::unique_ptr<SaveSlot> (*)(std::string_view name)> types;
    bool isClosed = false;  // the slots are made
};

// Whether the cloud's record of the account, if there is one, was written here.
bool IsFromThisDevice(std::optional<ValueMap>& document) {
    if (!document) return true;
    return ReadRecord<PlayerAuthCollection>(std::move(*document), RecordForm::Cloud).DeviceId ==
           Single<Device>().uniqueId;
}

}

PlayerSaveLoadService::PlayerSaveLoadService() {
    JoinedCollections& joined = Single<JoinedCollections>();
    joined.isClosed = true;
    for (std::string_view name : PlayerCollectionName::SAVE_ORDER) {
        auto make = joined.types.find(name);
        _slots.push_back(make == joined.types.end()
                             ? std::make_unique<SaveLoadService<RawPlayerCollection>>(name)
                             : make->second(name));
    }
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
}

PlayerSaveLoadService::~PlayerSaveLoadService() = default;

void PlayerSaveLoadService::JoinAs(std::string_view name, MakeSlot make) {
    JoinedCollections& joined = Single<JoinedCollections>();
    if (joined.isClosed) throw std::logic_error(fmt::format("{} joins after the save was asked for", name));
    joined.types[name] = make;
}

SaveSlot& PlayerSaveLoadService::Find(std::string_view name) const {
    return **std::ranges::find(_slots, name, [](const auto& slot) { return slot->CollectionName(); });
}

SaveLoadService<PlayerAuthCollection>& PlayerSaveLoadService::Auth() const { return (*this)[AuthCollection]; }

std::vector<SaveSlot*> PlayerSaveLoadService::AllSlots() const {
    std::vector<SaveSlot*> slots;
    for (const auto& slot : _slots) slots.push_back(slot.get());
    return slots;
}

Task<ResultCode> PlayerSaveLoadService::LoadDataPlayer(std::function<void(bool)> onLoadSuccess) {
    Task<ResultCode> load = UtilityGame::CheckInternetConnection() ? OnOnlineLoadData() : OnOfflineLoadData();
    ResultCode result = co_await load;
    if (result.LogicCode == LogicCode::SUCCESS) {
        IsStart = true;
        if (onLoadSuccess) onLoadSuccess(true);
    }
    LogHelper::Log("Load data player done");
    co_return result;
}

Task<> PlayerSaveLoadService::LoadOfflineDataPlayer(std::string playerId) {
    for (const auto& slot : _slots) co_await slot->LoadOffline(playerId);
}

// True when every collection was found or is definitely missing. Half a save is none: then no copy is kept.
Task<bool> PlayerSaveLoadService::LoadOnlineDataPlayer(std::string playerId, std::vector<SaveSlot*> slots) {
    std::vector<Task<CloudAnswer>> answers;
    for (SaveSlot* slot : slots) answers.push_back(slot->LoadOnline(playerId));
    bool isKnown = true;
    for (Task<CloudAnswer>& answer : answers) {
        CloudAnswer known = co_await answer;
        isKnown = isKnown && known != CloudAnswer::Failed;
    }
    if (!isKnown) DropCloudCopies();
    co_return isKnown;
}

void PlayerSaveLoadService::DropCloudCopies() {
    for (const auto& slot : _slots) slot->DropCloudCopy();
}

bool PlayerSaveLoadService::IsNewAccount() const {
    return !Auth().SnapshotFromDevice() && !Auth().SnapshotFromFirestore();
}

bool PlayerSaveLoadService::IsConflicted() const {
    std::shared_ptr<PlayerAuthCollection> cloud = Auth().SnapshotFromFirestore();
    std::shared_ptr<PlayerAuthCollection> device = Auth().SnapshotFromDevice();
    if (!cloud) return false;
    return !device || device->DeviceId != cloud->DeviceId || !device->IsSelectedConflictData;
}

// The first start on this device. A linked player may have a save in the cloud that could not be read: then
// the choice stays open, and the next start asks.
void PlayerSaveLoadService::CreateNewAccount(CloudAnswer cloud) {
    WorldMessenger::Pub(NewPlayerMessage());
    std::shared_ptr<PlayerAuthCollection> created = PlayerAuthHelper::CreateNewPlayerAuth();
    created->IsSelectedConflictData =
        cloud == CloudAnswer::Missing || !PlayerAuthService::IsAccountConnectedToAnyProvider();
    Auth().SaveData(created);
}

Task<ResultCode> PlayerSaveLoadService::OnOfflineLoadData() {
    std::string playerId = Single<FirebaseService>().GetPlayerId();
    co_await LoadOfflineDataPlayer(playerId);
    Single<CurrentSave>().isCloudUnknown = true;
    if (IsNewAccount()) CreateNewAccount(CloudAnswer::Failed);
    co_await RestoreLostCollections(playerId, CloudAnswer::Failed);
    PlayerService::PlayerAuthService().OnLogin();
    co_return LogicCode::SUCCESS;
}

Task<ResultCode> PlayerSaveLoadService::OnOnlineLoadData() {
    std::string playerId = Single<FirebaseService>().GetPlayerId();
    co_await LoadOfflineDataPlayer(playerId);
    CloudAnswer cloud = co_await Auth().LoadOnline(playerId);
    Single<CurrentSave>().isCloudUnknown = cloud == CloudAnswer::Failed;
    if (IsNewAccount()) {
        CreateNewAccount(cloud);
        Auth().ForceSaveData();
    } else if (std::shared_ptr<PlayerAuthCollection> device = Auth().SnapshotFromDevice()) {
        device->DeviceId = Single<Device>().uniqueId;
    }
    if (IsConflicted()) {
        ResultCode result = co_await OnConflict(playerId);
        co_return result;
    }
    co_await RestoreLostCollections(playerId, cloud);
    PlayerAuthService& auth = PlayerService::PlayerAuthService();
    // An earlier choice was left open, but there is nothing to choose from.
    if (cloud == CloudAnswer::Missing && !auth.IsSelectedConflictData()) auth.SetSelectedConflictData(true);
    auth.OnLogin();
    co_return LogicCode::SUCCESS;
}

// Files of this device were damaged, but not the one of the account: the cloud's copies step in. Where it
// does not answer, or this start is broken off, the next one asks: no new collection may replace them unseen.
Task<> PlayerSaveLoadService::RestoreLostCollections(std::string playerId, CloudAnswer cloud) {
    std::vector<SaveSlot*> lost = AllSlots();
    std::erase_if(lost, [](const SaveSlot* slot) { return !slot->IsDeviceCopyLost(); });
    if (lost.empty() || cloud == CloudAnswer::Missing) co_return;
    if (!PlayerAuthService::IsAccountConnectedToAnyProvider()) co_return;
    MarkChoice(false);
    if (cloud == CloudAnswer::Failed) co_return;
    bool isKnown = co_await LoadOnlineDataPlayer(playerId, lost);
    if (!isKnown) co_return;
    for (SaveSlot* slot : lost) slot->OnSelectSnapshotAndSave(false);
    MarkChoice(true);
}

Task<ResultCode> PlayerSaveLoadService::OnConflict(std::string playerId) {
    bool isKnown = co_await LoadOnlineDataPlayer(playerId, AllSlots());
    bool isDeviceEmpty = std::ranges::none_of(AllSlots(), &SaveSlot::HasDeviceCopy);
    if (isKnown && !isDeviceEmpty) {
        MarkChoice(false);
        co_return LogicCode::DATA_CONFLICTED;
    }
    if (isKnown) {
        SelectSnapshotAndSave(false);
    } else {
        // Without the whole save of the cloud there is nothing to offer. The next start asks.
        Single<CurrentSave>().isCloudUnknown = true;
        MarkChoice(false);
        if (IsNewAccount()) CreateNewAccount(CloudAnswer::Failed);
    }
    PlayerService::PlayerAuthService().OnLogin();
    co_return LogicCode::SUCCESS;
}

void PlayerSaveLoadService::MarkChoice(bool isMade) {
    std::shared_ptr<PlayerAuthCollection> device = Auth().SnapshotFromDevice();
    if (!device) return;
    device->IsSelectedConflictData = isMade;
    Auth().SaveDeviceCopy();
}

Task<ResultCode> PlayerSaveLoadService::LoadDataAfterBinding() {
    std::string playerId = Single<FirebaseService>().GetPlayerId();
    for (const auto& slot : _slots) slot->Initialize(playerId);
    PlayerService::PlayerAuthService().SetSelectedConflictData(false);
    bool isKnown = co_await LoadOnlineDataPlayer(playerId, AllSlots());
    if (!isKnown) co_return LogicCode::NEED_CONNECT_INTERNET;
    if (Auth().SnapshotFromFirestore()) co_return LogicCode::DATA_CONFLICTED;
    SelectSnapshotAndSave(true);
    co_return LogicCode::SUCCESS;
}

void PlayerSaveLoadService::SelectSnapshotAndSave(bool selectLocal, const std::function<void()>& callback) {
    CurrentSave& save = Single<CurrentSave>();
    save.isCloudUnknown = false;
    // Running services still hold the records of the device; what they save from now on must not come back.
    if (!selectLocal) ++save.number;
    for (const auto& copy : {Auth().SnapshotFromDevice(), Auth().SnapshotFromFirestore()}) {
        if (!copy) continue;
        copy->DeviceId = Single<Device>().uniqueId;
        copy->Email = Single<FirebaseService>().GetEmail();
    }
    // Should the disk stay full to the end, the next start asks again.
    Single<SaveFiles>().WriteTogether([&] {
        for (const auto& slot : _slots) slot->OnSelectSnapshotAndSave(selectLocal);
        PlayerService::PlayerAuthService().SetSelectedConflictData(true);
    });
    for (const auto& slot : _slots) slot->SaveToFireStore().Forget();
    if (callback) callback();
}

void PlayerSaveLoadService::UpdateRealTime(float) {
    Single<SaveFiles>().WriteAgain();
    if (IsStart) TrySaveData();
}

void PlayerSaveLoadService::TrySaveData() {
    bool canSaveOnline = UtilityGame::CheckInternetConnection() &&
                         PlayerService::PlayerAuthService().IsSelectedConflictData() &&
                         PlayerAuthService::IsAccountConnectedToAnyProvider();
    if (!canSaveOnline) return;
    if (Single<CurrentSave>().isCloudUnknown) {
        AskForLastDevice().Forget();
        return;
    }
    for (const auto& slot : _slots) slot->TrySaveOnline();
}

// The game started without an answer of the cloud. Uploads begin when no other device has written there
// since; else they have to wait for the next start, which asks.
Task<> PlayerSaveLoadService::AskForLastDevice() {
    if (std::exchange(_isAsking, true)) co_return;
    CloudDocument document = Single<FirebaseService>().GetDocument(Auth().CollectionName(),
                                                                   Single<FirebaseService>().GetPlayerId());
    try {
        std::optional<std::optional<ValueMap>> answer =
            co_await Within(SaveSlot::LONGEST_CLOUD_WAIT, document.Get());
        if (answer && IsFromThisDevice(*answer)) Single<CurrentSave>().isCloudUnknown = false;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
    if (Single<CurrentSave>().isCloudUnknown) co_await RealSeconds(SaveSlot::SAVE_FIRESTORE_INTERVAL);
    _isAsking = false;
}

void PlayerSaveLoadService::ForceSaveAll(bool ignoreIsCheating) {
    if (PlayerService::IsCheating() && !ignoreIsCheating) return;
    if (PlayerService::PlayerAuthService().IsSelectedConflictData()) {
        for (const auto& slot : _slots) slot->ForceSaveData();
    } else {
        LogHelper::LogError("Can not save because is IsSelectedConflictData=false");
    }
    Single<SaveFiles>().ForceToDisk();
}

Task<ResultCode> PlayerSaveLoadService::DeletePlayerAsync() {
    // The services go on saving, and none of that may write a deleted file again.
    Single<SaveFiles>().SetClosed(true);
    std::vector<Task<>> deletions;
    for (const auto& slot : _slots) deletions.push_back(slot->DeleteDataOnlineAsync());
    try {
        co_await WhenAll(std::move(deletions));
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        Single<SaveFiles>().SetClosed(false);
        // Some documents may be gone already. While a choice is open the cloud's side is not ours to restore.
        bool isChosen = PlayerService::PlayerAuthService().IsSelectedConflictData();
        for (const auto& slot : _slots) {
            isChosen ? slot->OnSelectSnapshotAndSave(true) : slot->TrySaveOffline();
            slot->SaveToFireStore().Forget();
        }
        co_return LogicCode::FAILED;
    }
    for (const auto& slot : _slots) slot->DeleteDataOffline();
    Single<SaveFiles>().ForceToDisk();
    co_return LogicCode::SUCCESS;
}

void PlayerSaveLoadService::CheatSaveDataToFireStore() {
    for (const auto& slot : _slots) slot->CheatSaveOnline().Forget();
}

Task<ResultCode> PlayerSaveLoadService::CheatLoadData(std::string playerId) {
    bool isKnown = co_await LoadOnlineDataPlayer(playerId, AllSlots());
    if (!isKnown || !Auth().SnapshotFromFirestore()) {
        DropCloudCopies();
        co_return LogicCode::FAILED;
    }
    for (const auto& slot : _slots) slot->Initialize(playerId);
    SelectSnapshotAndSave(false);
    co_return LogicCode::SUCCESS;
}

Task<> PlayerSaveLoadService::BindDataToSave(std::string documentName) {
    PlayerDocument document;
    for (const auto& slot : _slots) {
        document.PlayerData[slot->CollectionName()] = {slot->CollectionName(), slot->BindDataToSave()};
    }
    Value fields = WriteRecord(document, RecordForm::Cloud);
    CloudDocument target =
        Single<FirebaseService>().GetDocument(PlayerDocument::COLLECTION, std::move(documentName));
    try {
        co_await target.Set(std::move(*fields.As<ValueMap>()));
        UIService::ShowToastNotification("Save data to server success");
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
}

Task<> PlayerSaveLoadService::LoadDataFromServerAdmin(std::string documentName,
                                                      std::function<void(bool)> callback) {
    CloudDocument source =
        Single<FirebaseService>().GetDocument(PlayerDocument::COLLECTION, std::move(documentName));
    bool isLoaded = false;
    try {
        std::optional<ValueMap> fields = co_await source.Get();
        if (fields) {
            ReadDocument(ReadRecord<PlayerDocument>(std::move(*fields), RecordForm::Cloud));
            isLoaded = true;
        } else {
            UIService::ShowToastNotification("Data is null");
        }
    } catch (const std::exception& error) {
        UIService::ShowToastNotification(" Load data from server failed");
        LogHelper::LogException(error);
    }
    callback(isLoaded);
}

void PlayerSaveLoadService::ReadDocument(const PlayerDocument& document) {
    ++Single<CurrentSave>().number;
    for (const auto& slot : _slots) {
        const PlayerDataFirestore* entry = document.PlayerData.Find(slot->CollectionName());
        slot->LoadDataFromServerAdmin(entry ? entry->JsonData : std::string());
    }
}
