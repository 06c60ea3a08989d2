#include "app/lessons/lesson_places.h"

#include "app/main_menu/screen_main_menu.h"

SheetMainMenuController* LessonPlaces::Bar() {
    auto* menu = UIService::GetScreen<ScreenMainMenu>(ScreenType::screen_main_menu);
    return menu ? &*menu->_sheetMainMenuController : nullptr;
}

Aim LessonPlaces::Tab(SheetType sheet) {
    bool isThere = Bar() && !Bar()->sheetContainer->IsInTransition() && UIService::Exists(sheet);
    return {.target = isThere ? Bar()->GetButtonPosition(sheet).rect : nullptr, .isWay = true, .isTab = true};
}
