#include "ui/navigation/transition.h"

#include "engine/frame_loop.h"
#include "engine/tween.h"

void PopTransition::SetTime(float time) {
    constexpr float small = 0.7f, largest = 1.06f, turn = 0.6f;
    float part = Progress(time), scale = 1;
    if (!isEnterAnimation) {
        scale = Lerp(1, 0.85f, ApplyEase(Ease::in_quad, part));
    } else if (part < turn) {
        scale = Lerp(small, largest, ApplyEase(Ease::out_quad, part / turn));
    } else {
        scale = Lerp(largest, 1, ApplyEase(Ease::in_out_quad, (part - turn) / (1 - turn)));
    }
    Own().GetObject().SetScale(scale);
    if (auto* group = Own().GetObject().Find<DrawGroup>()) {
        group->alpha = isEnterAnimation ? std::clamp(part * 3, 0.01f, 1.0f) : 1 - part;
    }
}

void FadeTransition::SetTime(float time) {
    float part = Progress(time);
    if (auto* group = Own().GetObject().Find<DrawGroup>()) {
        group->alpha = isEnterAnimation ? std::max(part, 0.01f) : 1 - part;
    }
}

namespace {

void FindMovements(const Object& object, bool isEnter, std::vector<TransitionAnimation*>& found) {
    for (const auto& child : object.Children()) {
        auto* movement = child->Find<TransitionAnimation>();
        if (movement && movement->isEnterAnimation == isEnter) found.push_back(movement);
    }
}

}

Task<> PlayTransition(WindowView& window, bool isEnter, WindowView* partner, bool play) {
    LifeHandle layer(window.GetObject().Parent());
    Handle<WindowView> alive(window);
    int run = ++window._transitions;
    std::vector<TransitionAnimation*> movements;
    FindMovements(window.GetObject(), isEnter, movements);
    float length = 0;
    for (TransitionAnimation* movement : movements) {
        movement->SetPartner(partner ? partner->GetObject().Find<UiRect>() : nullptr);
        movement->Setup();
        length = std::max(length, movement->Duration());
    }
    for (float time = play ? 0 : length; time < length; time += Single<FrameLoop>().RealDeltaTime()) {
        for (TransitionAnimation* movement : movements) movement->SetTime(time);
        co_await NextFrame(layer);
        if (!alive || alive->_transitions != run) co_return;
    }
    for (TransitionAnimation* movement : movements) movement->SetTime(movement->Duration());
}
