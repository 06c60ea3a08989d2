#include "modes/campaign/shop/modal_shop_campaign.h"

#include "base/messenger.h"
#include "battle/fighters/actor/dame_text.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/shop/shop_campaign_service.h"
#include "ui/camera_helper.h"

// ---- a card ----

void ShopCampaignUI::Created() {
    btnBuy->onClick.Listen(*this, [this] { OnClickedBuy(); });
}

void ShopCampaignUI::FillData(const ShopCampaignData& offer) {
    _paying.Stop();
    idShop = offer.ShopId;
    levelNext = offer.Level;
    bgShopSkill->sprite = ShopCampaignService::LoadBgShopCampaign(idShop);
    holderShopSkill->sprite = ShopCampaignService::LoadHolderBgShopCampaign(idShop);
    lineDecor->sprite = ShopCampaignService::LoadDecorShopCampaign(idShop);
    iconShopSkill->sprite = ShopCampaignService::GetIconShopSkill(idShop);
    txtNameItemShop->SetText(ShopCampaignService::GetNameShopItem(idShop));
    txtDetail->SetText(ShopCampaignService::GetDetailShopItem(idShop, levelNext));
    ShowPrice();
    ShowStat();
    ShowLevels();
    ChangeColorRarity(ShopCampaignService::GetRarity(idShop));
    ShowBought(PlayerService::CampaignService().GetLevelShopItem(idShop) >= levelNext);
}

void ShopCampaignUI::ShowBought(bool isBought) {
    canBuyObj->SetActive(!isBought);
    boughtObj->SetActive(isBought);
}

void ShopCampaignUI::ShowPrice() {
    if (PlayerService::CampaignService().GetLevelShopItem(idShop) >= levelNext) return;
    int price = ShopCampaignService::GetCostToBuyItem(idShop);
    int missing = price - PlayerService::MoneyService().GetMoney(MoneyType::gold);
    txtCost->SetText(std::to_string(price));
    txtCost->SetRole(missing > 0 ? ColorRole::down : ColorRole::usual);
    txtMissing->SetText(Localized("shop_campaign_missing", missing));
    txtMissing->GetObject().SetActive(missing > 0);
    btnBuy->SetSprite(missing <= 0);  // changes only the look: players can press it without the gold
}

void ShopCampaignUI::ShowStat() {
    std::optional<StatType> stat = ShopCampaignService::FindStat(idShop);
    statLine->SetActive(stat.has_value());
    if (!stat) return;
    txtStat->SetText(Localized(ToText(*stat)));
    iconStat->sprite = LoadSpriteService::LoadStatIcon(*stat, false);
}

// Shows a star for each level: owned, offered or neither.
void ShopCampaignUI::ShowLevels() {
    int levelMax = ShopCampaignService::GetLevelMaxShopItem(idShop);
    int owned = PlayerService::CampaignService().GetLevelShopItem(idShop);
    for (int level = 1; const auto& star : starLevel) {
        star->GetObject().SetActive(level <= levelMax);
        star->SetSprite(level <= owned ? "ui/star_on" : level == levelNext ? "ui/star_next" : "ui/star_off");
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
    constexpr float distance = 12, seconds = 0.3f;
    constexpr int perSecond = 14;
    if (txtMissing->GetObject().IsActiveSelf()) {
        _shake.Kill(true);
        _shake = TweenShakePosition(btnBuy->GetObject(), distance, perSecond, seconds);
        onTooDear.Raise();
    }
    PlayerService::CampaignService().CheckBuyShopItem(idShop, levelNext, [card = Handle(*this)] {
        if (card) card->BuyDone();
    });
}

void ShopCampaignUI::BuyDone() {
    constexpr float size = 1.06f, seconds = 0.12f;
    onBought.Raise();
    _paying = Single<Delays>().After(*this, PAYING, [this] {
        ShowLevels();
        ShowBought(true);
        GetObject().SetScale(1);
        TweenScale(GetObject(), {size, size}, seconds).SetLoops(2, true);
    });
}

std::string ShopCampaignUI::GainText() const { return ShopCampaignService::GetGain(idShop, levelNext); }

// ---- the stall ----

void ModalShopCampaign::Created() {
    btnContinue->onClick.Listen(*this, [this] { OnClickedBtnContinue(); });
    btnReroll->onClick.Listen(*this, [this] { OnClickedBtnReroll(); });
    btnRerollFree->onClick.Listen(*this, [this] { OnClickedBtnRerollAds(); });
    for (const auto& card : shopCampaignsUI) {
        card->onTooDear.Listen(*this, [this] { ShowTooDear(); });
        card->onBought.Listen(*this, [this, &card = *card] { OnBought(card); });
    }
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        constexpr int whatWasPaidIsHis = 1;
        if (change.Type == MoneyType::gold && IsOpen())
            Single<Delays>().AfterFrames(*this, whatWasPaidIsHis, [this] { ShowPrices(); });
    });
    btnHide->OnClick.Listen(*this, [this] { FadeContent(0); });
    btnHide->OnExit.Listen(*this, [this] { FadeContent(1); });
}

