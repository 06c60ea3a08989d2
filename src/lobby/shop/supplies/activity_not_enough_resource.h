#pragma once
#include "economy/money/money_service.h"
#include "lobby/shop/supplies/direction_item_ui.h"
#include "lobby/shop/supplies/supplies_pack_ui.h"
#include "ui/navigation/window_view.h"

// A currency that the player lacks, with the amount that is left.
class NotEnoughItemReward : public ItemReward {
public:
    Part<Label> txtOwned;

    void ShowValue(bool isShow) { txtOwned->GetObject().SetActive(isShow); }

    FIELDS_BEYOND(ItemReward, txtOwned)

protected:
    void LoadValue(ResourceType type, int id, int quantity) override;
};

// Shows what the player lacks, sells a pack of it, and leads to features where it can be earned.
class ActivityNotEnoughResource : public ActivityView {
public:
    Part<NotEnoughItemReward> itemReward;  // hidden template for the currencies
    Part<Object> rewardHolder;
    Part<Label> missingText;
    Part<Label> currencyText;
    Part<SuppliesPackUI> suppliesPackUI;
    Part<DirectionItemUI> directionItem;  // hidden template for the buttons to features
    Part<Object> directionContainer;
    Part<Object> okBtn;  // shown if there is no pack
    std::vector<Part<Button>> closeBtns;
    Part<Object> container;

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    FIELDS(itemReward, rewardHolder, missingText, currencyText, suppliesPackUI, directionItem,
           directionContainer, okBtn, closeBtns, container)

private:
    void PopIn();
    void ShowData();
    void ShowOwned();
    void ShowPack();
    void Handle(const MoneyChange& change);
    void OnClickCloseBtn();

    std::vector<MoneyType> _moneyTypes;
    WidgetList<NotEnoughItemReward> _itemRewards;
    WidgetList<DirectionItemUI> _directions;
};
