#include "windows/overlays/activity_tutorial.h"

#include "windows/service/ui_service.h"

Task<> ActivityTutorial::Initialize(const Args& args) {
    std::tie(_tutorial) = args.Read<HardTutorial>();
    mask->SetTarget(_tutorial.target.Get());
    buttonFocus->onClick.Listen(*this, [this] {
        tutorialHand->SetActive(false);
        if (_tutorial.clickAction) _tutorial.clickAction();
    });
    dialogContainer->GetObject().SetActive(!_tutorial.content.empty());
    contentTxt->SetText(_tutorial.content);
    PlaceBoard(_tutorial.boardPosition);
    ShowHand(_tutorial.handDirection);
    Follow();
    co_return;
}

void ActivityTutorial::Update(float) {
    if (_tutorial.target && _tutorial.target->GetObject().IsActive()) return Follow();
    TutorialHelper::HideTutorialDialog();
}

void ActivityTutorial::Follow() {
    if (!_tutorial.target) return;
    const Rect& target = _tutorial.target->Box();
    mask->margin = Vector2{target.width, target.height} * ((_tutorial.scale - 1) / 2);
    Rect hole = mask->Hole();
    focus->position = hole.Center();
    focus->size = {hole.width, hole.height};
}

// The finger of the picture points upwards.
void ActivityTutorial::ShowHand(TutorialHandDirection direction) {
    constexpr float distance = 130;
    float degrees = 135;
    switch (direction) {
        case TutorialHandDirection::left_down: break;
        case TutorialHandDirection::right_down: degrees = -135; break;
        case TutorialHandDirection::left_up: degrees = 45; break;
        case TutorialHandDirection::right_up: degrees = -45; break;
        case TutorialHandDirection::left: degrees = 90; break;
    }
    float angle = degrees * std::numbers::pi_v<float> / 180;
    tutorialHand->SetRotation(degrees);
    tutorialHand->Find<UiRect>()->position = Vector2{std::sin(angle), -std::cos(angle)} * distance;
}

void ActivityTutorial::PlaceBoard(BoardPosition position) {
    struct Place {
        Vector2 anchor, pivot, offset;
    };
    constexpr Vector2 middle{0.5f, 0.5f};
    Place place{middle, middle, {}};
    switch (position) {
        case BoardPosition::middle: break;
        case BoardPosition::top: place = {{0.5f, 1}, middle, {0, -500}}; break;
        case BoardPosition::bottom: place = {{0.5f, 0}, {0.5f, 0}, {0, 500}}; break;
        case BoardPosition::left: place = {{0, 0.5f}, {0, 0.5f}, {200, 0}}; break;
    }
    dialogContainer->anchorMin = dialogContainer->anchorMax = place.anchor;
    dialogContainer->pivot = place.pivot;
    dialogContainer->position = place.offset;
}

Task<> TutorialHelper::ShowHardTutorial(HardTutorial tutorial) {
    co_await UIService::HideAllActivitiesPack();
    co_await UIService::OpenActivity(ActivityType::activity_tutorial, Args(std::move(tutorial)),
                                     {.layer = UiConstant::ActivityTutorial, .playAnimation = false});
}

void TutorialHelper::HideTutorialDialog() {
    UIService::HideActivity(ActivityType::activity_tutorial, false, UiConstant::ActivityTutorial).Forget();
}
