#pragma once
#include "battle/fighters/actor/bridge.h"
#include "engine/skeleton_view.h"
#include "engine/tween.h"

// Moves a fighter's figure, which hangs on the same object. Its attack strikes at the animation's own moment.
class CharacterSkeletonBridge : public Bridge {
public:
    std::string idleAnim = "idle";
    std::string runAnim = "run";
    std::string attackAnim = "attack";
    std::string dieAnim = "die";
    std::string attackEvent = "attackEvent";

    void Initialize(::CharacterBridge& characterBridge) override;

    AnimationEntry PlayAnim(const std::string& animation, bool loop, float timeScale);
    void PlayIdleAnim() { PlayAnim(idleAnim, true, 1); }
    void PlayMoveAnim() { PlayAnim(runAnim, true, 1); }
    AnimationEntry PlayAttackAnim(float speed) { return PlayAnim(attackAnim, false, speed); }
    void PlayDieAnim(std::function<void()> onComplete = {});
    void SetAttackEvent(std::function<void()> onAttack) { _onAttack = std::move(onAttack); }
    // Stands still, and goes on as fast as before.
    void SetFreeze(bool isFrozen) { _skeleton->timeScale = isFrozen ? 0 : _timeScale; }

    void SetFlipX(bool isFlipped) { _skeleton->flipX = isFlipped; }
    void Flash();  // he was hit

    void Bind() override;
    FIELDS(idleAnim, runAnim, attackAnim, dieAnim, attackEvent)

private:
    SkeletonView* _skeleton = nullptr;
    float _timeScale = 1;
    Tween _flash;
    std::function<void()> _onAttack;
};
