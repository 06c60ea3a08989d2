#include "benchmarks/measure.h"
#include "benchmarks/quiet_game.h"
#include "economy/money/money_service.h"
#include "growth/gear/gear_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_service.h"
#include "growth/power/effect_service.h"
#include "growth/relics/relic_service.h"
#include "growth/skills/skill_service.h"
#include "windows/service/ui_messages.h"

namespace {

// Gives the player everything that makes a hero stronger, except gear.
void OwnEverything() {
    constexpr int highest = 1'000'000'000;
    PlayerService::MoneyService().SetMoney(MoneyType::death_coin, highest);
    RelicService& relics = PlayerService::RelicService();
    int id = 0;
    for (RelicType type{}; relics.UnlockNewRelic(id, type);) relics.EquipRelic(type, id);
    HeroService& heroes = PlayerService::HeroService();
    for (int hero : heroes.GetAllHeroesConfig()) heroes.EarnHero(hero);
    PetService& pets = PlayerService::PetService();
    pets.CheatAddAllPets();
    pets.QuickEquip();
    PlayerService::SkillService().CheatRank(PlayerRank::legendary);
}

void EarnGear(int count, GearRarity rarity) {
    for (int index = 0; index < count; ++index) {
        PlayerService::GearService().EarnGear(1, rarity, 0, static_cast<GearType>(index % 4));
    }
}

}

std::vector<Measure> MeasureGrowth() {
    QuietGame quiet;
    OwnEverything();
    constexpr int commons = 300, others = 200;
    EarnGear(commons, GearRarity::common);
    EarnGear(others, GearRarity::immortal);
    GearService& gear = PlayerService::GearService();
    gear.QuickEquip();

    quiet.LookAround();
    auto isOpen = [] {
        Object* tab = PlayedGame::Find("sheet_gear");
        return tab && tab->IsActive();
    };
    double open = CpuSeconds([&] {
        WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_equipment});
        do quiet.ShowFrame();
        while (!isOpen());
    });
    quiet.game.Pass(1);
    size_t merged = 0;
    double merge = CpuSeconds([&] {
        merged = gear.MergeGear(GearService::FindMergeableGroups(gear.GetOwnedGears())).size();
        quiet.ShowFrame();
    });
    if (merged != commons / 3) throw std::runtime_error(fmt::format("{} merges", merged));
    double reload = MedianCpuSeconds(100, [] { WorldMessenger::Pub(ReloadEffectService()); });
    return {{"gear_open_ms", open * 1e3, 16, "ms"},
            {"quick_merge_ms", merge * 1e3, 60, "ms"},
            {"reload_effects_us", reload * 1e6, 200, "us"}};
}
