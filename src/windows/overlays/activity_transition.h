#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"
#include "windows/service/ui_messages.h"

// Two clouds that close over the screen and open again, in front of a background that fades in and out. The
// clouds use real time, because a battle behind them may be paused.
class CloudTransitionEffect : public Component {
public:
    Part<SpriteView> bg;
    Part<UiRect> cloudLeft;
    Part<UiRect> cloudRight;

    // Stores the resting positions of the clouds.
    void FillData();
    void Transition(const TransitionMessageSetUpTime& times);
    void Transition(std::function<void()> onDone) {
        Transition({_transitionTimeIn, _transitionTimeOut, _transitionTimeFadeIn, _transitionTimeFadeOut,
                    std::move(onDone)});
    }

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(bg, cloudLeft, cloudRight)
        f(_transitionTimeIn, "transitionTimeIn");
        f(_transitionTimeOut, "transitionTimeOut");
        f(_transitionTimeFadeIn, "transitionTimeFadeIn");
        f(_transitionTimeFadeOut, "transitionTimeFadeOut");
        f(_moveDistance, "moveDistance");
        f(_timeDelayFadeOut, "timeDelayFadeOut");
    }

private:
    void MoveCloud(UiRect& cloud, Vector2 rest, float target, const TransitionMessageSetUpTime& times,
                   std::function<void()> onBack);

    float _transitionTimeIn = 1;
    float _transitionTimeOut = 1;
    float _transitionTimeFadeIn = 0.25f;
    float _transitionTimeFadeOut = 1.25f;
    float _moveDistance = 50;  // x of the left cloud when closed; the right one is its mirror image
    float _timeDelayFadeOut = 0;
    Vector2 _cloudLeftOriginPos;
    Vector2 _cloudRightOriginPos;
    std::vector<Sequence> _running;
};

class ActivityTransition : public ActivityView {
public:
    Part<CloudTransitionEffect> cloudTransitionEffect;
    Part<CloudTransitionEffect> dustTransitionEffect;  // for the mine, which sets its own times

    Task<> Initialize(const Args& args) override;

    FIELDS(cloudTransitionEffect, dustTransitionEffect)
};
