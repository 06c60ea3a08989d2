#include "ui/circle_motion.h"

#include "engine/frame_loop.h"

void CircleMotion::Created() {
    for (const auto& child : GetObject().Children()) _things.emplace_back(child.get(), child->Find<UiRect>());
}

void CircleMotion::Update(float) {
    constexpr float fullTurn = 2 * std::numbers::pi_v<float>, smaller = 0.2f;
    auto turned = static_cast<float>(std::fmod(Single<FrameLoop>().RealTime() / period, 1));
    for (size_t index = 0; index < _things.size(); ++index) {
        auto [thing, rect] = _things[index];
        float angle = (turned + static_cast<float>(index) / static_cast<float>(_things.size())) * fullTurn;
        Vector2 way{std::cos(angle), std::sin(angle)};
        thing->SetPosition((rect ? rect->RestingPlace() : Vector2()) + way * size);
        thing->SetScale(1 - smaller * (1 + way.y));
    }
}
