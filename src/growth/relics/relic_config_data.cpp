#include "growth/relics/relic_config_data.h"

void RelicConfigData::Loaded() const {
    for (int turn = 0; const RelicUnlockCostCsv& find : relicUnlockCostMap) {
        if (find.turn != ++turn) throw RecordError("relicUnlockCostMap needs the turns 1, 2, 3 …");
    }
    for (const RelicCommonInfoCsv& relic : relicCommonInfoMap) {
        if (!relicOwnedEffectMap.Find(relic.id) || !relicUnlockCostMap.Find(relic.id) ||
            !relicEnhanceCostMap.Find(relic.id) || !relicEquippedEffectMap.Find(relic.id)) {
            throw RecordError(fmt::format("relic {} needs a row in each list", relic.id));
        }
    }
    if (relicUnlockCostMap.size() != relicCommonInfoMap.size()) {
        throw RecordError("relicUnlockCostMap names a relic that does not exist");
    }
}

std::vector<int> RelicConfigData::GetAllRelicIdByType(RelicType type) const {
    std::vector<int> ids;
    for (const RelicCommonInfoCsv& relic : relicCommonInfoMap) {
        if (relic.relicType == type) ids.push_back(relic.id);
    }
    return ids;
}

EffectData RelicConfigData::GetRelicOwnedEffect(int relicId, int level) const {
    const RelicOwnedEffectCsv& row = relicOwnedEffectMap.Get(relicId);
    float value = row.baseValue + row.enhanceValue * static_cast<float>(level - 1);
    return EffectData::Lasting(row.statType, value, row.calculationType);
}

EffectData RelicConfigData::GetRelicEquippedEffect(int relicId) const {
    const RelicEquipEffectCsv& row = relicEquippedEffectMap.Get(relicId);
    return EffectData::Lasting(row.effectType, row.effectValue, row.calculationType, row.effectTargetId);
}

int RelicConfigData::GetRelicEnhanceCost(int relicId, int level) const {
    const RelicEnhanceCostCsv& row = relicEnhanceCostMap.Get(relicId);
    if (level < 2) return row.baseCost;
    float factor = std::pow(row.enhanceCostMultiply, static_cast<float>(level - 1));
    return static_cast<int>(factor * static_cast<float>(row.baseCost));
}
