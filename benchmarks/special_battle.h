#pragma once
#include "base/messenger.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "benchmarks/played_levels.h"
#include "modes/campaign/campaign_messages.h"

// Shared by the robots of dungeons and tower. Lets the open battle pass until the hero has won, which the
// message `Won` reports, or has fallen.
template <class Won>
StageRobot::Stage PassSpecialBattle(PlayedGame& game, double frame = FrameLoop::LONGEST_FRAME) {
    constexpr double longest = 600;
    std::optional<bool> isWon;
    ISubscription winning = WorldMessenger::Sub<Won>([&] { isWon = true; });
    ISubscription losing = WorldMessenger::Sub<FailCampaignMessage>([&] { isWon = false; });
    StageRobot::Stage stage;
    for (double left = longest; left > 0 && !isWon; left -= frame) {
        game.PassFrame(frame);
        if (Single<GameplayModeController>().IsFight()) stage.fightSeconds += frame;
    }
    stage.isWon = isWon.value_or(false);
    if (stage.isWon) {
        stage.healthLeft =
            ManagerModeBase::instance()->Player->CharacterStatsBridge->GetCurrentHealthPercent();
    }
    return stage;
}

inline void LeaveSpecialBattle(PlayedGame& game) {
    game.Pass(1);
    UIService::CloseAllActivitiesAsync().Forget();
    Single<GameplayModeController>().CloseGameplayMode(true);
    game.Pass(1);
}
