#include "battle/fighters/actor/character_skeleton_bridge.h"

void CharacterSkeletonBridge::Bind() {
    _skeleton = GetObject().Find<SkeletonView>();
    _skeleton->onEvent = [this](std::string_view, std::string_view event) {
        if (event == attackEvent && _onAttack) _onAttack();
    };
}

void CharacterSkeletonBridge::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    _skeleton->flipX = false;
    _skeleton->ClearTrack(SkeletonView::ACTOR_TRACK);
    _skeleton->SetupPose();
    _flash.Kill();
    _skeleton->flash = 0;
}

AnimationEntry CharacterSkeletonBridge::PlayAnim(const std::string& animation, bool loop, float timeScale) {
    if (animation.empty()) return {};
    _timeScale = timeScale;
    _skeleton->timeScale = timeScale;
    return _skeleton->Play(SkeletonView::ACTOR_TRACK, animation, loop);
}

void CharacterSkeletonBridge::PlayDieAnim(std::function<void()> onComplete) {
    AnimationEntry entry = PlayAnim(dieAnim, false, 1);
    if (entry && onComplete) entry.OnComplete(std::move(onComplete));
}

// Hits during a flash start no other one.
void CharacterSkeletonBridge::Flash() {
    constexpr float seconds = 0.2f;
    if (_flash.IsRunning()) return;
    _flash = TweenValue(Life(), 0.0f, 1.0f, seconds, [this](float white) { _skeleton->flash = white; });
    _flash.SetEase(Ease::in_out_quad).SetLoops(2, true);
}
