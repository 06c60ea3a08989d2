#include "windows/overlays/activity_tutorial.h"

#include "windows/overlays/activity_drag_tutorial.h"
#include "windows/service/ui_service.h"

Task<> ActivityTutorial::Initialize(const Args& args) {
    std::tie(_tutorial) = args.Read<HardTutorial>();
    mask->SetTarget(_tutorial.target.Get());
    mask->isClear = !_tutorial.isShowBg;
    mask->onClick.Listen(*this, [this] {
        if (_tutorial.clickActionBg) _tutorial.clickActionBg();
    });
    buttonFocus->GetObject().SetActive(_tutorial.isShowBg);
    buttonFocus->onClick.Listen(*this, [this] {
        tutorialHand->SetActive(false);
        if (_tutorial.clickAction) _tutorial.clickAction();
    });
    board->Show(_tutorial.content, _tutorial.boardPosition);
    Follow();
    AudioUtils::PlayUISound(AudioClipName::hint).Forget();
    co_return;
}

void ActivityTutorial::Update(float) {
    bool isOver = !_tutorial.target || !_tutorial.target->GetObject().IsActive() || _tutorial.owner.Ended();
    isOver ? TutorialHelper::HideTutorialDialog() : Follow();
}

bool ActivityTutorial::GoBack() {
    if (_tutorial.isShowBg && _tutorial.onBack) _tutorial.onBack();
    return _tutorial.isShowBg;
}

void ActivityTutorial::Follow() {
    if (!_tutorial.target) return;
    Rect hole = mask->Hole();
    focus->position = hole.Center();
    focus->size = {hole.width, hole.height};
    PlaceRing(hole);

    Rect pointed = _tutorial.posOtherHand ? mask->PlaceOf(*_tutorial.posOtherHand) : hole;
    Rect hand = PlaceHand(pointed);
    tutorialHand->Find<UiRect>()->position = hand.Center() - hole.Center();
    float left = std::min(hole.x, hand.x), right = std::max(hole.Right(), hand.Right());
    float bottom = std::min(hole.y, hand.y), top = std::max(hole.Top(), hand.Top());
    board->Place({left, bottom, right - left, top - bottom});
}

// The ring surrounds the hole. At the edge of the screen it stays inside, so that no side of it is cut off.
void ActivityTutorial::PlaceRing(const Rect& hole) {
    constexpr float around = 11, inside = 4;
    const Rect& screen = Screen();
    float left = std::max(hole.x - around, screen.x + inside);
    float right = std::min(hole.Right() + around, screen.Right() - inside);
    float bottom = std::max(hole.y - around, screen.y + inside);
    float top = std::min(hole.Top() + around, screen.Top() - inside);
    ring->position = Vector2{left + right, bottom + top} * 0.5f - hole.Center();
    ring->size = {right - left, top - bottom};
}

// The tip of the finger is near a corner of the target, or near the middle of a large one. If the hand would
// leave the screen, it changes the side.
Rect ActivityTutorial::PlaceHand(const Rect& target) {
    using enum TutorialHandDirection;
    constexpr float size = 210, finger = 95, nearMiddle = 80, towardsCorner = 0.375f;
    TutorialHandDirection direction = _tutorial.handDirection;
    Vector2 side{direction == right_down || direction == right_up ? -1.0f : 1.0f,
                 direction == left_up || direction == right_up ? -1.0f : 1.0f};
    if (direction == left) side.y = 0;
    Vector2 tip{std::min(target.width * towardsCorner, nearMiddle),
                std::min(target.height * towardsCorner, nearMiddle)};
    auto placeOn = [&](Vector2 wanted) {
        Vector2 way = wanted * (finger / wanted.Length());
        return target.Center() + Vector2{wanted.x * tip.x, wanted.y * tip.y} + way;
    };
    const Rect& screen = Screen();
    Vector2 place = placeOn(side);
    if (place.x - size / 2 < screen.x || place.x + size / 2 > screen.Right()) side.x = -side.x;
    if (place.y - size / 2 < screen.y || place.y + size / 2 > screen.Top()) side.y = -side.y;
    place = placeOn(side);
    // The finger of the picture points upwards.
    tutorialHand->SetRotation(std::atan2(side.x, -side.y) * 180 / std::numbers::pi_v<float>);
    return {place.x - size / 2, place.y - size / 2, size, size};
}

Task<> TutorialHelper::ShowHardTutorial(HardTutorial tutorial) {
    co_await UIService::HideAllActivitiesPack();
    co_await UIService::OpenActivity(ActivityType::activity_tutorial, Args(std::move(tutorial)),
                                     {.layer = UiConstant::ActivityTutorial, .playAnimation = false});
}

void TutorialHelper::HideTutorialDialog() {
    for (ActivityType overlay : {ActivityType::activity_tutorial, ActivityType::activity_drag_tutorial}) {
        UIService::HideActivity(overlay, false, UiConstant::ActivityTutorial).Forget();
    }
}

const UiRect* TutorialHelper::ShownTarget() {
    if (auto* shown = UIService::GetActivity<ActivityTutorial>(ActivityType::activity_tutorial,
                                                               UiConstant::ActivityTutorial)) {
        return shown->Target();
    }
    auto* drag = UIService::GetActivity<ActivityDragTutorial>(ActivityType::activity_drag_tutorial,
                                                              UiConstant::ActivityTutorial);
    return drag ? drag->Target() : nullptr;
}
