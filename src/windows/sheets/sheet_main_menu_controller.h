#pragma once
#include "windows/buttons/menu_button_ui.h"
#include "windows/sheets/shown_sheets.h"

// The bottom bar. It switches between the main sheets. While one is opening, it ignores other requests.
class SheetMainMenuController : public Component {
public:
    Part<SheetContainer> sheetContainer;
    std::vector<Part<MenuButtonUI>> buttons;

    Event<SheetType> onSheetClicked;  // by the player

    void Initialize();

    SheetType CurrentSheetType() const { return _currentSheetType; }
    // Returns false while another sheet is opening, and for a sheet without a button.
    Task<bool> GoToSheet(SheetType sheetType, Args args = {});
    // Enters the campaign sheet again if it is the visible one, so that it updates.
    void OnEnterCurrentSheet(Args args = {});

    // For tutorials, which point to a button and press it.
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
    SheetType _currentSheetType = SheetType::none;  // requested last
    bool _isProcessing = false;
};
