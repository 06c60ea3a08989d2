#include "growth/pets/pet_config_data.h"

#include "base/game.h"
#include "base/random.h"
#include "core/text/gear_utils.h"

namespace {

// Returns the value for a level, counted from 0. Above the last level it returns the last value, and 0 if
// there are no values.
float OfLevel(const std::vector<float>& values, int level) {
    if (values.empty()) return 0;
    return values[static_cast<size_t>(std::clamp(level, 0, static_cast<int>(values.size()) - 1))];
}

bool IsWhole(float sum) { return std::abs(sum - 1) < 1e-6f * std::max(sum, 1.0f); }

}

bool FromValue(const Value& value, PetRarityValues& values) {
    const ValueList* numbers = value.As<ValueList>();
    if (!numbers || numbers->size() != values.size()) return false;
    for (size_t rarity = 0; rarity < values.size(); ++rarity) {
        values[rarity].rarity = static_cast<GearRarity>(rarity);
        if (!(*numbers)[rarity].ToNumber(values[rarity].value)) return false;
    }
    return true;
}

float PetRarityOdds::GetTotalRate() const {
    float sum = 0;
    for (const PetRarityValue& chance : chances) sum += chance.value;
    return sum;
}

GearRarity PetRarityOdds::GetRandomRarity() const {
    const auto* drawn = Single<Random>().DrawByWeight(chances, &PetRarityValue::value);
    if (drawn) return drawn->rarity;
    LogHelper::LogError("Error summon pet change, can not get any rarity");
    return GearRarity::common;
}

EffectData PetEffectCsv::GetEffectData(int targetId) const {
    return EffectData::Lasting(effectType, effectValue, effectCalculation, targetId, effectTarget);
}

std::vector<EffectData> PetConfigEffectCsv::GetPetEffects(int petId, int level, bool isEquipped) const {
    std::vector<EffectData> effects;
    for (const PetEffectCsv& row : petEffects) {
        if (row.levelRequire > level) continue;
        if (row.effectActiveType != EffectActiveType::passive && !isEquipped) continue;
        bool isOfPet = row.effectType == EffectType::level_up_skill_pet;
        effects.push_back(row.GetEffectData(isOfPet ? petId : row.effectTargetId));
    }
    return effects;
}

EffectData PetConfigEffectCsv::GetNextPetEffect(int level, int& nextLevel) const {
    auto next =
        std::ranges::find_if(petEffects, [&](const PetEffectCsv& row) { return row.levelRequire > level; });
    nextLevel = next == petEffects.end() ? 0 : next->levelRequire;
    return next == petEffects.end() ? EffectData() : next->GetEffectData(next->effectTargetId);
}

EffectData PetStatCsv::GetEffectData(int level) const {
    // Health is counted in hundreds, so only a factor makes a difference.
    CalculationType calculation =
        statType == StatType::health ? CalculationType::multiply_add : CalculationType::add;
    return EffectData::Lasting(statType, GetValue(level), calculation);
}

Stats PetStatsDataCsv::GetPetStats(int level) const {
    Stats stats;
    for (const PetStatCsv& stat : petStats) stats.ReplaceStat(stat.statType, stat.GetValue(level));
    return stats;
}

std::vector<EffectData> PetStatsDataCsv::GetEffects(int level) const {
    std::vector<EffectData> effects;
    for (const PetStatCsv& stat : petStats) effects.push_back(stat.GetEffectData(level));
    return effects;
}

std::vector<float> PetSkillConfigCsv::GetParam(int levelSkill) const {
    int level = std::max(levelSkill - 1, 0);
    return {skillDuration,
            OfLevel(skillsValue, level),
            OfLevel(skillsValueSpecial, level) * 100,
            skillInterval,
            skillCooldown,
            effects.empty() ? 0 : OfLevel(effects[0].effectsValue, level) * 100,
            effects.empty() ? 0 : static_cast<float>(effects[0].maxStack)};
}

PetSkillEffectData::PetSkillEffectData(const PetSkillConfigCsv& configCsv, int levelSkill)
    : id(configCsv.petId),
      skillValue(OfLevel(configCsv.skillsValue, levelSkill)),
      skillValueSpecial(OfLevel(configCsv.skillsValueSpecial, levelSkill)),
      skillDameValue(configCsv.skillDameValue),
      skillDuration(configCsv.skillDuration),
      skillInterval(configCsv.skillInterval),
      skillCooldown(configCsv.skillCooldown) {
    for (const PetSkillEffectDataCsv& row : configCsv.effects) {
        effects.emplace_back(row.effectType, OfLevel(row.effectsValue, levelSkill), row.effectCalculation,
                             row.effectTarget, row.effectDuration, row.effectInterval, row.effectTargetId,
                             row.maxStack > 0, row.maxStack, 0.0f);
    }
}

