#include "app/developer/cheat_modes.h"

#include "app/developer/enum_options.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "modes/explore/explore_service.h"
#include "modes/tower/tower_service.h"
#include "windows/service/ui_service.h"

void CheatDungeon::Created() {
    OfferValues<TypeDungeon>(*dungeonOptions);
    setBtn->onClick.Listen(*this, [this] {
        std::optional<int> level = NeedNumber(*levelInput);
        if (!level) return;
        PlayerService::DungeonService().CheatLevelDungeon(ChosenValue<TypeDungeon>(*dungeonOptions), *level);
    });
}

void CheatTower::Created() {
    btnSetNotClaim->onClick.Listen(*this, [] { PlayerService::TowerService().SetNotClaimPassLevel(); });
    btnSave->onClick.Listen(*this, [this] { OnClickedSave(); });
}

// An empty field changes nothing.
void CheatTower::OnClickedSave() const {
    TowerService& tower = PlayerService::TowerService();
    if (std::optional<int> level = levelInput->Number()) tower.SetLevel(*level);
    if (std::optional<int> floor = floorInput->Number()) tower.SetFloor(*floor);
}

void CheatAfkReward::Created() {
    addBtn->onClick.Listen(*this, [this] {
        PlayerService::AfkRewardService().CheatTimeAfk(CheatTime::ReadSeconds(secondsField->Text()));
    });
}

void CheatExplore::Created() {
    playBtn->onClick.Listen(*this, [] {
        PlayerService::ExploreService().LoadNewExplore(1);
        UIService::OpenModalAsync(ModalType::modal_explore).Forget();
    });
}
