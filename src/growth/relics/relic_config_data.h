#pragma once
#include "base/table_rows.h"
#include "battle/bonuses/effect_data.h"
#include "words/relic_types.h"

struct RelicCommonInfoCsv {
    int id = 0;
    RelicType relicType = RelicType::None;

    int Key() const { return id; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(id, relicType)
        f.Id(id);
    }
};

// The bonus of an owned relic. It grows with each level.
struct RelicOwnedEffectCsv {
    int id = 0;
    StatType statType = StatType::none;
    float baseValue = 0;
    float enhanceValue = 0;
    CalculationType calculationType = CalculationType::none;

    int Key() const { return id; }
    FIELDS(id, statType, baseValue, enhanceValue, calculationType)
};

// The relics in the order in which they are found.
struct RelicUnlockCostCsv {
    int turn = 0;
    int relicId = 0;
    int cost = 0;

    int Key() const { return relicId; }
    FIELDS(turn, relicId, cost)
};

struct RelicEnhanceCostCsv {
    int id = 0;
    int baseCost = 0;
    float enhanceCostMultiply = 0;

    int Key() const { return id; }
    FIELDS(id, baseCost, enhanceCostMultiply)
};

struct RelicEquipEffectCsv {
    int relicId = 0;
    EffectType effectType = EffectType::None;
    float effectValue = 0;
    int effectTargetId = 0;
    CalculationType calculationType = CalculationType::none;

    int Key() const { return relicId; }
    FIELDS(relicId, effectType, effectValue, effectTargetId, calculationType)
};

struct RelicConfigData {
    static constexpr std::string_view Key = "Relic.Model.DataCsv.RelicConfigData";
    TableRows<RelicCommonInfoCsv> relicCommonInfoMap;
    TableRows<RelicOwnedEffectCsv> relicOwnedEffectMap;
    TableRows<RelicUnlockCostCsv> relicUnlockCostMap;
    TableRows<RelicEnhanceCostCsv> relicEnhanceCostMap;
    TableRows<RelicEquipEffectCsv> relicEquippedEffectMap;

    std::vector<int> GetAllRelicIdByType(RelicType type) const;
    RelicType GetRelicTypeById(int relicId) const { return relicCommonInfoMap.Get(relicId).relicType; }
    EffectData GetRelicOwnedEffect(int relicId, int level) const;
    EffectData GetRelicEquippedEffect(int relicId) const;
    int GetRelicEnhanceCost(int relicId, int level) const;  // price to reach this level
    void Loaded() const;

    FIELDS(relicCommonInfoMap, relicOwnedEffectMap, relicUnlockCostMap, relicEnhanceCostMap,
           relicEquippedEffectMap)
};
