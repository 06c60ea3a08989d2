#include "growth/gear/gear_config_data.h"

#include "base/collection_extension.h"

std::string KeyToText(const GearRarityInfo& info) {
    return fmt::format("{}_{}", ToText(info.gearRarity), info.gearRarityValue);
}

bool FromValue(const Value& value, GearRarityInfo& info) {
    const std::string* text = value.As<std::string>();
    size_t end = text ? text->rfind('_') : std::string::npos;
    if (end == std::string::npos) return false;
    auto rarity = ParseEnum<GearRarity>(std::string_view(*text).substr(0, end));
    if (!rarity || !KeyFromText(text->substr(end + 1), info.gearRarityValue)) return false;
    info.gearRarity = *rarity;
    return true;
}

Value ToValue(const GearRarityInfo& info) { return KeyToText(info); }

EffectData GearEffectCsv::GetEffectData() const {
    return EffectData::Lasting(effectType, effectValue, effectCalculation, effectTargetId, effectTarget);
}

EffectData GearEffectSpecialCsv::GetEffectData() const {
    EffectData effect = EffectData::Lasting(specialEffectType, specialEffectValue, specialEffectCalculation,
                                            specialEffectTargetId, specialEffectTarget);
    effect.effectInterval = specialEffectInterval;
    effect.maxValueEffect = specialMaxValueEffect;
    return effect;
}

std::optional<EffectData> GearSpecialEffectCsv::GetEffectData(int gearRarityValue) const {
    if (gearRarityValue < 0 || gearRarityValue >= std::ssize(gearEffects)) return std::nullopt;
    return gearEffects[static_cast<size_t>(gearRarityValue)].GetEffectData();
}

void GearConfigData::Loaded() const {
    if (gearEnhanceConfig.empty()) throw RecordError("gearEnhanceConfig needs a row for every step");
    for (const GearEnhanceStatCsv& row : gearEnhanceConfig) {
        if (row.levelTo.empty() || row.levelTo.size() != row.statStep.size()) {
            throw RecordError(KeyToText(row.rarityInfo) + " needs a statStep for each levelTo");
        }
    }
}

const TableRows<GearDetailCsv>* GearConfigData::FindSlot(GearType gearType) const {
    switch (gearType) {
        case GearType::helmet: return &helmetDetailConfig;
        case GearType::armor: return &armorDetailConfig;
        case GearType::charm: return &charmDetailConfig;
        case GearType::spell_book: return &spellBookDetailConfig;
        default: return nullptr;
    }
}

const GearDetailCsv* GearConfigData::FindGear(int id, GearType gearType) const {
    const TableRows<GearDetailCsv>* slot = FindSlot(gearType);
    return slot ? slot->Find(id) : nullptr;
}

const std::vector<GearRarityEffectCsv>& GearConfigData::GetGearDetailsById(int id, GearType gearType) const {
    static const std::vector<GearRarityEffectCsv> none;
    const GearDetailCsv* gear = FindGear(id, gearType);
    return gear ? gear->gearRarityDetails : none;
}

const std::vector<GearSpecialEffectCsv>& GearConfigData::GetGearSpecialDetailsById(int id,
                                                                                   GearType gearType) const {
    static const std::vector<GearSpecialEffectCsv> none;
    const GearDetailCsv* gear = FindGear(id, gearType);
    return gear ? gear->gearSpecialDetails : none;
}

bool GearConfigData::IsGearSpecial(int id, GearType gearType) const {
    const GearDetailCsv* gear = FindGear(id, gearType);
    return gear && gear->isSpecial;
}

std::vector<int> GearConfigData::GetIdsGear(GearType gearType, bool isSpecial) const {
    std::vector<int> ids;
    const TableRows<GearDetailCsv>* slot = FindSlot(gearType);
    if (!slot) return ids;
    for (const GearDetailCsv& gear : *slot) {
        if (gear.isSpecial == isSpecial) ids.push_back(gear.id);
    }
    return ids;
}

int GearConfigData::GetRandomGearIdByType(GearType gearType, bool isSpecial) const {
    return CollectionExtension::GetRandomItem(GetIdsGear(gearType, isSpecial));
}

std::vector<GearData> GearConfigData::GetAllGears() const {
    std::vector<GearData> all;
    for (GearType gearType : Slots) {
        for (const GearDetailCsv& gear : *FindSlot(gearType)) {
            for (const GearRarityEffectCsv& row : gear.gearRarityDetails) {
                all.push_back({gear.id, gearType, row.rarity, 0, gear.isSpecial});
            }
        }
    }
    return all;
}

int GearConfigData::GetGearRarityCap(GearRarity gearRarity) const {
    const GearRarityCapCsv* row = gearRarityCapConfig.Find(gearRarity);
    return row ? row->rarityCap : 0;
}

const GearEnhanceStatCsv& GearConfigData::GetGearEnhanceStatCsvByRarity(
    const GearRarityInfo& rarityInfo) const {
    const GearEnhanceStatCsv* row = gearEnhanceConfig.Find(rarityInfo);
    return row ? *row : *std::prev(gearEnhanceConfig.end());
}

int GearConfigData::GetCapLevel(const GearRarityInfo& rarityInfo) const {
    return GetGearEnhanceStatCsvByRarity(rarityInfo).levelTo.back();
}

int GearConfigData::CalculateGearStat(const GearRarityInfo& rarityInfo, int level, int limitBreak) const {
    const GearEnhanceStatCsv& row = GetGearEnhanceStatCsvByRarity(rarityInfo);
    int total = row.statBase - row.statStep.front(), previous = 0;
    for (size_t segment = 0; segment < row.levelTo.size(); ++segment) {
        int end = row.levelTo[segment], gain = row.statStep[segment];
        if (end <= limitBreak && segment + 1 < row.levelTo.size()) total += row.statStep[segment + 1];
        total += gain * std::max(std::min(end, level) - previous, 0);
        if (end > level) break;
        previous = end;
    }
    return total;
}

StatType GearConfigData::GetStatType(GearType gearType) const {
    const StatBonusCsv* row = statBonusConfig.Find(gearType);
    return row ? row->statType : StatType::none;
}

int GearConfigData::GetBlueprintCost(int level) const {
    const GearBlueprintCostCsv* row = gearBlueprintCostConfig.Find(level);
    return row ? row->blueprintCost : 0;
}

GearRecycleCsv GearConfigData::GetGearRecycleData(const GearRarityInfo& rarityInfo) const {
    const GearRecycleCsv* row = gearRecycleConfig.Find(rarityInfo);
    return row ? *row : GearRecycleCsv();
}
