#include "growth/relics/relic_service.h"

#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

namespace {

bool IsEnough(int cost) { return PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::relic, cost); }

void PushNotification() { NotificationService::PushNotification(NotificationType::RELIC); }

}

Task<> RelicService::Initialize() {
    _config = &Single<Tables>().Load<RelicConfigData>();
    CreateOrLoadPlayerCollection();
    WorldMessenger::Sub<MoneyChange>([](const MoneyChange& change) {
        if (change.Type == MoneyType::relic) PushNotification();
    }).AddTo(_subscriptions);
    co_return;
}

// Relics of a newer version stay in the save, but have no effect.
std::vector<EffectData> RelicService::GetEffectBuff() const {
    std::vector<EffectData> effects;
    for (const auto& [id, relic] : _playerData->RelicOwned) {
        if (IsKnown(id)) effects.push_back(GetOwnedEffect(id));
    }
    for (const auto& [type, slot] : _playerData->RelicEquipped) {
        if (IsKnown(slot.Id)) effects.push_back(GetEquippedEffect(slot.Id));
    }
    return effects;
}

int RelicService::CountFound() const {
    return static_cast<int>(std::ranges::count_if(
        _playerData->RelicOwned, [this](const auto& owned) { return IsKnown(owned.first); }));
}

// The number of owned relics is also the number of finds. A save from another order can already own the next
// relic: then the first missing one after it is next.
const RelicUnlockCostCsv* RelicService::FindNext() const {
    const auto& finds = _config->relicUnlockCostMap;
    int total = static_cast<int>(finds.size());
    for (int turn = CountFound(), tries = 0; tries < total; ++turn, ++tries) {
        const RelicUnlockCostCsv& find = *(finds.begin() + turn % total);
        if (!IsOwnedRelic(find.relicId)) return &find;
    }
    return nullptr;
}

bool RelicService::UnlockNewRelic(int& relicId, RelicType& relicType) {
    relicId = RelicConstant::RELIC_NONE;
    relicType = RelicType::None;
    const RelicUnlockCostCsv* next = FindNext();
    if (!next) {
        UIService::ShowLogicCodePopup(ToNumber(LogicCode::RELIC_UNLOCKED_ALL_RELIC));
        return false;
    }
    if (!IsEnough(next->cost)) {
        UIService::OpenActivityNotEnoughResource(MoneyType::relic);
        return false;
    }
    relicId = next->relicId;
    relicType = _config->GetRelicTypeById(relicId);
    _playerData->RelicOwned.Add(relicId, {relicId, RelicConstant::RELIC_DEFAULT_LEVEL});
    if (GetRelicIdEquip(relicType) == RelicConstant::RELIC_NONE) {
        _playerData->RelicEquipped[relicType] = {relicType, relicId};
    }
    PayAndSave(next->cost, SpendSource::relic_unlock, "");
    return true;
}

bool RelicService::GetFindCost(int& cost) const {
    const RelicUnlockCostCsv* next = FindNext();
    cost = next ? next->cost : 0;
    return next;
}

std::string RelicService::GetRelicDiscovered() const {
    return fmt::format("{}/{}", CountFound(), _config->relicOwnedEffectMap.size());
}

ResultCode RelicService::EnhanceRelic(int relicId) {
    PlayerRelic* relic = _playerData->RelicOwned.Find(relicId);
    if (!relic) return LogicCode::RELIC_NOT_OWNED_YET;
    int cost = 0;
    if (!GetEnhanceCost(relicId, cost)) return LogicCode::RELIC_MAX_LEVEL;
    if (!IsEnough(cost)) {
        UIService::OpenActivityNotEnoughResource(MoneyType::relic);
        return LogicCode::NOT_ENOUGH_RESOURCES;
    }
    ++relic->Level;
    PayAndSave(cost, SpendSource::relic_enhance, std::to_string(relicId));
    return LogicCode::SUCCESS;
}

bool RelicService::GetEnhanceCost(int relicId, int& enhanceCost) const {
    int level = GetRelicLevel(relicId) + 1;
    bool isPossible = level <= RelicConstant::RELIC_MAX_LEVEL;
    enhanceCost = isPossible ? _config->GetRelicEnhanceCost(relicId, level) : 0;
    return isPossible;
}

bool RelicService::CanEnhance(int relicId) const {
    int cost = 0;
    return IsOwnedRelic(relicId) && GetEnhanceCost(relicId, cost) && IsEnough(cost);
}

void RelicService::EquipRelic(RelicType relicType, int relicId) {
    if (!IsOwnedRelic(relicId)) {
        return UIService::ShowLogicCodePopup(ToNumber(LogicCode::RELIC_NOT_OWNED_YET));
    }
    if (IsRelicEquipped(relicType, relicId)) return;
    _playerData->RelicEquipped[relicType] = {relicType, relicId};
    SavePlayerCollection();
    WorldMessenger::Pub(RelicEquippedMessage());
    WorldMessenger::Pub(ReloadEffectService());
}

int RelicService::GetRelicIdEquip(RelicType relicType) const {
    const PlayerRelicSlot* slot = _playerData->RelicEquipped.Find(relicType);
    return slot ? slot->Id : RelicConstant::RELIC_NONE;
}

bool RelicService::IsRelicEquipped(RelicType relicType, int relicId) const {
    const PlayerRelicSlot* slot = _playerData->RelicEquipped.Find(relicType);
    return slot && slot->Id == relicId;
}

bool RelicService::IsHasRelicByType(RelicType relicType) const {
    return std::ranges::any_of(GetConfigRelicByType(relicType), [this](int id) { return IsOwnedRelic(id); });
}

int RelicService::GetRelicLevel(int relicId) const {
    const PlayerRelic* relic = _playerData->RelicOwned.Find(relicId);
    return relic ? relic->Level : RelicConstant::RELIC_DEFAULT_LEVEL;
}

EffectData RelicService::GetOwnedEffect(int relicId) const {
    return _config->GetRelicOwnedEffect(relicId, GetRelicLevel(relicId));
}

bool RelicService::IsCollapse(RelicType relicType) const {
    const bool* isOpen = _playerData->RelicCollectionCollapse.Find(relicType);
    return !isOpen || *isOpen;
}

void RelicService::SetCollapse(RelicType relicType, bool value) {
    _playerData->RelicCollectionCollapse[relicType] = value;
    SavePlayerCollection();
}

bool RelicService::GetNotification() const {
    int cost = 0;
    return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::relic) && GetFindCost(cost) &&
           IsEnough(cost);
}

void RelicService::PayAndSave(int cost, SpendSource source, const std::string& sourceId) {
    Single<SaveFiles>().WriteTogether([&] {
        PlayerService::MoneyService().SubMoney(MoneyType::relic, cost, source, sourceId, true);
        SavePlayerCollection();
    });
    WorldMessenger::Pub(ReloadEffectService());
    PushNotification();
}
