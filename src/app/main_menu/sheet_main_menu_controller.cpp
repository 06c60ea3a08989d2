#include "app/main_menu/sheet_main_menu_controller.h"

#include "base/busy.h"
#include "game/core/localize_service.h"
#include "game/tracking/firebase_tracker.h"
#include "game/windows/ui_service.h"

void SheetMainMenuController::Initialize() {
    for (auto& button : buttons) {
        button->onClickAction.Listen(*this, [this](MenuButtonUI& clicked) { OnClickSheetBtn(clicked); });
    }
}

MenuButtonUI* SheetMainMenuController::FindButton(SheetType sheetType) const {
    auto found =
        std::ranges::find_if(buttons, [&](const auto& button) { return button->sheetType == sheetType; });
    return found == buttons.end() ? nullptr : found->Get();
}

UiRect* SheetMainMenuController::GetButtonPosition(SheetType sheetType) const {
    MenuButtonUI* button = FindButton(sheetType);
    return button ? button->GetObject().Find<UiRect>() : nullptr;
}

void SheetMainMenuController::OnSheetClick(SheetType sheetType) {
    if (MenuButtonUI* button = FindButton(sheetType)) OnClickSheetBtn(*button);
}

bool SheetMainMenuController::IsSheetTypeInActive(SheetType sheetType) const {
    auto id = _sheets.find(sheetType);
    return id != _sheets.end() && id->second == sheetContainer->ActiveSheetId() &&
           sheetContainer->ActiveSheet()->GetObject().IsActive();
}

void SheetMainMenuController::OnClickSheetBtn(MenuButtonUI& button) {
    if (_isProcessing) return;
    ProcessWhenClickSheetButton(&button, false, {}).Forget();
    LogButton(button.sheetType);
}

void SheetMainMenuController::LogButton(SheetType sheetType) {
    static const std::map<SheetType, std::string_view> names = {
        {SheetType::sheet_shop, ButtonName::SHOP},
        {SheetType::sheet_skill, ButtonName::STAT},
        {SheetType::sheet_campaign, ButtonName::CAMPAIGN},
        {SheetType::sheet_change_hero, ButtonName::HERO},
        {SheetType::sheet_equipment, ButtonName::EQUIPMENT}};
    auto name = names.find(sheetType);
    FirebaseTracker::LogButtonClick(ButtonCategory::MAIN_MENU, name == names.end() ? "" : name->second);
}

Task<bool> SheetMainMenuController::GoToSheet(SheetType sheetType, Args args) {
    MenuButtonUI* button = FindButton(sheetType);
    if (_isProcessing || !button) co_return false;
    co_await ProcessWhenClickSheetButton(button, true, std::move(args));
    _currentSheetType = sheetType;
    co_return true;
}

Task<> SheetMainMenuController::ProcessWhenClickSheetButton(Handle<MenuButtonUI> button, bool direction,
                                                            Args args) {
    if (sheetContainer->IsInTransition()) co_return;
    SheetType sheetType = button->sheetType;
    auto known = _sheets.find(sheetType);
    if (known == _sheets.end() && !Single<Templates>().Find(ToText(sheetType))) {
        UIService::ShowToastNotification(LocalizeService::GetLocalizedString("coming_soon"));
        co_return;
    }
    if (known == _sheets.end() || known->second != sheetContainer->ActiveSheetId()) {
        for (auto& other : buttons) other->SetStateButton(other.Get() == button.Get());
        co_await ShowSheet(sheetType, std::move(args));
        WorldMessenger::Pub(MainSheetOpenedMessage{sheetType});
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
    if (!_sheets.contains(sheetType)) {
        int id = co_await sheetContainer->Register(ToText(sheetType));
        _sheets[sheetType] = id;
    }
    _currentSheetType = sheetType;
    co_await sheetContainer->Show(_sheets[sheetType], std::move(args), true);
}

void SheetMainMenuController::OnEnterCurrentSheet(Args args) {
    if (_currentSheetType != SheetType::sheet_campaign || !IsSheetTypeInActive(SheetType::sheet_campaign))
        return;
    sheetContainer->EnterAgain(std::move(args)).Forget();
}
