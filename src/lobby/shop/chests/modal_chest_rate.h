#pragma once
#include "economy/rewards/item_reward.h"
#include "lobby/shop/shop_config_data.h"
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"

// A possible content of a chest, and its probability.
class GearRateReviewUI : public Component {
public:
    Part<ItemReward> itemReward;
    Part<Label> txtRate;

    void FillData(const ChestRate& data);

    FIELDS(itemReward, txtRate)
};

// All contents of one rarity.
class ChestRateItem : public Component {
public:
    Part<Label> rarityName;
    Part<Label> rateTxt;
    Part<SpriteView> holderTitle;
    Part<Object> posInfoRewards;
    Part<GearRateReviewUI> gearRate;  // hidden template for the cells

    void FillData(ResourceRarity rarity, const std::vector<ChestRate>& rates);
    void FillDataSpecialGear(float specialRate);

    FIELDS(rarityName, rateTxt, holderTitle, posInfoRewards, gearRate)

private:
    void ShowCells(const std::vector<ChestRate>& rates);

    WidgetList<GearRateReviewUI> _cells;
};

// Shows what a chest can contain, the rarest first. The arguments are whether it is the special chest, and
// the ChestType of the others.
class ModalChestRate : public ModalView {
public:
    Part<Label> chestName;
    Part<ChestRateItem> rateSpecial;
    Part<ChestRateItem> rateItem;  // hidden template for the rows
    Part<Object> container;
    Part<ScrollView> scrollRect;

    Task<> Initialize(const Args& args) override;

    FIELDS(chestName, rateSpecial, rateItem, container, scrollRect)

private:
    WidgetList<ChestRateItem> _rows;
};