float PetBuildStatsMaxData::GetMaxStatValueByRarity(GearRarity rarity) const {
    auto found = std::ranges::find(statValues, rarity, &PetRarityValue::rarity);
    return found == statValues.end() ? 0 : found->value;
}

std::string PetBuildStatsMaxData::GetStatKey() const {
    bool isStat = effectData.effectType == EffectType::stat_change ||
                  effectData.effectType == EffectType::base_stat_change;
    return isStat ? ToText(statType) : ToText(effectData.effectType);
}

int PetConfigData::GetRandomPetByRarity(GearRarity rarity) const {
    std::vector<int> ids;
    for (const PetCommonConfig& pet : petsCommonConfig) {
        if (pet.rarity == rarity) ids.push_back(pet.petId);
    }
    if (ids.empty()) return PetConstant::PET_NONE;
    return ids[static_cast<size_t>(Single<Random>().Range(0, static_cast<int>(ids.size())))];
}

int PetConfigData::GetRandomPetByRarity(ResourceRarity resourceRarity) const {
    return GetRandomPetByRarity(GearUtils::GetGearRarityByResourceRarity(resourceRarity));
}

int PetConfigData::GetRandomPetTraitStat() const {
    int drawn = Single<Random>().Range(0, static_cast<int>(petBuildStatsMaxConfig.size()));
    return (petBuildStatsMaxConfig.begin() + drawn)->id;
}

PercentType PetConfigData::GetRandomPercentType() const {
    const auto* drawn = Single<Random>().DrawByWeight(petBuildStatRateConfig, &PetBuildMaxStatRateCsv::rate);
    if (drawn) return drawn->percentType;
    LogHelper::LogError("Can not get any percent type");
    return PercentType::percent_60_70;
}

float PetConfigData::GetRandomStatValueBaseOnMaxValue(float maxValue) const {
    const PetBuildMaxStatRateCsv& band = petBuildStatRateConfig.Get(GetRandomPercentType());
    return Single<Random>().Range(band.percentMin, band.percentMax) * maxValue;
}

const PetStatsDataCsv* PetConfigData::GetPetStatsDataCsv(int petId) const {
    const PetCommonConfig* pet = petsCommonConfig.Find(petId);
    return pet ? petsStatConfig.Find(pet->rarity) : nullptr;
}

std::vector<EffectData> PetConfigData::GetPetUpgradeEffect(int petId, int level, bool isEquipped) const {
    const PetCommonConfig* pet = petsCommonConfig.Find(petId);
    const PetConfigEffectCsv* effects = pet ? petsEffectConfig.Find(pet->rarity) : nullptr;
    return effects ? effects->GetPetEffects(petId, level, isEquipped) : std::vector<EffectData>();
}

EffectData PetConfigData::GetPetNextUpgradeEffect(int petId, int currentLevel, int& nextLevel) const {
    nextLevel = 0;
    const PetCommonConfig* pet = petsCommonConfig.Find(petId);
    const PetConfigEffectCsv* effects = pet ? petsEffectConfig.Find(pet->rarity) : nullptr;
    return effects ? effects->GetNextPetEffect(currentLevel, nextLevel) : EffectData();
}

void PetConfigData::Loaded() {
    for (PetBuildStatsMaxData& trait : petBuildStatsMaxConfig) {
        trait.effectData.canStack = trait.effectData.maxStack > 0;
    }
    constexpr std::string_view wrongOdds = "Total rarity chance of level:{} is invalid: {}%";
    for (PetSummonerData& summoner : petSummonersConfig) {
        float percents = summoner.GetTotalRate();
        if (static_cast<int>(percents) != 100)
            LogHelper::LogErrorFormat(wrongOdds, summoner.summonLevel, percents);
        for (PetRarityValue& chance : summoner.chances) chance.value /= 100;
    }
    for (const PetBuildRarityRateData& builder : petBuildRarityRateConfig) {
        float sum = builder.GetTotalRate();
        if (!IsWhole(sum)) LogHelper::LogErrorFormat(wrongOdds, builder.buildLevel, sum);
    }
    float bands = 0;
    for (const PetBuildMaxStatRateCsv& band : petBuildStatRateConfig) bands += band.rate;
    if (!IsWhole(bands)) LogHelper::LogErrorFormat("Stat Rate is invalid: {}", bands);
}
