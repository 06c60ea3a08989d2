#include "modes/waves/paid_battle.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "player/save/save_files.h"

// `pay` runs first, because the battle reads at once what `pay` has set, for example the dungeon.
Task<> OpenPaidBattle(GameplayMode mode, std::function<void()> pay, std::function<void()> payBack) {
    auto& controller = Single<GameplayModeController>();
    if (controller.IsOpen()) co_return;
    std::optional<Task<>> opening;
    Single<SaveFiles>().WriteTogether([&] {
        pay();
        opening = controller.OpenGameplayMode(mode, true);
    });
    try {
        co_await std::move(*opening);
    } catch (const std::exception&) {
        if (payBack) payBack();
        throw;
    }
}
