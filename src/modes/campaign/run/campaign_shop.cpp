#include "base/messenger.h"
#include "battle/weapons/weapon_config_data.h"
#include "economy/money/money_service.h"
#include "engine/tables.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/shop/shop_campaign_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

namespace {

// Some goods improve only weapons of one kind, and all of these may be locked.
bool HasWeaponFor(const ShopOptionConfigCsv& option, const std::vector<int>& locked) {
    const auto& weapons = Single<Tables>().Load<WeaponConfigData>();
    auto has = [&](WeaponSpecial kind) { return weapons.GetNumberWeaponSpecialByRarity(kind, locked) > 0; };
    bool isStat = option.effectType == EffectType::stat_change;
    StatType stat = isStat ? static_cast<StatType>(option.effectTargetId) : StatType::none;
    if (stat == StatType::poison_damage || option.effectType == EffectType::poision_spread) {
        return has(WeaponSpecial::Poison);
    }
    if (stat == StatType::heavy_loot || option.effectType == EffectType::push_in_boost) {
        return has(WeaponSpecial::Heavy);
    }
    if (stat == StatType::blast_size || option.effectType == EffectType::blast_again) {
        return has(WeaponSpecial::Blast);
    }
    if (option.effectType == EffectType::bonus_projectile_linear) {
        return std::ranges::any_of(weapons.weaponConfigs, [&](const WeaponConfig& weapon) {
            return weapon.attackType == TypeAttack::STRAIGHT_THROW && !std::ranges::count(locked, weapon.id);
        });
    }
    return true;
}

}

int CampaignService::GetLevelShopItem(int id) const {
    const ShopCampaignData* bought = _playerData->ShopCampaignsData.Find(id);
    return bought ? bought->Level : 0;
}

bool CampaignService::CanUpgradeShopItem(const ShopOptionConfigCsv& option, int& currentLevel) const {
    currentLevel = GetLevelShopItem(option.id);
    if (option.effectType == EffectType::more_slot && !CanUnlockNewSlot()) return false;
    if (!HasWeaponFor(option, IdWeaponsLock())) return false;
    bool isExtraLife =
        option.effectType == EffectType::stat_change && option.effectTargetId == ToNumber(StatType::revive);
    if (isExtraLife && FreeRevives() < static_cast<float>(Run().numberRevive))
        return false;  // it would be used up
    if (option.effectType == EffectType::counter_strike && HeroStat(StatType::dodge_change) <= 0)
        return false;
    bool isHealthy = currentPlayer &&
                     currentPlayer->CharacterStatsBridge->GetCurrentHealthPercent() >= option.limitBaseValue;
    if (option.effectType == EffectType::regen_health && isHealthy) return false;
    return option.levelMax < 0 || currentLevel < option.levelMax;
}

// `isForSale` is checked again after the question about gems: a second press must not buy the same level
// twice.
void CampaignService::CheckBuyShopItem(int id, int levelNext, std::function<void()> buyDone) {
    auto isForSale = [this, id, levelNext] {
        const ShopOptionConfigCsv* option = ShopCampaignService::Config().shopOptionConfig.Find(id);
        return option && currentPlayer && _playerData->CampaginPlayCurrent &&
               GetLevelShopItem(id) == levelNext - 1 &&
               (option->levelMax < 0 || levelNext <= option->levelMax);
    };
    if (!isForSale()) return;
    auto take = [this, id, levelNext, done = std::move(buyDone)] {
        AddShopCampaginData(id, levelNext);
        WorldMessenger::Pub(BuyShopCampaignMessage{id});
        if (done) done();
    };
    MoneyService& money = PlayerService::MoneyService();
    int price = ShopCampaignService::GetCostToBuyItem(id);
    if (money.IsHaveEnoughMoney(MoneyType::gold, price)) {
        _spent.goldSpendSkill += price;
        money.SubMoney(MoneyType::gold, price, SpendSource::upgrade_shop_campaign, "", true);
        return take();
    }
    constexpr int noCap = -1;
    ShowNotEnoughResource(
        MoneyType::gold, price - money.GetMoney(MoneyType::gold),
        [this, isForSale, take](bool isConfirmed, const NotEnoughResourceData& data) {
            if (isConfirmed && isForSale()) OnConfirmUseGem(data.gemExchange, take, false);
        },
        noCap);
}

void CampaignService::AddShopCampaginData(int id, int level) {
    _playerData->ShopCampaignsData[id] = {id, level, _currentWave};
    currentPlayer->CharacterEffectBridge->ActiveEffect(ShopCampaignService::GetEffectShop(id, level),
                                                       currentPlayer->GetObject().InstanceId());
    SaveOldData();
}

bool CampaignService::CheckRerollSkill() {
    if (ShopCampaignService::GetListCanUpgrade().empty()) return false;
    MoneyService& money = PlayerService::MoneyService();
    int price = ShopCampaignService::GetCostToReroll();
    if (!money.IsHaveEnoughMoney(MoneyType::gem, price)) {
        OfferGemPack(price);
        return false;
    }
    _spent.gemSpendRerollWeapon += price;
    Single<SaveFiles>().WriteTogether([&] {
        money.SubMoney(MoneyType::gem, price, SpendSource::battle_reroll_weapon,
                       std::to_string(_currentLevel), true);
        DrawShopOffer();
    });
    return true;
}

void CampaignService::RerollShopAds() {
    ChangedRun().isShopVideoUsed = true;
    DrawShopOffer();
}

void CampaignService::DrawShopOffer() {
    int numberShopCanUpgrade = 0;
    ChangedRun().shopOffer = ShopCampaignService::GetRandomListShop(numberShopCanUpgrade);
    SavePlayerCollection();
}
