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

// Controls a type of fighter, frame by frame.
class CharacterBehaviour : public Bridge {};

// A fighter: the hero or an enemy. Its template has one component for each part below. Call the parts
// directly: `target.CharacterStatsBridge->IsDead()`.
//
// Fighters come from pools. A mode spawns one and calls Initialize(). The callbacks report its death and its
// revival. A fighter can return to its pool at any time, so keep a Handle and not a pointer.
class CharacterBridge : public Component {
public:
    using DeadCallback = std::function<void(int instanceId, bool isDespawn)>;
    using ReviveCallback = std::function<void()>;

    int Id = 0;  // id of the hero or enemy in the tables
    ::CharacterType characterType = ::CharacterType::Enemy;
    CounterByType counterByType = CounterByType::NONE;
    Part<Object> shootPosition;   // where its shots start, and where rewards fly to
    Part<Object> freezePosition;  // place of its ice while it is frozen
    Handle<CharacterBridge> Target;
    bool isKnockable = true;

    ::CharacterStatsBridge* CharacterStatsBridge = nullptr;
    ::CharacterBuffSpecialStatsBridge* CharacterBuffSpecialStatsBridge = nullptr;
    ::CharacterEffectBridge* CharacterEffectBridge = nullptr;
    ::CharacterSkeletonBridge* CharacterSkeletonBridge = nullptr;
    ::CharacterDamageBridge* CharacterDamageBridge = nullptr;
    ::CharacterStateController* CharacterStateController = nullptr;
    ::CharacterBehaviour* CharacterBehaviour = nullptr;

    // Call it after each spawn. `onCharacterDead` is called once for a death; the mode then returns the
    // fighter to its pool.
    virtual void Initialize(int id, DeadCallback onCharacterDead, const Stats& stats,
                            ReviveCallback onCharacterRevive = {});

    void SetTarget(Handle<CharacterBridge> target);
    void SetDirection(float x, float y) { Actions().movement = {x, y}; }
    void KnockBack(float distance, float seconds);  // to the right, away from the hero
    // Freezes the fighter and pauses the effects that weapons have left on it.
    void StopAction();
    void ResumeAction();
    bool IsDig() const { return CharacterStateController->characterActions.isDig; }
    CharacterActions& Actions() const { return CharacterStateController->characterActions; }

    void OnCharacterDead(bool isDespawn);
    bool IsReportedDead() const { return _isDead; }
    // True if shots and effects should ignore the fighter: it is back in its pool, its death was reported, or
    // it has no health.
    static bool IsGone(const Handle<CharacterBridge>& character);
    void OnCharacterRevive();
    void DeSpawnCharacter();

    // The attack states call these: at the moment of the hit (only for the hero), and when the animation
    // ends.
    virtual void OnAttackEvent() {}
    virtual void OnAttackFinish() {}
    virtual void OnSetTarget(CharacterBridge* target) {}
    virtual void OnCountered() {}  // hit by its weakness: see `counterByType`

    Vector2 Place() const { return GetObject().WorldPosition(); }
    Vector2 Velocity() const { return _body ? _body->velocity : Vector2(); }
    Body* GetBody() const { return _body; }

    void Bind() override;
    FIELDS(characterType, counterByType, shootPosition, freezePosition)

private:
    DeadCallback _onCharacterDead;
    ReviveCallback _onCharacterRevive;
    bool _isDead = false;  // its death was reported
    Body* _body = nullptr;
    Tween _knockBack;
};
