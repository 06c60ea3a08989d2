#pragma once
#include "base/messenger.h"
#include "core/assets/pool_service.h"
#include "engine/delay.h"
#include "words/campaign_types.h"

// Returns its object to the pool after a while. Call Initialize() after each spawn.
class AutoHidePooledObject : public Component {
public:
    // With a `lifeTime` of 0 the object stays until other code returns it. `callback` is called when the time
    // is over, but not if the object was returned earlier.
    void Initialize(float lifeTime, std::function<void()> callback = {});
    void DespawnVFX();

    void Disabled() override;

private:
    Delays::Ticket _timer;
    std::function<void()> _callback;
};

// Also returns its object when the wave or the battle is over.
class AutoHideSpellEffect : public AutoHidePooledObject {
public:
    void Enabled() override;
};
