#pragma once
#include "growth/gear/gear_item_ui.h"
#include "ui/navigation/window_view.h"

// An effect that the gear has from a certain rarity on.
class GearEffectItemUI : public Component {
public:
    Part<Object> lockIcon;
    Part<SpriteView> plate;
    Part<Label> effectText;

    void Load(std::string text, bool isLocked);

    FIELDS(lockIcon, plate, effectText)
};

// The details of a piece of gear: its stat and all its effects.
class ModalGearInfo : public ModalView {
public:
    Part<Label> nameText;
    Part<GearItemUI> item;
    Part<Label> rarityText;
    Part<SpriteView> decoration;  // in the colour of the rarity
    Part<SpriteView> statIcon;
    Part<Label> statTitle;
    Part<Label> statValue;
    Part<Object> specialHolder;
    Part<Label> specialText;
    std::vector<Part<GearEffectItemUI>> effects;  // one for each rarity from uncommon on

    Task<> Initialize(const Args& args) override;  // a GearData

    FIELDS(nameText, item, rarityText, decoration, statIcon, statTitle, statValue, specialHolder, specialText,
           effects)

protected:
    void LoadGearInfo(const GearData& gear);

private:
    void LoadStat(const GearData& gear);
    void LoadEffects(const GearData& gear);
};

// The details of a piece that the player owns. It can be equipped and recycled here, and its slot upgraded.
class ModalGearDetail : public ModalGearInfo {
public:
    Part<Label> levelText;
    Part<Object> price;
    Part<SpriteView> moneyIcon;
    Part<Label> amountText;  // owned amount and price
    Part<BaseButtonUI> upgradeBtn;
    Part<BaseButtonUI> limitBreakBtn;
    Part<Object> maxMark;
    Part<BaseButtonUI> equipBtn;
    Part<BaseButtonUI> unequipBtn;
    Part<BaseButtonUI> recycleBtn;

    Task<> Initialize(const Args& args) override;  // an OwnedGear

    UiRect* PosEquipBtn() const { return equipBtn->GetObject().Find<UiRect>(); }

    FIELDS_BEYOND(ModalGearInfo, levelText, price, moneyIcon, amountText, upgradeBtn, limitBreakBtn, maxMark,
                  equipBtn, unequipBtn, recycleBtn)

private:
    void Listen();
    void Load();
    void LoadUpgradeButton();
    MoneyType PriceType() const;
    void OnUpgradeClicked();
    void OnLimitBreakClicked();

    OwnedGear _gear;
};
