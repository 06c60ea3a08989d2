#pragma once
#include "economy/money/currency_ui.h"
#include "engine/tween.h"
#include "modes/campaign/player_campaign_collection.h"
#include "ui/arrangers.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/buttons/hold_buttons.h"
#include "words/weapon_types.h"

// The card of an item that the merchant offers: its effect, and its price until it is bought.
class ShopCampaignUI : public Component {
public:
    Part<SpriteView> bgShopSkill, holderShopSkill, iconShopSkill, lineDecor;
    std::vector<Part<SpriteView>> starLevel;  // one for each level
    Part<Label> txtNameItemShop, txtDetail, txtCost, txtRarity;
    Part<Label> txtMissing;  // how much gold the player lacks
    Part<Label> txtStat;     // name of the stat that rises
    Part<SpriteView> iconStat;
    Part<Object> statLine;
    Part<Object> canBuyObj, boughtObj;
    Part<BaseButtonUI> btnBuy;
    std::vector<Color> colorRarity;  // of `txtRarity`, beginning with common

    void Created() override;
    void FillData(const ShopCampaignData& offer);
    void ShowPrice();  // and whether the player can pay it

    // The player has pressed the button, but has too little gold.
    Event<> onTooDear;
    // Raised at once. The card shows the purchase `PAYING` seconds later, when the coins have arrived.
    Event<> onBought;
    static constexpr float PAYING = 0.35f;
    std::string GainText() const;

    FIELDS(bgShopSkill, holderShopSkill, iconShopSkill, lineDecor, starLevel, txtNameItemShop, txtDetail,
           txtCost, txtMissing, txtRarity, txtStat, iconStat, statLine, canBuyObj, boughtObj, btnBuy,
           colorRarity)

private:
    void ShowStat();
    void ShowLevels();
    void ShowBought(bool isBought);
    void ChangeColorRarity(RarityEnum rarity);
    void OnClickedBuy();
    void BuyDone();

    int idShop = 0;
    int levelNext = 0;
    Delays::Ticket _paying;
    Tween _shake;
};

// The shop of the merchant between two waves. It lies over the bag, on the battle's screen.
class ModalShopCampaign : public Component {
public:
    std::vector<Part<ShopCampaignUI>> shopCampaignsUI;
    Part<BaseButtonUI> btnContinue, btnReroll, btnRerollFree;
    Part<Label> txtCostReroll;
    Part<Object> txtEmpty;
    Part<Row> horizontalShop;
    Part<PressButtonUI> btnHide;  // shows the bag while it is held
    Part<DrawGroup> contentUI;
    Part<CurrencyUI> gold;                // shows the player's gold
    std::vector<Part<Object>> paidCoins;  // fly from `gold` to a card
    Part<SpriteView> soldPicture;         // flies from the card to the hero
    float spacingStart = 0;               // gap between the cards as they appear
    float spacingEnd = 0;

    void Created() override;
    // Opens the shop. `onClickContinue` runs when the player leaves it.
    void FillDataShopItems(std::function<void()> onClickContinue);
    bool IsOpen() const { return _onClickContinue != nullptr; }

    void OnClickedBtnContinue();
    void OnClickedBtnReroll();
    void OnClickedBtnRerollAds();

    FIELDS(shopCampaignsUI, btnContinue, btnReroll, btnRerollFree, txtCostReroll, txtEmpty, horizontalShop,
           btnHide, contentUI, gold, paidCoins, soldPicture, spacingStart, spacingEnd)

private:
    void ShowOffer();
    void ShowPrices() const;
    void CheckReroll(bool isShown, bool canPress);
    void FadeContent(float alpha);

    // ---- a purchase ----
    void OnBought(const ShopCampaignUI& card);
    void ThrowCoins(Vector2 card);
    struct Sold {
        const Sprite* picture;
        Vector2 place;
        std::string gain;
    };
    void HandOver(const Sold& sold);
    void ShowTooDear();

    std::function<void()> _onClickContinue;
    Tween _animShowShop, _fade;
};
