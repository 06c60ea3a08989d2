#include "windows/overlays/activity_transition.h"

void CloudTransitionEffect::FillData() {
    _cloudLeftOriginPos = cloudLeft->position;
    _cloudRightOriginPos = cloudRight->position;
}

void CloudTransitionEffect::Transition(const TransitionMessageSetUpTime& times) {
    GetObject().SetActive(true);
    for (Sequence& sequence : _running) sequence.Whole().Kill();
    _running.clear();

    auto fade = [this](float from, float to, float seconds) {
        return TweenValue(Life(), from, to, seconds, [this](float alpha) { bg->color.a = alpha; });
    };
    Sequence ground(Life());
    ground.Append(fade(bg->color.a, 1, times.transitionTimeFadeIn));
    ground.Append(fade(1, 0, times.transitionTimeFadeOut));
    _running.push_back(ground);

    MoveCloud(*cloudLeft, _cloudLeftOriginPos, _moveDistance, times, {});
    MoveCloud(*cloudRight, _cloudRightOriginPos, -_moveDistance, times, [this, onDone = times.onDoneTrans] {
        GetObject().SetActive(false);
        if (onDone) onDone();
    });
}

void CloudTransitionEffect::MoveCloud(UiRect& cloud, Vector2 rest, float target,
                                      const TransitionMessageSetUpTime& times, std::function<void()> onBack) {
    cloud.position = rest;
    auto move = [&](float from, float to, float seconds) {
        return TweenValue(Life(), from, to, seconds, [&cloud](float x) { cloud.position.x = x; });
    };
    Sequence way(Life());
    way.Append(move(rest.x, target, times.transitionTimeIn));
    way.AppendInterval(_timeDelayFadeOut);
    way.Append(move(target, rest.x, times.transitionTimeOut));
    if (onBack) way.AppendCallback(std::move(onBack));
    way.Whole().SetClock(TimeKind::Real);
    _running.push_back(way);
}

Task<> ActivityTransition::Initialize(const Args&) {
    WorldMessenger::Listen<TransitionMessage>(*this, [this](const TransitionMessage& message) {
        cloudTransitionEffect->Transition(message.onDoneTrans);
    });
    WorldMessenger::Listen<TransitionMessageSetUpTime>(
        *this,
        [this](const TransitionMessageSetUpTime& message) { dustTransitionEffect->Transition(message); });
    for (const auto& effect : {cloudTransitionEffect, dustTransitionEffect}) effect->FillData();
    co_return;
}
