#include "modes/dungeon/screen_dungeon.h"

#include "core/text/localize_service.h"
#include "modes/dungeon/dungeon_service.h"

Task<> ScreenDungeon::Initialize(const Args& args) {
    co_await ScreenWaves::Initialize(args);
    OnNewWay();
}

void ScreenDungeon::OnNewWay() {
    const DungeonService& dungeons = PlayerService::DungeonService();
    txtWave->SetText(fmt::format("{} {}/{}", Localized("wave"), dungeons.CurrentWave, dungeons.NumberWave()));
    progressWave->SetValue(0);
}
