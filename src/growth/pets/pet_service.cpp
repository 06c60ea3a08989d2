#include "growth/pets/pet_service.h"

#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/money/money_service.h"
#include "growth/power/effect_service.h"
#include "growth/power/player_stat_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "player/unlock/unlock_feature_service.h"

Task<> PetService::Initialize() {
    _moneyChange = WorldMessenger::Sub<MoneyChange>([this](const MoneyChange& change) {
        if (change.Type == MoneyType::pet_food || change.Type == MoneyType::egg) PushPetNotification();
    });
    CreateOrLoadPlayerCollection();
    SavePlayerCollection();
    RenewDaily(&PlayerPetCollection::TimeRefresh);
    co_return;
}

void PetService::OnNewDay(bool pushNotification) {
    _playerData->PetSummon.SummonPetAdPerDayCount = 0;
    WorldMessenger::Pub(RefreshAdsSummonPetMessage());
    if (pushNotification) PushPetNotification();
}

// ---- owned pets ----

void PetService::AddPet(int id, int value, bool isSave) {
    if (!IsKnown(id)) return LogHelper::LogErrorFormat("Add pet with non exist id: {}", id);
    _playerData->AddPet(id, value);
    PushPetNotification();
    if (isSave) SavePlayerCollection();
}

ResourceItem PetService::GetRandomPetByRarity(ResourceRarity resourceRarity, int quantity) const {
    return {ResourceType::pet, Config().GetRandomPetByRarity(resourceRarity), quantity, resourceRarity, 0};
}

ResourceItem PetService::GetResourcePet(int petId, int quantity) const {
    ResourceRarity rarity = GearUtils::GetResourceRarityByGearRarity(GetPetRarity(petId));
    return {ResourceType::pet, petId, quantity, rarity, 1};
}

std::vector<const PlayerPet*> PetService::GetPetsOwned() const {
    std::vector<const PlayerPet*> pets;
    for (const auto& [id, pet] : _playerData->PetOwned) {
        if (IsKnown(id)) pets.push_back(&pet);
    }
    return pets;
}

const PlayerPet* PetService::GetPetOwned(int petId) const {
    return IsKnown(petId) ? _playerData->GetPetOwned(petId) : nullptr;
}

int PetService::GetPetLevel(int id) const {
    const PlayerPet* pet = GetPetOwned(id);
    return pet ? pet->PetLevel : 0;
}

std::string PetService::GetPetName(int petId) const { return Localized(fmt::format("pet_name_{}", petId)); }

int PetService::FindNeighbour(int petId, int step) const {
    int last = static_cast<int>(Config().petsCommonConfig.size());
    for (int id = petId + step; id >= PetConstant::PET_MIN_ID && id <= last; id += step) {
        if (IsHasPet(id)) return id;
    }
    return PetConstant::PET_NONE;
}

// ---- equipped pets ----

namespace {

// The features of the slots have consecutive numbers.
FeatureType SlotFeature(int slotId) {
    return static_cast<FeatureType>(ToNumber(FeatureType::pet_slot_0) + slotId);
}

}

bool PetService::IsSlotInvalid(int slotId) {
    if (slotId >= 0 && slotId < PetConstant::PET_SLOT_MAX) return false;
    LogHelper::LogErrorFormat("Using a non exist slot, slotId: {}", slotId);
    return true;
}

bool PetService::HasOpenSlot(int slotId) {
    return !IsSlotInvalid(slotId) && PlayerService::UnlockFeatureService().IsUnlocked(SlotFeature(slotId));
}

int PetService::GetLevelToUnlockSlot(int slotId) {
    const UnlockFeatureCsv& row =
        PlayerService::UnlockFeatureService().GetUnlockFeatureByType(SlotFeature(slotId));
    return row.conditions.empty() ? 0 : row.conditions.front().conditionValue;
}

int PetService::GetIdPetEquipped(int slotId) const {
    const PlayerPetSlot* slot = _playerData->PetSlots.Find(slotId);
    return slot && IsHasPet(slot->PetId) ? slot->PetId : PetConstant::PET_NONE;
}

