#include "modes/tower/cheat_tower.h"

#include "modes/tower/tower_service.h"

void CheatTower::Created() {
    TowerService& tower = PlayerService::TowerService();
    btnSetNotClaim->onClick.Listen(*this, [&tower] { tower.SetNotClaimPassLevel(); });
    btnSave->onClick.Listen(*this, [this, &tower] {
        if (std::optional<int> level = levelInput->Number()) tower.SetLevel(*level);
        if (std::optional<int> floor = floorInput->Number()) tower.SetFloor(*floor);
    });
}
