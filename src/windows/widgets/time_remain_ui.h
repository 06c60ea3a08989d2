#pragma once
#include "core/time/time_update_service.h"
#include "ui/label.h"

// A countdown. It uses real time, and also counts while the battle is paused, the game is in the background
// or the computer sleeps.
class TimeRemainUI : public Component, public IUpdateRealTime {
public:
    struct TimeRemainInfo {
        std::string title;  // the whole text that is shown
        TimeSpan timeRemain;
    };
    using CountDownAction = std::function<void(const TimeRemainInfo&)>;

    Part<Label> timeRemain;

    // Starts the countdown, or changes the running one. It does not start without any time. Calls
    // `onCountDown` after each second, and `onFinish` once at the end.
    void SetData(TimeSpan time, std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                 CountDownAction onCountDown = {}, std::string title = {});
    // Only changes a running countdown.
    void UpdateData(TimeSpan time, std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                    CountDownAction onCountDown = {}, std::string title = {});
    // Adds a function. It is called after the present ones.
    void SetOnCountDownAction(CountDownAction action);
    void SetOnFinishAction(std::function<void()> action);

    bool IsCounting() const { return _haveData; }
    TimeSpan RemainTime() const { return _remainTime; }
    const std::string& GetText() const { return timeRemain->Text(); }

    void UpdateRealTime(float dt) override;
    void Destroyed() override { Stop(); }

    FIELDS(timeRemain)

private:
    void Take(std::function<void()> onFinish, bool showDay, bool showTimeEvent, CountDownAction onCountDown,
              std::string title);
    void SetTime(TimeSpan time);
    void Finish();
    void Stop();

    TimeSpan _remainTime;
    CountDownAction _onCountDownAction;
    std::function<void()> _onFinish;
    bool _showDay = false;
    bool _showTimeEvent = false;
    std::string _title;
    bool _haveData = false;
    DateTime _lastUpdateTime;  // by the game's clock
};