int PetService::GetSlotOfPet(int petId) const {
    for (const auto& [id, slot] : _playerData->PetSlots) {
        if (petId > 0 && slot.PetId == petId) return id;
    }
    return -1;
}

std::vector<const PlayerPet*> PetService::GetPetsEquipped() const {
    std::vector<const PlayerPet*> pets;
    for (const auto& [id, slot] : _playerData->PetSlots) {
        if (const PlayerPet* pet = GetPetOwned(slot.PetId)) pets.push_back(pet);
    }
    return pets;
}

int PetService::GetEmptyPetSlot() const {
    for (int slot = 0; slot < PetConstant::PET_SLOT_MAX; ++slot) {
        if (HasOpenSlot(slot) && GetIdPetEquipped(slot) == PetConstant::PET_NONE) return slot;
    }
    return -1;
}

// Can choose a rare pet of a low level before a common one of a high level. That depends on which slot was
// used first.
int PetService::GetWeakestEquippedPetSlot() const {
    int bestSlot = -1, bestLevel = -1;
    GearRarity bestRarity = GearRarity::none;
    for (const auto& [id, slot] : _playerData->PetSlots) {
        if (!HasOpenSlot(id)) continue;
        if (!IsHasPet(slot.PetId)) return id;
        int level = GetPetLevel(slot.PetId);
        GearRarity rarity = GetPetRarity(slot.PetId);
        if (bestSlot < 0 || rarity < bestRarity) {
            bestSlot = id;
            bestLevel = level;
            bestRarity = rarity;
        } else if (level < bestLevel) {
            bestSlot = id;
            bestLevel = level;
        } else if (rarity == bestRarity && level == bestLevel && id > bestSlot) {
            bestSlot = id;
        }
    }
    return IsSlotInvalid(bestSlot) ? 0 : bestSlot;
}

namespace {

void ReportPet(int petId, std::string_view action, const std::string& detail = "") {
    FirebaseTracker::LogPet(std::to_string(petId), action, detail);
}

Task<> ReportEquip(int petBefore, int petId) {
    if (petBefore > 0) ReportPet(petBefore, "unequip");
    co_await NextFrame();
    ReportPet(petId, "equip");
}

}

void PetService::EquipPet(int idSlot, int id, bool isSave, bool isNotify) {
    if (IsSlotInvalid(idSlot) || !IsHasPet(id) || GetIdPetEquipped(idSlot) == id) return;
    ReportEquip(GetIdPetEquipped(idSlot), id).Forget();
    if (int slotBefore = GetSlotOfPet(id); slotBefore >= 0) _playerData->UnEquippedPet(slotBefore);
    _playerData->EquippedPet(idSlot, id);
    WorldMessenger::Pub(EquipPetMessage{idSlot, id});
    WorldMessenger::Pub(ReloadEffectService());
    if (isNotify) PushPetNotification();
    if (isSave) SavePlayerCollection();
}

void PetService::UnEquipPet(int idSlot, int petId) {
    if (IsSlotInvalid(idSlot)) return;
    _playerData->UnEquippedPet(idSlot);
    ReportPet(petId, "unequip");
    WorldMessenger::Pub(UnEquipPetMessage{idSlot});
    WorldMessenger::Pub(ReloadEffectService());
    PushPetNotification();
    SavePlayerCollection();
}

void PetService::QuickEquip() {
    std::vector<const PlayerPet*> ranked = GetPetsOwned();
    std::ranges::stable_sort(ranked, std::greater(), [this](const PlayerPet* pet) {
        return std::pair(GetPetRarity(pet->PetId), pet->PetLevel);
    });
    for (int slot = 0; slot < std::min<int>(PetConstant::PET_SLOT_MAX, std::ssize(ranked)); ++slot) {
        if (HasOpenSlot(slot)) EquipPet(slot, ranked[slot]->PetId, false, false);
    }
    PushPetNotification();
    SavePlayerCollection();
}

