#include "base/random.h"
#include "engine/delay.h"
#include "engine/trigger.h"
#include "engine/tween.h"
#include "tests/engine/engine_fixture.h"

namespace {

constexpr float HALF_HEIGHT = 2;
constexpr int WALKERS = 10;
constexpr int SHOTS = 20;

struct Pace {
    int framesPerSecond;
    float speed;
};

// Damages everything on its way. Half of the shots are bodies, the other half are tweens.
struct Shot : Component, IContactListener {
    int* damage = nullptr;
    void ContactBegan(TriggerShape&, TriggerShape&) override { *damage += Single<Random>().Range(1, 4); }
};

struct Shooter : Component {
    static constexpr float PAUSE = 0.1f, REACH = 20, SPEED = 60;
    int damage = 0;
    float pause = 0;
    int shots = 0;

    void Update(float seconds) override {
        for (pause -= seconds; pause <= 0 && shots < SHOTS; pause += PAUSE) Shoot();
    }
    void Shoot() {
        Object& object = Single<Scene>().Create("shot");
        object.SetPosition({0, Single<Random>().Range(-HALF_HEIGHT, HALF_HEIGHT)});
        auto& shot = object.Add<Shot>();
        shot.damage = &damage;
        Single<Delays>().After(shot, REACH / SPEED, [&object] { object.Destroy(); });
        if (++shots % 2) {
            object.Add<Body>().velocity = {SPEED, 0};
        } else {
            TweenMove(object, object.Position() + Vector2{REACH, 0}, REACH / SPEED).SetEase(Ease::linear);
        }
        AddShape(object, 0.1f, "shot", {"enemy"});
    }
    static void AddShape(Object& object, float radius, TriggerLayer layer, std::vector<TriggerLayer> meets) {
        object.SetActive(false);
        auto& shape = object.Add<TriggerShape>();
        shape.radius = radius;
        shape.layer = layer;
        shape.meets = std::move(meets);
        object.SetActive(true);
    }
};

int Damage(int seed, Pace pace) {
    Game game;
    Single<TriggerLayers>().Register({"enemy", "shot"});
    Random& random = Single<Random>();
    random.Seed(seed);
    for (int count = 0; count < WALKERS; ++count) {
        Object& walker = Single<Scene>().Create("walker");
        walker.SetPosition({random.Range(5.0f, 15.0f), random.Range(-HALF_HEIGHT, HALF_HEIGHT)});
        walker.Add<Body>().velocity = {random.Range(-2.0f, -0.5f), 0};
        Shooter::AddShape(walker, 0.3f, "enemy", {});
    }
    auto& shooter = Single<Scene>().Create("hero").Add<Shooter>();
    FrameLoop& frame = Single<FrameLoop>();
    frame.SetTimeScale(pace.speed);
    constexpr double end = SHOTS * Shooter::PAUSE + Shooter::REACH / Shooter::SPEED;
    while (frame.GameTime() < end) frame.Run(1.0 / pace.framesPerSecond);
    return shooter.damage;
}

double MeanDamage(Pace pace) {
    constexpr int seeds = 100;
    double sum = 0;
    for (int seed = 0; seed < seeds; ++seed) sum += Damage(seed, pace);
    return sum / seeds;
}

TEST(TrialFight, NeitherSpeedNorFrameRateChangesTheResult) {
    double usual = MeanDamage({60, 1});
    EXPECT_GT(usual, 20);
    for (Pace pace : {Pace{30, 1}, Pace{60, 1.5f}, Pace{30, 1.5f}, Pace{60, 2.3f}, Pace{30, 2.3f}}) {
        EXPECT_NEAR(MeanDamage(pace) / usual, 1, 0.02)
            << pace.framesPerSecond << " frames a second at speed " << pace.speed;
    }
}

}
