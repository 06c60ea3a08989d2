#include "base/collection_extension.h"
#include "battle/weapons/weapon_config_data.h"
#include "battle/weapons/weapon_service.h"
#include "engine/tables.h"
#include "growth/heroes/hero_service.h"
#include "modes/campaign/run/booster_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "words/feature_calls.h"
#include "words/game_play_constant.h"

namespace {

bool IsDrawn(float chance) { return Single<Random>().Range(0.01f, 1.0f) <= chance; }

std::vector<ShortDataWeapon> OfferOf(const std::vector<WeaponTutorial>& weapons) {
    std::vector<ShortDataWeapon> offer;
    for (const WeaponTutorial& weapon : weapons) offer.push_back({.id = weapon.id, .level = weapon.level});
    return offer;
}

void MakeLucky(ShortDataWeapon& weapon) {
    weapon.level = 1;
    weapon.isLucky = true;
}

void MakeOneLucky(std::vector<ShortDataWeapon>& offer) {
    if (offer.empty()) return;
    MakeLucky(offer[static_cast<size_t>(Single<Random>().Range(0, static_cast<int>(offer.size())))]);
}

}

std::vector<ShortDataWeapon> CampaignService::GetWeaponSpawnInWave(bool isAds) {
    const LevelTutorialConfig& script = Config().levelTutorialConfig;
    if (IsActiveTutorial1()) return OfferOf(script.weaponsWave1);
    if (IsActiveTutorial2()) return OfferOf(script.weaponsWave2);
    if (_currentLevel == Config().levelTutorial) return GetWeaponsFirstLevel(isAds);
    std::vector<ShortDataWeapon> offer = GetRandomWeapons();
    constexpr size_t place = GamePlayConstant::SAVE_SLOT_TUTORIAL_ITEM_INDEX;
    if (std::optional<ShortDataWeapon> twin = GetTwinForSaveSlot()) {
        if (offer.size() > place) offer[place] = *twin;
        return offer;
    }
    if (isAds) MakeOneLucky(offer);
    for (ShortDataWeapon& weapon : offer) {
        if (IsDrawn(HeroStat(StatType::lucky))) MakeLucky(weapon);
    }
    if (IsDrawn(HeroStat(StatType::extra_item_chance))) AddExtraItem(offer);
    return offer;
}

std::vector<ShortDataWeapon> CampaignService::GetWeaponsFirstLevel(bool isAds) const {
    const LevelTutorialConfig& script = Config().levelTutorialConfig;
    std::vector<ShortDataWeapon> offer;
    for (int count = 0; count < script.numberWeapon; ++count) {
        offer.push_back({.id = script.GetRanIdWeapon(_currentWave)});
        if (isAds) MakeOneLucky(offer);
    }
    return offer;
}

std::vector<ShortDataWeapon> CampaignService::GetWeaponRerollTut() {
    _isRerollConfig = true;
    std::vector<ShortDataWeapon> offer = OfferOf(Config().levelTutorialConfig.weaponsWave2Reroll);
    for (ShortDataWeapon& weapon : offer) weapon.isLucky = weapon.level > 0;
    return offer;
}

std::vector<ShortDataWeapon> CampaignService::GetRandomWeapons() const {
    const auto& weapons = Single<Tables>().Load<WeaponConfigData>();
    std::vector<int> locked = IdWeaponsLock();
    const Stats hero = currentPlayer ? currentPlayer->CharacterStatsBridge->AllStats() : Stats();
    std::vector<ShortDataWeapon> offer;
    for (RarityEnum rarity : Config().GetRarityWeaponsSpawn(NumberWave(), _currentWave)) {
        WeaponSpecial special = WeaponService::GetSpecialRandom(hero, locked);
        auto weapon = weapons.GetRandomWeaponByRarity(rarity, special, locked);
        if (weapon) offer.push_back({.id = weapon->id});
    }
    return offer;
}

// The save slot's tutorial needs twins: first comes a twin of an item in the bag, which the player can keep,
// and in the next offer a twin of the kept item.
std::optional<ShortDataWeapon> CampaignService::GetTwinForSaveSlot() {
    if (!itemGrid) return {};
    bool isLearning = !Single<FeatureCalls>().IsTutorialDone(TutorialFeatureType::save_slot_tutorial) &&
                      IsInLevelAndWave(SaveSlotCampaign::LEVEL, SaveSlotCampaign::WAVE);
    if (isLearning) {
        _dupItemSaveSlotNextWay = true;
        if (const InventoryItem* item = itemGrid->GetItemInBagForSaveSlotTutorial()) {
            return ShortDataWeapon{.id = item->ID()};
        }
    }
    const InventoryItem* kept = itemGrid->ItemSaveSlot();
    if (!std::exchange(_dupItemSaveSlotNextWay, false) || !kept) return {};
    int level = kept->level > 1 ? 0 : kept->level;
    return ShortDataWeapon{.id = kept->ID(), .level = level, .isLucky = level > 0};
}

// An extra item costs a video. It is a twin of the best item in the bag, unless the table names a rarity.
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

// Weapons that the player has not unlocked yet, and those of other heroes.
std::vector<int> CampaignService::IdWeaponsLock() const {
    std::vector<int> locked = Config().GetWeaponsIdLock();
    std::erase_if(locked, [this](int id) { return IsItemUnlock(id); });
    std::vector<int> ofHeroes = PlayerService::HeroService().GetIdWeaponsHeroUsedLock();
    locked.insert(locked.end(), ofHeroes.begin(), ofHeroes.end());
    return locked;
}

void CampaignService::UnlockItem(int id) {
    if (IsItemUnlock(id)) return;
    _playerData->ItemsUnlock.push_back(id);
    SavePlayerCollection();
}

void CampaignService::ResetUnlockItem() {
    CreateOrLoadPlayerCollection();  // the skills call this before the service has loaded
    _playerData->ItemsUnlock.clear();
    SavePlayerCollection();
}

float CampaignService::GoldMultiplier() const {
    return HeroStat(StatType::coins_gained) + Single<BoosterService>().GoldMultiplier;
}
