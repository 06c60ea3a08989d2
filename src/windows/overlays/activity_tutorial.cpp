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

void ActivityTutorial::Follow() {
    if (!_tutorial.target) return;
    Rect hole = mask->Hole();
    focus->position = hole.Center();
    focus->size = {hole.width, hole.height};

    constexpr float distance = 130, reach = 105;
    Rect pointed = _tutorial.posOtherHand ? mask->PlaceOf(*_tutorial.posOtherHand) : hole;
    Vector2 way = PointFrom(pointed);
    Vector2 hand = pointed.Center() + way * distance;
    // The finger of the picture points upwards.
    tutorialHand->SetRotation(std::atan2(way.x, -way.y) * 180 / std::numbers::pi_v<float>);
    tutorialHand->Find<UiRect>()->position = hand - hole.Center();
    float left = std::min(hole.x, hand.x - reach), right = std::max(hole.Right(), hand.x + reach);
    float bottom = std::min(hole.y, hand.y - reach), top = std::max(hole.Top(), hand.y + reach);
    board->Place({left, bottom, right - left, top - bottom});
}

// Where the hand stands, seen from what it points at: on the other side where the screen ends.
Vector2 ActivityTutorial::PointFrom(const Rect& target) const {
    using enum TutorialHandDirection;
    constexpr float room = 210;
    TutorialHandDirection direction = _tutorial.handDirection;
    if (direction == left) return {1, 0};
    Vector2 side{direction == left_down || direction == left_up ? 1.0f : -1.0f,
                 direction == left_down || direction == right_down ? 1.0f : -1.0f};
    const Rect& screen = mask->GetObject().Find<UiRect>()->Box();
    Vector2 end = target.Center() + side * room;
    if (end.x < screen.x || end.x > screen.Right()) side.x = -side.x;
    if (end.y < screen.y || end.y > screen.Top()) side.y = -side.y;
    return side * (1 / std::numbers::sqrt2_v<float>);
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
