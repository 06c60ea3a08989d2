#include "battle/fighters/mode/battle_world.h"

#include "engine/draw.h"

void BattleWorld::FitView(Camera& camera) {
    const Screen& screen = Single<Screen>();
    camera.height =
        VIEW_WIDTH * static_cast<float>(screen.PixelHeight()) / static_cast<float>(screen.PixelWidth());
    camera.GetObject().SetWorldPosition({0, VIEW_BOTTOM + camera.height / 2});
}
