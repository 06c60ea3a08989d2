#include "growth/heroes/hero_service.h"

#include "battle/weapons/weapon_service.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "growth/power/effect_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

Task<> HeroService::Initialize() {
    CreateOrLoadPlayerCollection();
    auto pushForCosts = [](MoneyType type) {
        constexpr std::array costs = {MoneyType::gem, MoneyType::death_coin, MoneyType::exp_shard};
        if (std::ranges::count(costs, type)) PushNotification();
    };
    WorldMessenger::Sub<MoneyEarnMessage>([=](const MoneyEarnMessage& earned) {
        pushForCosts(earned.Type);
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<MoneyUseMessage>([=](const MoneyUseMessage& used) {
        pushForCosts(used.type);
    }).AddTo(_subscriptions);
    _heroes = &Single<Tables>().Load<HeroDetailConfigData>();
    _levels = &Single<Tables>().Load<PlayerUpgradeConfigData>();
    co_return;
}

void HeroService::PushNotification() { NotificationService::PushNotification(NotificationType::HERO); }

std::vector<int> HeroService::GetAllHeroesConfig() const {
    std::vector<int> ids;
    for (const HeroConfigCsv& hero : _heroes->heroConfigMap) ids.push_back(hero.heroId);
    return ids;
}

void HeroService::EquipHero(int heroId) {
    if (!IsOwnedHero(heroId)) return;
    _playerData->HeroEquipped = heroId;
    SavePlayerCollection();
    WorldMessenger::Pub(ReloadEffectService());
    WorldMessenger::Pub(ChangeHeroMessage());
}

void HeroService::EarnHero(int heroId) {
    if (!_heroes->heroConfigMap.Find(heroId)) {
        return LogHelper::LogErrorFormat("There is no hero {} to be won", heroId);
    }
    _playerData->EarnHero(heroId);
    SavePlayerCollection();
    PushNotification();
    WorldMessenger::Pub(EarnHeroMessage());
}

int HeroService::GetIdHeroWatchAds() const {
    for (const HeroConfigCsv& hero : _heroes->heroConfigMap) {
        const HeroUnlockConditionCsv* unlock = GetHeroUnlockCondition(hero.heroId);
        if (unlock && unlock->unlockCondition == HeroUnlockConditionType::first_ad_bonus) return hero.heroId;
    }
    return -1;
}

void HeroService::EarnHeroFreeAds() {
    int heroId = GetIdHeroWatchAds();
    if (heroId == -1 || !PlayerService::AdsService().CanClaimFirstAdBonus(heroId)) return;
    EarnHero(heroId);
    UIService::ShowReward({ResourceType::hero, heroId, 1});
}

ResultCode HeroService::CanBuyHero(int heroId) const {
    const HeroUnlockConditionCsv* unlock = GetHeroUnlockCondition(heroId);
    if (!unlock) return LogicCode::HERO_UNLOCK_CONDITION_NOT_HAVE_DATA;
    bool isEnough =
        PlayerService::MoneyService().IsHaveEnoughMoney(unlock->spentMoneyType, unlock->spentQuantity);
    return isEnough ? LogicCode::SUCCESS : LogicCode::NOT_ENOUGH_RESOURCES;
}

bool HeroService::BuyHero(int heroId) {
    const HeroUnlockConditionCsv* unlock = GetHeroUnlockCondition(heroId);
    if (!unlock || !unlock->IsForSale() || IsOwnedHero(heroId)) return false;
    if (CanBuyHero(heroId).LogicCode != LogicCode::SUCCESS) {
        UIService::OpenActivityNotEnoughResource(unlock->spentMoneyType);
        return false;
    }
    Single<SaveFiles>().WriteTogether([&] {
        PlayerService::MoneyService().SubMoney(unlock->spentMoneyType, unlock->spentQuantity,
                                               SpendSource::buy_hero, "", true);
        EarnHero(heroId);
    });
    return true;
}

UpgradeData HeroService::GetUpgradeData(int level, int heroId) const {
    const ::MoneyService& money = PlayerService::MoneyService();
    UpgradeDataCost cost = GetUpgradeDataCost(level);
    return {.cost = cost,
            .enoughExpShard = money.IsHaveEnoughMoney(MoneyType::exp_shard, cost.expShardCost),
            .enoughDeathCoin = money.IsHaveEnoughMoney(MoneyType::death_coin, cost.deathCoinCost),
            .levelCanUpgrade = GetLevel(heroId) + 1};
}

bool HeroService::CanUpgradeHero(int heroId) const {
    UpgradeData next = GetUpgradeData(GetLevel(heroId) + 1, heroId);
    return next.enoughExpShard && next.enoughDeathCoin;
}

void HeroService::Upgrade(int heroId, const UpgradeData& upgradeData,
                          const std::function<void(bool)>& callBack) {
    bool isBought = TryUpgrade(heroId, upgradeData.levelCanUpgrade);
    if (callBack) callBack(isBought);
}

// The offer can be out of date, so the price is checked again.
bool HeroService::TryUpgrade(int heroId, int level) {
    UpgradeData next = GetUpgradeData(level, heroId);
    if (!IsOwnedHero(heroId) || next.levelCanUpgrade != level) return false;
    if (!next.enoughExpShard || !next.enoughDeathCoin) {
        UIService::OpenActivityNotEnoughResource(next.enoughExpShard ? MoneyType::death_coin
                                                                     : MoneyType::exp_shard);
        return false;
    }
    Single<SaveFiles>().WriteTogether([&] {
        ::MoneyService& money = PlayerService::MoneyService();
        money.SubMoney(MoneyType::exp_shard, next.cost.expShardCost, SpendSource::upgrade_hero, "", true);
        money.SubMoney(MoneyType::death_coin, next.cost.deathCoinCost, SpendSource::upgrade_hero, "", true);
        _playerData->Upgrade(heroId);
        SavePlayerCollection();
    });
    WorldMessenger::Pub(CharacterUpgradeMessage{level});
    WorldMessenger::Pub(ReloadEffectService());
    PushNotification();
    return true;
}

std::vector<EffectData> HeroService::GetEffectBuff() const {
    StatBuffData sum;
    for (const auto& [heroId, upgrade] : _playerData->HeroUpgrades) {
        StatBuffData buff = GetStatBuffData(upgrade.Level);
        sum.healthBuff += buff.healthBuff;
        sum.attackBuff += buff.attackBuff;
    }
    return {EffectData::Lasting(StatType::health, sum.healthBuff, CalculationType::multiply_add),
            EffectData::Lasting(StatType::attack, sum.attackBuff, CalculationType::add)};
}

bool HeroService::GetNotification() const {
    if (!PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::hero)) return false;
    return std::ranges::any_of(_heroes->heroConfigMap, [this](const HeroConfigCsv& hero) {
        const HeroUnlockConditionCsv* unlock = GetHeroUnlockCondition(hero.heroId);
        bool isOffer = unlock && unlock->unlockCondition == HeroUnlockConditionType::first_ad_bonus;
        bool isWon =
            IsOwnedHero(hero.heroId) || PlayerService::AdsService().CanClaimFirstAdBonus(hero.heroId);
        return (isWon || !isOffer) && CanShowNotiHero(hero.heroId);
    });
}

bool HeroService::CanShowNotiHero(int heroId) const {
    if (IsOwnedHero(heroId)) return CanUpgradeHero(heroId);
    const HeroUnlockConditionCsv* unlock = GetHeroUnlockCondition(heroId);
    if (!unlock) return false;
    switch (unlock->unlockCondition) {
        case HeroUnlockConditionType::first_ad_bonus:
            return PlayerService::AdsService().CanClaimFirstAdBonus(heroId) ||
                   PlayerService::AdsService().CanShowHeroAdsBonus();
        case HeroUnlockConditionType::money: return CanBuyHero(heroId).LogicCode == LogicCode::SUCCESS;
        default: return false;
    }
}

float HeroService::GetBaseDpsWeapon(int levelWeapon) const {
    return Single<WeaponService>().GetBaseDpsWeapon(GetIdWeaponHeroEquipped(), levelWeapon);
}

std::vector<int> HeroService::GetIdWeaponsHeroUsedLock() const {
    std::vector<int> locked;
    for (const HeroConfigCsv& hero : _heroes->heroConfigMap) {
        if (hero.heroId != HeroConstant::FIRST_HERO) locked.push_back(hero.weaponId);
    }
    auto own = std::ranges::find(locked, GetIdWeaponHeroEquipped());
    if (own != locked.end()) locked.erase(own);
    return locked;
}