void ModalShopCampaign::FillDataShopItems(std::function<void()> onClickContinue) {
    _onClickContinue = std::move(onClickContinue);
    txtCostReroll->SetText(std::to_string(ShopCampaignService::GetCostToReroll()));
    btnContinue->SetInteractable(true);
    FadeContent(1);
    CampaignService& campaign = PlayerService::CampaignService();
    if (campaign.ShopOffer().empty()) campaign.DrawShopOffer();  // a saved offer stays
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
        card.FillData(offer[index]);
    }
    txtEmpty->SetActive(offer.empty());
    // If only one item is left, a reroll brings the same again: the buttons are inactive. They are hidden if
    // that item has no further level.
    bool isOnlyOne = all.size() == 1;
    CheckReroll(all.size() > 1 || (isOnlyOne && !all.front().isLevelMax), !isOnlyOne);
    btnReroll->SetInteractable(false, false);  // a second tap would pay before the player has seen this offer
    _animShowShop.Kill();
    _animShowShop = TweenValue(Life(), spacingStart, spacingEnd, spreading,
                               [this](float spacing) { horizontalShop->gap = spacing; });
    _animShowShop.SetEase(Ease::linear).OnComplete([this, isOnlyOne] {
        if (!isOnlyOne) CheckReroll(btnReroll->GetObject().IsActiveSelf(), true);
    });
}

void ModalShopCampaign::ShowPrices() const {
    for (const auto& card : shopCampaignsUI) {
        if (card->GetObject().IsActive()) card->ShowPrice();
    }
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

// A second tap does nothing.
void ModalShopCampaign::OnClickedBtnContinue() {
    if (!IsOpen()) return;
    std::exchange(_onClickContinue, nullptr)();
    WorldMessenger::Pub(ExitShopMessage());
}

void ModalShopCampaign::OnClickedBtnReroll() {
    if (PlayerService::CampaignService().CheckRerollSkill()) ShowOffer();
}

// The player can neither leave nor reroll while the video runs.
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

// ---- a purchase ----

void ModalShopCampaign::OnBought(const ShopCampaignUI& card) {
    bool hasMore = !ShopCampaignService::GetListCanUpgrade().empty();
    CheckReroll(hasMore, hasMore);
    ShowPrices();
    ThrowCoins(card.iconShopSkill->GetObject().WorldPosition());
    Sold sold{card.iconShopSkill->sprite, card.iconShopSkill->GetObject().WorldPosition(), card.GainText()};
    Single<Delays>().After(*this, ShopCampaignUI::PAYING, [this, sold] { HandOver(sold); });
}

void ModalShopCampaign::ThrowCoins(Vector2 card) {
    constexpr float gap = 0.03f, height = 160;
    float seconds = ShopCampaignUI::PAYING - gap * static_cast<float>(paidCoins.size() - 1), delay = 0;
    Vector2 target = contentUI->GetObject().World().Inverse().Apply(card);
    for (const auto& part : paidCoins) {
        Object& coin = *part;
        Single<Tweens>().KillAll(coin);
        coin.SetWorldPosition(gold->EndPos());
        coin.SetActive(true);
        TweenJump(coin, target, height, 1, seconds).SetDelay(delay).OnComplete([&coin] {
            coin.SetActive(false);
        });
        delay += gap;
    }
}

// The picture of the item flies to the hero, and a text shows the gain.
void ModalShopCampaign::HandOver(const Sold& sold) {
    constexpr float seconds = 0.3f, height = 200, effectSeconds = 1, effectSize = 2;
    const auto& hero = PlayerService::CampaignService().currentPlayer;
    if (!hero) return;
    Vector2 to = CameraHelper::WorldToScreenPoint(hero->CharacterDamageBridge->HitPosition());
    Object &stall = contentUI->GetObject(), &picture = soldPicture->GetObject();
    GameplayHelper::SpawnVfx("gain", sold.place, stall, effectSeconds).SetScale(effectSize);
    Single<Tweens>().KillAll(picture);
    soldPicture->sprite = sold.picture;
    picture.SetWorldPosition(sold.place);
    picture.SetActive(true);
    TweenJump(picture, stall.World().Inverse().Apply(to), height, 1, seconds)
        .OnComplete([this, to, gain = sold.gain] {
            soldPicture->GetObject().SetActive(false);
            GameplayHelper::SpawnVfx("gain", to, contentUI->GetObject(), effectSeconds).SetScale(effectSize);
            AudioUtils::PlayUISound(AudioClipName::receive_reward).Forget();
            const auto& buyer = PlayerService::CampaignService().currentPlayer;
            if (!buyer) return;
            constexpr Vector2 besideCounters{2.4f, 0};
            constexpr float soon = 0.1f;
            Vector2 place = buyer->CharacterDamageBridge->HitPosition() + besideCounters;
            // The previous gain makes room, so that each of several quick purchases can be read.
            for (DameText* old : buyer->GetObject().Parent()->FindAll<DameText>()) old->FadeOut(soon);
            DameText::Spawn(*buyer, place).FillData(gain, "#BDFF8C");
        });
}

void ModalShopCampaign::ShowTooDear() {
    constexpr float size = 1.3f, seconds = 0.15f;
    Object& counter = gold->GetObject();
    Single<Tweens>().KillAll(counter);
    counter.SetScale(1);
    gold->valueTxt->SetRole(ColorRole::down);
    TweenScale(counter, {size, size}, seconds).SetLoops(2, true).OnComplete([this] {
        gold->valueTxt->SetRole(ColorRole::usual);
    });
}
