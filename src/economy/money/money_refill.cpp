#include "economy/money/money_refill.h"

#include "economy/money/money_service.h"
#include "player/save/save_files.h"

int MoneyRefill::Missing() const {
    return _rules.cap() - PlayerService::MoneyService().GetMoney(_rules.currency);
}

void MoneyRefill::CatchUp() {
    Refill();
    CheckUpdateRealTime();
}

void MoneyRefill::Restart() {
    if (IsBelowCap() && !_isTicking) _rules.start() = TimeService::CurrentTime();
    CheckUpdateRealTime();
}

void MoneyRefill::CheckUpdateRealTime() {
    TimeUpdateService& clock = Single<TimeUpdateService>();
    if (IsBelowCap()) {
        if (!std::exchange(_isTicking, true)) clock.RegisterUpdateRealTime(*this);
        return;
    }
    if (std::exchange(_isTicking, false)) clock.RemoveUpdateRealTime(*this);
    if (_rules.onFull) _rules.onFull();
}

void MoneyRefill::UpdateRealTime(float) {
    CheckUpdateRealTime();
    if (!_isTicking) return;
    if (_rules.onTick) _rules.onTick(TimeToNext());
    Refill();
}

// The units and the start of the interval are saved together. Otherwise the same time could pay twice.
void MoneyRefill::Refill() {
    int missing = Missing();
    TimeSpan interval = _rules.interval(), elapsed = _rules.start().Elapsed();
    if (missing <= 0 || elapsed < interval) return;
    int units = static_cast<int>(std::min<int64_t>(elapsed.ticks / interval.ticks, missing));
    bool goesOn = _rules.keepsRest && units < missing;
    Single<SaveFiles>().WriteTogether([&] {
        DateTime now = TimeService::CurrentTime();
        _rules.start() = goesOn ? now - elapsed + interval * units : now;
        _rules.grant(units);
    });
}
