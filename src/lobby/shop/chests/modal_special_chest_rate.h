#pragma once
#include "growth/gear/gear_item_info_ui.h"
#include "lobby/shop/shop_config_data.h"
#include "ui/navigation/window_view.h"

// Each piece of gear that the special chest may hold, the best first.
class ModalSpecialChestRate : public ModalView {
public:
    Part<GearItemInfoUI> gearItem;  // the hidden one
    Part<Object> specialChestContent, chestContent;
    Part<Label> specialRateInfoDescriptionTxt;

    Task<> Initialize(const Args& args) override;

    FIELDS(gearItem, specialChestContent, chestContent, specialRateInfoDescriptionTxt)

private:
    using Cells = WidgetList<GearItemInfoUI>;
    void Show(Cells& cells, Object& content, const std::vector<GearRate>& rates, bool isSpecial);

    Cells _specialCells, _cells;
};
