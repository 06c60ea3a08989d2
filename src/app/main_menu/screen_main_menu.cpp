#include "app/main_menu/screen_main_menu.h"

#include "game/windows/ui_service.h"

Task<> ScreenMainMenu::Initialize(const Args& args) {
    _sheetMainMenuController->Initialize();
    UIService::OpenActivity(ActivityType::activity_toast_power, {},
                            {.layer = UiConstant::ActivitiesNotification, .playAnimation = false})
        .Forget();
    co_await GoToMainMenuSheet(SheetType::sheet_campaign);
    if (const SheetType* next = args.Find<SheetType>(0)) GoToMainMenuSheet(*next).Forget();
    Listen();
    AudioUtils::PlayMusic(AudioClipName::bgm, true).Forget();
}

void ScreenMainMenu::Listen() {
    WorldMessenger::Sub<GoToShopSheetMessage>([this](const GoToShopSheetMessage& message) {
        GoToShopSheet(message.SheetType, message.ShopTarget).Forget();
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<GoToMainMenuSheetMessage>([this](const GoToMainMenuSheetMessage& message) {
        GoToMainMenuSheet(message.SheetType).Forget();
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<ScreenType>([this](const ScreenType& screen) {
        if (screen != ScreenType::screen_main_menu) return;
        AudioUtils::PlayMusic(AudioClipName::bgm, true).Forget();
        _sheetMainMenuController->OnEnterCurrentSheet();
    }).AddTo(_subscriptions);
}

Task<> ScreenMainMenu::GoToMainMenuSheet(SheetType sheetType) {
    co_await _sheetMainMenuController->GoToSheet(sheetType);
}

Task<> ScreenMainMenu::GoToShopSheet(SheetType sheetType, ShopTarget shopTarget) {
    co_await _sheetMainMenuController->GoToSheet(sheetType, Args(shopTarget));
}
