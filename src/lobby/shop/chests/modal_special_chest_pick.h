#pragma once
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"
#include "words/gear_types.h"

// A special piece of gear that the player can choose.
class ChestPickItem : public Component {
public:
    Part<Object> selected;
    Part<Label> itemName;
    Part<Button> btn;
    Part<SpriteView> icon;
    Part<BaseButtonUI> infoBtn;

    void Created() override;
    void Init(int gearId, GearType gearType, std::function<void(ChestPickItem&)> callback);
    const GearData& Gear() const { return _gearData; }

    FIELDS(selected, itemName, btn, icon, infoBtn)

private:
    GearData _gearData;
    std::function<void(ChestPickItem&)> _callback;
};

// Lets the player choose one of all special pieces, after the meter of the special chest is full.
class ModalSpecialChestPick : public ModalView {
public:
    Part<ChestPickItem> chestPickItem;  // hidden template for the pieces
    Part<Object> chestPickContent;
    Part<BaseButtonUI> btnClaim;

    Task<> Initialize(const Args& args) override;

    FIELDS(chestPickItem, chestPickContent, btnClaim)

private:
    void Select(ChestPickItem& item);
    void OnClickedClaim();

    WidgetList<ChestPickItem> _items;
    ChestPickItem* _selectedItem = nullptr;
};
