#include "battle/fighters/mode/battle_world.h"

#include "engine/draw.h"

void BattleView::Fit() {
    auto& camera = *GetObject().Find<Camera>();
    camera.height = Single<Screen>().Height() * BattleWorld::UNITS_PER_PIXEL;
    GetObject().SetWorldPosition({0, BattleWorld::VIEW_BOTTOM + camera.height / 2});
}
