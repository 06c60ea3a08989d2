#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "growth/pets/pet_service.h"
#include "growth/power/effect_service.h"
#include "growth/power/power_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "player/unlock/unlock_feature_service.h"

namespace {

FeatureType TraitSlotFeature(int slotId) {
    return static_cast<FeatureType>(ToNumber(FeatureType::pet_build_slot_0) + slotId);
}

}

int PetService::GetNumberOfBuildSlot() const {
    int open = 0;
    for (int slot = 0; slot < PetConstant::TRAIT_SLOT_MAX; ++slot) open += HasOpenTraitSlot(slot);
    return open;
}

bool PetService::HasOpenTraitSlot(int slotId) {
    return slotId >= 0 && slotId < PetConstant::TRAIT_SLOT_MAX &&
           PlayerService::UnlockFeatureService().IsUnlocked(TraitSlotFeature(slotId));
}

int PetService::GetBuildLevelToUnlockTraitSlot(int slotId) {
    const UnlockFeatureCsv& row =
        PlayerService::UnlockFeatureService().GetUnlockFeatureByType(TraitSlotFeature(slotId));
    return row.conditions.empty() ? 0 : row.conditions.front().conditionValue;
}

std::string PetService::NoTraitDescription(int slotId, bool isSlotUnlocked) {
    if (isSlotUnlocked) return Localized(LocalizeConstant::BUILD_PET_SPIRIT_TO_EARN);
    return Localized(LocalizeConstant::UNLOCK_AT_PET_BUILD_LV, GetBuildLevelToUnlockTraitSlot(slotId));
}

int PetService::CountLockedTraits(int petId) const {
    const PlayerPet* pet = GetPetOwned(petId);
    if (!pet) return 0;
    return static_cast<int>(std::ranges::count_if(
        pet->CurrentTraits, [](const auto& trait) { return trait.second.IsTraitLocked; }));
}

bool PetService::CanReRollTraits(int petId, bool& lackSpiritStone, bool& lackEverStone) const {
    const ::MoneyService& money = PlayerService::MoneyService();
    lackSpiritStone = !money.IsHaveEnoughMoney(MoneyType::spirit_stone, GetSpiritStoneRequire());
    lackEverStone = !money.IsHaveEnoughMoney(MoneyType::ever_stone, GetEverStoneRequire(petId));
    return !lackSpiritStone && !lackEverStone;
}

PlayerPetTrait PetService::GetRandomTrait(int slot) const {
    GearRarity rarity = CurrentBuildRarityRate().GetRandomRarity();
    int statId = Config().GetRandomPetTraitStat();
    float most = Config().petBuildStatsMaxConfig.Get(statId).GetMaxStatValueByRarity(rarity);
    return {.Slot = slot,
            .StatId = statId,
            .StatValue = Config().GetRandomStatValueBaseOnMaxValue(most),
            .TraitRarity = rarity};
}

void PetService::ReRollTraits(int petId) {
    PlayerPet* pet = IsHasPet(petId) ? _playerData->GetPetOwned(petId) : nullptr;
    bool lackSpiritStone, lackEverStone;
    if (!pet || !CanReRollTraits(petId, lackSpiritStone, lackEverStone)) return;
    int openSlots = GetNumberOfBuildSlot();
    std::vector<PlayerPetTrait> traits;
    for (int slot = 0; slot < openSlots; ++slot) {
        const PlayerPetTrait* current = pet->CurrentTraits.Find(slot);
        if (!current || !current->IsTraitLocked) traits.push_back(GetRandomTrait(slot));
    }
    if (traits.empty()) return;
    int spiritStones = GetSpiritStoneRequire(), everStones = GetEverStoneRequire(petId);
    Single<SaveFiles>().WriteTogether([&] {
        pet->SetNewTraits(traits);
        _playerData->PetBuild.SpiritStoneSpendCount += spiritStones;
        ::MoneyService& money = PlayerService::MoneyService();
        std::string sourceId = std::to_string(everStones);
        if (everStones > 0)
            money.SubMoney(MoneyType::ever_stone, everStones, SpendSource::pet_build, sourceId, false);
        money.SubMoney(MoneyType::spirit_stone, spiritStones, SpendSource::pet_build, sourceId, true);
        CheckLevelUpBuild();
        SavePlayerCollection();
    });
    FirebaseTracker::LogPet(std::to_string(petId), "build", pet->GetTraitLogFirebase(true, openSlots));
    FirebaseTracker::LogBuildPet(CurrentBuildLevel(), CurrentSpiritStoneSpent());
}

