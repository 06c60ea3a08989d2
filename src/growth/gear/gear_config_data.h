#pragma once
#include "base/table_rows.h"
#include "battle/bonuses/effect_data.h"
#include "words/gear_types.h"
#include "words/resource_types.h"

// The text form is "legendary_2".
std::string KeyToText(const GearRarityInfo& info);
bool FromValue(const Value& value, GearRarityInfo& info);
Value ToValue(const GearRarityInfo& info);

// An effect that a piece of gear has from a certain rarity on.
struct GearEffectCsv {
    EffectType effectType = EffectType::None;
    EffectTarget effectTarget = EffectTarget::self;
    float effectValue = 0;
    CalculationType effectCalculation = CalculationType::none;
    int effectTargetId = 0;

    EffectData GetEffectData() const;
    FIELDS(effectType, effectTarget, effectValue, effectCalculation, effectTargetId)
};

struct GearRarityEffectCsv {
    GearRarity rarity = GearRarity::none;
    GearEffectCsv gearEffect;

    FIELDS(rarity, gearEffect)
};

// The additional effect of special gear, for one step of a rarity.
struct GearEffectSpecialCsv {
    int gearRarityValue = 0;
    EffectType specialEffectType = EffectType::None;
    EffectTarget specialEffectTarget = EffectTarget::self;
    float specialEffectValue = 0;
    float specialEffectInterval = 0;  // seconds
    float specialMaxValueEffect = 0;
    CalculationType specialEffectCalculation = CalculationType::none;
    int specialEffectTargetId = 0;

    EffectData GetEffectData() const;
    FIELDS(gearRarityValue, specialEffectType, specialEffectTarget, specialEffectValue, specialEffectInterval,
           specialMaxValueEffect, specialEffectCalculation, specialEffectTargetId)
};

struct GearSpecialEffectCsv {
    GearRarity rarity = GearRarity::none;
    std::vector<GearEffectSpecialCsv> gearEffects;  // one for each step

    // Null if the rarity has no such step.
    std::optional<EffectData> GetEffectData(int gearRarityValue) const;
    FIELDS(rarity, gearEffects)
};

struct GearDetailCsv {
    int id = 0;
    bool isSpecial = false;
    std::vector<GearRarityEffectCsv> gearRarityDetails;
    std::vector<GearSpecialEffectCsv> gearSpecialDetails;

    int Key() const { return id; }
    FIELDS(id, isSpecial, gearRarityDetails, gearSpecialDetails)
};

struct GearRarityCapCsv {
    GearRarity gearRarity = GearRarity::none;
    int rarityCap = 0;  // the last step of the rarity

    GearRarity Key() const { return gearRarity; }
    FIELDS(gearRarity, rarityCap)
};

// The stat that equipped gear gives, depending on the level of its slot.
struct GearEnhanceStatCsv {
    GearRarityInfo rarityInfo;
    int statBase = 0;           // at level 1
    std::vector<int> levelTo;   // last level of each segment; the final one is the level cap of this step
    std::vector<int> statStep;  // gain for each level of the segment

    GearRarityInfo Key() const { return rarityInfo; }
    FIELDS(rarityInfo, statBase, levelTo, statStep)
};

struct GearEnhanceCostCsv {
    MoneyType moneyType = MoneyType::none;
    int upgradeCostBase = 0;
    int upgradeCostStep = 0;

    FIELDS(moneyType, upgradeCostBase, upgradeCostStep)
};

// A level at which every slot stops until the player pays with blueprints.
struct GearBlueprintCostCsv {
    int blueprintLevel = 0;
    int blueprintCost = 0;

    int Key() const { return blueprintLevel; }
    FIELDS(blueprintLevel, blueprintCost)
};

struct StatBonusCsv {
    GearType gearType = GearType::none;
    StatType statType = StatType::none;

    GearType Key() const { return gearType; }
    FIELDS(gearType, statType)
};

// What a merge needs besides its source. `duplicate`: an equal piece. `gear_rarity`: an ingot, or any piece
// at step 0, of the same slot and rarity.
#define GEAR_MERGE_TYPES(X) X(duplicate, 0) X(gear_rarity, 1)
DEFINE_ENUM(GearMergeType, GEAR_MERGE_TYPES)

struct GearMergeCsv {
    GearRarityInfo mergeInfo;  // the step that the merge leads to
    std::vector<GearMergeType> mergeTypes;

