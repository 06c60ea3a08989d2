#include "growth/gear/gear_service.h"

#include "base/collection_extension.h"
#include "core/text/gear_utils.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

namespace {

bool CanPay(MoneyType moneyType, int price) {
    return PlayerService::MoneyService().IsHaveEnoughMoney(moneyType, price);
}

void TellShop(MoneyType moneyType, int price) {
    if (CanPay(moneyType, price)) return;
    WorldMessenger::Pub(
        ShopNotEnoughResourceMessage{TypeSourceUse::gear, ResourceType::money, ToNumber(moneyType), price});
}

}

Task<> GearService::Initialize() {
    _config = &Single<Tables>().Load<GearConfigData>();
    CreateOrLoadPlayerCollection();
    ReloadGearEquipEffects();
    RegisterEvent();
    co_return;
}

void GearService::CreateOrLoadPlayerCollection() {
    PlayerServiceOf::CreateOrLoadPlayerCollection();
    _playerData->BindEquipped();
}

void GearService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    _playerData->BindEquipped();
    _mergeableGears.reset();
    ReloadGearEquipEffects();
}

void GearService::RegisterEvent() {
    auto onMoney = [](MoneyType type) {
        bool isForGear = type == MoneyType::death_coin || type == MoneyType::enhance_stone ||
                         type == MoneyType::blueprint_random ||
                         (type >= MoneyType::blueprint_helmet && type <= MoneyType::blueprint_spell_book);
        if (isForGear) PushNotification();
    };
    WorldMessenger::Sub<MoneyEarnMessage>([=](const MoneyEarnMessage& message) {
        onMoney(message.Type);
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<MoneyUseMessage>([=](const MoneyUseMessage& message) {
        onMoney(message.type);
    }).AddTo(_subscriptions);
    // The developer panel sends this message, too, after it has changed the ingots.
    WorldMessenger::Sub<RecycleGearMessage>([this] { _mergeableGears.reset(); }).AddTo(_subscriptions);
}

void GearService::PushNotification() { NotificationService::PushNotification(NotificationType::GEAR); }

// ---- what the player has ----

bool GearService::IsKnown(const PlayerGear& gear) const {
    return _config->FindGear(gear.GearId, gear.GearType) && gear.GearRarity > GearRarity::none &&
           gear.GearRarity <= GearRarity::immortal;
}

GearService::Gears GearService::GetOwnedGears(GearType gearType) const {
    Gears owned = _playerData->GetOwnedGears(gearType);
    std::erase_if(owned, [&](const OwnedGear& gear) { return !IsKnown(*gear); });
    return owned;
}

GearService::Gears GearService::GetOwnedGears() const {
    Gears all;
    for (GearType gearType : GearConfigData::Slots)
        std::ranges::move(GetOwnedGears(gearType), std::back_inserter(all));
    return all;
}

OwnedGear GearService::GetEquippedGear(GearType gearType) const {
    OwnedGear equipped = _playerData->GetEquippedGear(gearType);
    return equipped && IsKnown(*equipped) ? equipped : nullptr;
}

bool GearService::WearsGear() const {
    return std::ranges::any_of(GearConfigData::Slots, [this](GearType slot) { return IsGearEquipped(slot); });
}

bool GearService::CanEquip(GearType gearType) const {
    return !IsGearEquipped(gearType) && !GetOwnedGears(gearType).empty();
}

OwnedGear GearService::GetGearHighest(GearType gearType) const {
    Gears& owned = _playerData->GetOwnedGears(gearType);
    CollectionExtension::SortBy(owned, [](const OwnedGear& gear) { return PlayerGear::GetScore(*gear); });
    auto highest =
        std::find_if(owned.rbegin(), owned.rend(), [&](const auto& gear) { return IsKnown(*gear); });
    return highest == owned.rend() ? nullptr : *highest;
}

bool GearService::CanEquipItemHighest() const {
    return std::ranges::any_of(GearConfigData::Slots, [&](GearType gearType) {
        OwnedGear highest = GetGearHighest(gearType), equipped = GetEquippedGear(gearType);
        return highest && (!equipped || highest->CompareTo(*equipped) > 0);
    });
}

bool GearService::CanCastSpells() const {
    OwnedGear book = GetEquippedGear(GearType::spell_book);
    return book && book->GearRarity > GearRarity::common;
}

bool GearService::GetNotification() const {
    if (!PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::gear)) return false;
    bool hasUse = std::ranges::any_of(GearConfigData::Slots, [&](GearType gearType) {
        return CanEquip(gearType) || CanUpgradeGear(GetEquippedGear(gearType), gearType);
    });
    return hasUse || CanEquipItemHighest() || IsGearMergeable();
}

GearData GearService::GetRandomGearByRarity(GearRarity rarity, bool isSpecial) const {
    int slot = Single<Random>().Range(0, static_cast<int>(GearConfigData::Slots.size()));
    return GetRandomGearByRarityAndType(rarity, GearConfigData::Slots.at(static_cast<size_t>(slot)),
                                        isSpecial);
}

GearData GearService::GetRandomGearByRarityAndType(GearRarity rarity, GearType gearType,
                                                   bool isSpecial) const {
    return {_config->GetRandomGearIdByType(gearType, isSpecial), gearType, rarity, 0, false};
}

// ---- bonuses for the hero ----

void GearService::ReloadGearEquipEffects() {
    _equippedEffects.clear();
    for (GearType gearType : GearConfigData::Slots) {
        OwnedGear equipped = GetEquippedGear(gearType);
        if (!equipped) continue;
        if (gearType == GearType::spell_book) _equippedSpellId = equipped->GearId;
        AddEffectsOf(*equipped);
    }
}

void GearService::AddEffectsOf(const PlayerGear& gear) {
    StatType statType = GetStatType(gear.GearType);
    if (statType == StatType::health || statType == StatType::attack) {
        float share = static_cast<float>(CalculateGearStat(gear.GetGearRarityInfo(), gear.GearType)) / 100;
        CalculationType calculation =
            statType == StatType::health ? CalculationType::multiply_add : CalculationType::add;
        _equippedEffects.push_back(EffectData::Lasting(statType, share, calculation));
    }
    for (const GearRarityEffectCsv& row : GetGearDetailsById(gear.GearId, gear.GearType)) {
        if (row.rarity <= gear.GearRarity) _equippedEffects.push_back(row.gearEffect.GetEffectData());
    }
    if (!gear.IsSpecial()) return;
    for (const GearSpecialEffectCsv& row : GetGearSpecialDetailsById(gear.GearId, gear.GearType)) {
        if (row.rarity != gear.GearRarity) continue;
        if (auto effect = row.GetEffectData(gear.GearRarityValue)) _equippedEffects.push_back(*effect);
    }
}

void GearService::TellHero() {
    ReloadGearEquipEffects();
    WorldMessenger::Pub(ReloadEffectService());
}

void GearService::EquipGear(const OwnedGear& playerGear) {
    if (!_playerData->Owns(playerGear)) return;
    _playerData->EquipGear(playerGear);
    SavePlayerCollection();
    TellHero();
    WorldMessenger::Pub(EquipGearMessage());
    PushNotification();
}

void GearService::UnEquipGear(GearType gearType) {
    if (!_playerData->IsGearEquipped(gearType)) return;
    _playerData->UnEquipGear(gearType);
    SavePlayerCollection();
    TellHero();
    WorldMessenger::Pub(UnequipGearMessage());
    PushNotification();
}

bool GearService::QuickEquip() {
    bool isBetter = false;
    for (GearType gearType : GearConfigData::Slots) {
        OwnedGear highest = GetGearHighest(gearType), equipped = GetEquippedGear(gearType);
        if (!highest || (equipped && highest->CompareTo(*equipped) <= 0)) continue;
        EquipGear(highest);
        isBetter = true;
    }
    return isBetter;
}

void GearService::EarnGear(int gearId, GearRarity gearRarity, int gearRarityValue, GearType gearType) {
    PlayerGear gear(gearId, gearRarity, gearRarityValue, gearType);
    if (gearRarityValue > GetRarityCap(gearRarity)) {
        LogHelper::LogError("Gear Rarity Value is out of range!");
    } else if (!IsKnown(gear) || gearRarityValue < 0) {
        LogHelper::LogError("Wrong Gear Format!");
    } else {
        _playerData->AddGear(gear, 1);
        _mergeableGears.reset();
        SavePlayerCollection();
        WorldMessenger::Pub(EarnGearMessage());
        PushNotification();
    }
}

// ---- levels of the slots ----

int GearService::GetUpgradeCostByGearType(GearType gearType) const {
    return _config->GetUpgradeCostBase() + GetGearLevel(gearType) * _config->GetUpgradeCostStep();
}

namespace {
// An empty slot has the level cap of a common piece.
GearRarityInfo InfoOfWorn(const OwnedGear& gear) {
    return gear ? gear->GetGearRarityInfo() : GearRarityInfo{GearRarity::common, 0};
}
}

bool GearService::IsMaxAllGearEnhance() const {
    bool hasGear = false;
    for (GearType gearType : GearConfigData::Slots) {
        if (GetOwnedGears(gearType).empty()) continue;
        hasGear = true;
        if (!IsGearCap(InfoOfWorn(GetEquippedGear(gearType)), gearType)) return false;
    }
    return hasGear;
}

bool GearService::IsLimitBreak(GearType gearType) const {
    int level = GetGearLevel(gearType);
    return _config->IsBlueprintCostContains(level) && _playerData->IsLimitBreak(gearType, level);
}

bool GearService::CanUpgradeGear(const OwnedGear& gear, GearType gearType) const {
    if (GetOwnedGears(gearType).empty() || IsGearCap(InfoOfWorn(gear), gearType)) return false;
    return IsLimitBreak(gearType) ? CanPay(GearUtils::GetMoneyTypeByGearType(gearType),
                                           CalculateBlueprintRequiredAmountByGearType(gearType))
                                  : CanPay(GetMoneyTypeUpgrade(), GetUpgradeCostByGearType(gearType));
}

void GearService::UpgradeGear(GearType gearType, const Callback& callback) {
    int price = GetUpgradeCostByGearType(gearType), level = GetGearLevel(gearType) + 1;
    bool isAtEnd = IsGearCap({GearRarity::immortal, GetRarityCap(GearRarity::immortal)}, gearType);
    if (isAtEnd || IsLimitBreak(gearType)) return;
    if (CanPay(GetMoneyTypeUpgrade(), price)) {
        Single<SaveFiles>().WriteTogether([&] {
            _playerData->SetGearLevel(gearType, level);
            PlayerService::MoneyService().SubMoney(GetMoneyTypeUpgrade(), price, SpendSource::gear_upgrade,
                                                   ToText(gearType), true);
            SavePlayerCollection();
        });
        TellHero();
        FirebaseTracker::LogGearUpgrade(ToText(GearUpgrade::upgrade), ToText(gearType), "", level);
        WorldMessenger::Pub(UpgradeGearMessage());
        PushNotification();
        if (callback) callback(true);
    } else {
        UIService::OpenActivityNotEnoughResource(GetMoneyTypeUpgrade());
    }
    CheckCanUpgradeGear(gearType);
}

void GearService::LimitBreak(GearType gearType, const Callback& callback) {
    if (!IsLimitBreak(gearType)) return;
    MoneyType blueprint = GearUtils::GetMoneyTypeByGearType(gearType);
    int price = CalculateBlueprintRequiredAmountByGearType(gearType), level = GetGearLevel(gearType);
    bool isPaid = CanPay(blueprint, price);
    if (isPaid) {
        Single<SaveFiles>().WriteTogether([&] {
            _playerData->SetLimitBreak(gearType, level);
            PlayerService::MoneyService().SubMoney(blueprint, price, SpendSource::gear_advance,
                                                   ToText(gearType), true);
            SavePlayerCollection();
        });
        TellHero();
        FirebaseTracker::LogGearUpgrade(ToText(GearUpgrade::advance), ToText(gearType), "", level);
        WorldMessenger::Pub(UpgradeGearMessage());
    } else {
        UIService::OpenActivityNotEnoughResource(blueprint);
    }
    if (callback) callback(isPaid);
}

void GearService::CheckCanUpgradeGear(GearType gearType) const {
    TellShop(GetMoneyTypeUpgrade(), GetUpgradeCostByGearType(gearType));
}

void GearService::CheckCanLimitBreak(GearType gearType) const {
    TellShop(GearUtils::GetMoneyTypeByGearType(gearType),
             CalculateBlueprintRequiredAmountByGearType(gearType));
}
