#include "player/save/save_slot.h"

#include "base/record.h"
#include "core/time/time_service.h"
#include "platform/within.h"
#include "player/login/firebase_service.h"
#include "player/save/cloud_save.h"
#include "player/save/player_save_load_service.h"
#include "player/save/save_files.h"

namespace {

CloudAnswer ProblemOf(const std::exception& error) {
    if (dynamic_cast<const NewerRecord*>(&error)) return CloudAnswer::Newer;
    bool isDamaged = dynamic_cast<const DamagedDocument*>(&error) || dynamic_cast<const RecordError*>(&error);
    return isDamaged ? CloudAnswer::Damaged : CloudAnswer::Failed;
}

}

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
        try {
            record = Read(*entry, RecordForm::Local);
        } catch (const NewerRecord& error) {
            throw SaveOutOfReach(SaveOutOfReach::NEWER_VERSION, _collectionName, error.what());
        }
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

// Reads a damaged document up to three times: another device may be writing it at this moment.
Task<CloudDocumentState> SaveSlot::LoadFromFirestore(std::string playerId) {
    CloudDocument document = Single<FirebaseService>().GetDocument(_collectionName, playerId);
    for (int attempt = 1;; ++attempt) {
        try {
            std::optional<ValueMap> fields = co_await document.Get();
            co_return CloudDocumentState{_collectionName, playerId, std::move(fields)};
        } catch (const DamagedDocument&) {
            if (attempt == 3) throw;
        }
        co_await RealSeconds(1);
    }
}

Task<CloudAnswer> SaveSlot::LoadOnline(std::string playerId) {
    _snapshotFromFirestore = nullptr;
    if (playerId.empty()) co_return CloudAnswer::Failed;  // the player is not signed in
    try {
        std::optional<CloudDocumentState> document =
            co_await Within(LONGEST_CLOUD_WAIT, LoadFromFirestore(playerId));
        if (!document) throw std::runtime_error("no answer in time");
        SharedRecord record = document->fields ? Read(*document->fields, RecordForm::Cloud) : nullptr;
        if (record && record->PlayerId.empty()) throw DamagedDocument("the document names no player");
        Single<CloudSave>().See(std::move(*document));
        // A document that names another player does not belong to this one.
        if (!record || record->PlayerId != playerId) co_return CloudAnswer::Missing;
        LogHelper::Log(fmt::format("[LOAD FROM FIRESTORE] {} ID = {} FOUND", ClassName(), playerId));
        _snapshotFromFirestore = std::move(record);
    } catch (const std::exception& error) {
        LogHelper::LogError(fmt::format("[LOAD FROM FIRESTORE] {} ERROR: {}", ClassName(), error.what()));
        co_return ProblemOf(error);
    }
    co_return CloudAnswer::Found;
}

bool SaveSlot::TakeTurnToUpload() {
    if (_playerId.empty() || !_offlineNeedSaveData) return false;
    DateTime now = TimeService::CurrentTime();
    // If the clock was set back, uploads must not wait until it reaches the old time again.
    if (std::abs((now - _lastSaveTimeOnline).TotalSeconds()) < SAVE_FIRESTORE_INTERVAL) return false;
    _lastSaveTimeOnline = now;
    return true;
}

std::optional<CloudDocumentState> SaveSlot::DocumentToUpload() {
    if (_playerId.empty()) return std::nullopt;
    CloudDocumentState document{_collectionName, _playerId, std::nullopt};
    if (_offlineNeedSaveData) {
        LogHelper::Log(fmt::format("[SAVE TO FIRESTORE] {} ID = {}", ClassName(), _playerId));
        _offlineNeedSaveData->PlayerId = _playerId;
        Value fields = Write(*_offlineNeedSaveData, RecordForm::Cloud);
        document.fields = std::move(*fields.As<ValueMap>());
        return document;
    }
    bool isRejected = !_snapshotFromDevice && Single<CloudSave>().Has(_collectionName, _playerId);
    return isRejected ? std::optional(document) : std::nullopt;
}

void SaveSlot::UploadDeviceCopy() {
    if (!_offlineNeedSaveData) _offlineNeedSaveData = _snapshotFromDevice;
}

void SaveSlot::ForceSaveData() {
    TrySaveOffline();
    Single<PlayerSaveLoadService>().Upload({this}).Forget();
}

Task<> SaveSlot::SaveToFireStore() {
    try {
        co_await Within(LONGEST_CLOUD_WAIT, Done(Single<PlayerSaveLoadService>().Upload({this})));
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
    std::optional<CloudDocumentState> document = DocumentToUpload();
    if (!document || !document->fields) co_return;
    co_await Single<FirebaseService>()
        .GetDocument(_collectionName, _playerId)
        .Set(std::move(*document->fields));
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
    // A copy that was not imported stays valid.
    if (_snapshotFromDevice) _snapshotFromDevice->JoinCurrentSave();
}
