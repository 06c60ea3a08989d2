#pragma once
#include "growth/gear/gear_item_ui.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"

// The gear for an empty slot. A tap equips a piece.
class ModalGearListUI : public ModalView, public ListViewDelegate {
public:
    Part<Label> title;
    Part<ListView> list;
    Part<Object> empty;

    Task<> Initialize(const Args& args) override;  // a GearType
    int GetNumberOfCells() const override { return GearRowUI::RowsOf(_gears.size()); }
    void GetCellView(Object& row, int dataIndex) override;

    FIELDS(title, list, empty)

private:
    GearService::Gears _gears;
};

// Shows what remains of a piece before the player recycles it.
class ModalGearRecycle : public ModalView {
public:
    Part<GearItemUI> source;
    Part<GearItemUI> gearLeft;
    Part<class BilletItemUI> billetsLeft;
    Part<BaseButtonUI> downgradeBtn;

    Task<> Initialize(const Args& args) override;  // an OwnedGear

    FIELDS(source, gearLeft, billetsLeft, downgradeBtn)

private:
    void OnDowngradeClicked();

    OwnedGear _gear;
};
