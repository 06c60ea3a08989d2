#include "windows/service/ui_controller.h"

#include <ranges>

#include "engine/device.h"
#include "engine/frame_loop.h"
#include "ui/navigation/way_back.h"

namespace {
struct CurrentController {
    Handle<UIController> controller;
};
}

UIController& UIController::Open() {
    // Runs last before the drawing, so that no frame shows two windows, or none.
    Single<FrameLoop>().Join(FrameLoop::Stage::Layout, [] {
        if (const UIController* controller = Current()) controller->FadeCovered();
    });
    Object& root = Instantiate(*Single<Templates>().Find("ui"));
    return *root.Find<UIController>();
}

UIController* UIController::Current() { return Single<CurrentController>().controller.Get(); }

WindowContainer* UIController::FindLayer(std::string_view name) {
    UIController* controller = Current();
    Object* layer = controller ? controller->GetObject().FindObject(name) : nullptr;
    return layer ? layer->Find<WindowContainer>() : nullptr;
}

void UIController::Bind() {
    Single<CurrentController>().controller = this;
    Single<Input>().Listen(*this, [this](const InputEvent& event) {
        bool isBack = event.kind == InputEvent::Kind::Key && event.key == InputEvent::KeyCode::Back;
        // While the player types, the back key only closes the keyboard.
        if (isBack && !Single<DeviceActions>().IsTextInputOn()) GoBack();
    });
}

void UIController::FadeCovered() const {
    float left = 1;
    for (const auto& object : GetObject().Children() | std::views::reverse) {
        if (const auto* layer = object->Find<WindowContainer>()) left = layer->FadeCovered(left);
    }
}

void UIController::GoBack() const {
    const auto& layers = GetObject().Children();
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        auto* activities = (*layer)->Find<ActivityContainer>();
        if (activities && activities->GoBack()) return;
        auto* stack = (*layer)->Find<StackContainer>();
        if (!stack || !stack->Top()) continue;
        auto* window = dynamic_cast<WayBack*>(stack->Top());
        if (window && window->GoBack()) return;
        if (stack->hasBackdrops) {
            stack->TryDismiss();
            return;
        }
    }
}
