#pragma once
#include "core/time/past_time.h"
#include "core/time/time_update_service.h"
#include "words/resource_types.h"

// Refills a currency up to a cap, a unit after each interval, also for the time the game was closed. More
// than the cap stays, and nothing is added then. A service owns one and says what is its own:
//
//   MoneyRefill _refill{{.currency = MoneyType::tower_ticket,
//                        .cap = [this] { return _config->maxTicket; },
//                        .interval = [this] { return TimeSpan::FromSeconds(_config->timeToAddTicket); },
//                        .start = [this]() -> PastTime& { return _playerData->TimeGetTicket; },
//                        .grant = [this](int tickets) { AddTicket(tickets, EarnSource::tower_ticket_refill);
//                        }}};
//
//   _refill.CatchUp();   at its start and after a reload
//   _refill.Restart();   after each spend, and when the cap has risen
class MoneyRefill final : public IUpdateRealTime {
public:
    struct Rules {
        MoneyType currency = MoneyType::none;
        std::function<int()> cap;
        std::function<TimeSpan()> interval;
        std::function<PastTime&()> start;      // of the current interval, in the record
        std::function<void(int units)> grant;  // adds them, and saves the record
        bool keepsRest = false;                // after a grant the interval that has begun goes on
        std::function<void(TimeSpan)> onTick;  // each second, with the time to the next unit
        std::function<void()> onFull;          // whenever it finds nothing to refill
    };
    explicit MoneyRefill(Rules rules) : _rules(std::move(rules)) {}

    bool IsBelowCap() const { return Missing() > 0; }
    TimeSpan TimeToNext() const { return _rules.interval() - _rules.start().Elapsed(); }

    // Grants what is due, then ticks while something is missing.
    void CatchUp();
    // A new interval begins when the balance has just fallen below the cap; one that runs goes on.
    void Restart();
    // Starts or stops the tick.
    void CheckUpdateRealTime();
    void UpdateRealTime(float dt) override;

private:
    int Missing() const;
    void Refill();

    Rules _rules;
    bool _isTicking = false;
};
