#pragma once
#include "battle/fighters/actor/bridge.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"

// How a fighter's figure reacts to a hit.
struct HitLook {
    float back = 16;        // pixels to the right that it is pushed before it returns
    float seconds = 0.16f;  // until it has returned
};

// Plays the animations of a fighter's figure, the SkeletonView of the same object. The attack animation sends
// `attackEvent` at the moment of the hit.
class CharacterSkeletonBridge : public Bridge {
public:
    std::string idleAnim = "idle";
    std::string runAnim = "run";
    std::string attackAnim = "attack";
    std::string dieAnim = "die";
    std::string attackEvent = "attackEvent";
    bool isHeavy = false;  // hits do not move the figure

    void Initialize(::CharacterBridge& characterBridge) override;

    AnimationEntry PlayAnim(const std::string& animation, bool loop, float timeScale);
    void PlayIdleAnim() { PlayAnim(idleAnim, true, 1); }
    void PlayMoveAnim() { PlayAnim(runAnim, true, 1); }
    AnimationEntry PlayAttackAnim(float speed) { return PlayAnim(attackAnim, false, speed); }
    // Runs in real time, because the rest of the battle may stand still.
    void PlayDieAnim(std::function<void()> onComplete = {});
    void SetAttackEvent(std::function<void()> onAttack) { _onAttack = std::move(onAttack); }
    // Stops the animation, or continues it at its former speed.
    void SetFreeze(bool isFrozen) { _skeleton->timeScale = isFrozen ? 0 : _timeScale; }

    void SetFlipX(bool isFlipped) { _skeleton->flipX = isFlipped; }
    // Makes the figure bright and squeezed for a moment. While a hit is shown, only harder ones replace it.
    void ShowHit(const HitLook& look);
    SkeletonView& Figure() const { return *_skeleton; }

    void Bind() override;
    FIELDS(idleAnim, runAnim, attackAnim, dieAnim, attackEvent, isHeavy)

private:
    void MoveByHit(float time);

    SkeletonView* _skeleton = nullptr;
    float _timeScale = 1;
    Vector2 _place, _size;  // of the figure at rest
    HitLook _look;
    Tween _hit;
    std::function<void()> _onAttack;
};
