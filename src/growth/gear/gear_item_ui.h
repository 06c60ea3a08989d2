#pragma once
#include "growth/gear/gear_service.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// The cell of a piece of gear, or of an empty slot. A tap shows the details of the piece, unless
// SetClickedCallback() has set another action. Layouts use it as the shared piece "gear_cell".
class GearItemUI : public Component {
public:
    GearType gearType = GearType::none;  // layouts set it for empty slots
    Part<SpriteView> border;
    Part<SpriteView> gearIcon;
    Part<BaseButtonUI> button;
    Part<Label> levelText;  // drawn on `levelHolder`
    Part<Object> levelHolder;
    Part<Object> specialTag;
    Part<SpriteView> stepHolder;
    Part<Label> stepText;
    Part<Object> selected;
    Part<Object> noti;
    Part<Object> dim;

    void Created() override;

    // Setters return the cell, so calls can be chained. Init() hides the level, the red dot, the selection
    // and the veil.
    GearItemUI& Init(const OwnedGear& playerGear);
    GearItemUI& Init(const std::optional<GearData>& gearData);
    GearItemUI& SetLevelText(std::string text);  // an empty text hides the plate, too
    GearItemUI& ShowNoti(bool isShown);
    GearItemUI& SetSelected(bool isShown) { return Show(*selected, isShown); }
    GearItemUI& Hide(bool isHidden);  // covers the cell with a dark veil
    GearItemUI& SetInteractable(bool value);
    GearItemUI& SetClickedCallback(std::function<void()> callback);
    void OnGearItemClicked() const;

    FIELDS(gearType, border, gearIcon, button, levelText, levelHolder, specialTag, stepHolder, stepText,
           selected, noti, dim)

private:
    GearItemUI& Show(Object& mark, bool isShown) {
        mark.SetActive(isShown);
        return *this;
    }

    OwnedGear _playerGear;
    std::function<void()> _onClick;
};

// A row of cells in a long list.
class GearRowUI : public Component {
public:
    static constexpr int COLUMNS = 5;
    Part<GearItemUI> cell;  // hidden; the others are its copies

    // Returns the cells of a row, shown and ready to fill. `count` is the length of the whole list.
    std::vector<GearItemUI*> Show(int row, int count);
    static int RowsOf(size_t count) { return (static_cast<int>(count) + COLUMNS - 1) / COLUMNS; }

    FIELDS(cell)

private:
    WidgetList<GearItemUI> _cells;
};
