#pragma once
#include "engine/skeleton_view.h"
#include "growth/gear/gear_item_ui.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"

class BlueprintItemUI : public Component {
public:
    GearType gearType = GearType::helmet;
    Part<SpriteView> icon;
    Part<Label> amount;

    void Load();

    FIELDS(gearType, icon, amount)
};

// The equipped gear, and a list of all other pieces.
class SheetGearUI : public SheetView, public ListViewDelegate {
public:
    Part<SkeletonView> hero;
    std::vector<Part<GearItemUI>> slots;
    std::vector<Part<BlueprintItemUI>> blueprints;
    Part<ListView> ownedGears;
    Part<Object> empty;  // shown while the list is empty
    Part<BaseButtonUI> combineBtn;
    Part<BaseButtonUI> quickEquipBtn;

    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override { LoadUI(); }
    // Many changes can arrive at once, so the window is only filled once a frame.
    void Update(float) override;
    void ReloadUI() { _isDirty = true; }

    int GetNumberOfCells() const override { return GearRowUI::RowsOf(_gears.size()); }
    void GetCellView(Object& row, int dataIndex) override;

    // The first piece of the list, which a tutorial points to. Null if it is not on the screen.
    UiRect* PosItemTut() const;

    FIELDS(hero, slots, blueprints, ownedGears, empty, combineBtn, quickEquipBtn)

private:
    GearItemUI* FirstItem() const;
    void LoadUI();
    void LoadSlot(GearItemUI& slot);
    void LoadMoney();

    GearService::Gears _gears;
    bool _isDirty = false;
    bool _isMoneyOld = false;
};
