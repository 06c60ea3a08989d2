#pragma once
#include "engine/template.h"

class CharacterBridge;

// A part of a fighter: his stats, his body that takes hits, his states. CharacterBridge finds the parts when
// the object is built and starts them anew, in a fixed order, each time it comes out of its pool.
class Bridge : public Component {
public:
    ::CharacterBridge* CharacterBridge = nullptr;  // whose part it is

    virtual void Initialize(::CharacterBridge& characterBridge) { CharacterBridge = &characterBridge; }
};
