#include "battle/fighters/actor/character_state_controller.h"

#include "battle/fighters/actor/character_bridge.h"

// ---- states ----

void CharacterState::SetCharacterBridge(::CharacterBridge& character) {
    characterBridge = &character;
    characterStateController = character.CharacterStateController;
}

void CharacterState::CheckExitTransition() {
    if (characterBridge->CharacterStatsBridge->IsDead()) {
        Enqueue(State::Die);
    } else if (Actions().freeze) {
        Enqueue(State::Freeze);
    }
}

CharacterActions& CharacterState::Actions() const { return characterStateController->characterActions; }

void CharacterState::Enqueue(State next) const { characterStateController->EnqueueTransition(next); }

// ---- the controller ----

void CharacterStateController::Bind() {
    for (const auto& component : GetObject().Components()) {
        if (auto* state = dynamic_cast<CharacterState*>(component.get())) {
            _states.Add(state->CharacterStateType(), state);
        }
    }
}

void CharacterStateController::Initialize(::CharacterBridge& characterBridge) {
    Bridge::Initialize(characterBridge);
    for (const auto& [type, state] : _states) state->SetCharacterBridge(characterBridge);
    characterActions = {};
    _queue.clear();
    _previousState = nullptr;
    _currentState = GetState(initialState);
    if (_currentState) _currentState->EnterBehaviour(0, _currentState);
}

CharacterState* CharacterStateController::GetState(CharacterStateType state) const {
    CharacterState* const* found = _states.Find(state);
    return found ? *found : nullptr;
}

bool CharacterStateController::EnqueueTransition(CharacterStateType state) {
    CharacterState* found = GetState(state);
    if (found) _queue.push_back(found);
    return found;
}

// May return the current state, which is then left and entered again.
CharacterState* CharacterStateController::TakeTransition() {
    _currentState->CheckExitTransition();
    CharacterState* next = nullptr;
    for (size_t index = 0; index < _queue.size() && !next; ++index) {
        if (_queue[index]->CheckEnterTransition(_currentState)) next = _queue[index];
    }
    _queue.clear();  // what the next state queues when it is entered waits for the next frame
    return next;
}

void CharacterStateController::Update(float seconds) {
    if (!_currentState) return;
    if (CharacterState* next = TakeTransition()) {
        _previousState = std::exchange(_currentState, next);
        _previousState->ExitBehaviour(seconds, _currentState);
        _currentState->EnterBehaviour(seconds, _previousState);
    }
    _currentState->UpdateBehaviour(seconds);
}

void CharacterStateController::FixedUpdate(float seconds) {
    if (_currentState) _currentState->FixedUpdateBehaviour(seconds);
}
