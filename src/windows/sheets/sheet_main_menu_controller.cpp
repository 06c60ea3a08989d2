#include "windows/sheets/sheet_main_menu_controller.h"

#include "base/busy.h"
#include "core/text/localize_service.h"
#include "windows/service/ui_service.h"

void SheetMainMenuController::Initialize() {
    for (auto& button : buttons) {
        button->onClickAction.Listen(*this, [this](MenuButtonUI& clicked) { OnClickSheetBtn(clicked); });
    }
}

ButtonPosition SheetMainMenuController::GetButtonPosition(SheetType sheetType) const {
    return {FindSheetButton(buttons, sheetType), sheetType == SheetType::sheet_shop};
}

void SheetMainMenuController::OnSheetClick(SheetType sheetType) {
    if (MenuButtonUI* button = FindSheetButton(buttons, sheetType)) OnClickSheetBtn(*button);
}

void SheetMainMenuController::OnClickSheetBtn(MenuButtonUI& button) {
    if (_isProcessing) return;
    ProcessWhenClickSheetButton(button, false, {}).Forget();
    onSheetClicked.Raise(button.sheetType);
}

Task<bool> SheetMainMenuController::GoToSheet(SheetType sheetType, Args args) {
    MenuButtonUI* button = FindSheetButton(buttons, sheetType);
    if (_isProcessing || !button) co_return false;
    co_await ProcessWhenClickSheetButton(button, true, std::move(args));
    co_return true;
}

Task<> SheetMainMenuController::ProcessWhenClickSheetButton(Handle<MenuButtonUI> button, bool direction,
                                                            Args args) {
    if (sheetContainer->IsInTransition()) co_return;
    SheetType sheetType = button->sheetType;
    if (!UIService::Exists(sheetType)) {
        UIService::ShowToastNotification(Localized("coming_soon"), button->GetObject().Find<UiRect>());
    } else if (!_sheets.IsActive(*sheetContainer, sheetType)) {
        co_await ShowSheet(sheetType, std::move(args));
    } else if (direction) {
        _currentSheetType = sheetType;
        co_await sheetContainer->EnterAgain(std::move(args));
    } else {
        button->SetStateButton(false);
        co_await sheetContainer->Hide(false);
        WorldMessenger::Pub(MainSheetClosedMessage{sheetType});
    }
}

Task<> SheetMainMenuController::ShowSheet(SheetType sheetType, Args args) {
    Busy busy(*this, _isProcessing);
    SheetType before = std::exchange(_currentSheetType, sheetType);
    ShowStates(sheetType);
    try {
        co_await _sheets.Show(*sheetContainer, sheetType, std::move(args), true);
    } catch (const std::exception&) {
        // The previous sheet is still there.
        ShowStates(_currentSheetType = before);
        throw;
    }
    WorldMessenger::Pub(MainSheetOpenedMessage{sheetType});
}

void SheetMainMenuController::ShowStates(SheetType chosen) {
    for (auto& button : buttons) button->SetStateButton(button->sheetType == chosen);
}

void SheetMainMenuController::OnEnterCurrentSheet(Args args) {
    if (_currentSheetType != SheetType::sheet_campaign || !IsSheetTypeInActive(_currentSheetType)) return;
    sheetContainer->EnterAgain(std::move(args)).Forget();
}
