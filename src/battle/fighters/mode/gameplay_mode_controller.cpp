#include "battle/fighters/mode/gameplay_mode_controller.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/time/game_speed.h"
#include "words/feature_calls.h"

Task<> GameplayModeController::OpenGameplayMode(GameplayMode gameplayMode, bool isDelay) {
    LeaveMode();
    if (isDelay && gameplayMode != GameplayMode::explore) Single<FeatureCalls>().ShowTransition();
    Handle<ManagerModeBase> mode = GameplayHelper::SpawnGameplayManager(gameplayMode);
    _currentModeActive = mode;
    WorldMessenger::Pub(OpenModeMessage{gameplayMode});
    try {
        co_await mode->OnOpenMode();
    } catch (const std::exception&) {
        if (mode && mode == _currentModeActive) CloseGameplayMode(true);
        throw;
    }
}

void GameplayModeController::CloseGameplayMode(bool isPubMainMenu) {
    Handle<ManagerModeBase> mode = _currentModeActive;
    if (!mode) return;
    GameplayMode kind = mode->gameplayMode;
    LeaveMode();
    WorldMessenger::Pub(CloseModeMessage{kind});
    Single<FeatureCalls>().ReturnToMainMenu(isPubMainMenu);
}

bool GameplayModeController::IsAt(BattleStep step) const {
    return _currentModeActive && _currentModeActive->Step() == step;
}

// The battle is over even if OnCloseMode() throws. The speed of the game returns to normal.
void GameplayModeController::LeaveMode() {
    Handle<ManagerModeBase> mode = std::exchange(_currentModeActive, nullptr);
    if (!mode) return;
    Guarded([&] { mode->OnCloseMode(); });
    PoolService::DespawnGameplayMode(mode->GetObject());
    GameSpeed::SetTimeScale(1);
}
