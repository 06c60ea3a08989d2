#include "economy/vip_card/modal_vip_card.h"

#include "core/text/localize_service.h"
#include "economy/rewards/preview_service.h"
#include "economy/store/iap_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

void VipCardUI::FillData() {
    const VipCardService& cards = PlayerService::VipCardService();
    const VipCardConfig& config = cards.GetConfig(_type);
    bool isOpen = _type != VipCardType::mine ||
                  PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::pet_build);
    GetObject().SetActive((isOpen && cards.IsSold(_type)) || cards.IsHaveVipCard(_type));
    _benefits.Fill(
        config.benefitRewards, *benefitsVipCard, *benefitsHolder,
        [](BenefitCardUI& line, const ResourceItemCsv& benefit) {
            line.FillData(PreviewService::GetContentPreview(benefit.resourceType, benefit.resourceId,
                                                            benefit.resourceValue, ResourceRarity::none));
        });
    rewardsBuy->ShowData(config.rewards);
    rewardsDaily->ShowData(config.dailyClaimRewards);
    BindButtons();
    ReloadData();
}

void VipCardUI::BindButtons() {
    const std::string& product = PlayerService::VipCardService().GetConfig(_type).productId;
    std::string price = IAPHelper::GetPrice(product);
    btnBuyVipCard->SetButtonName(price);
    btnRenew->SetButtonName(Localized("renew") + "\n" + price);
    for (BaseButtonUI* button : {btnBuyVipCard.Get(), btnRenew.Get()}) {
        button->onClick.Listen(*this, [product] { Single<IAPService>().Purchase(product); });
    }
    btnClaimDaily->onClick.Listen(*this, [this] { OnClickedClaimDaily(); });
}

void VipCardUI::ReloadData() {
    const VipCardService& cards = PlayerService::VipCardService();
    bool isOwned = cards.IsHaveVipCard(_type), canClaim = cards.CanClaimedVipCardDaily(_type);
    bool canRenew = _type != VipCardType::lifetime;
    btnBuyVipCard->GetObject().SetActive(!isOwned);
    btnClaimDaily->GetObject().SetActive(canClaim || (isOwned && !canRenew));
    btnClaimDaily->SetInteractable(canClaim);
    btnRenew->GetObject().SetActive(isOwned && !canClaim && canRenew);
    txtTimeRemaining->GetObject().SetActive(isOwned && canRenew);
    txtTimeRemaining->SetData(cards.GetTimeRemaining(_type), [this] { ReloadData(); }, true, true);
}

void VipCardUI::OnClickedClaimDaily() {
    UIService::ShowRewards(PlayerService::VipCardService().ClaimedVipCardDaily(_type)).Forget();
    ReloadData();
}

Task<> ModalVipCard::Initialize(const Args&) {
    rewardFreeDaily->ShowData(PlayerService::VipCardService().GetDailyFreeRewards());
    btnClaimDailyRewardFree->onClick.Listen(*this, [this] {
        UIService::ShowRewards(PlayerService::VipCardService().ClaimedDailyReward()).Forget();
        ReloadData();
    });
    for (const auto& card : cards) card->FillData();
    ReloadData();
    WorldMessenger::Listen<BuyVipCardMessage>(*this, [this] { ReloadData(); });
    WorldMessenger::Listen<NewDayMessage>(*this, [this] { ReloadData(); }, MessageConstant::FIRST_ORDER);
    co_return;
}

void ModalVipCard::ReloadData() const {
    btnClaimDailyRewardFree->SetInteractable(PlayerService::VipCardService().CanClaimedDailyReward());
    for (const auto& card : cards) card->ReloadData();
}
