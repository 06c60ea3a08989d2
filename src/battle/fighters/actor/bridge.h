#pragma once
#include "engine/template.h"

class CharacterBridge;

// A part of a fighter, like its stats, its states or the body that takes hits. CharacterBridge finds the
// parts when the object is created. Each time the fighter comes out of its pool, it initializes them in a
// fixed order.
class Bridge : public Component {
public:
    ::CharacterBridge* CharacterBridge = nullptr;  // the fighter that it belongs to

    virtual void Initialize(::CharacterBridge& characterBridge) { CharacterBridge = &characterBridge; }
};
