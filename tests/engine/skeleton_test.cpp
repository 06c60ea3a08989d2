#include "battle/bonuses/hero_config_data.h"
#include "battle/fighters/enemy_config_data.h"
#include "engine/skeleton_view.h"
#include "growth/pets/pet_config_data.h"
#include "tests/battle/battle_tables.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"

namespace {

class SkeletonTest : public EngineTest {
public:
    SkeletonTest() {
        Single<Skeletons>().Load(R"({
            "doll": {
                "bones": { "root": {}, "arm": { "parent": "root", "position": [10, 0] } },
                "slots": { "arm": { "bone": "arm" } },
                "animations": {
                    "wave": {
                        "events": { "top": 0.5 },
                        "bones": { "arm": { "rotation": [[0, 0], [0.5, 90, "linear"], [1, 0, "linear"]] } }
                    },
                    "reach": { "bones": { "arm": { "position": [[0, 0, 0], [1, 20, 0, "linear"]] } } },
                    "lie": { "bones": { "root": { "rotation": [[0, 90]] } } }
                }
            },
            "left_doll": { "extends": "doll", "facesLeft": true, "bones": { "arm": { "position": [30, 0] } } },
            "broken": { "extends": "doll", "slots": { "arm": { "bone": "leg" } } }
        })",
                                 "dolls.json");
        view.SetData("doll");
        view.onEvent = [this](std::string_view animation, std::string_view event) {
            log += fmt::format("{}.{} ", animation, event);
        };
        PassFrame();
    }
    auto Note(const char* text) {
        return [this, text] { log += text; };
    }
    Vector2 ArmPosition() const {
        Placement arm = view.BonePlacement("arm");
        return {arm.x, arm.y};
    }

    Object& object = Single<Scene>().Create("o");
    SkeletonView& view = object.Add<SkeletonView>();
};

TEST_F(SkeletonTest, ReportsItsEventsAndEndsOnce) {
    AnimationEntry entry = view.Play(1, "wave", false).OnComplete(Note("end "));
    Pass(0.4);
    EXPECT_EQ(log, "");
    Pass(2);
    EXPECT_EQ(log, "wave.top end ");
    EXPECT_TRUE(entry);  // holds its last pose
}

TEST_F(SkeletonTest, ALoopReportsEachRepetition) {
    view.Play(1, "wave", true).OnComplete(Note("end "));
    Pass(2.2);
    EXPECT_EQ(log, "wave.top end wave.top end ");
}

TEST_F(SkeletonTest, AReplacedAnimationDoesNotComplete) {
    AnimationEntry entry = view.Play(1, "wave", false).OnComplete(Note("never "));
    Pass(0.7);
    view.Play(1, "reach", false).OnComplete(Note("end"));
    EXPECT_FALSE(entry);
    entry.OnComplete(Note("never"));
    Pass(2);
    EXPECT_EQ(log, "wave.top end");
}

TEST_F(SkeletonTest, ACallbackMayPlayAnotherAnimation) {
    view.onEvent = [this](std::string_view, std::string_view) {
        view.Play(1, "reach", false).OnComplete(Note("reached"));
    };
    view.Play(1, "wave", false).OnComplete(Note("never "));
    Pass(2);
    EXPECT_EQ(log, "reached");
    view.Play(1, "wave", false).OnComplete([this] { view.SetData("left_doll"); });
    view.onEvent = nullptr;
    Pass(2);
    EXPECT_NEAR(ArmPosition().x, 30, 0.01);
}

TEST_F(SkeletonTest, TimeScaleZeroHoldsThePose) {
    view.Play(1, "reach", false);
    view.timeScale = 2;
    Pass(0.25);
    view.timeScale = 0;
    Pass(1);
    EXPECT_NEAR(ArmPosition().x, 20, 0.5);
}

TEST_F(SkeletonTest, RealTimeAnimationsContinueWhilePaused) {
    Single<FrameLoop>().SetTimeScale(0);
    view.Play(1, "wave", false).OnComplete(Note("end"));
    Pass(1.2);
    EXPECT_EQ(log, "");
    view.realTime = true;
    Pass(1.2);
    EXPECT_EQ(log, "wave.top end");
}

