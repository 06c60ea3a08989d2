#pragma once
#include "base/messenger.h"
#include "battle/bonuses/effect_data.h"
#include "growth/heroes/hero_detail_config_data.h"
#include "growth/heroes/player_hero_collection.h"
#include "growth/heroes/player_upgrade_config_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/result_code.h"

// The player has won a hero.
struct EarnHeroMessage {};
// Another hero was equipped.
struct ChangeHeroMessage {};
struct CharacterUpgradeMessage {
    int Level;  // the level that was just bought
};

// The next level of a hero, as it is offered.
struct UpgradeData {
    UpgradeDataCost cost;
    bool enoughExpShard = false;
    bool enoughDeathCoin = false;
    int levelCanUpgrade = 0;  // the next level that the hero can get
};

// Manages the heroes: which ones the player owns, which one is equipped, and what their levels cost and give.
// The levels of all heroes strengthen the equipped one. Every purchase is checked here, since two taps can
// arrive in one frame.
class HeroService : public PlayerServiceOf<HeroCollection> {
public:
    Task<> Initialize();

    // ---- owned and equipped heroes ----
    int GetHeroEquipped() const { return _playerData->HeroEquipped; }
    bool IsOwnedHero(int heroId) const { return _playerData->IsOwnedHero(heroId); }
    std::vector<int> GetAllHeroesConfig() const;  // ids, in the order of the list
    const HeroConfigCsv& GetHeroConfigCsv(int heroId) const { return _heroes->heroConfigMap.Get(heroId); }
    const HeroUnlockConditionCsv* GetHeroUnlockCondition(int heroId) const {
        return _heroes->heroUnlockConditionMap.Find(heroId);
    }
    void EquipHero(int heroId);

    // ---- new heroes ----
    void EarnHero(int heroId);
    int GetIdHeroWatchAds() const;  // the hero of the video offer, or -1
    void EarnHeroFreeAds();
    // Checks the price only, not whether the hero is for sale.
    ResultCode CanBuyHero(int heroId) const;
    // Returns false if the hero is not for sale, already owned, or too expensive. In the last case a window
    // says so.
    bool BuyHero(int heroId);

    // ---- levels ----
    int GetLevel(int heroId) const { return _playerData->GetHeroUpgrade(heroId).Level; }
    bool IsLock(int level, int heroId) const { return GetLevel(heroId) < level; }
    UpgradeData GetUpgradeData(int level, int heroId) const;
    bool CanUpgradeHero(int heroId) const;
    // Buys the offered level, unless the hero already has it. If the player cannot pay, a window shows what
    // is missing.
    void Upgrade(int heroId, const UpgradeData& upgradeData, const std::function<void(bool)>& callBack = {});
    float GetStatValue(int level) const { return _levels->GetStatValue(level); }
    StatBuffData GetStatBuffData(int level) const { return _levels->GetStatBuffData(level); }
    const UpgradeStatTypeCsv& GetUpgradeStatTypeCsv(int level) const {
        return _levels->GetUpgradeStatTypeCsv(level);
    }
    UpgradeDataCost GetUpgradeDataCost(int level) const { return _levels->GetUpgradeDataCost(level); }
    std::vector<EffectData> GetEffectBuff() const;

    // ---- badges ----
    bool GetNotification() const;
    bool CanShowNotiHero(int heroId) const;

    // ---- weapons of the heroes ----
    int GetIdWeaponHeroUsed(int heroId) const { return heroId < 0 ? -1 : GetHeroConfigCsv(heroId).weaponId; }
    int GetIdWeaponHeroEquipped() const { return GetIdWeaponHeroUsed(GetHeroEquipped()); }
    float GetBaseDpsWeapon(int levelWeapon) const;  // of the equipped hero's weapon
    // Each hero has a weapon that other heroes cannot find. Returns these weapons, without those of the first
    // and the equipped hero.
    std::vector<int> GetIdWeaponsHeroUsedLock() const;

private:
    void FillNewCollection() override { SavePlayerCollection(); }
    bool TryUpgrade(int heroId, int level);
    static void PushNotification();

    const HeroDetailConfigData* _heroes = nullptr;
    const PlayerUpgradeConfigData* _levels = nullptr;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::HeroService& HeroService() { return Single<::HeroService>(); }
}

// A short form for the windows of the heroes.
inline HeroService& Heroes() { return PlayerService::HeroService(); }
