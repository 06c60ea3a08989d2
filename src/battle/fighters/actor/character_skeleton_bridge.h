#pragma once
#include "battle/fighters/actor/bridge.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"

// How a hit looks on a fighter.
struct HitLook {
    float back = 16;        // pixels that it pushes him to the right, and he comes home
    float seconds = 0.16f;  // until then
};

// Moves a fighter's figure, which hangs on the same object. Its attack strikes at the animation's own moment.
class CharacterSkeletonBridge : public Bridge {
public:
    std::string idleAnim = "idle";
    std::string runAnim = "run";
    std::string attackAnim = "attack";
    std::string dieAnim = "die";
    std::string attackEvent = "attackEvent";
    bool isHeavy = false;  // no hit moves him

    void Initialize(::CharacterBridge& characterBridge) override;

    AnimationEntry PlayAnim(const std::string& animation, bool loop, float timeScale);
    void PlayIdleAnim() { PlayAnim(idleAnim, true, 1); }
    void PlayMoveAnim() { PlayAnim(runAnim, true, 1); }
    AnimationEntry PlayAttackAnim(float speed) { return PlayAnim(attackAnim, false, speed); }
    // While all others may stand still.
    void PlayDieAnim(std::function<void()> onComplete = {});
    void SetAttackEvent(std::function<void()> onAttack) { _onAttack = std::move(onAttack); }
    // Stands still, and goes on as fast as before.
    void SetFreeze(bool isFrozen) { _skeleton->timeScale = isFrozen ? 0 : _timeScale; }

    void SetFlipX(bool isFlipped) { _skeleton->flipX = isFlipped; }
    // Bright and squeezed for a moment, and back. In a storm of hits only harder ones are seen.
    void ShowHit(const HitLook& look);
    SkeletonView& Figure() const { return *_skeleton; }

    void Bind() override;
    FIELDS(idleAnim, runAnim, attackAnim, dieAnim, attackEvent, isHeavy)

private:
    void MoveByHit(float time);

    SkeletonView* _skeleton = nullptr;
    float _timeScale = 1;
    Vector2 _place, _size;  // where the figure stands, and how large
    HitLook _look;
    Tween _hit;
    std::function<void()> _onAttack;
};
