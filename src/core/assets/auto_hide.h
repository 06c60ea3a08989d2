#pragma once
#include "base/game.h"
#include "engine/delay.h"
#include "engine/template.h"

// Deactivates its object `lifeTime` seconds after each activation.
class AutoHideObject : public Component {
public:
    float lifeTime = 2;
    bool realTime = false;  // also runs while the game's time is stopped

    void Enabled() override {
        Single<Delays>().After(
            *this, lifeTime, [this] { Hide(); }, realTime ? TimeKind::Real : TimeKind::Game);
    }

    FIELDS(lifeTime, realTime)

protected:
    virtual void Hide() { GetObject().SetActive(false); }
};

// The same, but calls a function just before.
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
