#include "base/messenger.h"
#include "base/random.h"
#include "benchmarks/measure.h"
#include "engine/frame_loop.h"
#include "engine/trigger.h"

namespace {

Measure MeasureObjects() {
    struct Counting : Component {
        int frames = 0;
        void Update(float) override { ++frames; }
    };
    Game game;
    for (int count = 0; count < 5000; ++count) Single<Scene>().Create("object").Add<Counting>();
    FrameLoop& frame = Single<FrameLoop>();
    frame.Run(1 / 60.0);
    double seconds = MedianCpuSeconds(500, [&] { frame.Run(1 / 60.0); });
    return {"objects_us", seconds * 1e6, 250, "us"};
}

void AddShape(Vector2 position, Vector2 velocity, float radius, TriggerLayer layer,
              std::vector<TriggerLayer> meets) {
    Object& object = Single<Scene>().Create("shape");
    object.SetPosition(position);
    object.Add<Body>().velocity = velocity;
    object.SetActive(false);
    TriggerShape& shape = object.Add<TriggerShape>();
    shape.radius = radius;
    shape.layer = layer;
    shape.meets = std::move(meets);
    object.SetActive(true);
}

Measure MeasureTriggers() {
    Game game;
    Single<TriggerLayers>().Register({"enemy", "shot"});
    Random random(7);
    for (int count = 0; count < 100; ++count) {
        AddShape({random.Range(0.0f, 20.0f), random.Range(-3.0f, 3.0f)}, {-1, 0}, 0.5f, "enemy", {});
    }
    for (int count = 0; count < 300; ++count) {
        AddShape({random.Range(-4.0f, 16.0f), random.Range(-3.0f, 3.0f)}, {random.Range(5.0f, 9.0f), 0},
                 0.15f, "shot", {"enemy"});
    }
    Scene& scene = Single<Scene>();
    scene.RunStarted();
    double seconds = MedianCpuSeconds(60, [&] {
        scene.RunFixedUpdate(0.02f);
        Single<Triggers>().Step();
    });
    return {"triggers_us", seconds * 1e6, 150, "us"};
}

Measure MeasurePublish() {
    struct Message {
        int number;
    };
    Game game;
    int sum = 0;
    Subscriptions subscriptions;
    for (int count = 0; count < 10; ++count) {
        WorldMessenger::Sub<Message>([&](const Message& message) {
            sum += message.number;
        }).AddTo(subscriptions);
    }
    constexpr int messages = 1000;
    double seconds = MedianCpuSeconds(100, [&] {
        for (int count = 0; count < messages; ++count) WorldMessenger::Pub(Message{count});
    });
    return {"publish_ns", seconds / messages * 1e9, 500, "ns"};
}

}

std::vector<Measure> MeasureEngine() { return {MeasureObjects(), MeasureTriggers(), MeasurePublish()}; }
