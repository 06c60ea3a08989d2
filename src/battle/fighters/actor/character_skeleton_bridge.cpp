#include "battle/fighters/actor/character_skeleton_bridge.h"

#include "battle/fighters/mode/battle_world.h"

void CharacterSkeletonBridge::Bind() {
    _skeleton = GetObject().Find<SkeletonView>();
    _place = GetObject().Position();
    _size = GetObject().Scale();
    _skeleton->onEvent = [this](std::string_view, std::string_view event) {
        if (event == attackEvent && _onAttack) _onAttack();
    };
}

void CharacterSkeletonBridge::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    _skeleton->flipX = false;
    _skeleton->ClearTrack(SkeletonView::ACTOR_TRACK);
    _skeleton->SetupPose();
    _hit.Kill();
    _skeleton->flash = 0;
    GetObject().SetPosition(_place);
    GetObject().SetScale(_size);
}

AnimationEntry CharacterSkeletonBridge::PlayAnim(const std::string& animation, bool loop, float timeScale) {
    if (animation.empty()) return {};
    _timeScale = timeScale;
    _skeleton->timeScale = timeScale;
    _skeleton->realTime = false;
    return _skeleton->Play(SkeletonView::ACTOR_TRACK, animation, loop);
}

void CharacterSkeletonBridge::PlayDieAnim(std::function<void()> onComplete) {
    AnimationEntry entry = PlayAnim(dieAnim, false, 1);
    _skeleton->realTime = true;
    if (entry && onComplete) entry.OnComplete(std::move(onComplete));
}

void CharacterSkeletonBridge::ShowHit(const HitLook& look) {
    constexpr float pause = 0.25f;
    if (_hit.IsRunning() && std::abs(look.back) <= std::abs(_look.back)) return;
    _hit.Kill();
    _look = look;
    MoveByHit(0);
    _hit = TweenValue(Life(), 0.0f, pause, pause, [this](float time) { MoveByHit(time); });
    _hit.SetEase(Ease::linear);
}

void CharacterSkeletonBridge::MoveByHit(float time) {
    constexpr float bright = 0.08f, turning = 0.45f;
    constexpr Vector2 squeeze{-0.1f, 0.08f};
    _skeleton->flash = time >= bright ? 0 : isHeavy ? 0.5f : 1;
    if (isHeavy) return;
    float part = std::min(time / _look.seconds, 1.0f);
    float away =
        part < turning ? part / turning : 1 - ApplyEase(Ease::out_back, (part - turning) / (1 - turning));
    float squeezed = 1 - ApplyEase(Ease::out_back, part);
    Object& figure = GetObject();
    figure.SetScale(_size * (Vector2{1, 1} + squeeze * squeezed));
    figure.SetPosition({_place.x + _look.back * BattleWorld::UNITS_PER_PIXEL * away, figure.Position().y});
}
