#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/shots/base_bullet_component.h"
#include "engine/audio.h"
#include "engine/frame_loop.h"
#include "tests/app/moment_pictures.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

// Plays to the last wave of a stage with a boss, in a game that draws.
class GreatMoment {
public:
    explicit GreatMoment(PlayedGame& shown) : game(shown) {
        constexpr int bossStage = 3;
        Campaign().SetTutDone();
        robot.Begin(bossStage, 1);
        if (!robot.PassUntilPacking()) throw std::runtime_error("nothing to pack");
        robot.Pack();
    }
    static CampaignService& Campaign() { return StageRobot::Campaign(); }
    static ManagerModeBase& Mode() { return *ManagerModeBase::instance(); }
    static double Now() { return Single<FrameLoop>().RealTime(); }

    void Fight(bool isLastWave) {
        if (isLastWave) Campaign().SkipToLastWave();
        StageRobot::Screen().btnBattle->onClick.Raise();
        game.PassUntil([] { return !Mode().enemies.empty(); }, 30);
    }
    // Returns the boss or the first other enemy, as soon as it can be hurt.
    CharacterBridge& FirstEnemy() {
        CharacterBridge& enemy = *Mode().enemies.begin()->second;
        game.PassUntil([&] { return enemy.Place().x < 3.6f; }, 30);
        return enemy;
    }
    void Hit(CharacterBridge& target, float damage, bool isCritical = false) {
        target.CharacterDamageBridge->TakeDamage({damage, isCritical, {}, {}, true, TypeDame::Normal});
    }
    void Win() {
        Fight(true);
        Hit(FirstEnemy(), 1e9f);
        game.PassUntil([] { return Campaign().IsPassStage(); });
    }
    void Lose() {
        Fight(false);
        FirstEnemy();
        Mode().CheatHeroDead();
        game.PassUntil([] { return StageRobot::IsHeroDead(); });
    }

    PlayedGame& game;
    StageRobot robot{game};
};

class Moments : public PlayedStage {
public:
    // Returns the seconds until the window opens.
    double Wait(std::string_view window) {
        double start = GreatMoment::Now();
        EXPECT_TRUE(game.PassUntil([&] { return IsShown(window); })) << window;
        return GreatMoment::Now() - start;
    }

    GreatMoment moment{game};
};

TEST_F(Moments, TheBossIsSeenFallingAndTheStageIsWonAtOnce) {
    moment.Win();
    EXPECT_FALSE(moment.Campaign().HaveOldData()) << "paid before anything is seen";
    EXPECT_FALSE(IsShown("activity_win_campaign"));
    EXPECT_NEAR(Wait("activity_win_campaign"), 2.2, 0.3);
    EXPECT_EQ(Single<FrameLoop>().TimeScale(), 1);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(Moments, ATapSkipsTheHerosFallAndAVideoRevivesTheHero) {
    WatchedVideos videos;
    moment.Lose();
    EXPECT_TRUE(moment.Mode().GetObject().FindAll<BaseBulletComponent>().empty()) << "nothing flies on";
    game.Pass(0.6);
    EXPECT_FALSE(IsShown("activity_revive_campaign"));
    game.TapAt({540, 1500});
    EXPECT_LT(Wait("activity_revive_campaign"), 0.3);
    game.Pass(1);
    EXPECT_EQ(Single<AudioPlayer>().Music(), "revive_bgm");
    ASSERT_TRUE(game.Tap("activity_revive_campaign/revive"));
    ASSERT_TRUE(game.PassUntil([] { return !StageRobot::IsHeroDead(); }));
    EXPECT_EQ(Single<AudioPlayer>().Music(), "bgm_combat");
    EXPECT_TRUE(moment.Mode().enemies.empty()) << "the wave is over, whatever is still to be seen";
    EXPECT_FALSE(moment.Campaign().Run().isBattle);
    EXPECT_TRUE(moment.robot.PassUntilPacking());
    EXPECT_EQ(log.Text(), "");
}

// ---- pictures to look at ----

// PICTURE=moment_boss_fall MOMENTS=0,120,500 ./test Moments draws build/pictures/moment_boss_fall_120.png and
// so on, one picture for each of these milliseconds.
TEST(GreatMoments, Pictures) {
    std::string wish = std::getenv("PICTURE") ? std::getenv("PICTURE") : "", prefix = "moment_";
    if (!wish.starts_with(prefix)) GTEST_SKIP();
    TemporaryFolder folder;
    PlayedGame game(folder.path, 540, 960);
    ASSERT_TRUE(game.PassUntilMainScreen());
    WatchedVideos videos;
    GreatMoment moment(game);
    std::string kind = wish.substr(prefix.size());
    if (kind == "boss_duel" || kind == "boss_enter") {
        moment.Fight(true);
        game.PassUntil([] { return Single<FrameLoop>().TimeScale() == 0; });
        if (kind == "boss_enter") game.PassUntil([] { return Single<FrameLoop>().TimeScale() > 0; });
    } else if (kind == "boss_fall") {
        moment.Win();
    } else if (kind == "hero_fall" || kind == "rise") {
        moment.Lose();
        if (kind == "rise") {
            game.Pass(3);
            game.Tap("activity_revive_campaign/revive");
            game.PassUntil([] { return !StageRobot::IsHeroDead(); });
        }
    } else {
        moment.Fight(false);
        CharacterBridge& enemy = moment.FirstEnemy();
        PlayerBridge& hero = *moment.Mode().Player;
        if (kind == "hit" || kind == "critical") moment.Hit(enemy, 3, kind == "critical");
        if (kind == "kill") moment.Hit(enemy, 1e9f);
        if (kind == "hurt") moment.Hit(hero, hero.CharacterStatsBridge->GetMaxHealth() * 0.15f);
        if (kind == "shield") {
            hero.CharacterStatsBridge->ChangeDefense(60);
            moment.Hit(hero, 12);
        }
    }
    SaveMoments(game, wish);
}

}
