#pragma once
#include "base/ordered_map.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

struct HeroConstant {
    static constexpr int FIRST_HERO = 101;  // the hero that every player starts with
};

struct HeroUpgrade {
    int HeroId = 0;
    int Level = 0;  // bought levels; the player sees one more

    int Key() const { return HeroId; }

    template <class F>
    void Fields(F& f) {
        f(HeroId, "HeroId", "hero_id");
        f(Level, "Level", "hero_level");
    }
};

// The heroes that the player owns, in the order in which they were won, the equipped one, and their levels.
class PlayerHeroCollection : public BasePlayerComponent {
public:
    std::vector<int> HeroOwned{HeroConstant::FIRST_HERO};
    int HeroEquipped = HeroConstant::FIRST_HERO;
    OrderedMap<int, HeroUpgrade> HeroUpgrades;  // only heroes with a bought level

    bool IsOwnedHero(int heroId) const { return std::ranges::count(HeroOwned, heroId) > 0; }
    void EarnHero(int heroId) {
        if (!IsOwnedHero(heroId)) HeroOwned.push_back(heroId);
    }
    HeroUpgrade GetHeroUpgrade(int heroId) const {
        const HeroUpgrade* upgrade = HeroUpgrades.Find(heroId);
        return upgrade ? *upgrade : HeroUpgrade{heroId, 0};
    }
    void Upgrade(int heroId) {
        HeroUpgrade& upgrade = HeroUpgrades[heroId];
        upgrade.HeroId = heroId;
        ++upgrade.Level;
    }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(HeroOwned, "HeroOwned", "hero_owned");
        f(HeroEquipped, "HeroEquipped", "hero_equip");
        f(HeroUpgrades, "HeroUpgrades", "hero_upgrade");
    }
};

inline constexpr SaveSlotOf<PlayerHeroCollection> HeroCollection{PlayerCollectionName::PLAYER_HERO};
