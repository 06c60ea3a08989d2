#pragma once
#include "core/time/time_update_service.h"
#include "ui/label.h"

// A countdown. It goes on in real time, also while the battle is held or the game lies in the background.
class TimeRemainUI : public Component, public IUpdateRealTime {
public:
    struct TimeRemainInfo {
        std::string title;  // all that is shown
        TimeSpan timeRemain;
    };
    using CountDownAction = std::function<void(const TimeRemainInfo&)>;

    Part<Label> timeRemain;

    // Starts, or changes what runs; does nothing when no time is given. The calls come when the time is over,
    // once, and after each second before that.
    void SetData(TimeSpan time, std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                 CountDownAction onCountDown = {}, std::string title = {});
    // Only changes what runs.
    void UpdateData(TimeSpan time, std::function<void()> onFinish, bool showDay, bool showTimeEvent,
                    CountDownAction onCountDown = {}, std::string title = {});
    // Behind those that are there already.
    void SetOnCountDownAction(CountDownAction action);
    void SetOnFinishAction(std::function<void()> action);

    bool IsCounting() const { return _haveData; }
    TimeSpan RemainTime() const { return _remainTime; }
    const std::string& GetText() const { return timeRemain->Text(); }

    void UpdateRealTime(float dt) override;
    void Created() override;
    void Destroyed() override { Stop(); }

    FIELDS(timeRemain)

private:
    void Take(std::function<void()> onFinish, bool showDay, bool showTimeEvent, CountDownAction onCountDown,
              std::string title);
    void SetTime(TimeSpan time);
    void TakeApplicationPause(bool isPaused);
    void Finish();
    void Stop();

    TimeSpan _remainTime;
    CountDownAction _onCountDownAction;
    std::function<void()> _onFinish;
    bool _showDay = false;
    bool _showTimeEvent = false;
    std::string _title;
    bool _haveData = false;
    std::optional<DateTime> _lastUpdateTime;  // while the game lies in the background
};
