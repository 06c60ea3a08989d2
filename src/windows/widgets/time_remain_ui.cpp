#include "windows/widgets/time_remain_ui.h"

namespace {

template <class... Args>
std::function<void(Args...)> Both(std::function<void(Args...)> first, std::function<void(Args...)> second) {
    if (!first) return second;
    return [first = std::move(first), second = std::move(second)](Args... args) {
        first(args...);
        second(args...);
    };
}

}

void TimeRemainUI::SetData(TimeSpan time, std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                           CountDownAction onCountDown, std::string title) {
    Take(std::move(onFinish), showDay, showTimeEvent, std::move(onCountDown), std::move(title));
    if (time <= TimeSpan()) return;
    if (!std::exchange(_haveData, true)) Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    SetTime(time);
}

void TimeRemainUI::UpdateData(TimeSpan time, std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                              CountDownAction onCountDown, std::string title) {
    Take(std::move(onFinish), showDay, showTimeEvent, std::move(onCountDown), std::move(title));
    SetTime(time);
}

void TimeRemainUI::Take(std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                        CountDownAction onCountDown, std::string title) {
    _onFinish = std::move(onFinish);
    _onCountDownAction = std::move(onCountDown);
    _title = std::move(title);
    _showDay = showDay;
    _showTimeEvent = showTimeEvent;
    _lastUpdateTime = TimeService::CurrentTime();
}

void TimeRemainUI::SetOnCountDownAction(CountDownAction action) {
    _onCountDownAction = Both(std::move(_onCountDownAction), std::move(action));
}

void TimeRemainUI::SetOnFinishAction(std::function<void()> action) {
    _onFinish = Both(std::move(_onFinish), std::move(action));
}

void TimeRemainUI::SetTime(TimeSpan time) {
    _remainTime = {time.ticks - time.ticks % TimeSpan::TICKS_PER_SECOND};
    auto format =
        _showTimeEvent ? &TimeExtension::ToStringForDisplayText : &TimeExtension::ToStringForDisplay;
    timeRemain->SetText(_title + format(_remainTime, _showDay, _showTimeEvent));
}

void TimeRemainUI::UpdateRealTime(float dt) {
    if (!_haveData) return;
    constexpr double pause = 5;  // seconds; nothing ticks in the background or while the computer sleeps
    DateTime now = TimeService::CurrentTime();
    double passed = (now - std::exchange(_lastUpdateTime, now)).TotalSeconds();
    TimeSpan left = _remainTime - TimeSpan::FromSeconds(passed < pause ? dt : passed);
    if (left <= TimeSpan()) {
        if (passed >= pause) SetTime({});  // otherwise the last second stays
        return Finish();
    }
    SetTime(left);
    // A copy, because the function may set another one.
    if (CountDownAction action = _onCountDownAction) action({GetText(), _remainTime});
}

// `onFinish` may start the next countdown, so this one is cleaned up before.
void TimeRemainUI::Finish() {
    std::function<void()> onFinish = std::move(_onFinish);
    _remainTime = {};
    Stop();
    if (onFinish) onFinish();
}

void TimeRemainUI::Stop() {
    if (std::exchange(_haveData, false)) Single<TimeUpdateService>().RemoveUpdateRealTime(*this);
    _onFinish = nullptr;
    _onCountDownAction = nullptr;
}