// ---- levels ----

// All rarities have as many levels as the first one.
bool PetService::IsPetMaxLevel(int petId) const {
    const PlayerPet* pet = GetPetOwned(petId);
    auto steps = std::ssize(Config().petLevelConfigs.Get(GearRarity::common).petsLevelConfig);
    return pet && pet->PetLevel > steps;
}

const PetLevelConfigCsv& PetService::GetUpgradeConfigCsv(int petId, int level) const {
    const auto& rows = Config().petLevelConfigs.Get(GetPetRarity(petId)).petsLevelConfig;
    return rows.at(static_cast<size_t>(level - 1));
}

bool PetService::CanUpgrade(int petId, bool& lackPetFood, bool& lackDuplicate) const {
    lackPetFood = lackDuplicate = false;
    const PlayerPet* pet = GetPetOwned(petId);
    if (!pet || IsPetMaxLevel(petId)) return false;
    const PetLevelConfigCsv& cost = GetUpgradeConfigCsv(petId, pet->PetLevel);
    lackPetFood = !PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::pet_food, cost.petFoodRequire);
    lackDuplicate = pet->Number < cost.fragmentRequire;
    return !lackPetFood && !lackDuplicate;
}

bool PetService::CanUpgrade(int petId) const {
    bool lackPetFood, lackDuplicate;
    return CanUpgrade(petId, lackPetFood, lackDuplicate);
}

PetService::Steps PetService::GetSteps(const PlayerPet& pet, int most) const {
    int petFood = PlayerService::MoneyService().GetMoney(MoneyType::pet_food);
    Steps steps;
    while (steps.count < most && pet.PetLevel + steps.count < PetConstant::PET_MAX_LEVEL) {
        const PetLevelConfigCsv& cost = GetUpgradeConfigCsv(pet.PetId, pet.PetLevel + steps.count);
        Steps next{steps.count + 1, steps.fragments + cost.fragmentRequire,
                   steps.petFood + cost.petFoodRequire};
        if (next.fragments > pet.Number || next.petFood > petFood) break;
        steps = next;
    }
    return steps;
}

int PetService::GetLevelCanUpgradeTo(int petId) const {
    if (!CanUpgrade(petId)) return 0;
    const PlayerPet& pet = *GetPetOwned(petId);
    return pet.PetLevel + GetSteps(pet, PetConstant::PET_MAX_LEVEL).count;
}

void PetService::UpgradePet(int petId, bool maxUpgrade) {
    if (!CanUpgrade(petId)) return;
    PlayerPet& pet = *_playerData->GetPetOwned(petId);
    Steps steps = GetSteps(pet, maxUpgrade ? PetConstant::PET_MAX_LEVEL : 1);
    Single<SaveFiles>().WriteTogether([&] {
        pet.Number -= steps.fragments;
        pet.PetLevel += steps.count;
        PlayerService::MoneyService().SubMoney(MoneyType::pet_food, steps.petFood, SpendSource::pet_upgrade,
                                               "", true);
        SavePlayerCollection();
    });
    FirebaseTracker::LogSource(FirebaseEventName::SPEND_RESOURCE, {ResourceType::pet, petId, steps.fragments},
                               ToText(SpendSource::pet_upgrade), "", std::to_string(steps.fragments),
                               std::to_string(pet.Number));
    ReportPet(petId, "upgrade", std::to_string(pet.PetLevel));
    PushPetNotification();
    WorldMessenger::Pub(ReloadEffectService());
    WorldMessenger::Pub(UpgradePetMessage{petId});
}

std::vector<PetEffectCsv> PetService::GetPetEffectLevelUpSkillPet(GearRarity rarity) const {
    std::vector<PetEffectCsv> rows = Config().petsEffectConfig.Get(rarity).petEffects;
    std::erase_if(rows,
                  [](const PetEffectCsv& row) { return row.effectType != EffectType::level_up_skill_pet; });
    return rows;
}

