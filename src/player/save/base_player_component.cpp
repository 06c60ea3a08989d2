#include "player/save/base_player_component.h"

#include "core/time/time_service.h"

BasePlayerComponent::BasePlayerComponent()
    : LastSaveTime(TimeService::CurrentTime()), _saveNumber(Single<CurrentSave>().number) {}

bool BasePlayerComponent::IsOfCurrentSave() const { return _saveNumber == Single<CurrentSave>().number; }

void BasePlayerComponent::JoinCurrentSave() { _saveNumber = Single<CurrentSave>().number; }