    GearRarityInfo Key() const { return mergeInfo; }
    FIELDS(mergeInfo, mergeTypes)
};

struct GearRecycleInfo {
    int amount = 0;
    GearRarity rarity = GearRarity::common;
    int rarityValue = 0;

    FIELDS(amount, rarity, rarityValue)
};
struct BilletRecycleInfo {
    int amount = 0;
    GearRarity rarity = GearRarity::common;

    FIELDS(amount, rarity)
};
struct GearRecycleCsv {
    GearRarityInfo source;
    GearRecycleInfo gearRecycle;
    BilletRecycleInfo billetRecycle;

    GearRarityInfo Key() const { return source; }
    FIELDS(source, gearRecycle, billetRecycle)
};

// All tables of the gear. For an unknown slot or id, functions return an empty result, like null or 0.
struct GearConfigData {
    static constexpr std::string_view Key = "Gear.GearConfigData";
    // All slots, in the usual order.
    static constexpr std::array Slots = {GearType::helmet, GearType::armor, GearType::charm,
                                         GearType::spell_book};

    TableRows<GearDetailCsv> helmetDetailConfig;
    TableRows<GearDetailCsv> armorDetailConfig;
    TableRows<GearDetailCsv> charmDetailConfig;
    TableRows<GearDetailCsv> spellBookDetailConfig;
    TableRows<GearRarityCapCsv> gearRarityCapConfig;
    TableRows<GearEnhanceStatCsv> gearEnhanceConfig;
    GearEnhanceCostCsv gearEnhanceCostConfig;
    TableRows<GearBlueprintCostCsv> gearBlueprintCostConfig;
    TableRows<StatBonusCsv> statBonusConfig;
    TableRows<GearMergeCsv> gearMergeConfig;
    TableRows<GearRecycleCsv> gearRecycleConfig;

    const GearDetailCsv* FindGear(int id, GearType gearType) const;
    const std::vector<GearRarityEffectCsv>& GetGearDetailsById(int id, GearType gearType) const;
    const std::vector<GearSpecialEffectCsv>& GetGearSpecialDetailsById(int id, GearType gearType) const;
    bool IsGearSpecial(int id, GearType gearType) const;
    std::vector<int> GetIdsGear(GearType gearType, bool isSpecial) const;
    // Returns 0 if there is no such gear.
    int GetRandomGearIdByType(GearType gearType, bool isSpecial) const;
    std::vector<GearData> GetAllGears() const;  // each piece in every rarity

    int GetGearRarityCap(GearRarity gearRarity) const;
    // If the step has no row, returns the last row.
    const GearEnhanceStatCsv& GetGearEnhanceStatCsvByRarity(const GearRarityInfo& rarityInfo) const;
    int GetCapLevel(const GearRarityInfo& rarityInfo) const;
    // Returns the stat of a slot in percent. Each limit break adds as much as one level of the next segment.
    int CalculateGearStat(const GearRarityInfo& rarityInfo, int level, int limitBreak) const;
    StatType GetStatType(GearType gearType) const;

    MoneyType GetMoneyType() const { return gearEnhanceCostConfig.moneyType; }
    int GetUpgradeCostBase() const { return gearEnhanceCostConfig.upgradeCostBase; }
    int GetUpgradeCostStep() const { return gearEnhanceCostConfig.upgradeCostStep; }
    bool IsBlueprintCostContains(int level) const { return gearBlueprintCostConfig.Find(level); }
    int GetBlueprintCost(int level) const;

    // Null if no merge leads to this step.
    const GearMergeCsv* GetMergeCsv(const GearRarityInfo& rarityInfo) const {
        return gearMergeConfig.Find(rarityInfo);
    }
    // All amounts are 0 if gear of this step cannot be recycled.
    GearRecycleCsv GetGearRecycleData(const GearRarityInfo& rarityInfo) const;

    void Loaded() const;

    FIELDS(helmetDetailConfig, armorDetailConfig, charmDetailConfig, spellBookDetailConfig,
           gearRarityCapConfig, gearEnhanceConfig, gearEnhanceCostConfig, gearBlueprintCostConfig,
           statBonusConfig, gearMergeConfig, gearRecycleConfig)

private:
    const TableRows<GearDetailCsv>* FindSlot(GearType gearType) const;
};
