#include "windows/widgets/time_remain_ui.h"

#include "engine/input.h"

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

void TimeRemainUI::Created() {
    Single<Input>().Listen(
        [this](const InputEvent& event) {
            using enum InputEvent::Kind;
            if (event.kind == Paused || event.kind == Resumed) TakeApplicationPause(event.kind == Paused);
        },
        Component::Life());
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
    if (_lastUpdateTime || !_haveData) return;
    TimeSpan left = _remainTime - TimeSpan::FromSeconds(dt);
    if (left <= TimeSpan()) return Finish();
    SetTime(left);
    // A copy, because the function may set another one.
    if (CountDownAction action = _onCountDownAction) action({GetText(), _remainTime});
}

// Nothing ticks in the background, so the time that has passed is subtracted afterwards.
void TimeRemainUI::TakeApplicationPause(bool isPaused) {
    if (isPaused) {
        _lastUpdateTime = TimeService::CurrentTime();
        return;
    }
    std::optional<DateTime> pausedAt = std::exchange(_lastUpdateTime, std::nullopt);
    if (!pausedAt || !_haveData) return;
    TimeSpan passed = std::max(TimeService::CurrentTime() - *pausedAt, TimeSpan());
    SetTime(std::max(_remainTime - passed, TimeSpan()));
    if (_remainTime <= TimeSpan()) Finish();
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
