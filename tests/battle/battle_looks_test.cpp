#include "battle/stage/register_looks.h"
#include "core/assets/sort_layer.h"
#include "engine/engine.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "ui/components.h"

namespace {

// Everything that the battle takes from its pools.
std::vector<std::string> BattleObjects() {
    std::vector<std::string> keys;
    auto add = [&](std::string_view pattern, int first, int last) {
        for (int id = first; id <= last; ++id) keys.push_back(fmt::format(fmt::runtime(pattern), id));
    };
    add("hero_{}", 101, 108);
    add("enemy_{}", 1, 25);
    add("enemy_{}", 31, 38);
    add("pet_{}", 1, 18);
    add("projectile_{}", 1, 24);
    add("enemy_projectile_{}", 13, 19);
    for (const char* key :
         {"dame_text", "die_vfx", "hit", "arrow_up", "shoot", "blood_hit", "freeze_hit", "poison_hit",
          "boom_explosion", "weapon_effect_freeze", "weapon_effect_slow", "weapon_effect_poison",
          "effect_aoe_poison", "weapon_blast_explosion", "explosion_blast", "skill_counter_attack"}) {
        keys.emplace_back(key);
    }
    return keys;
}

TEST_F(EngineTest, BattleObjectsHaveAllTheirPictures) {
    StartEngine();
    RegisterUiComponents();
    RegisterBattleLooks();
    Single<ComponentTypes>().Register<SortLayer>();
    CapturedLog faults;
    for (const std::string& key : BattleObjects()) {
        const TemplateNode* node = Single<Templates>().Find(key);
        ASSERT_TRUE(node) << key;
        Object& object = Instantiate(*node);
        Pass(0.1);
        object.Destroy();
        EXPECT_THAT(faults.lines, testing::IsEmpty()) << key;
        faults.lines.clear();
    }
}

}
