#pragma once
#include "economy/rewards/item_reward.h"
#include "lobby/shop/shop_config_data.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// The player has chosen a reward for one place of a pack.
struct ShopChangeItemCustomizeMessage {
    PackType packType;
    int idPack;  // the list of choices
    int indexInPack;
    int currentIdSelect;
};

class ShopCustomizeSelect : public Component {
public:
    Part<ItemReward> itemReward;
    Part<Object> selected;
    Part<Button> btnSelectItemButton;

    void FillData(const ResourceItemCsv& item, std::function<void()> onSelect);

    FIELDS(itemReward, selected, btnSelectItemButton)
};

// Lets the player choose the reward for one place of a pack.
class ActivitySelectItemCustomize : public ActivityView {
public:
    Part<ShopCustomizeSelect> customizeSelect;  // hidden template for the choices
    Part<Object> content;
    Part<ItemReward> itemSelected;
    Part<Object> emptySelected;
    Part<BaseButtonUI> btnSelect;
    Part<Button> closeBtn;

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    FIELDS(customizeSelect, content, itemSelected, emptySelected, btnSelect, closeBtn)

private:
    void Select(int idSelect);
    void Show(int idSelect) const;
    void Confirm() const;

    PackType _packType = PackType::GEAR_CUSTOMIZE_PACK;
    int _idCustomize = 0;
    int _indexInPack = 0;
    int _currentIdSelect = -1;
    const ResourceRows* _listItems = nullptr;
    WidgetList<ShopCustomizeSelect> _listItemsUI;
};
