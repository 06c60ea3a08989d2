#pragma once
#include "base/ordered_map.h"
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/fighter_types.h"

class CharacterStateController;

// What a fighter can do and wants to do. Behaviours, modes and effects set it; the states act on it.
struct CharacterActions {
    bool canAttack = false;  // the target is within reach
    bool isAttack = false;   // during an attack and the pause after it
    bool freeze = false;
    bool isDig = false;  // underground
    Vector2 movement;    // direction in which it walks
};

// One thing that a fighter can do, like walking or attacking. States are components of the controller's
// object. The template has one for each CharacterStateType that the fighter needs.
class CharacterState : public Component {
public:
    using State = ::CharacterStateType;

    ::CharacterBridge* characterBridge = nullptr;
    ::CharacterStateController* characterStateController = nullptr;

    virtual State CharacterStateType() const = 0;
    virtual void SetCharacterBridge(::CharacterBridge& character);  // at each spawn
    virtual void EnterBehaviour(float seconds, CharacterState* previous) {}
    virtual void UpdateBehaviour(float seconds) {}
    virtual void FixedUpdateBehaviour(float seconds) {}
    virtual void ExitBehaviour(float seconds, CharacterState* next) {}
    // Queues the states that can follow. The controller takes the first one whose CheckEnterTransition()
    // returns true.
    virtual void CheckExitTransition();
    virtual bool CheckEnterTransition(CharacterState* current) { return true; }

protected:
    CharacterActions& Actions() const;
    void Enqueue(State next) const;
};

// Switches a fighter between its states. In each frame the current state queues the states that can follow,
// behind those that others have queued since the last frame.
class CharacterStateController : public Bridge {
public:
    CharacterActions characterActions;
    CharacterStateType initialState = CharacterStateType::Idle;

    void Initialize(::CharacterBridge& characterBridge) override;

    // Returns false if the fighter does not have this state.
    bool EnqueueTransition(CharacterStateType state);
    CharacterState* GetState(CharacterStateType state) const;
    CharacterState* CurrentState() const { return _currentState; }
    CharacterState* PreviousState() const { return _previousState; }

    void Bind() override;
    void Update(float seconds) override;
    void FixedUpdate(float seconds) override;
    FIELDS(initialState)

private:
    CharacterState* TakeTransition();

    OrderedMap<CharacterStateType, CharacterState*> _states;
    CharacterState* _currentState = nullptr;
    CharacterState* _previousState = nullptr;
    std::vector<CharacterState*> _queue;
};
