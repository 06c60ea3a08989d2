#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "game/windows/ui_messages.h"
#include "ui/navigation/window_view.h"

// Two clouds that close over the screen and part again, before a ground that fades in and out. The clouds
// move in real time: a battle behind them may be held.
class CloudTransitionEffect : public Component {
public:
    Part<SpriteView> background;
    Part<UiRect> leftCloud;
    Part<UiRect> rightCloud;

    // Notes where the clouds rest.
    void FillData();
    void Transition(const TransitionMessageSetUpTime& times);
    void Transition(std::function<void()> onDone) {
        Transition({_transitionTimeIn, _transitionTimeOut, _transitionTimeFadeIn, _transitionTimeFadeOut,
                    std::move(onDone)});
    }

    template <class F>
    void Fields(F& f) {
        f(background, "background");
        f(leftCloud, "leftCloud");
        f(rightCloud, "rightCloud");
        f(_transitionTimeIn, "transitionTimeIn");
        f(_transitionTimeOut, "transitionTimeOut");
        f(_transitionTimeFadeIn, "transitionTimeFadeIn");
        f(_transitionTimeFadeOut, "transitionTimeFadeOut");
        f(_moveDistance, "moveDistance");
    }

private:
    void MoveCloud(UiRect& cloud, Vector2 rest, float distance, const TransitionMessageSetUpTime& times,
                   std::function<void()> onBack);

    float _transitionTimeIn = 1;
    float _transitionTimeOut = 1;
    float _transitionTimeFadeIn = 0.25f;
    float _transitionTimeFadeOut = 1.25f;
    float _moveDistance = 50;
    Vector2 _leftRest;
    Vector2 _rightRest;
    std::vector<Sequence> _running;
};

class ActivityTransition : public ActivityView {
public:
    Part<CloudTransitionEffect> cloudTransitionEffect;

    Task<> Initialize(const Args& args) override;
    void Cleanup() override { UnsubscribeAll(_transitionsSub); }

    template <class F>
    void Fields(F& f) {
        f(cloudTransitionEffect, "cloudTransitionEffect");
    }

private:
    Subscriptions _transitionsSub;
};
