#include "engine/particle_view.h"

#include <filesystem>

#include "engine/folders.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

class ParticleTest : public EngineTest {
public:
    ParticleTest() {
        folder.Write("particles/burst.json", R"({ "parts": [ { "count": 5, "life": 0.5, "speed": 100 } ] })");
        folder.Write("particles/crowd.json", R"({ "parts": [ { "count": 190, "life": 1, "size": 0.5 } ] })");
        folder.Write("particles/large.json", R"({ "parts": [ { "count": 20, "life": 1, "size": 3 } ] })");
        folder.Write("particles/stream.json",
                     R"({ "loops": true, "parts": [ { "rate": 10, "seconds": 1, "life": 0.5 } ] })");
        folder.Write("particles/held.json",
                     R"({ "realTime": true, "parts": [ { "count": 1, "life": 0.5 } ] })");
        folder.Write(
            "particles/drop.json",
            R"({ "parts": [ { "count": 1, "life": 5, "position": [0, 50], "gravity": 500, "bounce": 0.5 } ] })");
        Single<Folders>().assets = folder.path;
        PassFrame();
    }
    ParticleView& Show(const char* effect) {
        ParticleView& view = Single<Scene>().Create("effect").Add<ParticleView>();
        view.SetEffect(effect);
        view.Play();
        return view;
    }
    TemporaryFolder folder;
};

TEST_F(ParticleTest, ABurstEndsWithItsLastParticle) {
    ParticleView& view = Show("burst");
    Pass(0.3);
    EXPECT_EQ(view.Living(), 5);
    EXPECT_FALSE(view.IsOver());
    Pass(0.3);
    EXPECT_TRUE(view.IsOver());
    EXPECT_FLOAT_EQ(view.Duration(), 0.5f);
    view.Restart();
    PassFrame();
    PassFrame();
    EXPECT_EQ(view.Living(), 5);
}

TEST_F(ParticleTest, AStreamFlowsUntilItIsStopped) {
    ParticleView& view = Show("stream");
    Pass(5);
    EXPECT_NEAR(view.Living(), 5, 1);
    view.Stop();
    EXPECT_FALSE(view.IsOver());
    Pass(0.6);
    EXPECT_TRUE(view.IsOver());
}

TEST_F(ParticleTest, NewParticlesReplaceTheLeastVisible) {
    ParticleView& crowd = Show("crowd");
    PassFrame();
    PassFrame();
    ParticleView& large = Show("large");
    PassFrame();
    PassFrame();
    EXPECT_EQ(large.Living(), 20);
    EXPECT_EQ(crowd.Living(), Particles::MOST - 20);
    crowd.GetObject().Destroy();
    PassFrame();
    EXPECT_EQ(std::ranges::count(Single<Particles>().All(), nullptr, &Particle::view), Particles::MOST - 20);
}

TEST_F(ParticleTest, OnlyRealTimeEffectsContinueWhilePaused) {
    Single<FrameLoop>().SetTimeScale(0);
    ParticleView& held = Show("held");
    ParticleView& burst = Show("burst");
    Pass(1);
    EXPECT_TRUE(held.IsOver());
    EXPECT_FALSE(burst.IsOver());
}

TEST_F(ParticleTest, CoinsBounceOnTheGround) {
    Show("drop");
    float lowest = 50;
    for (int frame = 0; frame < 180; ++frame) {
        PassFrame();
        lowest = std::min(lowest, Single<Particles>().All()[0].position.y);
    }
    EXPECT_NEAR(lowest, 0, 0.01);
}

TEST_F(ParticleTest, AMissingEffectIsLoggedOnce) {
    CapturedLog captured;
    EXPECT_TRUE(Show("nothing").IsOver());
    EXPECT_TRUE(Show("nothing").IsOver());
    EXPECT_EQ(captured.lines.size(), 1u);
}

class ShippedParticleTest : public EngineTest {};

TEST_F(ShippedParticleTest, EveryEffectLoadsAndLeavesRoomForOthers) {
    CapturedLog captured;  // lists missing pictures
    for (const auto& entry : std::filesystem::directory_iterator(Single<Folders>().assets + "/particles")) {
        const ParticleEffect& effect = Single<Particles>().Get(entry.path().stem());
        int atOnce = 0;
        for (const ParticleEffect::Part& part : effect.parts) {
            atOnce += part.count + static_cast<int>(part.rate * std::min(part.seconds, part.life.to));
        }
        EXPECT_LE(atOnce, 60) << entry.path();
        EXPECT_TRUE(!effect.loops || effect.EmissionSeconds() > 0) << entry.path();
    }
    EXPECT_EQ(captured.Text(), "");
}

}
