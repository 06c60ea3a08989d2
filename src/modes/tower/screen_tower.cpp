#include "modes/tower/screen_tower.h"

#include "core/text/localize_service.h"
#include "modes/tower/manager_mode_tower.h"

Task<> ScreenTower::Initialize(const Args& args) {
    co_await ScreenWaves::Initialize(args);
    FillDataTower();
    WorldMessenger::Listen<TowerNextMessage>(*this, &ScreenTower::FillDataTower);
}

void ScreenTower::FillDataTower() {
    const TowerService& tower = PlayerService::TowerService();
    txtLevel->SetText(fmt::format("{} {}", Localized("level"), tower.CurrentLevel()));
    txtFloor->SetText(fmt::format("{} {}", Localized("floor"), tower.CurrentFloor()));
    btnAutoNextBattle->Show();
}
