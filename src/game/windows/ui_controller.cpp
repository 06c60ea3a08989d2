#include "game/windows/ui_controller.h"

namespace {
struct CurrentController {
    Handle<UIController> controller;
};
}

UIController& UIController::Open() {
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
    Single<Input>().Listen(
        [this](const InputEvent& event) {
            if (event.kind == InputEvent::Kind::Key && event.key == InputEvent::KeyCode::Back) GoBack();
        },
        Life());
}

void UIController::GoBack() const {
    const auto& layers = GetObject().Children();
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
        auto* stack = (*layer)->Find<StackContainer>();
        if (stack && stack->hasBackdrops && stack->Top()) {
            stack->TryDismiss();
            return;
        }
    }
}