void PetService::CheckLevelUpBuild() {
    PlayerPetBuild& build = _playerData->PetBuild;
    while (!IsBuildLvMax() && build.SpiritStoneSpendCount >= CurrentBuildRarityRate().spiritStoneToLevelUp) {
        build.SpiritStoneSpendCount -= CurrentBuildRarityRate().spiritStoneToLevelUp;
        ++build.PetBuildLevel;
        WorldMessenger::Pub(BuildPetLevelUpMessage{build.PetBuildLevel});
    }
}

bool PetService::HasNewTrait(int petId) const {
    const PlayerPet* pet = GetPetOwned(petId);
    return pet && !pet->NewTraits.empty();
}

void PetService::UpdateTraits(int petId) {
    if (!HasNewTrait(petId)) {
        return LogHelper::LogErrorFormat("Don't have any trait to update, petId: {}", petId);
    }
    PlayerPet& pet = *_playerData->GetPetOwned(petId);
    pet.UpdateTrait();
    FirebaseTracker::LogPet(std::to_string(petId), "confirm_build",
                            pet.GetTraitLogFirebase(false, GetNumberOfBuildSlot()));
    WorldMessenger::Pub(UpdateTraitMessage{petId});
    if (IsEquipped(petId)) WorldMessenger::Pub(ReloadEffectService());
    SavePlayerCollection();
}

void PetService::LockUnlockTrait(int petId, int slotId) {
    if (!HasOpenTraitSlot(slotId)) {
        return LogHelper::LogErrorFormat("Slot trait not open yet, slotId: {}", slotId);
    }
    PlayerPet* pet = IsHasPet(petId) ? _playerData->GetPetOwned(petId) : nullptr;
    PlayerPetTrait* trait = pet ? pet->CurrentTraits.Find(slotId) : nullptr;
    if (!trait || (!trait->IsTraitLocked && !CanLockTrait(petId))) return;
    trait->IsTraitLocked = !trait->IsTraitLocked;
    SavePlayerCollection();
    WorldMessenger::Pub(LockUnlockTraitMessage());
}

PlayerPet::Traits PetService::GetShowTraits(int petId, bool isShowNew) const {
    const PlayerPet* pet = GetPetOwned(petId);
    if (!pet) return {};
    if (!isShowNew) return pet->CurrentTraits;
    PlayerPet::Traits traits = pet->GetTraitsWithNew();
    for (auto& [slot, trait] : traits) {
        const PlayerPetTrait* current = pet->CurrentTraits.Find(slot);
        trait.IsNew = pet->NewTraits.Contains(slot) && !(current && current->IsTraitLocked);
    }
    return traits;
}

std::vector<EffectData> PetService::GetEffectFromTraits(const PlayerPet::Traits& traits) const {
    std::vector<EffectData> effects;
    for (const auto& [slot, trait] : traits) {
        const PetBuildStatsMaxData* row = Config().petBuildStatsMaxConfig.Find(trait.StatId);
        if (row && trait.StatValue > 0) effects.emplace_back(row->effectData, trait.StatValue);
    }
    return effects;
}

float PetService::GetPowerChangeFromTrait(int petId) const {
    const ::PowerService& power = PlayerService::PowerService();
    return power.GetPowerValueFromStats(GetEffectFromTraits(GetShowTraits(petId, true))) -
           power.GetPowerValueFromStats(GetEffectFromTraits(GetShowTraits(petId, false)));
}

std::string PetService::GetTraitDescription(const PlayerPetTrait& trait) const {
    const PetBuildStatsMaxData& row = Config().petBuildStatsMaxConfig.Get(trait.StatId);
    return EffectData(row.effectData, trait.StatValue).GetPetTraitDescription();
}

void PetService::CheatBuildPetLevel(int level) {
    _playerData->PetBuild.SpiritStoneSpendCount = 0;
    _playerData->PetBuild.PetBuildLevel = std::max(level, 1);
    SavePlayerCollection();
    WorldMessenger::Pub(BuildPetLevelUpMessage{_playerData->PetBuild.PetBuildLevel});
}
