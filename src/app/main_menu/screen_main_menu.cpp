#include "app/main_menu/screen_main_menu.h"

#include "app/main_menu/sheet_campaign_ui.h"
#include "economy/rewards/activity_reward_fly.h"
#include "lobby/tutorial/tutorial_service.h"
#include "player/settings/setting_service.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/ui_service.h"

namespace {

void ReportButton(SheetType sheetType) {
    static const std::map<SheetType, std::string_view> names = {
        {SheetType::sheet_shop, ButtonName::SHOP},
        {SheetType::sheet_skill, ButtonName::STAT},
        {SheetType::sheet_campaign, ButtonName::CAMPAIGN},
        {SheetType::sheet_change_hero, ButtonName::HERO},
        {SheetType::sheet_equipment, ButtonName::EQUIPMENT}};
    auto name = names.find(sheetType);
    FirebaseTracker::LogButtonClick(ButtonCategory::MAIN_MENU, name == names.end() ? "" : name->second);
}

}

Task<> ScreenMainMenu::Initialize(const Args& args) {
    _sheetMainMenuController->Initialize();
    UIService::OpenActivity(ActivityType::activity_toast_power, {},
                            {.layer = UiConstant::ActivitiesNotification, .playAnimation = false})
        .Forget();
    co_await GoToMainMenuSheet(SheetType::sheet_campaign);
    if (const SheetType* next = args.Find<SheetType>(0)) GoToMainMenuSheet(*next).Forget();
    Listen();
    PrepareFakeLockGear();
    PlayerService::SettingService().InitSound();
    AudioUtils::PlayMusic(AudioClipName::bgm, true).Forget();
}

// Closes the list of rewards that covers the home.
bool ScreenMainMenu::GoBack() {
    const auto* home = GetObject().FindInChildren<SheetCampaignUI>();
    if (!home || !home->waveRewardUI->IsPanelShown()) return false;
    home->waveRewardUI->HidePanel();
    return true;
}

void ScreenMainMenu::Listen() {
    _sheetMainMenuController->onSheetClicked.Listen(*this, ReportButton);
    Single<FeatureButtons>().GetButtonPosition = [screen = Handle(*this)](FeatureType feature,
                                                                          SheetType sheet) {
        return screen ? screen->FindFeatureButton(feature, sheet) : nullptr;
    };
    WorldMessenger::Listen<GoToShopSheetMessage>(*this, [this](const GoToShopSheetMessage& message) {
        GoToShopSheet(message.SheetType, message.ShopTarget).Forget();
    });
    WorldMessenger::Listen<GoToMainMenuSheetMessage>(*this, [this](const GoToMainMenuSheetMessage& message) {
        GoToMainMenuSheet(message.SheetType).Forget();
    });
    WorldMessenger::Listen<ScreenType>(*this, [this](const ScreenType& screen) {
        if (screen != ScreenType::screen_main_menu) return;
        AudioUtils::PlayMusic(AudioClipName::bgm, true).Forget();
        _sheetMainMenuController->OnEnterCurrentSheet();
    });
}

// Returns the button in the bottom bar, otherwise the one on the campaign's sheet.
UiRect* ScreenMainMenu::FindFeatureButton(FeatureType feature, SheetType sheet) const {
    if (UiRect* tab = _sheetMainMenuController->GetButtonPosition(sheet).rect) return tab;
    const auto* home = GetObject().FindInChildren<SheetCampaignUI>();
    return home ? home->GetButtonPosition(feature) : nullptr;
}

// Shows the lock from the start of the gear lesson until the icon has flown to the tab, or until the lesson
// is done.
void ScreenMainMenu::PrepareFakeLockGear() {
    constexpr TutorialFeatureType lesson = TutorialFeatureType::gear_tutorial;
    fakeLockGear->onClick.Listen(*this, [] {
        UIService::ShowToastNotification(
            PlayerService::UnlockFeatureService().ForceGetConditionDescription(FeatureType::gear));
    });
    WorldMessenger::Listen<StartTutorialMessage>(*this, [this](const StartTutorialMessage& message) {
        if (message.tutorialFeatureType == lesson) ShowFakeLockGear(true);
    });
    WorldMessenger::Listen<DoneTutorialMessage>(*this, [this](const DoneTutorialMessage& message) {
        if (message.tutorialFeatureType == lesson) ShowFakeLockGear(false);
    });
    WorldMessenger::Listen<AnimUnlockNewFeatureMessage>(*this,
                                                        [this](const AnimUnlockNewFeatureMessage& message) {
                                                            if (message.FeatureType == FeatureType::gear)
                                                                ShowFakeLockGear(false);
                                                        });
    if (PlayerService::TutorialService().GetCurrentTutorial() == lesson) ShowFakeLockGear(true);
}

Task<> ScreenMainMenu::GoToMainMenuSheet(SheetType sheetType) {
    co_await _sheetMainMenuController->GoToSheet(sheetType);
}

Task<> ScreenMainMenu::GoToShopSheet(SheetType sheetType, ShopTarget shopTarget) {
    co_await _sheetMainMenuController->GoToSheet(sheetType, Args(shopTarget));
}
