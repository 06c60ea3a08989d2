#include "windows/sheets/sheet_menu_bar_controller.h"

#include "base/busy.h"
#include "base/messenger.h"
#include "windows/service/ui_messages.h"

void SheetMenuBarController::Initialize() {
    for (auto& button : buttons) {
        button->onClickAction.Listen(*this,
                                     [this](ButtonSheetUI& clicked) { OnClickedSheetButton(clicked); });
    }
}

void SheetMenuBarController::OnClickedSheetButton(ButtonSheetUI& button) { HandleClickSheetBtn(button, {}); }

void SheetMenuBarController::WillEnter(const Args& args) {
    if (!args.empty() && _currentButtonSheet) {
        HandleClickSheetBtn(*_currentButtonSheet, args);
    } else {
        GoToFirstSheet();
    }
}

void SheetMenuBarController::GoToFirstSheet() {
    if (!buttons.empty()) HandleClickSheetBtn(*buttons.front(), {});
}

Task<> SheetMenuBarController::GoToFirstSheetAsync() {
    if (buttons.empty()) co_return;
    buttons.front()->SetStateButton(true);
    co_await ProcessWhenClickSheetButton(*buttons.front(), {});
}

Task<bool> SheetMenuBarController::GoToSheet(SheetType sheetType, Args args) {
    if (_isProcessing || buttons.empty()) co_return false;
    auto isWanted = [&](const auto& button) { return button->sheetType == sheetType; };
    auto last = std::find_if(buttons.rbegin(), buttons.rend(), isWanted);
    HandleClickSheetBtn(last == buttons.rend() ? *buttons.front() : **last, std::move(args));
    co_return true;
}

void SheetMenuBarController::HandleClickSheetBtn(ButtonSheetUI& button, Args args) {
    if (_isProcessing) return;
    ShowStates(button);
    ProcessWhenClickSheetButton(button, std::move(args)).Forget();
}

void SheetMenuBarController::ShowStates(const ButtonSheetUI& chosen) {
    for (auto& button : buttons) button->SetStateButton(button->sheetType == chosen.sheetType);
}

Task<> SheetMenuBarController::ProcessWhenClickSheetButton(Handle<ButtonSheetUI> button, Args args) {
    if (container->IsInTransition()) co_return;
    _currentButtonSheet = button;
    SheetType sheetType = button->sheetType;
    if (_sheets.IsActive(*container, sheetType)) {
        co_await container->EnterAgain(std::move(args));
        WorldMessenger::Pub(SheetOpenedMessage{sheetType});
        co_return;
    }
    Busy busy(*this, _isProcessing);
    co_await _sheets.Show(*container, sheetType, std::move(args), false);
    WorldMessenger::Pub(SheetOpenedMessage{sheetType});
}

ButtonPosition SheetMenuBarController::GetButtonPosition(SheetType sheetType) const {
    return {FindSheetButton(buttons, sheetType), sheetType == SheetType::sheet_trait};
}

void SheetMenuBarController::OnSheetClick(SheetType sheetType) {
    if (ButtonSheetUI* button = FindSheetButton(buttons, sheetType)) OnClickedSheetButton(*button);
}
