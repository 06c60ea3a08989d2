#include "economy/money/money_refill.h"

#include "tests/player/player_fixture.h"
#include "tests/test.h"

namespace {

constexpr double INTERVAL = 600;

struct Absence {
    const char* name;
    bool keepsRest;
    int tickets;  // of at most five
    double seconds;
    int granted;
    double rest;  // seconds passed of the interval that runs afterwards
};

class MoneyRefillTest : public PlayerTest {
public:
    MoneyRefillTest() { Start(); }
    int Tickets() { return PlayerService::MoneyService().GetMoney(MoneyType::tower_ticket); }
    void SetTickets(int count) { PlayerService::MoneyService().SetMoney(MoneyType::tower_ticket, count); }
    std::string ReadSave() const { return ReadFile(folder.path + "/save/player_moneys.es3"); }

    MoneyRefill::Rules Rules(bool keepsRest) {
        return {.currency = MoneyType::tower_ticket,
                .cap = [] { return 5; },
                .interval = [] { return TimeSpan::FromSeconds(INTERVAL); },
                .start = [this]() -> PastTime& { return start; },
                .grant =
                    [this](int units) {
                        std::string before = ReadSave();
                        PlayerService::MoneyService().AddMoney(MoneyType::tower_ticket, units, true);
                        EXPECT_EQ(ReadSave(), before) << "the interval is not saved yet";
                    },
                .keepsRest = keepsRest};
    }
    PastTime start;
};

TEST_F(MoneyRefillTest, TheTimeAwayRefillsUpToTheCap) {
    for (const Absence& each : {
             Absence{"less than an interval", true, 0, 599, 0, 599},
             {"two and a half, which go on", true, 0, 1500, 2, 300},
             {"two and a half, of which the half is lost", false, 0, 1500, 2, 0},
             {"up to the cap nothing goes on", true, 3, 1500, 2, 0},
             {"more than fits", true, 3, 90000, 2, 0},
             {"more than the cap stays", true, 8, 1500, 0, 1500},
         }) {
        SCOPED_TRACE(each.name);
        SetTickets(each.tickets);
        start = TimeService::CurrentTime().AddSeconds(-each.seconds);
        MoneyRefill(Rules(each.keepsRest)).CatchUp();
        EXPECT_EQ(Tickets(), each.tickets + each.granted);
        EXPECT_EQ(start.Elapsed().TotalSeconds(), each.rest);
    }
}

TEST_F(MoneyRefillTest, TheIntervalBeginsWhenTheBalanceFallsBelowTheCap) {
    MoneyRefill refill(Rules(true));
    SetTickets(5);
    refill.CatchUp();
    clock.Advance(5000);
    SetTickets(4);
    refill.Restart();
    clock.Advance(400);
    SetTickets(3);
    refill.Restart();  // does not restart a running interval
    EXPECT_EQ(refill.TimeToNext().TotalSeconds(), 200);
    clock.Advance(200);
    Live(1.1);
    EXPECT_EQ(Tickets(), 4);
    clock.Advance(600);
    Live(1.1);
    EXPECT_EQ(Tickets(), 5);
}

}
