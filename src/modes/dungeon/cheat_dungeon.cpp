#include "modes/dungeon/cheat_dungeon.h"

#include "modes/dungeon/dungeon_service.h"

void CheatDungeon::Created() {
    std::vector<std::string> names;
    for (const auto& [type, name] : EnumList<TypeDungeon>::items) names.emplace_back(name);
    dungeonOptions->SetOptions(std::move(names));
    setBtn->onClick.Listen(*this, [this] {
        std::optional<int> level = levelInput->Number();
        if (!level) return LogHelper::LogError("Value wrong format int");
        PlayerService::DungeonService().CheatLevelDungeon(*ParseEnum<TypeDungeon>(dungeonOptions->Text()),
                                                          *level);
    });
}
