#pragma once
#include "app/lessons/lesson_kind.h"
#include "windows/service/ui_service.h"
#include "windows/sheets/sheet_main_menu_controller.h"

// Finds the targets of lessons. Lessons are not told when a window opens: they check again and again.
struct LessonPlaces {
    using Row = LessonKind::Row;

    static const UiRect* Of(const Component& widget) { return widget.GetObject().Find<UiRect>(); }
    static Aim Way(const Component& button) { return {Of(button), true}; }

    // ---- sheets of the bar ----
    static SheetMainMenuController* Bar();
    static bool IsShown(SheetType sheet) { return Bar() && Bar()->IsSheetTypeInActive(sheet); }
    static Aim Tab(SheetType sheet);

    // Finds a target in a sheet. While the sheet is not open, the target is the way to it.
    template <class Sheet>
    static auto In(SheetType type, Aim (*find)(const Sheet& sheet)) {
        return [=](Row) {
            if (!IsShown(type)) return Tab(type);
            const auto* sheet = dynamic_cast<const Sheet*>(Bar()->sheetContainer->ActiveSheet());
            return sheet ? find(*sheet) : Aim();
        };
    }

    // ---- windows ----
    template <class Window>
    static auto In(ModalType type, Aim (*find)(const Window& window),
                   std::string_view layer = UiConstant::Modals) {
        return [=](Row) {
            const auto* window = UIService::GetModal<Window>(type, layer);
            return window ? find(*window) : Aim();
        };
    }
    static auto IsOpen(ModalType window) {
        return [window](Row) { return UIService::GetModal<ModalView>(window) != nullptr; };
    }
    static auto IsOnTop(ScreenType screen) {
        return [screen](Row) {
            const StackContainer* screens = UIController::FindStack(UiConstant::Screens);
            return screens && screens->Top() && screens->Top()->Key() == ToText(screen);
        };
    }
};
