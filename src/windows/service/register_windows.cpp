#include "windows/service/register_windows.h"

#include "core/text/localize_service.h"
#include "ui/label.h"
#include "windows/service/battle_screens.h"
#include "windows/service/ui_controller.h"

namespace {

// Layouts name their texts by key.
struct LocalizedTexts : TextSource {
    std::string Find(const std::string& key) const override { return Localized(key); }
};

}

void RegisterWindows() {
    Game::Current().Provide<TextSource>(std::make_unique<LocalizedTexts>());
    Single<ComponentTypes>().Register<UIController>();
    JoinBattleScreens();
    RegisterOverlays();
    RegisterButtons();
    RegisterWidgets();
    RegisterSheets();
    RegisterBehaviours();
    RegisterDialogs();
}
