#include "base/collection_extension.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/weapons/weapon_config_data.h"
#include "engine/tables.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "words/feature_calls.h"

namespace {

bool IsDrawn(float chance) { return Single<Random>().Range(0.01f, 1.0f) <= chance; }

}

std::vector<ShortDataWeapon> CampaignService::GetWeaponSpawnInWave(bool isAds) {
    const LevelTutorialConfig& script = Config().levelTutorialConfig;
    std::vector<ShortDataWeapon> offer;
    auto add = [&](const std::vector<WeaponTutorial>& weapons) {
        for (const WeaponTutorial& weapon : weapons)
            offer.push_back({.id = weapon.id, .level = weapon.level});
        return offer;
    };
    if (IsActiveTutorial1()) return add(script.weaponsWave1);
    if (IsActiveTutorial2()) return add(script.weaponsWave2);
    if (_currentLevel == Config().levelTutorial) {
        for (int count = 0; count < script.numberWeapon; ++count) {
            offer.push_back({.id = script.GetRanIdWeapon(_currentWave)});
        }
    } else {
        offer = GetRandomWeapons();
    }
    if (isAds && !offer.empty()) {
        MakeLucky(offer[static_cast<size_t>(Single<Random>().Range(0, static_cast<int>(offer.size())))]);
    }
    if (_currentLevel == Config().levelTutorial) return offer;
    for (ShortDataWeapon& weapon : offer) {
        if (IsDrawn(HeroStat(StatType::lucky))) MakeLucky(weapon);
    }
    if (IsDrawn(HeroStat(StatType::extra_item_chance))) AddExtraItem(offer);
    return offer;
}

void CampaignService::MakeLucky(ShortDataWeapon& weapon) {
    weapon.level = 1;
    weapon.isLucky = true;
}

std::vector<ShortDataWeapon> CampaignService::GetRandomWeapons() const {
    const auto& weapons = Single<Tables>().Load<WeaponConfigData>();
    std::vector<int> locked = IdWeaponsLock();
    std::vector<ShortDataWeapon> offer;
    for (RarityEnum rarity : Config().GetRarityWeaponsSpawn(NumberWave(), _currentWave)) {
        auto weapon = weapons.GetRandomWeaponByRarity(rarity, WeaponSpecial::None, locked);
        if (weapon) offer.push_back({.id = weapon->id});
    }
    return offer;
}

// A twin of the best that lies in the bag, unless the table names a rarity.
void CampaignService::AddExtraItem(std::vector<ShortDataWeapon>& offer) const {
    const auto& weapons = Single<Tables>().Load<WeaponConfigData>();
    RarityEnum rarity = Config().GetRarityWeaponsSpawnExtra(_currentWave);
    if (rarity != RarityEnum::NONE) {
        auto weapon = weapons.GetRandomWeaponByRarity(rarity, WeaponSpecial::None, IdWeaponsLock());
        if (weapon) offer.push_back({.id = weapon->id, .level = weapon->level, .isExtra = true});
        return;
    }
    if (!itemGrid) return;
    auto worth = [&](const InventoryItem* item) {
        return std::pair(weapons.weaponConfigs.GetOrFirst(item->ID()).weaponRarity, item->level);
    };
    std::vector<InventoryItem*> best;
    for (InventoryItem* item : itemGrid->WeaponsInBag()) {
        if (!best.empty() && worth(item) < worth(best.front())) continue;
        if (!best.empty() && worth(item) > worth(best.front())) best.clear();
        best.push_back(item);
    }
    if (const InventoryItem* twin = CollectionExtension::GetRandomItem(best)) {
        offer.push_back({.id = twin->ID(), .level = std::min(twin->level, 1), .isExtra = true});
    }
}

// Each hero's own weapon is his, but for that of the first one, who is everybody's.
std::vector<int> CampaignService::IdWeaponsLock() const {
    std::vector<int> locked = Config().GetWeaponsIdLock();
    std::erase_if(locked, [this](int id) { return IsItemUnlock(id); });
    const auto& heroes = Single<Tables>().Load<HeroConfigData>().heroBaseStatsMap;
    int equipped = Single<FeatureCalls>().GetHeroEquipped();
    for (const HeroBaseStatsCsv& hero : heroes) {
        if (hero.id != equipped && hero.id != heroes.begin()->id) locked.push_back(hero.idWeapon);
    }
    return locked;
}

void CampaignService::UnlockItem(int id) {
    if (IsItemUnlock(id)) return;
    _playerData->ItemsUnlock.push_back(id);
    SavePlayerCollection();
}

void CampaignService::ResetUnlockItem() {
    _playerData->ItemsUnlock.clear();
    SavePlayerCollection();
}

float CampaignService::GoldMultiplier() const {
    return HeroStat(StatType::coins_gained) + Single<BoosterService>().GoldMultiplier;
}
