#include "modes/dungeon/dungeon_results.h"

#include "core/text/localize_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/dungeon/modal_dungeon_ui.h"
#include "windows/service/ui_service.h"

namespace {

// Opens the list of dungeons. Closing it leads to the main menu.
Task<> OpenDungeons() {
    co_await UIService::OpenModalAsync(ModalType::modal_dungeon, {}, {.playAnimation = false});
    if (auto* list = UIService::GetModal<ModalDungeonUI>(ModalType::modal_dungeon)) {
        list->OnClose = [] { UIService::PubShowMainMenuScreen(); };
    }
}

}

Task<> ActivityWinDungeon::Initialize(const Args& args) {
    auto [dungeon, rewards] = args.Read<TypeDungeon, std::vector<ResourceItem>>();
    co_await ActivityWinSpecial::Initialize(args);
    int waves = PlayerService::DungeonService().NumberWave();
    dungeonName->SetText(
        Localized(dungeon == TypeDungeon::death_coin_dungeon ? "gold_dungeon" : ToText(dungeon)));
    txtProgress->SetText(Localized("progress_x", waves, waves));
    ShowRewards(rewards);
    LeadToList(*btnClaim);
}

Task<> ActivityWinDungeon::OpenList() { return OpenDungeons(); }
Task<> ActivityLoseDungeon::OpenList() { return OpenDungeons(); }

ActivityLoseSpecial::Way ActivityLoseDungeon::GetProgress() const {
    const DungeonService& dungeons = PlayerService::DungeonService();
    return {dungeons.CurrentWave - 1, dungeons.NumberWave()};
}
