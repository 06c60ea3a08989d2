#pragma once
#include "windows/buttons/button_sheet_ui.h"
#include "windows/sheets/shown_sheets.h"

// The tabs of a window. The window calls Initialize() when it is created, and WillEnter() when it opens.
class SheetMenuBarController : public Component {
public:
    Part<SheetContainer> container;
    std::vector<Part<ButtonSheetUI>> buttons;

    virtual void Initialize();
    virtual void OnClickedSheetButton(ButtonSheetUI& button);

    // Passes arguments to the tab that was open last. Without arguments, opens the first tab.
    void WillEnter(const Args& args);
    void GoToFirstSheet();
    Task<> GoToFirstSheetAsync();
    // If no tab has this sheet, opens the first one. Returns false while another tab is opening. The task
    // ends before the sheet is visible.
    Task<bool> GoToSheet(SheetType sheetType, Args args = {});
    virtual void HandleClickSheetBtn(ButtonSheetUI& button, Args args);

    // For tutorials, which point to a tab and press it.
    ButtonPosition GetButtonPosition(SheetType sheetType) const;
    void OnSheetClick(SheetType sheetType);
    bool IsSheetTypeInActive(SheetType sheetType) const { return _sheets.IsVisible(*container, sheetType); }

    FIELDS(container, buttons)

private:
    void ShowStates(const ButtonSheetUI& chosen);
    Task<> ProcessWhenClickSheetButton(Handle<ButtonSheetUI> button, Args args);

    ShownSheets _sheets;
    Handle<ButtonSheetUI> _currentButtonSheet;  // requested last
    bool _isProcessing = false;
};
