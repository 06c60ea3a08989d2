#include "windows/buttons/hold_buttons.h"

void ButtonHold::Bind() {
    TouchTarget::Bind();
    _face = &ButtonFace::Of(GetObject());
}

void ButtonHold::PointerDown(const PointerEvent&) {
    _face->Sink(true);
    AudioUtils::PlayUISound(AudioClipName::button_click).Forget();
    _next.Stop();
    _next = Single<Delays>().After(*this, clickClip, [this] { Repeat(); });
    Press(1);
}

void ButtonHold::Press(float speed) {
    static const Curve clip{{{0, 1}, {0.35f, 0.93f}, {0.7f, 1.04f}, {1, 1}}};
    _clip.Kill();
    _clip = TweenValue(Life(), 0.0f, 1.0f, clickClip / speed, [this](float part) {
                GetObject().SetScale(clip.At(part));
            }).SetEase(Ease::linear);
    OnClick.Raise();
}

void ButtonHold::Repeat() {
    // The click may have opened a window above the button.
    if (Single<Touches>().FindTarget(Single<Input>().PointerPosition()) != this) return LetGo();
    _next = Single<Delays>().After(*this, clickClip / 2, [this] { Repeat(); });
    Press(2);
}

void ButtonHold::LetGo() {
    _next.Stop();
    _face->Sink(false);
}

void PressButtonUI::Bind() {
    TouchTarget::Bind();
    _face = &ButtonFace::Of(GetObject());
}

void PressButtonUI::PointerDown(const PointerEvent&) {
    _face->Press();
    _next.Stop();
    OnClick.Raise();
    PressAndWait(waitTime);
}

void PressButtonUI::PressAndWait(float seconds) {
    _next = Single<Delays>().After(*this, seconds, [this] { PressAndWait(holdTime); });
    OnPress.Raise();
}

void PressButtonUI::PointerUp(const PointerEvent&) {
    if (!_face->IsDown()) return;
    _face->Release();
    _next.Stop();
    OnExit.Raise();
}
