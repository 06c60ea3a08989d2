#pragma once
#include "base/table_rows.h"
#include "battle/bonuses/effect_data.h"
#include "words/gear_types.h"
#include "words/resource_types.h"
#include "words/stats.h"
#include "words/weapon_types.h"

// How pets are summoned: two ways to pay, which differ in the number of pets, and one for a video.
#define SUMMON_TYPES(X) X(SummonX15, 0) X(SummonX35, 1) X(SummonAds, 2)
DEFINE_ENUM(SummonType, SUMMON_TYPES)

// How close the value of a trait is to its maximum.
#define PERCENT_TYPES(X) X(percent_90_100, 0) X(percent_80_90, 1) X(percent_70_80, 2) X(percent_60_70, 3)
DEFINE_ENUM(PercentType, PERCENT_TYPES)

struct PetConstant {
    static constexpr int PET_LEVEL_DEFAULT = 1;
    static constexpr int PET_SKILL_LEVEL_DEFAULT = 1;
    static constexpr int PET_SLOT_MAX = 3;
    static constexpr int PET_NONE = -1;
    static constexpr int PET_MAX_LEVEL = 100;
    static constexpr int PET_MIN_ID = 1;
    static constexpr int TRAIT_SLOT_MAX = 5;
};

struct PetRarityValue {
    GearRarity rarity = GearRarity::common;
    float value = 0;
};
// A number for each rarity from common to immortal. In tables it is a list of seven numbers.
using PetRarityValues = std::array<PetRarityValue, 7>;
bool FromValue(const Value& value, PetRarityValues& values);

// The chances of the rarities.
struct PetRarityOdds {
    PetRarityValues chances;

    float GetTotalRate() const;
    GearRarity GetRandomRarity() const;
};

struct PetCommonConfig {
    int petId = 0;
    GearRarity rarity = GearRarity::common;
    float previewPos = 0;  // how much higher windows draw the pet

    int Key() const { return petId; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(petId, rarity, previewPos)
        f.Id(petId);
    }
};

// ---- levels ----

struct PetLevelConfigCsv {
    int level = 0;            // before the upgrade
    int fragmentRequire = 0;  // spare copies of the pet
    int petFoodRequire = 0;

    FIELDS(level, fragmentRequire, petFoodRequire)
};
struct PetLevelConfig {
    GearRarity rarity = GearRarity::common;
    std::vector<PetLevelConfigCsv> petsLevelConfig;

    GearRarity Key() const { return rarity; }
    FIELDS(rarity, petsLevelConfig)
};

// An effect that a pet has from a certain level on.
struct PetEffectCsv {
    int levelRequire = 0;
    EffectType effectType = EffectType::None;
    EffectActiveType effectActiveType = EffectActiveType::passive;  // of owned pets, or only equipped ones
    EffectTarget effectTarget = EffectTarget::self;
    float effectValue = 0;
    CalculationType effectCalculation = CalculationType::none;
    int effectTargetId = 0;

    EffectData GetEffectData(int targetId) const;

    FIELDS(levelRequire, effectType, effectActiveType, effectTarget, effectValue, effectCalculation,
           effectTargetId)
};
struct PetConfigEffectCsv {
    GearRarity petRarity = GearRarity::common;
    std::vector<PetEffectCsv> petEffects;  // sorted by level

    std::vector<EffectData> GetPetEffects(int petId, int level, bool isEquipped) const;
    // Returns the next effect and sets `nextLevel` to its level, or to 0 if there are no more.
    EffectData GetNextPetEffect(int level, int& nextLevel) const;

    GearRarity Key() const { return petRarity; }
    FIELDS(petRarity, petEffects)
};

// A stat that an equipped pet adds to the hero.
struct PetStatCsv {
    StatType statType = StatType::none;
    float baseValue = 0;
    float enhanceValue = 0;

    float GetValue(int level) const { return baseValue + enhanceValue * static_cast<float>(level - 1); }
    EffectData GetEffectData(int level) const;

    FIELDS(statType, baseValue, enhanceValue)
};
struct PetStatsDataCsv {
    GearRarity petRarity = GearRarity::common;
    std::vector<PetStatCsv> petStats;

    Stats GetPetStats(int level) const;
    std::vector<EffectData> GetEffects(int level) const;

    GearRarity Key() const { return petRarity; }
    FIELDS(petRarity, petStats)
};

// ---- in battle ----

// Lists contain one value for each level of the skill, or nothing.
struct PetSkillEffectDataCsv {
    EffectType effectType = EffectType::None;
    EffectTarget effectTarget = EffectTarget::self;
    std::vector<float> effectsValue;
    CalculationType effectCalculation = CalculationType::none;
    float effectDuration = 0;
    float effectInterval = 0;
    int effectTargetId = 0;
    int maxStack = 0;

    FIELDS(effectType, effectTarget, effectsValue, effectCalculation, effectDuration, effectInterval,
           effectTargetId, maxStack)
};
struct PetSkillConfigCsv {
    int petId = 0;
    std::vector<float> skillsValue;         // damage, as a factor of the hero's attack
    std::vector<float> skillsValueSpecial;  // a chance, or a share of the target's health
    TargetType targetType = TargetType::CLOSEST_ENEMY;
    float skillDameValue = 0;  // strength of the effect that a hit leaves,
    float skillInterval = 0;   // and its duration in seconds
    float skillDuration = 0;
    float skillCooldown = 0;
    std::vector<PetSkillEffectDataCsv> effects;

