#pragma once
#include "core/time/past_time.h"
#include "core/time/time_update_service.h"
#include "words/resource_types.h"

// Refills a currency up to a cap, one unit after each interval, also for the time when the game was closed. A
// balance above the cap stays, but nothing is added to it. A service has a MoneyRefill and sets its rules:
//
//   MoneyRefill _refill{{.currency = MoneyType::tower_ticket,
//                        .cap = [this] { return _config->maxTicket; },
//                        .interval = [this] { return TimeSpan::FromSeconds(_config->timeToAddTicket); },
//                        .start = [this]() -> PastTime& { return _playerData->TimeGetTicket; },
//                        .grant = [this](int tickets) { AddTicket(tickets, EarnSource::tower_ticket_refill);
//                        }}};
//
//   _refill.CatchUp();   when the service starts and after a reload
//   _refill.Restart();   after each spend, and when the cap has risen
class MoneyRefill final : public IUpdateRealTime {
public:
    struct Rules {
        MoneyType currency = MoneyType::none;
        std::function<int()> cap;
        std::function<TimeSpan()> interval;
        std::function<PastTime&()> start;      // start of the current interval, in the save
        std::function<void(int units)> grant;  // adds them and saves
        bool keepsRest = false;                // after a grant, the interval that has begun continues
        std::function<void(TimeSpan)> onTick;  // each second, with the time to the next unit
        std::function<void()> onFull;          // each time when there is nothing to refill
    };
    explicit MoneyRefill(Rules rules) : _rules(std::move(rules)) {}

    bool IsBelowCap() const { return Missing() > 0; }
    TimeSpan TimeToNext() const { return _rules.interval() - _rules.start().Elapsed(); }

    // Grants the units that are due, then ticks until the cap is reached.
    void CatchUp();
    // Begins a new interval if the balance has just fallen below the cap. A running interval continues.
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
