#include "base/messenger.h"
#include "core/time/game_speed.h"
#include "tests/app/played_game.h"
#include "tests/test.h"
#include "windows/service/ui_service.h"

namespace {

// The windows that lie over the game from its start.
class Overlays : public testing::Test {
public:
    Overlays() { game.PassUntilMainScreen(); }

    TemporaryFolder folder;
    PlayedGame game{folder.path};
};

TEST_F(Overlays, BurstsOfTouchesEndEvenWhileTheBattleIsPaused) {
    const Object* effects = PlayedGame::Find("activity_touch_effect");
    auto shown = [&] { return std::ranges::count_if(effects->Children(), &Object::IsActive); };
    GameSpeed::Hold hold;
    for (int round = 0; round < 2; ++round) {
        for (int tap = 0; tap < 3; ++tap) game.TapAt({540, 1000});
        EXPECT_EQ(shown(), 3);
        game.Pass(0.6);
        EXPECT_EQ(shown(), 0);
    }
    EXPECT_EQ(effects->Children().size(), 4u) << "the hidden sample and its copies";
}

TEST_F(Overlays, CloudsCanCloseAgainAsSoonAsTheyAreOpen) {
    const Object* clouds = PlayedGame::Find("activity_transition/clouds");
    const Object* dust = PlayedGame::Find("activity_transition/dust");
    int transitions = 0;
    WorldMessenger::Pub(TransitionMessage{[&] {
        ++transitions;
        WorldMessenger::Pub(TransitionMessage());  // no caller waits for it
    }});
    ASSERT_TRUE(game.PassUntil([&] { return transitions > 0; }, 3));
    EXPECT_TRUE(clouds->IsActive());
    game.Pass(2.5);
    EXPECT_FALSE(clouds->IsActive());
    EXPECT_FALSE(dust->IsActive());
    WorldMessenger::Pub(TransitionMessageSetUpTime{0.1f, 0.1f, 0.1f, 0.1f, [&] { ++transitions; }});
    EXPECT_TRUE(dust->IsActive());
    game.Pass(0.6);
    EXPECT_EQ(transitions, 2);
    EXPECT_FALSE(dust->IsActive());
}

}
