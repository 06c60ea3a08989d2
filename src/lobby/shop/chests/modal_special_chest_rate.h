#pragma once
#include "growth/gear/gear_item_info_ui.h"
#include "lobby/shop/shop_config_data.h"
#include "ui/navigation/window_view.h"

// Lists all gear that the special chest can contain, the best first.
class ModalSpecialChestRate : public ModalView {
public:
    Part<GearItemInfoUI> gearItem;  // hidden template for the cells
    Part<Object> specialChestContent, chestContent;
    Part<Label> specialRateInfoDescriptionTxt;

    Task<> Initialize(const Args& args) override;

    FIELDS(gearItem, specialChestContent, chestContent, specialRateInfoDescriptionTxt)

private:
    using Cells = WidgetList<GearItemInfoUI>;
    void Show(Cells& cells, Object& content, const std::vector<GearRate>& rates, bool isSpecial);

    Cells _specialCells, _cells;
};
