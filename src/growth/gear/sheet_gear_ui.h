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

// What the hero wears, and everything else that could be worn.
class SheetGearUI : public SheetView, public ListViewDelegate {
public:
    Part<SkeletonView> hero;
    std::vector<Part<GearItemUI>> slots;
    std::vector<Part<BlueprintItemUI>> blueprints;
    Part<ListView> ownedGears;
    Part<Object> empty;  // shown while there is nothing more
    Part<BaseButtonUI> combineBtn;
    Part<BaseButtonUI> quickEquipBtn;

    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override { LoadUI(); }
    // Many changes may come at once: the next frame shows them all.
    void Update(float) override;
    void ReloadUI() { _isDirty = true; }

    int GetNumberOfCells() const override { return GearRowUI::RowsOf(_gears.size()); }
    void GetCellView(Object& row, int dataIndex) override;

    // Where a tutorial points: the first piece that is not worn. Null while there is none.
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
