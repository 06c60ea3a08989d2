#pragma once
#include "base/table_rows.h"
#include "words/stats.h"

// With which stats a hero begins, before anything that the player has earned.
struct HeroBaseStatsCsv {
    int id = 0;
    int idWeapon = 0;  // lies in his bag when a run begins
    std::vector<StatData> stats;
    std::vector<StatData> statsBonus;  // what he is better at than others, on top

    int Key() const { return id; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(id, idWeapon, stats, statsBonus)
        f.Id(id);
        f.Refers("Weapon.Csv.WeaponConfigData", "idWeapon", idWeapon);
    }
};

struct HeroConfigData {
    static constexpr std::string_view Key = "Player.HeroConfigData";
    TableRows<HeroBaseStatsCsv> heroBaseStatsMap;

    // Empty for a hero that the table does not know.
    Stats GetHeroBaseStats(int heroId) const {
        const HeroBaseStatsCsv& hero = heroBaseStatsMap.Get(heroId);
        return Stats(hero.stats, hero.statsBonus);
    }

    FIELDS(heroBaseStatsMap)
};
