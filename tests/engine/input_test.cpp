#include "engine/input.h"

#include "tests/engine/engine_fixture.h"

namespace {

TEST(InputTest, ListenersMayJoinAndLeaveWhileTheyAreCalled) {
    struct Owner : Mortal {};
    auto owner = std::make_unique<Owner>();
    Input input;
    std::string log;
    std::string name = "a name that is too long for a small buffer";
    input.Listen(*owner, [&, name](const InputEvent&) {
        for (int count = 0; count < 100; ++count) input.Listen([&](const InputEvent&) { log += "."; });
        owner.reset();
        log += name.front();
    });
    input.Listen(*owner, [&](const InputEvent&) { log += "never"; });
    input.Add({.kind = InputEvent::Kind::Paused});
    input.Deliver();
    EXPECT_EQ(log, "a" + std::string(100, '.'));
}

}
