#pragma once
#include "growth/gear/gear_service.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// The cell of a piece of gear, or of an empty slot. A tap shows the piece, unless its owner wants another
// answer. Layouts take it from the shared piece "gear_cell".
class GearItemUI : public Component {
public:
    GearType gearType = GearType::none;  // of an empty slot
    Part<SpriteView> border;
    Part<SpriteView> gearIcon;
    Part<BaseButtonUI> button;
    Part<Label> levelText;  // on a plate
    Part<Object> levelHolder;
    Part<Object> specialTag;
    Part<SpriteView> stepHolder;
    Part<Label> stepText;
    Part<Object> selected;
    Part<Object> noti;
    Part<Object> dim;

    void Created() override;

    // Setters give the cell back; everything that they don't speak of is off after Init.
    GearItemUI& Init(const OwnedGear& playerGear);
    GearItemUI& Init(const std::optional<GearData>& gearData);
    GearItemUI& SetLevelText(std::string text);  // an empty one hides the plate
    GearItemUI& ShowNoti(bool isShown);
    GearItemUI& SetSelected(bool isShown) { return Show(*selected, isShown); }
    GearItemUI& Hide(bool isHidden);  // behind a veil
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

// A row of a long list of cells.
class GearRowUI : public Component {
public:
    static constexpr int COLUMNS = 5;
    Part<GearItemUI> cell;  // hidden; the others are its copies

    // As many cells as the row has of `count` things.
    std::vector<GearItemUI*> Show(int row, int count);
    static int RowsOf(size_t count) { return (static_cast<int>(count) + COLUMNS - 1) / COLUMNS; }

    FIELDS(cell)

private:
    WidgetList<GearItemUI> _cells;
};
