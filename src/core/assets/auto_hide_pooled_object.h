#pragma once
#include "base/messenger.h"
#include "core/assets/pool_service.h"
#include "engine/delay.h"
#include "words/campaign_types.h"

// Gives its object back to the pool after a while; whoever takes the object sets the time anew.
class AutoHidePooledObject : public Component {
public:
    // Without a time it stays until somebody gives it back. The call comes when the time is over, not when
    // the object went earlier.
    void Initialize(float lifeTime, std::function<void()> callback = {});
    void DespawnVFX();

    void Disabled() override;

private:
    Delays::Ticket _timer;
    std::function<void()> _callback;
};

// Goes at once, too, when the wave or the battle is over.
class AutoHideSpellEffect : public AutoHidePooledObject {
public:
    void Enabled() override;
};
