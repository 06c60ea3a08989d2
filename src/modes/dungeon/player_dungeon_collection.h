#pragma once
#include "base/ordered_map.h"
#include "core/time/time_service.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/dungeons.h"

struct DungeonConstant {
    static constexpr int DEFAULT_LEVEL = 1;
    static constexpr int REGEN_MAX_KEY = 2;       // for each dungeon, every day
    static constexpr int REGEN_WATCH_AD_MAX = 2;  // keys for videos, for each dungeon, every day
    // The dungeons with daily keys.
    static constexpr auto DUNGEON_MODES = [] {
        std::array<TypeDungeon, std::ranges::count(DUNGEONS, true, &DungeonInfo::hasDailyKeys)> modes{};
        size_t count = 0;
        for (const DungeonInfo& dungeon : DUNGEONS) {
            if (dungeon.hasDailyKeys) modes[count++] = dungeon.type;
        }
        return modes;
    }();
};

struct PlayerDungeon {
    TypeDungeon DungeonMode = TypeDungeon::coming_soon;
    int Level = DungeonConstant::DEFAULT_LEVEL;  // the next level; one above the last when all are cleared
    int WatchAdNumber = 0;                       // today's keys for videos

    TypeDungeon Key() const { return DungeonMode; }
    template <class F>
    void Fields(F& f) {
        f(DungeonMode, "DungeonMode", "dungeon_mode", TypeDungeon::coming_soon);
        f(Level, "Level", "level", 0);
        f(WatchAdNumber, "WatchAdNumber", "watch_ad_number", 0);
    }
};

// The player's progress in each dungeon. Dungeons that the player has never entered may be missing.
class PlayerDungeonCollection : public BasePlayerComponent {
public:
    DateTime TimeRefresh = TimeService::TodayMidnight();  // of keys and videos
    OrderedMap<TypeDungeon, PlayerDungeon> DungeonModes;
    int BonusTicketDaily = 0;  // additional keys for each dungeon, every day

    PlayerDungeon& GetOrAdd(TypeDungeon mode);
    // Counts a win. Returns true if it was the player's next level, not a repeated one.
    bool OnDungeonWin(TypeDungeon mode, int level, int maxLevel);

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TimeRefresh, "TimeRefresh", "time_refresh");
        f(DungeonModes, "DungeonModes", "dungeon_mode");
        f(BonusTicketDaily, "BonusTicketDaily", "bonus_ticket_daily");
    }
};

inline constexpr SaveSlotOf<PlayerDungeonCollection> DungeonCollection{PlayerCollectionName::PLAYER_DUNGEONS};
