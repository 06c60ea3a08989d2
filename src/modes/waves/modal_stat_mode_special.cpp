#include "modes/waves/modal_stat_mode_special.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "windows/service/ui_service.h"
#include "words/stat_constant.h"

Task<> ModalStatModeSpecial::Initialize(const Args&) {
    BindQuit(*btnExitDungeon);
    const ManagerModeBase* mode = ManagerModeBase::instance();
    if (!mode || !mode->Player) co_return;
    const CharacterStatsBridge& stats = *mode->Player->CharacterStatsBridge;
    _rows.Fill(StatConstant::StatTypeViewSimplified, *statInfoUI, *rotStatInfo,
               [&](auto& row, StatType stat) { row.FillData(stat, stats.GetStat(stat)); });
}

void ModalStatModeSpecial::Quit() {
    if (const ManagerModeBase* mode = ManagerModeBase::instance())
        WorldMessenger::Pub(CloseModeSpecialMessage{mode->gameplayMode});
    UIService::CloseAllModals();
    Single<GameplayModeController>().CloseGameplayMode(true);
}