    // Returns the values for the description: duration, value, special value in percent, interval, cooldown,
    // first effect in percent, and how often that effect can stack.
    std::vector<float> GetParam(int levelSkill) const;

    int Key() const { return petId; }
    FIELDS(petId, skillsValue, skillsValueSpecial, targetType, skillDameValue, skillInterval, skillDuration,
           skillCooldown, effects)
};

// The values of a skill at one level. `levelSkill` counts from 0.
struct PetSkillEffectData {
    PetSkillEffectData() = default;
    PetSkillEffectData(const PetSkillConfigCsv& configCsv, int levelSkill);

    int id = 0;
    float skillValue = 0;
    float skillValueSpecial = 0;
    float skillDameValue = 0;
    float skillDuration = 0;
    float skillInterval = 0;
    float skillCooldown = 0;
    std::vector<EffectData> effects;
};

// ---- summoning ----

struct PetSummonerData : PetRarityOdds {
    int summonLevel = 0;
    int summonTimeToLevelUp = 0;  // summoned pets until the next level

    int Key() const { return summonLevel; }
    FIELDS(summonLevel, summonTimeToLevelUp, chances)  // chances in percent
};
struct PetSummonPriceCsv {
    SummonType summonType = SummonType::SummonX15;
    int eggRequire = 0;
    int gemRequire = 0;
    int summonCount = 0;
    std::vector<int> multiplyOption;

    SummonType Key() const { return summonType; }
    FIELDS(summonType, eggRequire, gemRequire, summonCount, multiplyOption)
};
struct PetSummonAdsCsv {
    int adsPerDay = 0;
    int increaseCountEachTime = 0;
    int maxCount = 0;

    FIELDS(adsPerDay, increaseCountEachTime, maxCount)
};

// ---- traits ----

struct PetBuildMaxStatRateCsv {
    ::PercentType percentType = ::PercentType::percent_60_70;
    float percentMin = 0;
    float percentMax = 0;
    float rate = 0;

    ::PercentType Key() const { return percentType; }
    FIELDS(percentType, percentMin, percentMax, rate)
};
struct PetBuildCostCsv {
    ::MoneyType moneyType = ::MoneyType::none;  // spirit stones for a roll, ever stones for each locked trait
    int cost = 0;

    ::MoneyType Key() const { return moneyType; }
    FIELDS(moneyType, cost)
};
struct PetBuildRarityRateData : PetRarityOdds {
    int buildLevel = 0;
    int spiritStoneToLevelUp = 0;

    int Key() const { return buildLevel; }
    FIELDS(buildLevel, spiritStoneToLevelUp, chances)
};
struct PetBuildStatsMaxData {
    int id = 0;
    StatType statType = StatType::none;
    PetRarityValues statValues;
    EffectData effectData;  // without a value

    float GetMaxStatValueByRarity(GearRarity rarity) const;
    // The key of the icon and the name.
    std::string GetStatKey() const;

    int Key() const { return id; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(id, statType, statValues)
        f(effectData.effectType, "effectType");
        f(effectData.effectTarget, "effectTarget");
        f(effectData.effectCalculation, "effectCalculation");
        f(effectData.effectDuration, "effectDuration");
        f(effectData.effectInterval, "effectInterval");
        f(effectData.effectTargetId, "effectTargetId");
        f(effectData.maxStack, "maxStack");
    }
};

// All tables of the pets. Pet ids start at 1 and have no gaps. The same is true for the levels of the
// summoner and of the trait builder.
struct PetConfigData {
    static constexpr std::string_view Key = "Pet.PetConfigData";
    TableRows<PetCommonConfig> petsCommonConfig;
    TableRows<PetLevelConfig> petLevelConfigs;
    TableRows<PetConfigEffectCsv> petsEffectConfig;
    TableRows<PetSkillConfigCsv> petsSkillConfigCsv;
    TableRows<PetStatsDataCsv> petsStatConfig;
    TableRows<PetSummonerData> petSummonersConfig;
    TableRows<PetSummonPriceCsv> petSummonPriceConfig;
    PetSummonAdsCsv petSummonAdsConfig;
    TableRows<PetBuildMaxStatRateCsv> petBuildStatRateConfig;
    TableRows<PetBuildCostCsv> petBuildCostConfig;
    TableRows<PetBuildRarityRateData> petBuildRarityRateConfig;
    TableRows<PetBuildStatsMaxData> petBuildStatsMaxConfig;

    // Returns -1 if no pet has this rarity.
    int GetRandomPetByRarity(GearRarity rarity) const;
    int GetRandomPetByRarity(ResourceRarity resourceRarity) const;
    int GetRandomPetTraitStat() const;
    PercentType GetRandomPercentType() const;
    float GetRandomStatValueBaseOnMaxValue(float maxValue) const;

    // Null if the game does not know the pet.
    const PetStatsDataCsv* GetPetStatsDataCsv(int petId) const;
    std::vector<EffectData> GetPetUpgradeEffect(int petId, int level, bool isEquipped) const;
    EffectData GetPetNextUpgradeEffect(int petId, int currentLevel, int& nextLevel) const;

    // Logs an error if chances do not add up to 100 %. They still work.
    void Loaded();

    FIELDS(petsCommonConfig, petLevelConfigs, petsEffectConfig, petsSkillConfigCsv, petsStatConfig,
           petSummonersConfig, petSummonPriceConfig, petSummonAdsConfig, petBuildStatRateConfig,
           petBuildCostConfig, petBuildRarityRateConfig, petBuildStatsMaxConfig)
};
