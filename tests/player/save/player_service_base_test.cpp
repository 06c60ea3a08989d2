#include "player/save/player_service_base.h"

#include "tests/player/player_fixture.h"

namespace {

// The days that the clock shows each time when the player looks, counted from the first one, and how often
// there are new daily gifts.
struct Looks {
    const char* name;
    std::vector<int> days;
    int gifts;
};

TEST_F(PlayerTest, AWrongClockSkipsNoDayAndPaysNoneTwice) {
    Start();
    EnergyService& energy = PlayerService::EnergyService();
    DateTime first = MORNING;
    for (bool isStart : {true, false}) {
        for (const Looks& each : {
                 Looks{"right", {0, 0, 1, 2, 9}, 4},
                 {"slow for a moment", {0, -40, 0, 0, 1}, 2},
                 {"slow for three days", {0, -3, -2, -1, 0}, 4},
                 {"fast for a moment", {0, 1, 0, 1, 2}, 3},
                 {"a year fast", {0, 365, 0, 0, 1, 2}, 4},
             }) {
            SCOPED_TRACE(fmt::format("{}, {}", each.name, isStart ? "each look is a start" : "one session"));
            first = first.AddDays(1000);
            int gifts = 0;
            for (int day : each.days) {
                clock.Hold(first.AddDays(day));
                isStart ? energy.UpdatePlayerCollection() : Live(2);
                gifts += energy.CanClaimEnergy(EnergyClaimType::daily);
                while (energy.CanClaimEnergy(EnergyClaimType::daily)) {
                    energy.SubEnergyCount(EnergyClaimType::daily);
                }
            }
            EXPECT_EQ(gifts, each.gifts);
        }
    }
}

}
