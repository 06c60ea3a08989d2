#include "player/save/player_save_load_service.h"

#include "base/messenger.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "core/time/past_time.h"
#include "engine/device.h"
#include "engine/input.h"
#include "platform/cloud_folder.h"
#include "platform/within.h"
#include "player/login/firebase_service.h"
#include "player/save/cloud_questions.h"
#include "player/save/cloud_save.h"
#include "player/save/full_disk_warning.h"
#include "player/save/player_auth_service.h"
#include "player/save/player_document.h"
#include "player/save/player_service.h"
#include "player/save/raw_player_collection.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

namespace {

struct JoinedCollections {
    std::map<std::string_view, std::unique_ptr<SaveSlot> (*)(std::string_view name)> types;
    bool isClosed = false;  // the slots exist; nothing can join any more
};

// What the player was told since the program started.
struct Told {
    bool ofOtherDevice = false;
};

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
    if (!std::ranges::count(PlayerCollectionName::SAVE_ORDER, name)) {
        throw std::logic_error(fmt::format("{} has no place in the save order", name));
    }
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

// Loads the cloud's copies of these slots. Returns true if each was found or is definitely missing. Otherwise
// drops all copies: a part of a save is useless.
Task<bool> PlayerSaveLoadService::LoadOnlineDataPlayer(std::string playerId, std::vector<SaveSlot*> slots) {
    std::vector<Task<CloudAnswer>> loads;
    for (SaveSlot* slot : slots) loads.push_back(slot->LoadOnline(playerId));
    std::set<CloudAnswer> answers;
    std::vector<SaveSlot*> damaged;
    for (size_t index = 0; index < slots.size(); ++index) {
        CloudAnswer answer = co_await loads[index];
        answers.insert(answer);
        if (answer == CloudAnswer::Damaged) damaged.push_back(slots[index]);
    }
    bool isKnown = !answers.contains(CloudAnswer::Failed) && !answers.contains(CloudAnswer::Newer);
    if (answers.contains(CloudAnswer::Newer)) co_await CloudQuestions::TellOfNewerSave();
    if (isKnown && !damaged.empty()) isKnown = co_await RepairCloud(playerId, damaged);
    if (!isKnown) DropCloudCopies();
    co_return isKnown;
}

// For documents in the cloud that stay damaged: deletes them if the player agrees. The account gets a new
// document without a device id, so that the player is asked which save to keep.
Task<bool> PlayerSaveLoadService::RepairCloud(std::string playerId, std::vector<SaveSlot*> damaged) {
    bool isWanted = co_await CloudQuestions::AskToRepair();
    if (!isWanted) co_return false;
    // Reads the documents again: another device can have repaired them while the question was open.
    std::vector<Task<CloudAnswer>> answers;
    for (SaveSlot* slot : damaged) answers.push_back(slot->LoadOnline(playerId));
    CloudDocuments::States changes;
    for (size_t index = 0; index < damaged.size(); ++index) {
        CloudAnswer answer = co_await answers[index];
        if (answer != CloudAnswer::Damaged) continue;
        const SaveSlot* slot = damaged[index];
        changes.push_back({slot->CollectionName(), playerId, std::nullopt});
        if (slot != &Auth()) continue;
        std::shared_ptr<PlayerAuthCollection> account = PlayerAuthHelper::CreateNewPlayerAuth();
        account->DeviceId.clear();
        Value fields = WriteRecord(*account, RecordForm::Cloud);
        changes.back().fields = std::move(*fields.As<ValueMap>());
    }
    try {
        co_await Single<CloudDocuments>().Change(std::move(changes));
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        co_return false;
    }
    bool isKnown = co_await LoadOnlineDataPlayer(playerId, damaged);
    co_return isKnown;
}

void PlayerSaveLoadService::DropCloudCopies() {
    for (const auto& slot : _slots) slot->SetCloudCopy(nullptr);
    Single<CloudSave>().Forget();
}

// Call it when the cloud has no save, or the one that this device wrote last. The first upload is the whole
// save: documents in the cloud can be damaged or missing, and a start reads only the one of the account.
void PlayerSaveLoadService::BeginUploads() {
    std::shared_ptr<PlayerAuthCollection> cloud = Auth().SnapshotFromFirestore();
    // NextMark() draws a new mark only at the upload, so that no earlier copy of this disk knows it.
    _markInCloud = cloud ? cloud->UploadMark : "";
    if (std::shared_ptr<PlayerAuthCollection> device = Auth().SnapshotFromDevice())
        device->UploadMark = _markInCloud;
    for (const auto& slot : _slots) slot->UploadDeviceCopy();
    _isWholeSaveDue = true;
}

bool PlayerSaveLoadService::IsNewAccount() const {
    return !Auth().SnapshotFromDevice() && !Auth().SnapshotFromFirestore();
}

bool PlayerSaveLoadService::IsConflicted() const {
    std::shared_ptr<PlayerAuthCollection> cloud = Auth().SnapshotFromFirestore();
    std::shared_ptr<PlayerAuthCollection> device = Auth().SnapshotFromDevice();
    if (!cloud) return false;
    return !device || !device->HasWritten(*cloud) || !device->IsSelectedConflictData;
}

// The first start on this device. If the player is linked but the cloud could not be read, a save may exist
// there: then the next start asks the player.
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
    if (IsNewAccount()) CreateNewAccount(CloudAnswer::Failed);
    co_await RestoreLostCollections(playerId, CloudAnswer::Failed);
    PlayerService::PlayerAuthService().OnLogin();
    co_return LogicCode::SUCCESS;
}

