#pragma once
#include "base/table_rows.h"
#include "words/stats.h"

// The stats of a hero, without anything that the player has earned.
struct HeroBaseStatsCsv {
    int id = 0;
    int idWeapon = 0;  // weapon in the bag when a run begins
    std::vector<StatData> stats;
    std::vector<StatData> statsBonus;  // added to `stats`: the strong points of this hero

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

    // Returns no stats if the table does not have the hero.
    Stats GetHeroBaseStats(int heroId) const {
        const HeroBaseStatsCsv& hero = heroBaseStatsMap.Get(heroId);
        return Stats(hero.stats, hero.statsBonus);
    }

    FIELDS(heroBaseStatsMap)
};
