#include "app/start/register_features.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/enemies/enemy_states.h"
#include "battle/fighters/enemy_config_data.h"
#include "battle/fighters/health_fill.h"
#include "battle/fighters/mode/battle_world.h"
#include "battle/stage/stage_view.h"
#include "battle/weapons/weapon_config_data.h"
#include "engine/engine.h"
#include "engine/skeleton_view.h"
#include "engine/text.h"
#include "growth/pets/pet_config_data.h"
#include "tests/battle/battle_picture.h"
#include "tests/battle/battle_tables.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "ui/components.h"
#include "windows/service/register_windows.h"

namespace {

class BattleLooks : public EngineTest {
protected:
    BattleLooks() {
        StartEngine();
        RegisterUiComponents();
        RegisterBehaviours();
        RegisterBattle();
        RegisterPetBattle();
    }
};

std::vector<int> HeroIds() {
    std::vector<int> ids;
    for (const HeroBaseStatsCsv& hero : Table<HeroConfigData>().heroBaseStatsMap) ids.push_back(hero.id);
    return ids;
}
std::vector<int> EnemyIds(bool areBosses) {
    std::vector<int> ids;
    for (const auto& enemy : Table<EnemyConfigData>().enemyBaseStatsConfigs.GetOrFirst(0).enemyBaseStatMaps) {
        if (enemy.isBoss == areBosses) ids.push_back(enemy.enemyId);
    }
    return ids;
}
std::vector<int> PetIds() {
    std::vector<int> ids;
    for (const PetCommonConfig& pet : Table<PetConfigData>().petsCommonConfig) ids.push_back(pet.petId);
    return ids;
}

bool Shoots(const std::string& enemy) {
    const TemplateNode* node = Single<Templates>().Find(enemy);
    if (!node) return false;
    Object& object = InstantiateAsleep(*node);
    object.Destroy();
    return object.FindInChildren<EnemyRangeAttackState>();
}

// Returns the keys of all objects that the battle takes from its pools.
std::vector<std::string> BattleObjects() {
    std::vector<std::string> keys;
    auto add = [&](std::string_view pattern, int id) {
        keys.push_back(fmt::format(fmt::runtime(pattern), id));
    };
    for (int land = 1; land <= 8; ++land) add("bg_{}", land);
    for (int hero : HeroIds()) add("hero_{}", hero);
    for (int boss : EnemyIds(true)) add("enemy_{}", boss);
    for (int enemy : EnemyIds(false)) {
        add("enemy_{}", enemy);
        if (Shoots(keys.back())) add("enemy_projectile_{}", enemy);
    }
    for (const WeaponConfig& weapon : Table<WeaponConfigData>().weaponConfigs) {
        add("weapon_{}", weapon.id);
        add("projectile_{}", weapon.id);
    }
    for (int pet : PetIds()) add("pet_{}", pet);
    for (int pet : {1, 4, 5, 6, 7, 9, 10, 12, 16, 17, 18}) add("pet_projectile_{}", pet);
    for (int pet : {2, 3, 8, 11, 13, 14}) add("pet_skill_effect_{}", pet);
    for (const char* key : {"chest_0",
                            "chest_1",
                            "chest_2",
                            "chest_3",
                            "chest_4",
                            "chest_trail",
                            "npc_booster",
                            "npc_shop",
                            "walk_dust",
                            "dame_text",
                            "die_vfx",
                            "hit",
                            "critical_hit",
                            "hero_hurt",
                            "shield_hit",
                            "hero_thud",
                            "boss_landing",
                            "boss_roar",
                            "boss_burst",
                            "fallen_boss",
                            "arrow_up",
                            "shoot",
                            "blood_hit",
                            "freeze_hit",
                            "poison_hit",
                            "boom_explosion",
                            "weapon_effect_freeze",
                            "weapon_effect_slow",
                            "weapon_effect_poison",
                            "effect_aoe_poison",
                            "weapon_blast_explosion",
                            "explosion_blast",
                            "skill_counter_attack",
                            "hypnosis_effect"}) {
        keys.emplace_back(key);
    }
    return keys;
}

TEST_F(BattleLooks, ObjectsHaveAllTheirPictures) {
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

// Also when a desktop window is made wider during a fight.
TEST_F(BattleLooks, FightersStandOnThePanelInEveryShapeOfWindow) {
    Single<Templates>().Load(R"({"view": {"Camera": {}, "BattleView": {}}})", "view");
    const Camera& camera = *Instantiate(*Single<Templates>().Find("view")).Find<Camera>();
    for (auto [width, height] : {std::pair{1080, 1920}, {1080, 2520}, {1920, 1080}, {540, 960}}) {
        Single<Screen>().SetPixels(width, height);
        PassFrame();
        constexpr float side = BattleWorld::VIEW_WIDTH / 2;
        Vector2 left = camera.WorldToScreen({-side, BattleWorld::VIEW_BOTTOM});
        Vector2 right = camera.WorldToScreen({side, BattleWorld::VIEW_BOTTOM});
        EXPECT_NEAR(left.x, 0, 0.1) << width << " x " << height;
        EXPECT_NEAR(right.x, Screen::WIDTH, 0.1) << width << " x " << height;
        EXPECT_NEAR(left.y, 0, 0.1) << width << " x " << height;
    }
}

// ---- pictures to look at ----

class Battlefield {
public:
    // The upper edge of the view lies at height 0. Fighters nearer to the viewer stand lower.
    Battlefield(int stage, float fight) {
        Single<Screen>().SetPixels(1080, 1920);
        Single<Templates>().Load(R"({"view": {"position": [0, -10.4], "Camera": {"height": 20.8}}})", "view");
        _field = &Single<Scene>().Create("field");
        Instantiate(*Single<Templates>().Find("view"), _field);
        _stage = Put(fmt::format("bg_{}", stage), 0, BattleWorld::VIEW_BOTTOM).Find<StageView>();
        _stage->fight = fight;
        _ground = BattleWorld::VIEW_BOTTOM + _stage->FeetHeight() * BattleWorld::UNITS_PER_PIXEL;
    }
    Object& Put(const std::string& key, float x, float y) {
        Object& object = Instantiate(*Single<Templates>().Find(key), _field);
        object.SetPosition({x, y});
        if (Object* touch = object.FindObject("touch")) touch->SetActive(false);  // so it hurts no fighter
        return object;
    }
    // Puts an object on the path, `nearer` units closer to the viewer than the hero.
    Object& Stand(const std::string& key, float x, float nearer, const char* animation = "idle") {
        Object& object = Put(key, x, _ground - nearer);
        object.SetScale(_stage->FighterScale());
        if (auto* figure = object.FindInChildren<SkeletonView>())
            figure->Play(SkeletonView::ACTOR_TRACK, animation, true);
        return object;
    }
    void Wound(Object& fighter, float left) { fighter.FindInChildren<HealthFill>()->SetValue(left); }
    void Number(float x, float y, const char* text, const char* color = "#FFFFFF", bool isCritical = false) {
        Object& number = Put("dame_text", x, _ground + y);
        Object* shown = number.FindObject(isCritical ? "dameTxtCrit" : "dameTxt");
        shown->SetActive(true);
        number.FindObject("critDame")->SetActive(isCritical);
        number.FindObject("crit")->Find<TextView>()->SetText("CRIT!");
        shown->Find<TextView>()->SetText(text);
        if (!isCritical) shown->Find<TextView>()->color = *Color::Parse(color);
    }
    StageView& Stage() { return *_stage; }

private:
    Object* _field;
    StageView* _stage;
    float _ground;
};

// Bars, numbers, shots and trails have layers of their own, because each change of texture costs time.
TEST_F(BattleLooks, ABusyFightTakesFewDrawCalls) {
    Battlefield field(1, 1);
    field.Stand("hero_101", -3, 0);
    field.Stand("enemy_31", 3, 0);
    for (int id = 1; id <= 12; ++id) {
        Object& enemy = field.Stand(fmt::format("enemy_{}", id), static_cast<float>(id % 5), id * 0.1f);
        enemy.FindObject("effectObj")->SetActive(true);
        enemy.FindObject("poison")->SetActive(true);
    }
    std::vector<Object*> shots;
    for (int id = 0; id < 30; ++id)
        shots.push_back(&field.Put(fmt::format("projectile_{}", id % 24 + 1), id * 0.1f, -9));
    for (int number = 0; number < 20; ++number) field.Number(number * 0.2f, 3, "128");
    for (int frame = 0; frame < 5; ++frame) {
        for (Object* shot : shots) shot->SetPosition(shot->Position() + Vector2{0.3f, 0.1f});
        PassFrame();
    }
    EXPECT_LE(Single<Painter>().Paint().batches.size(), 16u);
}

void DrawFight(BattleLooks& test, int stage) {
    Battlefield field(stage, 1);
    field.Stage().walked = 300.0f * static_cast<float>(stage - 1);
    field.Stand("hero_101", -3, 0, "attack");
    field.Stand("pet_12", -4.9f, -1.3f);
    field.Stand("pet_10", -4.4f, 1.2f);
    field.Stand("pet_14", -1.6f, 1.25f);
    field.Wound(field.Stand("enemy_13", 0.9f, -2), 0.8f);
    field.Wound(field.Stand("enemy_24", 4.7f, -1.6f, "run"), 1);
    field.Wound(field.Stand("enemy_6", 3.6f, 0, "run"), 0.6f);
    field.Wound(field.Stand("enemy_2", 1.2f, 1.1f, "attack"), 0.3f);
    field.Wound(field.Stand("enemy_14", 4.6f, 1.3f, "run"), 0.8f);
    Object& knife = field.Put("projectile_1", -1, -9);
    Object& disc = field.Put("projectile_6", -1, -10.4f);
    for (int frame = 0; frame < 12; ++frame) {
        knife.SetPosition(knife.Position() + Vector2{0.12f, 0.04f});
        disc.SetPosition(disc.Position() + Vector2{0.12f, 0});
        test.PassFrame();
    }
    field.Put("hit", 2.6f, -9.6f);
    field.Number(-3, 4.1f, "+12", "#00FFFF");
    field.Number(0.9f, 4.9f, "57");
    field.Number(2.7f, 3.4f, "342", "", true);
    field.Number(1.7f, 2, "128");
    field.Number(2.6f, -0.6f, "18", "#00FF1A");
    test.Pass(0.05);
}

// Draws the moment after the chest has opened, when the player packs.
void DrawPacking(BattleLooks& test, int stage) {
    Battlefield field(stage, 0);
    field.Stand("hero_101", -3, 0);
    field.Stand("pet_12", -4.9f, 0.35f);
    field.Stand("pet_10", -1.5f, 0.4f);
    field.Stand(fmt::format("chest_{}", (stage - 1) % 5), 2, 0.2f, "open")
        .FindObject("behind")
        ->SetActive(true);
    Object& trail = field.Put("chest_trail", 1, -6.4f);
    for (int frame = 0; frame < 30; ++frame) {
        trail.SetPosition(trail.Position() + Vector2{-0.1f, 0.1f - 0.006f * static_cast<float>(frame)});
        test.PassFrame();
    }
}

void DrawBoss(BattleLooks& test, int id) {
    Battlefield field(id - 30, 1);
    field.Stand("hero_101", -3, 0);
    field.Stand(fmt::format("enemy_{}", id), 2.9f, 0);
    field.Stand("enemy_1", 0.2f, 1.1f);
    field.Stand("npc_shop", -0.6f, -1.6f);
    field.Stand("npc_booster", 4.4f, -1.6f);
    test.Pass(0.6);
}

void DrawDuel(BattleLooks& test, int boss) {
    Single<Screen>().SetPixels(1080, 1920);
    Single<Templates>().Load(R"({"duel": {"children": [
        {"id": "camera", "Camera": {}},
        {"id": "scene", "position": [540, 960], "extends": "boss_duel"},
        {"id": "top", "position": [540, 1858], "Skeleton": {"skeleton": "boss_fight_band_SkeletonData"}},
        {"id": "bottom", "position": [540, 62], "Skeleton": {"skeleton": "boss_fight_band_SkeletonData"}}
    ]}})",
                             "duel");
    Object& duel = Instantiate(*Single<Templates>().Find("duel"), &Single<Scene>().Create("duel"));
    duel.FindObject("boss")->Find<SkeletonView>()->SetData(fmt::format("enemy_spine_{}_SkeletonData", boss));
    for (const char* view : {"background", "foreground"})
        duel.FindObject(view)->Find<SkeletonView>()->Play(2, "appear", false);
    test.Pass(1.2);
}

