#pragma once
#include "battle/fighters/actor/character_buff_special_stats_bridge.h"
#include "battle/fighters/actor/character_damage_bridge.h"
#include "battle/fighters/actor/character_effect_bridge.h"
#include "battle/fighters/actor/character_skeleton_bridge.h"
#include "battle/fighters/actor/character_state_controller.h"
#include "battle/fighters/actor/character_stats_bridge.h"
#include "battle/fighters/fighter_types.h"
#include "engine/trigger.h"
#include "engine/tween.h"

// How a kind of fighter acts by itself, from frame to frame.
class CharacterBehaviour : public Bridge {};

// Somebody who fights: the hero or an enemy. His template carries one of each part; whoever wants something
// of him asks the part: `target.CharacterStatsBridge->IsDead()`.
//
// Fighters live in pools. A mode takes one, calls Initialize and gets him back through the callbacks; keep a
// Handle to him wherever he may be gone before you look again.
class CharacterBridge : public Component {
public:
    using DeadCallback = std::function<void(int instanceId, bool isDespawn)>;
    using ReviveCallback = std::function<void()>;

    int Id = 0;  // of the hero or the enemy
    ::CharacterType characterType = ::CharacterType::Enemy;
    CounterByType counterByType = CounterByType::NONE;
    Part<Object> shootPosition;   // where his shots start and what flies to him ends
    Part<Object> freezePosition;  // of the ice around him
    Handle<CharacterBridge> Target;
    bool isKnockable = true;

    ::CharacterStatsBridge* CharacterStatsBridge = nullptr;
    ::CharacterBuffSpecialStatsBridge* CharacterBuffSpecialStatsBridge = nullptr;
    ::CharacterEffectBridge* CharacterEffectBridge = nullptr;
    ::CharacterSkeletonBridge* CharacterSkeletonBridge = nullptr;
    ::CharacterDamageBridge* CharacterDamageBridge = nullptr;
    ::CharacterStateController* CharacterStateController = nullptr;
    ::CharacterBehaviour* CharacterBehaviour = nullptr;

    // After each spawn. He reports his death once, to the mode, which gives him back.
    virtual void Initialize(int id, DeadCallback onCharacterDead, const Stats& stats,
                            ReviveCallback onCharacterRevive = {});

    void SetTarget(Handle<CharacterBridge> target);
    void SetDirection(float x, float y) { Actions().movement = {x, y}; }
    void KnockBack(float distance, float seconds);  // away from the hero
    // He stands still, and so does what weapons have left on him.
    void StopAction();
    void ResumeAction();
    bool IsDig() const { return CharacterStateController->characterActions.isDig; }
    CharacterActions& Actions() const { return CharacterStateController->characterActions; }

    void OnCharacterDead(bool isDespawn);
    bool IsReportedDead() const { return _isDead; }
    // Nobody, to whom shots and effects should pay attention: gone, reported, or without health.
    static bool IsGone(const Handle<CharacterBridge>& character);
    void OnCharacterRevive();
    void DeSpawnCharacter();

    // At the moments of his attack animation that matter.
    virtual void OnAttackEvent() {}
    virtual void OnAttackFinish() {}
    virtual void OnSetTarget(CharacterBridge* target) {}
    virtual void OnCountered() {}  // something has hit his weak spot

    Vector2 Place() const { return GetObject().WorldPosition(); }
    Vector2 Velocity() const { return _body ? _body->velocity : Vector2(); }
    Body* GetBody() const { return _body; }

    void Bind() override;
    FIELDS(characterType, counterByType, shootPosition, freezePosition)

private:
    DeadCallback _onCharacterDead;
    ReviveCallback _onCharacterRevive;
    bool _isDead = false;  // and reported
    Body* _body = nullptr;
    Tween _knockBack;
};
