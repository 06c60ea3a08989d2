#include "player/save/save_slot.h"

#include "base/record.h"
#include "core/time/time_service.h"
#include "platform/within.h"
#include "player/login/firebase_service.h"
#include "player/save/player_auth_service.h"
#include "player/save/player_service.h"
#include "player/save/save_files.h"

SaveSlot::SaveSlot(std::string_view collectionName)
    : _collectionName(collectionName), _lastSaveTimeOnline(TimeService::CurrentTime()) {}

void SaveSlot::Save(SharedRecord record) {
    if (!record->IsOfCurrentSave()) {
        LogHelper::LogWarning(fmt::format("{} belongs to a save that was replaced", _collectionName));
        return;
    }
    _offlineNeedSaveData = _snapshotFromDevice = std::move(record);
    TrySaveOffline();
}

void SaveSlot::TrySaveOffline() {
    if (!_offlineNeedSaveData) return;
    _offlineNeedSaveData->PlayerId = _playerId;
    SaveToDevice(*_offlineNeedSaveData);
}

void SaveSlot::SaveToDevice(BasePlayerComponent& record) {
    record.LastSaveTime = TimeService::CurrentTime();
    try {
        ValueMap file;
        file.Append(_collectionName, Write(record, RecordForm::Local));
        Single<SaveFiles>().Write(_collectionName, WriteJson(file));
    } catch (const std::exception& error) {
        LogHelper::LogError(
            fmt::format("[SAVE TO DEVICE] Collection Name={} Error={}", _collectionName, error.what()));
    }
}

bool SaveSlot::IsDeviceCopyLost() const { return Single<SaveFiles>().IsLost(_collectionName); }

void SaveSlot::SaveDeviceCopy() {
    if (_snapshotFromDevice) SaveToDevice(*_snapshotFromDevice);
}

SaveSlot::SharedRecord SaveSlot::LoadFromDevice() {
    SharedRecord record;
    bool isPlain = false;
    Single<SaveFiles>().Read(_collectionName, [&](const std::string& text, bool isEncrypted) {
        ValueMap file = ReadRecord<ValueMap>(ParseJson(text), RecordForm::Local);
        const Value* entry = file.Find(_collectionName);
        if (!entry) throw std::runtime_error("the file holds something else");
        record = Read(*entry, RecordForm::Local);
        isPlain = !isEncrypted;
    });
    if (record && isPlain) SaveToDevice(*record);
    return record;
}

Task<> SaveSlot::LoadOffline(std::string playerId) {
    _playerId = std::move(playerId);
    _snapshotFromDevice = LoadFromDevice();
    if (_snapshotFromDevice) _snapshotFromDevice->PlayerId = _playerId;
    co_await NextFrame();
}

Task<SaveSlot::SharedRecord> SaveSlot::LoadFromFirestore(std::string playerId) {
    CloudDocument document = Single<FirebaseService>().GetDocument(_collectionName, playerId);
    std::optional<ValueMap> fields = co_await document.Get();
    if (!fields) co_return nullptr;
    SharedRecord record = Read(std::move(*fields), RecordForm::Cloud);
    LogHelper::Log(fmt::format("[LOAD FROM FIRESTORE] {} ID = {} FOUND", ClassName(), playerId));
    co_return record;
}

Task<CloudAnswer> SaveSlot::LoadOnline(std::string playerId) {
    _snapshotFromFirestore = nullptr;
    if (playerId.empty()) co_return CloudAnswer::Failed;  // nobody is signed in
    try {
        std::optional<SharedRecord> answer = co_await Within(LONGEST_CLOUD_WAIT, LoadFromFirestore(playerId));
        if (!answer) throw std::runtime_error("no answer in time");
        // A document that names another player was never this one's.
        if (*answer && (*answer)->PlayerId == playerId) _snapshotFromFirestore = *answer;
    } catch (const std::exception& error) {
        LogHelper::LogError(fmt::format("[LOAD FROM FIRESTORE] {} ERROR: {}", ClassName(), error.what()));
        co_return CloudAnswer::Failed;
    }
    co_return _snapshotFromFirestore ? CloudAnswer::Found : CloudAnswer::Missing;
}

