#pragma once
#include "economy/rewards/item_reward.h"
#include "lobby/shop/shop_config_data.h"
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"

// One thing that a chest may hold, and how often.
class GearRateReviewUI : public Component {
public:
    Part<ItemReward> itemReward;
    Part<Label> txtRate;

    void FillData(const ChestRate& data);

    FIELDS(itemReward, txtRate)
};

// All things of one rarity.
class ChestRateItem : public Component {
public:
    Part<Label> rarityName;
    Part<Label> rateTxt;
    Part<SpriteView> holderTitle;
    Part<Object> posInfoRewards;
    Part<GearRateReviewUI> gearRate;  // the hidden cell

    void FillData(ResourceRarity rarity, const std::vector<ChestRate>& rates);
    void FillDataSpecialGear(float specialRate);

    FIELDS(rarityName, rateTxt, holderTitle, posInfoRewards, gearRate)

private:
    void ShowCells(const std::vector<ChestRate>& rates);

    WidgetList<GearRateReviewUI> _cells;
};

// What a chest may hold, the rarest first: of the special one, or of the given kind.
class ModalChestRate : public ModalView {
public:
    Part<Label> chestName;
    Part<ChestRateItem> rateSpecial;
    Part<ChestRateItem> rateItem;  // the hidden row
    Part<Object> container;
    Part<ScrollView> scrollRect;

    Task<> Initialize(const Args& args) override;

    FIELDS(chestName, rateSpecial, rateItem, container, scrollRect)

private:
    WidgetList<ChestRateItem> _rows;
};
