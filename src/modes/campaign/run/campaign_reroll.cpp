#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"
#include "words/game_play_constant.h"

int CampaignService::GetGoldReroll() const {
    return Config().goldReroll1st + Config().indexGoldReroll * Run().currentReroll;
}

bool CampaignService::CanRerollGold() const {
    return PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gold, GetGoldReroll());
}

// ItemGridCampaign::Reroll also saves the run, with the new items, the gold and the number of rerolls.
void CampaignService::Reroll(const std::vector<ShortDataWeapon>& offer,
                             const std::function<void()>& rerollDone) {
    itemGrid->Reroll(offer);
    if (rerollDone) rerollDone();
}

void CampaignService::CheckRerollItem(std::function<void()> rerollDone) {
    if (!itemGrid || !Single<GameplayModeController>().CanMerge()) return;
    if (CanRerollFree()) {
        --ChangedRun().currentRerollFree;
        ++_numberReroll;
        return Reroll(IsActiveTutorial2() ? GetWeaponRerollTut() : GetWeaponSpawnInWave(false), rerollDone);
    }
    auto rerollPaid = [this, done = std::move(rerollDone)] {
        if (!itemGrid) return;
        ++ChangedRun().currentReroll;
        ++_numberReroll;
        Reroll(GetWeaponSpawnInWave(false), done);
    };
    MoneyService& money = PlayerService::MoneyService();
    int price = GetGoldReroll();
    if (CanRerollGold()) {
        _spent.goldSpendReroll += price;
        money.SubMoney(MoneyType::gold, price, SpendSource::reroll_item, "", true);
        return rerollPaid();
    }
    ShowNotEnoughResource(
        MoneyType::gold, price - money.GetMoney(MoneyType::gold),
        [this, rerollPaid](bool isConfirmed, const NotEnoughResourceData& data) {
            if (isConfirmed && itemGrid) OnConfirmUseGem(data.gemExchange, rerollPaid, true);
        },
        GamePlayConstant::MAX_GEM_EXCHANGE_REROLL);
}

void CampaignService::RerollItemAds(std::function<void()> rerollDone) {
    PlayerService::AdsService().ShowAd(
        [this, done = std::move(rerollDone)](bool isWatched) {
            if (!isWatched || !itemGrid) return;
            ++ChangedRun().rerollWeaponAds;
            Reroll(GetWeaponSpawnInWave(true), done);
        },
        AdPlacementType::reroll_item);
}

// ---- gems instead of gold ----

void CampaignService::ShowNotEnoughResource(MoneyType currency, int needValue,
                                            std::function<void(bool, const NotEnoughResourceData&)> onConfirm,
                                            int capValueExchange) {
    _goldOffered = PlayerService::MoneyService().GetMoney(MoneyType::gold);
    PlayerService::MoneyService().OfferGems({currency, needValue, std::move(onConfirm), {}},
                                            capValueExchange);
}

void CampaignService::OnConfirmUseGem(int gemExchange, const std::function<void()>& callback, bool isReroll) {
    MoneyService& money = PlayerService::MoneyService();
    if (!money.IsHaveEnoughMoney(MoneyType::gem, gemExchange)) return OfferGemPack(gemExchange);
    int gold = std::min(money.GetMoney(MoneyType::gold), _goldOffered);
    (isReroll ? _spent.goldSpendReroll : _spent.goldSpendSkill) += gold;
    (isReroll ? _spent.gemSpendReroll : _spent.gemSpendSkill) += gemExchange;
    constexpr bool isSavedWithGems = false;
    Single<SaveFiles>().WriteTogether([&] {
        money.SubMoney(MoneyType::gold, gold, SpendSource::reroll_item, "", isSavedWithGems);
        money.SubMoney(MoneyType::gem, gemExchange,
                       isReroll ? SpendSource::battle_reroll_weapon : SpendSource::battle_skill,
                       std::to_string(_currentLevel), true);
        callback();
    });
}
