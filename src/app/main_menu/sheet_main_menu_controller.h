#pragma once
#include "game/windows/buttons/menu_button_ui.h"
#include "ui/navigation/containers.h"

// A main sheet has finished showing.
struct MainSheetOpenedMessage {
    ::SheetType SheetType;
};
// The player has closed the active main sheet with its own button.
struct MainSheetClosedMessage {
    ::SheetType SheetType;
};

// The bottom bar: switches between the main sheets. While one is being shown it refuses other requests.
class SheetMainMenuController : public Component {
public:
    Part<SheetContainer> sheetContainer;
    std::vector<Part<MenuButtonUI>> buttons;

    void Initialize();

    SheetType CurrentSheetType() const { return _currentSheetType; }
    // False while another sheet is being shown, and for a sheet without a button.
    Task<bool> GoToSheet(SheetType sheetType, Args args = {});
    // Lets the campaign sheet look again, if it is the active one.
    void OnEnterCurrentSheet(Args args = {});

    // For whoever points at a button and presses it for the player.
    UiRect* GetButtonPosition(SheetType sheetType) const;
    void OnSheetClick(SheetType sheetType);
    bool IsSheetTypeInActive(SheetType sheetType) const;

    template <class F>
    void Fields(F& f) {
        f(sheetContainer, "sheetContainer");
        f(buttons, "buttons");
    }

private:
    MenuButtonUI* FindButton(SheetType sheetType) const;
    void OnClickSheetBtn(MenuButtonUI& button);
    Task<> ProcessWhenClickSheetButton(Handle<MenuButtonUI> button, bool direction, Args args);
    Task<> ShowSheet(SheetType sheetType, Args args);
    static void LogButton(SheetType sheetType);

    std::map<SheetType, int> _sheets;  // ids in the container, from the first show on
    SheetType _currentSheetType = SheetType::none;
    bool _isProcessing = false;
};
