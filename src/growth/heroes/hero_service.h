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
// Another one is equipped.
struct ChangeHeroMessage {};
struct CharacterUpgradeMessage {
    int Level;  // that was just bought
};

// One level of a hero, as it is offered.
struct UpgradeData {
    UpgradeDataCost cost;
    bool enoughExpShard = false;
    bool enoughDeathCoin = false;
    int levelCanUpgrade = 0;  // the one that he can buy next
};

// The heroes: whom the player owns, who fights, what their levels cost and give. All levels together
// strengthen the one who fights. Two taps can fall into one frame, so what is bought is tested here.
class HeroService : public PlayerServiceOf<HeroCollection> {
public:
    Task<> Initialize();

    // ---- who ----
    int GetHeroEquipped() const { return _playerData->HeroEquipped; }
    bool IsOwnedHero(int heroId) const { return _playerData->IsOwnedHero(heroId); }
    std::vector<int> GetAllHeroesConfig() const;  // the ids, as the player sees them
    const HeroConfigCsv& GetHeroConfigCsv(int heroId) const { return _heroes->heroConfigMap.Get(heroId); }
    const HeroUnlockConditionCsv* GetHeroUnlockCondition(int heroId) const {
        return _heroes->heroUnlockConditionMap.Find(heroId);
    }
    void EquipHero(int heroId);

    // ---- how he is won ----
    void EarnHero(int heroId);
    int GetIdHeroWatchAds() const;  // whom the first videos win; -1 for nobody
    void EarnHeroFreeAds();
    // Whether his price can be paid, whatever his way to the player is.
    ResultCode CanBuyHero(int heroId) const;
    // False when he is not for sale, or when the player lacks something, which he is told.
    bool BuyHero(int heroId);

    // ---- levels ----
    int GetLevel(int heroId) const { return _playerData->GetHeroUpgrade(heroId).Level; }
    bool IsLock(int level, int heroId) const { return GetLevel(heroId) < level; }
    UpgradeData GetUpgradeData(int level, int heroId) const;
    bool CanUpgradeHero(int heroId) const;
    // Buys the offered level, unless he has it by now. Whoever lacks something is told what.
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

    // ---- their weapons ----
    int GetIdWeaponHeroUsed(int heroId) const { return heroId < 0 ? -1 : GetHeroConfigCsv(heroId).weaponId; }
    int GetIdWeaponHeroEquipped() const { return GetIdWeaponHeroUsed(GetHeroEquipped()); }
    float GetBaseDpsWeapon(int levelWeapon) const;  // of the weapon of the equipped one
    // Each hero's own weapon is closed to the others, but for that of the first one.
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

// For the hero's own windows.
inline HeroService& Heroes() { return PlayerService::HeroService(); }
