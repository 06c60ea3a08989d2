#pragma once
#include "base/game.h"
#include "engine/delay.h"
#include "engine/template.h"

// Switches its object off a while after each activation.
class AutoHideObject : public Component {
public:
    float lifeTime = 2;
    bool realTime = false;  // goes on while the game's time is held

    void Enabled() override {
        Single<Delays>().After(
            *this, lifeTime, [this] { Hide(); }, realTime ? TimeKind::Real : TimeKind::Game);
    }

    FIELDS(lifeTime, realTime)

protected:
    virtual void Hide() { GetObject().SetActive(false); }
};

// The same, and tells somebody just before.
class HideMe : public AutoHideObject {
public:
    std::function<void()> _callBack;

    HideMe() { lifeTime = 1; }
    void SetCallBack(std::function<void()> callback) { _callBack = std::move(callback); }

protected:
    void Hide() override {
        if (_callBack) _callBack();
        AutoHideObject::Hide();
    }
};
