#pragma once
#include "windows/buttons/button_sheet_ui.h"
#include "windows/sheets/shown_sheets.h"

// The tabs of a window. Its owner calls Initialize when it is set up and WillEnter when it enters.
class SheetMenuBarController : public Component {
public:
    Part<SheetContainer> container;
    std::vector<Part<ButtonSheetUI>> buttons;

    virtual void Initialize();
    virtual void OnClickedSheetButton(ButtonSheetUI& button);

    // Hands arguments on to the tab that was shown last; without any it begins with the first.
    void WillEnter(const Args& args);
    void GoToFirstSheet();
    Task<> GoToFirstSheetAsync();
    // Shows the first tab when none has this sheet; false while another one is being shown. Ends before the
    // sheet is there.
    Task<bool> GoToSheet(SheetType sheetType, Args args = {});
    virtual void HandleClickSheetBtn(ButtonSheetUI& button, Args args);

    // For whoever points at a tab and presses it for the player.
    ButtonPosition GetButtonPosition(SheetType sheetType) const;
    void OnSheetClick(SheetType sheetType);
    bool IsSheetTypeInActive(SheetType sheetType) const { return _sheets.IsVisible(*container, sheetType); }

    FIELDS(container, buttons)

private:
    void ShowStates(const ButtonSheetUI& chosen);
    Task<> ProcessWhenClickSheetButton(Handle<ButtonSheetUI> button, Args args);

    ShownSheets _sheets;
    Handle<ButtonSheetUI> _currentButtonSheet;  // asked for last
    bool _isProcessing = false;
};
