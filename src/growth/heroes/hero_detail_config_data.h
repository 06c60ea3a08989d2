#pragma once
#include "base/table_rows.h"
#include "words/hero_types.h"
#include "words/resource_types.h"
#include "words/stat_types.h"

// How the player gets a hero: not at all, for money, by watching videos, or with a pack from the shop.
#define HERO_UNLOCK_CONDITION_TYPES(X) X(none, 0) X(money, 1) X(first_ad_bonus, 2) X(shop_bundle, 3)
DEFINE_ENUM(HeroUnlockConditionType, HERO_UNLOCK_CONDITION_TYPES)

struct HeroConfigCsv {
    int heroId = 0;
    HeroRarity heroRarity = HeroRarity::A;
    int weaponId = 0;  // see GetIdWeaponsHeroUsedLock()
    StatType bonusStatType = StatType::none;
    float bonusValue = 0;

    int Key() const { return heroId; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(heroId, heroRarity, weaponId, bonusStatType, bonusValue)
        f.Refers("Player.HeroConfigData", "heroId", heroId);
        f.Refers("Weapon.Csv.WeaponConfigData", "weaponId", weaponId);
    }
};

struct HeroUnlockConditionCsv {
    int id = 0;
    HeroUnlockConditionType unlockCondition = HeroUnlockConditionType::none;
    MoneyType spentMoneyType = MoneyType::none;
    int spentQuantity = 0;

    int Key() const { return id; }
    // The offer of videos ends after some time. After that the hero has a price, too.
    bool IsForSale() const {
        return unlockCondition == HeroUnlockConditionType::money ||
               unlockCondition == HeroUnlockConditionType::first_ad_bonus;
    }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(id, unlockCondition, spentMoneyType, spentQuantity)
        f.Refers("Player.HeroConfigData", "id", id);
    }
};

// The heroes, in the order in which the player sees them.
struct HeroDetailConfigData {
    static constexpr std::string_view Key = "Hero.Model.DataCsv.HeroDetailConfigData";
    TableRows<HeroConfigCsv> heroConfigMap;
    TableRows<HeroUnlockConditionCsv> heroUnlockConditionMap;

    FIELDS(heroConfigMap, heroUnlockConditionMap)
};
