#pragma once
#include "app/start/register_features.h"
#include "base/random.h"
#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/enemy_config_data.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "engine/engine.h"
#include "engine/tables.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "ui/components.h"
#include "windows/service/register_windows.h"

// The smallest possible mode: dead enemies are removed.
class FieldMode : public ManagerModeBase {
public:
    FieldMode() { SetFight(true); }
    void SetFight(bool isFight) { step = isFight ? BattleStep::Fighting : BattleStep::Moving; }
    Task<> OnOpenMode() override { co_return; }
    void OnEnemyDead(int instanceId, bool isDespawn) override {
        CharacterBridge* enemy = RemoveEnemy(instanceId);
        if (enemy && isDespawn) enemy->DeSpawnCharacter();
    }
    void CheatWinMode() override {}
    void CheatLoseMode() override {}
    void CheatWinWave() override {}
    void Update(float) override { UpdateFight(); }
};

// Runs a battle without window, screen or save, with the tables and templates that ship. Tests put enemies on
// the field, give the hero weapons, let time pass and check the result. The same seed gives the same fight.
//
// What the player brings along needs a player, too: BattleOf<PlayerTest>({RegisterGear, …}).
template <class Base>
class BattleOf : public Base {
public:
    BattleOf() { Open(); }
    explicit BattleOf(std::initializer_list<void (*)()> features) : Base(features) { Open(); }

    void Open() {
        StartEngine();
        RegisterUiComponents();
        RegisterBehaviours();
        RegisterBattle();
        RegisterBattleTables();
        Single<ComponentTypes>().Register<FieldMode>();
        Single<Templates>().Load(
            R"({"field_of_test": {"extends": "battle_mode", "with": {"component": "FieldMode"}, "FieldMode": {"gameplayMode": "tower"}}})",
            "test");
        OpenField();
    }
    void OpenField() {
        Single<Random>().Seed(1);
        mode = Instantiate(*Single<Templates>().Find("field_of_test")).Find<FieldMode>();
        mode->SpawnPlayer(101, Single<Tables>().Load<HeroConfigData>().GetHeroBaseStats(101));
        mode->weaponManager.Initialize(*mode->Player, mode->enemiesInAttackRange);
    }

    PlayerBridge& Hero() { return *mode->Player; }
    // Adds an enemy `distance` units in front of the hero, in the same lane. Its stats come from the table,
    // except those in `changes`.
    CharacterBridge& AddEnemy(int id, float distance, const std::vector<StatData>& changes = {}) {
        Stats stats = Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(0, id);
        for (const StatData& change : changes) stats.ReplaceStat(change.statType, change.valueType);
        return mode->AddEnemy(id, Hero().Place() + Vector2{distance, 0}, stats);
    }
    // Adds an enemy that does not move and survives many hits.
    static constexpr float HEALTH = 10000;
    CharacterBridge& AddDummy(int id, Vector2 place, float health = HEALTH) {
        CharacterBridge& enemy =
            AddEnemy(id, place.x, {{StatType::health, health}, {StatType::move_speed, 0}});
        enemy.GetObject().SetPosition(enemy.GetObject().Position() + Vector2{0, place.y});
        return enemy;
    }
    static float Lost(const CharacterBridge& enemy) {
        const CharacterStatsBridge& stats = *enemy.CharacterStatsBridge;
        return stats.GetMaxHealth() - stats.GetCurrentHealth();
    }
    void Fight(std::vector<DataWeapon> weapons) { mode->weaponManager.HandleOnFight({std::move(weapons)}); }
    // Returns false if the condition does not become true within `longest` seconds.
    bool PassUntil(const std::function<bool()>& condition, double longest = 20) {
        for (double left = longest; left > 0 && !condition(); left -= Base::FRAME) this->PassFrame();
        return condition();
    }

    CapturedLog faults;  // must stay empty during a fight
    FieldMode* mode;
};
using BattleTest = BattleOf<EngineTest>;