Task<ResultCode> PlayerSaveLoadService::OnOnlineLoadData() {
    std::string playerId = Single<FirebaseService>().GetPlayerId();
    co_await LoadOfflineDataPlayer(playerId);
    bool isKnown = co_await LoadOnlineDataPlayer(playerId, {&Auth()});
    CloudAnswer cloud = !isKnown             ? CloudAnswer::Failed
                        : Auth().CloudCopy() ? CloudAnswer::Found
                                             : CloudAnswer::Missing;
    if (cloud == CloudAnswer::Missing) BeginUploads();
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
    if (cloud == CloudAnswer::Found) BeginUploads();
    PlayerAuthService& auth = PlayerService::PlayerAuthService();
    // An earlier choice is still open, but the cloud has no save to choose.
    if (cloud == CloudAnswer::Missing && !auth.IsSelectedConflictData()) auth.SetSelectedConflictData(true);
    auth.OnLogin();
    co_return LogicCode::SUCCESS;
}

// Replaces damaged files of this device by the cloud's copies. If the cloud does not answer, or the game ends
// before, the next start asks the player: new, empty collections must not overwrite the cloud's copies.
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
        // Another device can have written while this one was reading.
        for (bool isWhole = false; !isWhole;) isWhole = co_await IsOfferStillGood();
        SelectSnapshotAndSave(false);
    } else {
        // Without a complete save from the cloud, there is nothing to offer. The next start asks the player.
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

Task<bool> PlayerSaveLoadService::IsOfferStillGood() {
    CloudSave& cloud = Single<CloudSave>();
    std::vector<SaveSlot::SharedRecord> offered;
    for (const auto& slot : _slots) offered.push_back(slot->CloudCopy());
    try {
        std::optional<bool> isSame = co_await Within(SaveSlot::LONGEST_CLOUD_WAIT, cloud.IsAsSeen());
        if (isSame == true) co_return true;
        bool isLoaded = false;
        if (isSame) isLoaded = co_await LoadOnlineDataPlayer(Auth().PlayerId(), AllSlots());
        if (isLoaded) co_return false;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
    // Without an answer, the choice counts only on this device, and the next start asks again.
    cloud.Forget();
    for (size_t index = 0; index < offered.size(); ++index) _slots[index]->SetCloudCopy(offered[index]);
    co_return true;
}

void PlayerSaveLoadService::SelectSnapshotAndSave(bool selectLocal, const std::function<void()>& callback) {
    // Running services still hold the device's records. The new number makes sure that these are not saved
    // any more.
    if (!selectLocal) ++Single<CurrentSave>().number;
    std::shared_ptr<PlayerAuthCollection> cloud = Auth().SnapshotFromFirestore();
    std::string cloudMark = cloud ? cloud->UploadMark : "";
    for (const auto& copy : {Auth().SnapshotFromDevice(), cloud}) {
        if (!copy) continue;
        copy->DeviceId = Single<Device>().uniqueId;
        copy->Email = Single<FirebaseService>().GetEmail();
        copy->DrawUploadMark(cloudMark);
    }
    // If the disk stays full until the game ends, the next start asks again.
    Single<SaveFiles>().WriteTogether([&] {
        for (const auto& slot : _slots) slot->OnSelectSnapshotAndSave(selectLocal);
        PlayerService::PlayerAuthService().SetSelectedConflictData(true);
    });
    _isWholeSaveDue = true;
    Upload(AllSlots()).Forget();
    if (callback) callback();
}

void PlayerSaveLoadService::UpdateRealTime(float) {
    Single<SaveFiles>().WriteAgain();
    FullDiskWarning::Update();
    SaveCorrectedTimes();
    if (IsStart || _isWholeSaveDue) TrySaveData();
}

// Writes all files again after wrong times were corrected. Otherwise the next start would find the wrong
// times, and correct them to a later day. The files stay unchanged while the player must choose between two
// saves.
void PlayerSaveLoadService::SaveCorrectedTimes() {
    std::shared_ptr<PlayerAuthCollection> account = Auth().SnapshotFromDevice();
    if (!account || !account->IsSelectedConflictData) return;
    int count = PastTime::CountTakenBack();
    if (std::exchange(_timesTakenBack, count) == count) return;
    for (const auto& slot : _slots) slot->SaveDeviceCopy();
}

void PlayerSaveLoadService::TrySaveData() {
    if (!UtilityGame::CheckInternetConnection() || !CanUpload()) return;
    std::vector<SaveSlot*> due = AllSlots();
    std::erase_if(due, [](SaveSlot* slot) { return !slot->TakeTurnToUpload(); });
    if (!due.empty()) Upload(std::move(due)).Forget();
}

// Only a linked account has a save in the cloud. It must not be overwritten while the player must still
// choose.
bool PlayerSaveLoadService::CanUpload() {
    return PlayerAuthService::IsAccountConnectedToAnyProvider() &&
           PlayerService::PlayerAuthService().IsSelectedConflictData();
}

Task<> PlayerSaveLoadService::Upload(std::vector<SaveSlot*> slots) {
    if (!CanUpload()) co_return;
    CloudSave& cloud = Single<CloudSave>();
    if (!cloud.IsKnown(Auth().PlayerId())) co_await AskForLastDevice();
    bool isWhole = _isWholeSaveDue;
    if (isWhole) slots = AllSlots();
    std::string mark = NextMark();
    if (std::ranges::find(slots, &Auth()) == slots.end()) slots.push_back(&Auth());
    // If the disk is full, the cloud gets data that this device may never write. An empty device id makes the
    // next start ask the player, as if another device had played.
    bool isAhead = Single<SaveFiles>().IsWaitingForRoom();
    CloudDocuments::States changes;
    for (SaveSlot* slot : slots) {
        std::optional<CloudDocumentState> document = slot->DocumentToUpload();
        if (!document) continue;
        if (isAhead && slot == &Auth() && document->fields) document->fields->Set("device_id", "");
        changes.push_back(std::move(*document));
    }
    bool isDone = co_await cloud.Write(std::move(changes));
    if (!isDone) co_return;
    _markInCloud = std::move(mark);
    if (isWhole) _isWholeSaveDue = false;
}

// Draws a new mark only when the cloud has the last one: this device must always know the one in the cloud.
std::string PlayerSaveLoadService::NextMark() {
    std::shared_ptr<PlayerAuthCollection> account = Auth().SnapshotFromDevice();
    if (!account) return {};
    if (account->UploadMark == _markInCloud) {
        account->DrawUploadMark(_markInCloud);
        Auth().SaveDeviceCopy();
    }
    return account->UploadMark;
}

// The game has started without an answer from the cloud, or another device has written since. Uploads start
// if this device was the last to write. Otherwise they wait for the next start, which asks the player.
Task<> PlayerSaveLoadService::AskForLastDevice() {
    CloudAnswer answer = co_await Auth().LoadOnline(Auth().PlayerId());
    std::shared_ptr<PlayerAuthCollection> cloud = Auth().SnapshotFromFirestore();
    std::shared_ptr<PlayerAuthCollection> device = Auth().SnapshotFromDevice();
    bool isFree = cloud ? device && device->HasWritten(*cloud) : answer == CloudAnswer::Missing;
    if (isFree) BeginUploads();
    Auth().SetCloudCopy(nullptr);
    if (!cloud || isFree) co_return;
    Single<CloudSave>().Forget();
    // Warns the player once: later, the player may not want to keep this save.
    if (!std::exchange(Single<Told>().ofOtherDevice, true))
        UIService::ShowToastNotification(Localized("cloud_save_elsewhere"));
}

void PlayerSaveLoadService::ForceSaveAll(bool ignoreIsCheating) {
    if (PlayerService::IsCheating() && !ignoreIsCheating) return;
    if (PlayerService::PlayerAuthService().IsSelectedConflictData()) {
        for (const auto& slot : _slots) slot->TrySaveOffline();
        Upload(AllSlots()).Forget();
    } else {
        LogHelper::LogError("Can not save because is IsSelectedConflictData=false");
    }
    Single<SaveFiles>().ForceToDisk();
}

Task<ResultCode> PlayerSaveLoadService::DeletePlayerAsync() {
    // Services continue to save. Closed files make sure that no deleted file comes back.
    Single<SaveFiles>().SetClosed(true);
    _isWholeSaveDue = false;
    CloudDocuments::States deletions;
    for (const auto& slot : _slots) {
        if (!slot->PlayerId().empty())
            deletions.push_back({slot->CollectionName(), slot->PlayerId(), std::nullopt});
    }
    try {
        std::optional<bool> isDone = co_await Within(SaveSlot::LONGEST_CLOUD_WAIT,
                                                     Single<CloudDocuments>().Change(std::move(deletions)));
        if (!isDone) throw std::runtime_error("the save was not deleted in time");
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        Single<SaveFiles>().SetClosed(false);
        for (const auto& slot : _slots) slot->TrySaveOffline();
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