TEST_F(SkeletonTest, BlendsToTheNextAnimationButClearsAtOnce) {
    view.Play(1, "reach", false);
    Pass(1);
    view.Play(1, "wave", false);
    PassFrame();
    EXPECT_GT(ArmPosition().x, 20);
    Pass(0.1);
    EXPECT_NEAR(ArmPosition().x, 10, 0.01);
    view.Play(1, "lie", true);
    Pass(0.2);
    EXPECT_NEAR(ArmPosition().y, 10, 0.01);
    view.ClearTrack(1);
    EXPECT_NEAR(ArmPosition().x, 10, 0.01);
}

TEST_F(SkeletonTest, AHigherTrackOverridesOnlyTheBonesThatItMoves) {
    view.Play(2, "lie", true);
    view.Play(1, "reach", false);
    Pass(1);
    EXPECT_NEAR(ArmPosition().y, 30, 0.01);
}

TEST_F(SkeletonTest, BonesFollowTheObjectAndItsMirrorImage) {
    object.SetPosition({100, 5});
    object.SetScale(2);
    EXPECT_NEAR(ArmPosition().x, 120, 0.01);
    view.flipX = true;
    EXPECT_NEAR(ArmPosition().x, 80, 0.01);
    EXPECT_NEAR(view.BonePlacement("tail").x, 100, 0.01);
}

TEST_F(SkeletonTest, AFigureThatFacesLeftMovesLeft) {
    view.SetData("left_doll");
    view.Play(1, "reach", false);
    Pass(1.1);
    EXPECT_NEAR(ArmPosition().x, 10, 0.01);
}

TEST_F(SkeletonTest, MissingAnimationsAndSkeletonsAreLoggedOnce) {
    CapturedLog captured;
    for (int time = 0; time < 2; ++time) {
        EXPECT_FALSE(view.Play(1, "fly", true));
        EXPECT_FALSE(view.Play(1, "", true));
        view.SetData("broken");
        EXPECT_FALSE(view.Play(1, "wave", true));
        view.SetData("nobody");
        PassFrame();
        view.SetData("doll");
    }
    EXPECT_EQ(captured.Text(),
              "Skeleton doll has no animation fly\nSkeleton broken: there is no \"leg\"\nThere is no "
              "skeleton nobody");
}

TEST_F(SkeletonTest, AnEntryOfAnEarlierLifeIsOver) {
    int completed = 0;
    AnimationEntry entry = view.Play(1, "wave", false).OnComplete([&] { ++completed; });
    object.BeginNewLife();
    EXPECT_FALSE(entry);
    Pass(10);
    EXPECT_EQ(completed, 0);
}

// What the game plays by name. Without its event, an attack would never strike and a chest would never give
// anything.
struct Need {
    const char* prefix;
    std::vector<std::string> animations;
    std::vector<std::pair<std::string, std::string>> events;
};

class ShippedSkeletonTest : public EngineTest {};

TEST_F(ShippedSkeletonTest, EveryFigureHasTheAnimationsAndEventsThatTheGameNeeds) {
    const Need needs[]{
        {"character_spine_", {"idle", "run", "hurt", "die", "spawn"}, {{"attack", "attackEvent"}}},
        {"enemy_spine_",
         {"idle", "run", "hurt", "die", "spawn", "dig", "dig_up", "wait"},
         {{"attack", "attackEvent"}}},
        {"pet_spine_", {"idle", "run", "spawn"}, {{"attack", "attackEvent"}}},
        {"merchant_spine_", {"idle"}, {}},
        {"chest_spine_", {"idle", "open_loop"}, {{"open", "spawn"}}},
    };
    CapturedLog captured;  // lists missing pictures
    std::map<std::string, size_t> counts;
    for (const std::string& key : Single<Skeletons>().Keys()) {
        if (!key.ends_with("_SkeletonData")) continue;
        const Skeleton& skeleton = Single<Skeletons>().Get(key);
        for (const Need& need : needs) {
            if (!key.starts_with(need.prefix)) continue;
            ++counts[need.prefix];
            for (const std::string& name : need.animations)
                EXPECT_TRUE(skeleton.animations.Contains(name)) << key << name;
            for (const auto& [name, event] : need.events) {
                const Skeleton::Animation* animation = skeleton.animations.Find(name);
                EXPECT_TRUE(animation && animation->events.Contains(event)) << key << name;
            }
        }
    }
    EXPECT_EQ(captured.Text(), "");
    EXPECT_EQ(counts["character_spine_"], Table<HeroConfigData>().heroBaseStatsMap.size());
    EXPECT_EQ(counts["enemy_spine_"], Table<EnemyConfigData>().enemiesPreview.size());
    EXPECT_EQ(counts["pet_spine_"], Table<PetConfigData>().petsCommonConfig.size());
}

}
