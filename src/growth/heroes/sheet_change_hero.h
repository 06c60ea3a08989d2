#pragma once
#include "engine/skeleton_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/spend_button_ui.h"
#include "windows/sheets/tab_sheet.h"

// One hero in the list.
class HeroItem : public Component {
public:
    Part<BaseButtonUI> button;
    Part<SpriteView> holder;
    Part<SpriteView> heroIcon;
    Part<SpriteView> heroTier;
    Part<Object> lockObj;
    Part<Object> selectedObj;
    Part<Object> equippedObj;

    void Initialize(int heroId, const std::function<void(int)>& onSelect);
    void ReloadData(int selectedHero);

    FIELDS(button, holder, heroIcon, heroTier, lockObj, selectedObj, equippedObj)

private:
    int _heroId = 0;
};

// The hero that is selected in the list, with the hero's weapon and bonuses.
class HeroDetail : public Component {
public:
    Part<SkeletonView> hero;
    Part<Label> heroName;
    Part<Label> levelTxt;
    Part<SpriteView> weaponHolder;
    Part<SpriteView> weaponIcon;
    Part<SpriteView> bonusIcon;
    Part<Label> bonusName;
    Part<Label> bonusValue;
    Part<Label> attackTxt;
    Part<Label> healthTxt;

    void Created() override;
    void Initialize(int heroId);

    FIELDS(hero, heroName, levelTxt, weaponHolder, weaponIcon, bonusIcon, bonusName, bonusValue, attackTxt,
           healthTxt)

private:
    void ShowStrength();

    int _heroId = 0;
};

// All heroes. Here the player looks at them, equips one, raises their levels and gets new ones.
class SheetChangeHero : public CurrencySheet {
public:
    Part<HeroDetail> heroDetail;
    Part<Object> heroItems;
    Part<HeroItem> heroItem;  // hidden; the cards are its copies
    Part<BaseButtonUI> upgradeBtn;
    Part<BaseButtonUI> equipBtn;
    Part<Object> equippedObj;
    Part<BaseButtonUI> shopBtn;
    Part<SpendButtonUI> buyBtn;
    Part<BaseButtonUI> watchAdsBtn;
    Part<BaseButtonUI> claimBtn;
    Part<BaseButtonUI> weaponBtn;

    void Created() override;
    void WillEnter(const Args& args) override;

    FIELDS_BEYOND(CurrencySheet, heroDetail, heroItems, heroItem, upgradeBtn, equipBtn, equippedObj, shopBtn,
                  buyBtn, watchAdsBtn, claimBtn, weaponBtn)

private:
    void ListenToButtons();
    void ShowCards();
    void Select(int heroId);
    void ReloadData();
    void ShowButtons();
    void ShowObtainButtons();
    void ShowAdOffer();
    void ShowPrice();

    void OpenLevels();
    void Buy() const;
    void WatchVideo();
    void Claim() const;
    void ShowWeapon() const;

    WidgetList<HeroItem> _cards;
    int _heroId = 0;  // the selected hero
};