Task<> SaveSlot::SaveToFirestore(SharedRecord record) {
    if (record->PlayerId.empty()) {
        LogHelper::LogError(
            fmt::format("Can not save because Data not have Player Id at {}", _collectionName));
        co_return;
    }
    if (Single<CurrentSave>().isCloudUnknown || !PlayerAuthService::IsAccountConnectedToAnyProvider())
        co_return;
    LogHelper::Log(fmt::format("[SAVE TO FIRESTORE] {} ID = {}", ClassName(), _playerId));
    co_await WriteDocument(std::move(record));
}

// Copies the fields before it waits: the service may change its record meanwhile.
Task<> SaveSlot::WriteDocument(SharedRecord record) {
    Value fields = Write(*record, RecordForm::Cloud);
    return Single<FirebaseService>()
        .GetDocument(_collectionName, _playerId)
        .Set(std::move(*fields.As<ValueMap>()));
}

void SaveSlot::TrySaveOnline() {
    if (_playerId.empty() || !_offlineNeedSaveData) return;
    DateTime now = TimeService::CurrentTime();
    // A clock that was set far back must not hold up the uploads until it has caught up.
    if (std::abs((now - _lastSaveTimeOnline).TotalSeconds()) < SAVE_FIRESTORE_INTERVAL) return;
    _lastSaveTimeOnline = now;
    _offlineNeedSaveData->PlayerId = _playerId;
    SaveToFirestore(_offlineNeedSaveData).Forget();
}

void SaveSlot::ForceSaveData() {
    TrySaveOffline();
    if (_offlineNeedSaveData && !_playerId.empty()) SaveToFirestore(_offlineNeedSaveData).Forget();
}

Task<> SaveSlot::SaveToFireStore() {
    if (!_offlineNeedSaveData || !PlayerService::PlayerAuthService().IsSelectedConflictData()) co_return;
    try {
        co_await Within(LONGEST_CLOUD_WAIT, Done(SaveToFirestore(_offlineNeedSaveData)));
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
}

void SaveSlot::OnSelectSnapshotAndSave(bool selectLocal) {
    if (_playerId.empty()) return;
    SharedRecord chosen = selectLocal ? _snapshotFromDevice : _snapshotFromFirestore;
    _snapshotFromDevice = _snapshotFromFirestore = _offlineNeedSaveData = chosen;
    if (!chosen) {
        DeleteDataOffline();
        return;
    }
    chosen->JoinCurrentSave();
    TrySaveOffline();
}

Task<> SaveSlot::DeleteDataOnlineAsync() {
    if (_playerId.empty()) co_return;
    CloudDocument document = Single<FirebaseService>().GetDocument(_collectionName, _playerId);
    std::optional<bool> isDone = co_await Within(LONGEST_CLOUD_WAIT, Done(document.Delete()));
    if (!isDone) throw std::runtime_error(_collectionName + " was not deleted in time");
}

void SaveSlot::DeleteDataOffline() {
    try {
        Single<SaveFiles>().Remove(_collectionName);
    } catch (const std::exception& error) {
        LogHelper::LogError(
            fmt::format("[DELETE DATA DEVICE] Collection Name={}, Error={}", _collectionName, error.what()));
    }
}

Task<> SaveSlot::CheatSaveOnline() {
    TrySaveOffline();
    if (_offlineNeedSaveData && !_playerId.empty()) co_await WriteDocument(_offlineNeedSaveData);
}

std::string SaveSlot::BindDataToSave() const {
    return WriteJson(_snapshotFromDevice ? Write(*_snapshotFromDevice, RecordForm::Local) : Value());
}

void SaveSlot::LoadDataFromServerAdmin(const std::string& jsonData) {
    try {
        Value content = jsonData.empty() ? Value() : ParseJson(jsonData);
        if (!content.IsNull()) {
            SharedRecord record = Read(content, RecordForm::Local);
            _playerId = record->PlayerId;
            _offlineNeedSaveData = _snapshotFromDevice = record;
            SaveToDevice(*record);
        }
    } catch (const std::exception& error) {
        LogHelper::LogWarning(fmt::format("Serialization/Deserialization error: {}", error.what()));
    }
    // A copy that the import left alone stays valid.
    if (_snapshotFromDevice) _snapshotFromDevice->JoinCurrentSave();
}
