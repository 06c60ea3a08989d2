#pragma once
#include "base/messenger.h"
#include "player/unlock/unlock_feature_service.h"
#include "ui/navigation/way_back.h"
#include "windows/service/ui_messages.h"
#include "windows/sheets/sheet_main_menu_controller.h"

// The main screen between battles: the bottom bar and its sheets.
class ScreenMainMenu : public ScreenView, public WayBack {
public:
    Part<SheetMainMenuController> _sheetMainMenuController;
    Part<Button> fakeLockGear;  // covers the gear tab until the lesson has unlocked it

    // The optional argument is a sheet to open after the campaign's sheet.
    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    Task<> GoToMainMenuSheet(SheetType sheetType);
    Task<> GoToShopSheet(SheetType sheetType, ShopTarget shopTarget);

    FIELDS(_sheetMainMenuController, fakeLockGear)

private:
    void Listen();
    UiRect* FindFeatureButton(FeatureType feature, SheetType sheet) const;
    void PrepareFakeLockGear();
    void ShowFakeLockGear(bool isShown) const { fakeLockGear->GetObject().SetActive(isShown); }
};
