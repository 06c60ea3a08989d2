#pragma once
#include "base/ordered_map.h"
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/fighter_types.h"

class CharacterStateController;

// What a fighter may and wants to do. Behaviours, modes and effects write it, his states act on it.
struct CharacterActions {
    bool canAttack = false;  // his target is within reach
    bool isAttack = false;   // an attack, or the pause after it, is going on
    bool freeze = false;
    bool isDig = false;  // he is underground
    Vector2 movement;    // where he walks
};

// One thing that a fighter can be doing. States are components beside the controller, one for each
// CharacterStateType that his template needs.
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
    // Queues the states that he may pass into; the first that lets him in is taken.
    virtual void CheckExitTransition();
    virtual bool CheckEnterTransition(CharacterState* current) { return true; }

protected:
    CharacterActions& Actions() const;
    void Enqueue(State next) const;
};

// Walks a fighter through his states. Each frame the current one names where it may lead, behind what others
// have queued since the last frame.
class CharacterStateController : public Bridge {
public:
    CharacterActions characterActions;
    CharacterStateType initialState = CharacterStateType::Idle;

    void Initialize(::CharacterBridge& characterBridge) override;

    // False for a state that he does not have.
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
