#pragma once
#include "windows/buttons/menu_button_ui.h"
#include "windows/sheets/shown_sheets.h"

// The bottom bar: switches between the main sheets. While one is being shown it refuses other requests.
class SheetMainMenuController : public Component {
public:
    Part<SheetContainer> sheetContainer;
    std::vector<Part<MenuButtonUI>> buttons;

    Event<SheetType> onSheetClicked;  // by the player

    void Initialize();

    SheetType CurrentSheetType() const { return _currentSheetType; }
    // False while another sheet is being shown, and for a sheet without a button.
    Task<bool> GoToSheet(SheetType sheetType, Args args = {});
    // Lets the campaign sheet look again, if it is the active one.
    void OnEnterCurrentSheet(Args args = {});

    // For whoever points at a button and presses it for the player.
    ButtonPosition GetButtonPosition(SheetType sheetType) const;
    void OnSheetClick(SheetType sheetType);
    bool IsSheetTypeInActive(SheetType sheetType) const {
        return _sheets.IsVisible(*sheetContainer, sheetType);
    }

    FIELDS(sheetContainer, buttons)

private:
    void OnClickSheetBtn(MenuButtonUI& button);
    Task<> ProcessWhenClickSheetButton(Handle<MenuButtonUI> button, bool direction, Args args);
    Task<> ShowSheet(SheetType sheetType, Args args);
    void ShowStates(SheetType chosen);

    ShownSheets _sheets;
    SheetType _currentSheetType = SheetType::none;  // asked for last
    bool _isProcessing = false;
};
