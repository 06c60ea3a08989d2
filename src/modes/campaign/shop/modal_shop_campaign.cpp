#include "modes/campaign/shop/modal_shop_campaign.h"

#include "base/messenger.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/shop/shop_campaign_service.h"
#include "windows/service/ui_messages.h"

// ---- a card ----

void ShopCampaignUI::Created() {
    btnBuy->onClick.Listen(*this, [this] { OnClickedBuy(); });
}

void ShopCampaignUI::FillData(const ShopCampaignData& offer, std::function<void()> onBuyDone) {
    _onBuyDone = std::move(onBuyDone);
    idShop = offer.ShopId;
    levelNext = offer.Level;
    bgShopSkill->sprite = ShopCampaignService::LoadBgShopCampaign(idShop);
    holderShopSkill->sprite = ShopCampaignService::LoadHolderBgShopCampaign(idShop);
    lineDecor->sprite = ShopCampaignService::LoadDecorShopCampaign(idShop);
    iconShopSkill->sprite = ShopCampaignService::GetIconShopSkill(idShop);
    txtNameItemShop->SetText(ShopCampaignService::GetNameShopItem(idShop));
    txtDetail->SetText(ShopCampaignService::GetDetailShopItem(idShop, levelNext));
    txtCost->SetText(std::to_string(ShopCampaignService::GetCostToBuyItem(idShop)));
    ShowStat();
    ShowLevels();
    ChangeColorRarity(ShopCampaignService::GetRarity(idShop));
    ShowBought(PlayerService::CampaignService().GetLevelShopItem(idShop) >= levelNext);
}

void ShopCampaignUI::ShowBought(bool isBought) {
    canBuyObj->SetActive(!isBought);
    boughtObj->SetActive(isBought);
}

void ShopCampaignUI::ShowStat() {
    std::optional<StatType> stat = ShopCampaignService::FindStat(idShop);
    statLine->SetActive(stat.has_value());
    if (!stat) return;
    txtStat->SetText(Localized(ToText(*stat)));
    iconStat->sprite = LoadSpriteService::LoadStatIcon(*stat, false);
}

void ShopCampaignUI::ShowLevels() {
    int levelMax = ShopCampaignService::GetLevelMaxShopItem(idShop);
    for (int level = 1; const auto& star : starLevel) {
        star->GetObject().SetActive(level <= levelMax);
        star->SetSprite(level <= levelNext ? "ui/star_on" : "ui/star_off");
        ++level;
    }
}

void ShopCampaignUI::ChangeColorRarity(RarityEnum rarity) {
    constexpr std::array names = {"rarity_common_campaign", "rarity_rare_campaign",
                                  "rarity_special_campaign"};
    auto index = static_cast<size_t>(std::max(ToNumber(rarity), 0));
    txtRarity->SetText(Localized(names[index]));
    txtRarity->color = colorRarity[index];
}

void ShopCampaignUI::OnClickedBuy() {
    PlayerService::CampaignService().CheckBuyShopItem(idShop, levelNext, [card = Handle(*this)] {
        if (card) card->BuyDone();
    });
}

void ShopCampaignUI::BuyDone() {
    ShowBought(true);
    _onBuyDone();
    WorldMessenger::Pub(ItemFlyMessage{.icon = iconShopSkill->sprite,
                                       .startPos = iconShopSkill->GetObject().WorldPosition(),
                                       .endPos = posInfoBtn->WorldPosition(),
                                       .isBlockRaycast = false});
}

// ---- the stall ----

void ModalShopCampaign::Created() {
    btnContinue->onClick.Listen(*this, [this] { OnClickedBtnContinue(); });
    btnReroll->onClick.Listen(*this, [this] { OnClickedBtnReroll(); });
    btnRerollFree->onClick.Listen(*this, [this] { OnClickedBtnRerollAds(); });
    btnHide->OnClick.Listen(*this, [this] { FadeContent(0); });
    btnHide->OnExit.Listen(*this, [this] { FadeContent(1); });
}

void ModalShopCampaign::FillDataShopItems(std::function<void()> onClickContinue) {
    _onClickContinue = std::move(onClickContinue);
    txtCostReroll->SetText(std::to_string(ShopCampaignService::GetCostToReroll()));
    btnContinue->SetInteractable(true);
    FadeContent(1);
    CampaignService& campaign = PlayerService::CampaignService();
    if (campaign.ShopOffer().empty()) campaign.DrawShopOffer();  // else he was left, and waits
    ShowOffer();
}

void ModalShopCampaign::ShowOffer() {
    constexpr float spreading = 0.25f;
    const std::vector<ShopCampaignData>& offer = PlayerService::CampaignService().ShopOffer();
    std::vector<ShopCampaignData> all = ShopCampaignService::GetListCanUpgrade();
    for (size_t index = 0; index < shopCampaignsUI.size(); ++index) {
        ShopCampaignUI& card = *shopCampaignsUI[index];
        card.GetObject().SetActive(index < offer.size());
        if (index >= offer.size()) continue;
        card.FillData(offer[index], [this] {
            bool hasMore = !ShopCampaignService::GetListCanUpgrade().empty();
            CheckReroll(hasMore, hasMore);
        });
    }
    txtEmpty->SetActive(offer.empty());
    // The only thing that there is would come again, unless it is bought and has a further level.
    bool isOnlyOne = all.size() == 1;
    CheckReroll(all.size() > 1 || (isOnlyOne && !all.front().isLevelMax), !isOnlyOne);
    btnReroll->SetInteractable(false, false);  // a second tap would pay for one that nobody has seen
    _animShowShop.Kill();
    _animShowShop = TweenValue(Life(), spacingStart, spacingEnd, spreading,
                               [this](float spacing) { horizontalShop->gap = spacing; });
    _animShowShop.SetEase(Ease::linear).OnComplete([this, isOnlyOne] {
        if (!isOnlyOne) CheckReroll(btnReroll->GetObject().IsActiveSelf(), true);
    });
}

void ModalShopCampaign::CheckReroll(bool isShown, bool canPress) {
    btnReroll->GetObject().SetActive(isShown);
    btnReroll->SetInteractable(canPress);
    btnRerollFree->GetObject().SetActive(isShown);
    btnRerollFree->SetInteractable(canPress && !PlayerService::CampaignService().IsShopVideoUsed());
}

void ModalShopCampaign::FadeContent(float alpha) {
    constexpr float seconds = 0.15f;
    _fade.Kill();
    _fade =
        TweenValue(Life(), contentUI->alpha, alpha, seconds, [this](float now) { contentUI->alpha = now; });
}

// The hero walks on, once.
void ModalShopCampaign::OnClickedBtnContinue() {
    if (!IsOpen()) return;
    std::exchange(_onClickContinue, nullptr)();
    WorldMessenger::Pub(ExitShopMessage());
}

void ModalShopCampaign::OnClickedBtnReroll() {
    if (PlayerService::CampaignService().CheckRerollSkill()) ShowOffer();
}

// Nobody walks on while the video runs.
void ModalShopCampaign::OnClickedBtnRerollAds() {
    btnContinue->SetInteractable(false, false);
    CheckReroll(true, false);
    PlayerService::AdsService().ShowAd(
        [stall = Handle(*this)](bool isWatched) {
            if (!stall) return;
            stall->btnContinue->SetInteractable(true, false);
            stall->CheckReroll(true, true);
            if (!isWatched) return;
            PlayerService::CampaignService().RerollShopAds();
            stall->ShowOffer();
        },
        AdPlacementType::reroll_shop_campaign);
}
