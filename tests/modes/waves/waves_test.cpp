#include "battle/fighters/enemy_config_data.h"
#include "engine/frame_loop.h"
#include "engine/tables.h"
#include "modes/waves/manager_mode_waves.h"
#include "tests/modes/campaign/played_stage.h"

namespace {

constexpr int RAT = 1, BOMBER = 20, CLEAVER = 2;

// The smallest possible mode: three waves of two rats, without a screen of its own.
class RatHunt : public ManagerModeWaves {
public:
    int wave = 0, fights = 0;
    bool isWon = false, isLost = false;
    std::vector<int> hunted = {RAT, RAT};
    float health = 1;
    bool canFall = true;

    RatHunt() {
        isInWindow = true;
        timeDelay = 0;
    }

    bool IsOver() const { return isWon || isLost; }
    using ManagerModeWaves::ClearField;

private:
    std::string BgName() const override { return "bg_1"; }
    std::vector<int> GetDataSpawnEnemies() override { return hunted; }
    Stats GetStatsEnemy(int enemyId) override {
        Stats stats = Single<Tables>().Load<EnemyConfigData>().GetEnemyStats(0, enemyId);
        stats.ReplaceStat(StatType::health, health);
        return stats;
    }
    void Begin() override { ChangeWave().Forget(); }
    Task<> ChangeWave() {
        ++wave;
        co_await PlayerMoveToNewWay();
        ++fights;
        StartFight({{{CLEAVER, 0}}});
    }
    void OnWaveWon() override {
        if (wave < 3) return ChangeWave().Forget();
        Decide();
        isWon = true;
    }
    void OnHeroFallen() override { isLost = true; }
    void OnHeroDead() override { canFall ? ManagerModeWaves::OnHeroDead() : Player->OnCharacterRevive(); }
    void CheatWinMode() override {}
};

class Waves : public PlayedStage {
public:
    Waves() {
        Single<ComponentTypes>().Register<RatHunt>("ManagerModeDungeon");  // takes the place of the dungeons
        controller.OpenGameplayMode(GameplayMode::dungeon, false).Forget();
        mode = static_cast<RatHunt*>(ManagerModeBase::instance());
    }

    GameplayModeController& controller = Single<GameplayModeController>();
    Handle<RatHunt> mode;
};

TEST_F(Waves, AreFoughtOneAfterTheOtherWithoutAScreen) {
    size_t most = 0;
    std::string gone;  // "+" for an enemy that was killed, "-" for one that was sent away
    ISubscription dying = WorldMessenger::Sub<EnemyDieMessage>(
        [&](const EnemyDieMessage& message) { gone += message.isKilled ? '+' : '-'; });
    mode->canHypnosis = true;
    ASSERT_TRUE(game.PassUntil(
        [&] {
            EXPECT_EQ(controller.IsFight(), !controller.IsMoving());
            if (!controller.IsFight()) EXPECT_TRUE(mode->enemies.empty());
            most = std::max(most, mode->enemies.size());
            CharacterStatsBridge& hero = *mode->Player->CharacterStatsBridge;
            if (mode->wave == 1) {
                hero.ChangeDefense(1);  // lasts until the end of the wave
            } else if (controller.IsFight()) {
                EXPECT_EQ(hero.GetDefense(), 0);
                if (gone == "++") mode->HypnosisEnemy();  // before the second rat of this wave has come
            }
            return mode->IsOver();
        },
        120));
    EXPECT_EQ(gone, "++-+++");
    EXPECT_TRUE(mode->isWon);
    EXPECT_EQ(mode->fights, 3);
    EXPECT_EQ(most, 2);
    EXPECT_TRUE(IsShown("screen_main_menu"));
    EXPECT_EQ(Single<FrameLoop>().TimeScale(), 1);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Waves, TheHeroRaisesDustOnlyOnTheWay) {
    const ParticleView& dust = *PlayedGame::Get("walk_dust/dust").Find<ParticleView>();
    game.Pass(1);
    EXPECT_GT(dust.Living(), 0);
    ASSERT_TRUE(game.PassUntil([&] { return controller.IsFight(); }));
    game.Pass(1);
    EXPECT_EQ(dust.Living(), 0);
}

TEST_F(Waves, AnInterruptedStepHasNoLaterEffect) {
    mode->health = 10000;
    game.Pass(1);
    mode->CheatWinWave();  // on the way to the first wave
    EXPECT_EQ(mode->wave, 2);
    game.Pass(1.5);
    EXPECT_EQ(mode->fights, 0);
    game.Pass(1);
    EXPECT_EQ(mode->fights, 1);
    mode->CheatWinWave();  // before the second rat has come
    game.Pass(1.5);
    EXPECT_TRUE(mode->enemies.empty());
    game.Pass(3);
    EXPECT_EQ(mode->enemies.size(), 2);
    EXPECT_EQ(mode->fights, 2);
}

TEST_F(Waves, ADeadHeroHasLostAndTheBattleCannotBePaused) {
    mode->health = 10000;
    game.Pass(3);
    EXPECT_TRUE(mode->CanPause());
    mode->CheatHeroDead();
    mode->ClearAllEnemies();  // in the same frame
    ASSERT_TRUE(game.PassUntil([&] { return mode->IsOver(); }));
    EXPECT_TRUE(mode->isLost);
    EXPECT_FALSE(mode->CanPause());
    game.Pass(5);
    EXPECT_TRUE(mode->enemies.empty());
    EXPECT_EQ(mode->wave, 1);
}

// A bomber dies in its own explosion, which reaches the hero a moment later.
TEST_F(Waves, AreWonEvenIfTheLastEnemyExplodesBesideAWeakHero) {
    mode->hunted = {BOMBER};
    mode->health = 10000;
    ASSERT_TRUE(game.PassUntil([&] {
        if (!mode->enemies.empty()) mode->Player->CharacterStatsBridge->KeepLastHealth();
        return mode->wave == 2 || mode->IsOver();
    }));
    EXPECT_FALSE(mode->isLost);
}

TEST_F(Waves, ContinueInModesThatCannotBeLost) {
    mode->canFall = false;
    for (int deaths = 0; deaths < 3; ++deaths) {
        game.Pass(2.5);  // on the way, and during a fight
        mode->CheatHeroDead();
    }
    ASSERT_TRUE(game.PassUntil([&] { return mode->IsOver(); }, 120));
    EXPECT_TRUE(mode->isWon);
    EXPECT_FALSE(mode->Player->CharacterStatsBridge->IsDead());
    EXPECT_EQ(log.Text(), "");
}

}