void DrawCast(BattleLooks& test, const std::string& kind, const std::vector<int>& ids, float scale) {
    Battlefield field(1, 1);
    constexpr int columns = 4;
    for (int place = 0; int id : ids) {
        const char* animations[] = {"idle", "run", "attack", "idle"};
        float x = (static_cast<float>(place % columns) - 1.5f) * 2.8f,
              y = static_cast<float>(place / columns);
        field.Stand(fmt::format("{}_{}", kind, id), x, y * 2.8f - 6.5f, animations[place % columns])
            .SetScale(scale);
        ++place;
    }
    test.Pass(0.13);
}

// Draws one movement of five fighters, in steps of a tenth of its time.
void DrawMovement(BattleLooks& test, const char* animation) {
    Battlefield field(1, 1);
    constexpr int steps = 10;
    const char* fighters[] = {"hero_101", "enemy_14", "enemy_1", "enemy_24", "enemy_36"};
    for (int step = steps; step > 0; --step) {
        for (int row = 0; row < 5; ++row) {
            float x = static_cast<float>(step) * 1.14f - 6.4f, y = static_cast<float>(row) * 2.3f - 6.3f;
            Object& fighter = field.Stand(fighters[row], x, y);
            fighter.SetScale(row == 4 ? 0.28f : 0.45f);
            auto& figure = *fighter.FindInChildren<SkeletonView>();
            figure.Play(SkeletonView::ACTOR_TRACK, animation, false);
            figure.timeScale = figure.AnimationLength(animation);
        }
        test.Pass(1.0 / steps);
    }
}

