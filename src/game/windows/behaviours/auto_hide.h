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
            *this, lifeTime, [this] { GetObject().SetActive(false); },
            realTime ? TimeKind::Real : TimeKind::Game);
    }

    template <class F>
    void Fields(F& f) {
        f(lifeTime, "lifeTime");
        f(realTime, "realTime");
    }
};

// The same, and tells somebody just before.
class HideMe : public Component {
public:
    float lifeTime = 1;
    std::function<void()> _callBack;

    void SetCallBack(std::function<void()> callback) { _callBack = std::move(callback); }
    void Enabled() override {
        Single<Delays>().After(*this, lifeTime, [this] {
            if (_callBack) _callBack();
            GetObject().SetActive(false);
        });
    }

    template <class F>
    void Fields(F& f) {
        f(lifeTime, "lifeTime");
    }
};
