#include "lobby/seven_days_carnival/seven_days_carnival_config_data.h"

int SevenDaysCarnivalConfigData::GetActiveEvent(int level, const std::vector<int>& doneEvents) const {
    for (const QuestEventDataConfig& event : eventQuests) {
        bool isForLevel = event.minLevelUnlock <= level && level <= event.maxLevelUnlock;
        if (event.isActive && isForLevel && !std::ranges::count(doneEvents, event.eventId))
            return event.eventId;
    }
    return -1;
}

SevenDaysCarnivalConfigData::Pack SevenDaysCarnivalConfigData::GetEventPack(std::string_view packId) const {
    for (const EventSaleDataConfig& event : eventSales) {
        for (const EventSaleItemConfig& sale : event.sales) {
            auto pack = std::ranges::find(sale.eventPacks, packId, &EventPackConfig::packId);
            if (pack != sale.eventPacks.end()) return {&*pack, event.eventId, sale.day};
        }
    }
    return {};
}