int PetService::GetLevelSkillPet(int petLevel, GearRarity rarity) const {
    auto isReached = [&](const PetEffectCsv& row) { return row.levelRequire <= petLevel; };
    auto reached = std::ranges::count_if(GetPetEffectLevelUpSkillPet(rarity), isReached);
    return PetConstant::PET_SKILL_LEVEL_DEFAULT + static_cast<int>(reached);
}

std::string PetService::GetSkillDescription(int petId, int levelSkill) const {
    std::vector<float> values = Config().petsSkillConfigCsv.Get(petId).GetParam(levelSkill);
    std::vector<std::string> texts;
    for (float value : values) texts.push_back(fmt::format("{:.4g}", value));
    float attack = PlayerService::PlayerStatService().GetPlayerStat(StatType::attack);
    texts.push_back(std::to_string(UtilityGame::ToInt(attack * values[1])));
    return LocalizeService::GetLocalizedString(fmt::format("pet_skill_name_{}", petId), texts);
}

std::pair<std::string, std::string> PetService::DescribeLevelEffect(EffectType type, int targetId,
                                                                    float value) {
    if (type == EffectType::level_up_skill_pet) {
        return {Localized(LocalizeConstant::PET_SKILL_LEVEL), fmt::format("{:.4g}", value)};
    }
    bool isHealth = targetId == ToNumber(StatType::health);
    if (type != EffectType::stat_change || (!isHealth && targetId != ToNumber(StatType::attack))) return {};
    return {Localized(isHealth ? "hero_hp" : "hero_atk"), fmt::format("{:.4g}%", value * 100)};
}

std::string PetService::GetNextUpgradeEffectDescription(int petId, int currentLevel) const {
    int nextLevel = 0;
    EffectData effect = Config().GetPetNextUpgradeEffect(petId, currentLevel, nextLevel);
    if (nextLevel == 0) return Localized(LocalizeConstant::LV_X, Localized(LocalizeConstant::MAX));
    auto [name, value] = DescribeLevelEffect(effect.effectType, effect.effectTargetId, effect.effectValue);
    return Localized(LocalizeConstant::PET_NEXT_UPGRADE_EFFECT, nextLevel, name, value);
}

std::vector<EffectData> PetService::GetEffectBuff() const {
    std::vector<EffectData> effects;
    auto add = [&](const std::vector<EffectData>& given) {
        effects.insert(effects.end(), given.begin(), given.end());
    };
    for (const PlayerPet* pet : GetPetsOwned()) {
        add(Config().GetPetUpgradeEffect(pet->PetId, pet->PetLevel, IsEquipped(pet->PetId)));
    }
    std::vector<const PlayerPet*> equipped = GetPetsEquipped();
    for (const PlayerPet* pet : equipped) {
        if (const auto* stats = Config().GetPetStatsDataCsv(pet->PetId))
            add(stats->GetEffects(pet->PetLevel));
    }
    for (const PlayerPet* pet : equipped) add(GetEffectFromTraits(pet->CurrentTraits));
    return effects;
}

// ---- badges ----

void PetService::PushPetNotification() const { NotificationService::PushNotification(NotificationType::PET); }

bool PetService::CanShowPetListNotification() const {
    return std::ranges::any_of(GetPetsEquipped(),
                               [this](const PlayerPet* pet) { return CanShowPetNotify(pet->PetId); });
}

// ---- tools of the developer panel ----

void PetService::CheatAddAllPets() {
    for (const PetCommonConfig& pet : Config().petsCommonConfig) _playerData->AddPet(pet.petId, 1);
    SavePlayerCollection();
}

void PetService::SetLevelPet(int id, int level) {
    if (!IsKnown(id)) return LogHelper::LogErrorFormat("Add pet with non exist id: {}", id);
    _playerData->SetLevelPet(id,
                             std::clamp(level, PetConstant::PET_LEVEL_DEFAULT, PetConstant::PET_MAX_LEVEL));
    SavePlayerCollection();
}
