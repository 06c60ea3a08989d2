#include "words/stats.h"

bool FromValue(const Value& value, std::vector<StatData>& stats) {
    const ValueMap* map = value.As<ValueMap>();
    if (!map) return false;
    stats.clear();
    for (const auto& [name, number] : *map) {
        std::optional<StatType> stat = ParseEnum<StatType>(name);
        if (!stat) throw RecordError(fmt::format("\"{}\" is no StatType", name));
        stats.push_back({*stat, ReadRecord<float>(number, RecordForm::Table)});
    }
    return true;
}

Value ToValue(const std::vector<StatData>& stats) {
    ValueMap map;
    for (const StatData& stat : stats) {
        map.Append(ToText(stat.statType), WriteRecord(stat.valueType, RecordForm::Table));
    }
    return map;
}