// Draws each effect on an enemy, this many milliseconds after it began.
void DrawEffects(BattleLooks& test, int milliseconds) {
    Battlefield field(1, 1);
    const char* effects[] = {"hit",
                             "blood_hit",
                             "freeze_hit",
                             "poison_hit",
                             "shoot",
                             "arrow_up",
                             "boom_explosion",
                             "die_vfx",
                             "weapon_effect_freeze",
                             "weapon_effect_poison",
                             "weapon_effect_slow",
                             "hypnosis_effect",
                             "freeze_instant_kill",
                             "effect_aoe_poison",
                             "skill_counter_attack",
                             "slash",
                             "heal",
                             "shield",
                             "life_steal",
                             "coins"};
    int place = 0;
    for (const char* effect : effects) {
        float x = (static_cast<float>(place % 4) - 1.5f) * 2.8f,
              y = static_cast<float>(place / 4) * 2.9f - 6.5f;
        field.Stand(fmt::format("enemy_{}", ++place), x, y);
        field.Stand(effect, x, y - 0.9f);
    }
    test.Pass(milliseconds / 1000.0);
}

TEST_F(BattleLooks, Picture) {
    const char* wish = std::getenv("PICTURE");
    if (!wish || BattlePicture::Wished("spell") || BattlePicture::Wished("pet")) GTEST_SKIP();
    std::string name = wish;
    BattlePicture picture;
    if (int stage = BattlePicture::Wished("fight")) DrawFight(*this, stage);
    if (int stage = BattlePicture::Wished("packing")) DrawPacking(*this, stage);
    if (int id = BattlePicture::Wished("boss")) DrawBoss(*this, id);
    if (int id = BattlePicture::Wished("duel")) DrawDuel(*this, id);
    if (int time = BattlePicture::Wished("effects")) DrawEffects(*this, time);
    if (name.starts_with("move_")) DrawMovement(*this, wish + 5);
    if (name == "heroes") DrawCast(*this, "hero", HeroIds(), 0.6f);
    if (name == "enemies") DrawCast(*this, "enemy", EnemyIds(false), 1);
    if (name == "bosses") DrawCast(*this, "enemy", EnemyIds(true), 0.6f);
    if (name == "pets") DrawCast(*this, "pet", PetIds(), 1);
    picture.Save();
}

}
