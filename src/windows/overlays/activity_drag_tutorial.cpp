#include "windows/overlays/activity_drag_tutorial.h"

#include "windows/overlays/activity_tutorial.h"
#include "windows/service/ui_service.h"

Task<> ActivityDragTutorial::Initialize(const Args& args) {
    std::tie(_tutorial) = args.Read<DragTutorial>();
    mask->SetTarget(_tutorial.target.Get());
    board->Show(_tutorial.content, _tutorial.boardPosition);
    Follow();
    AudioUtils::PlayUISound(AudioClipName::hint).Forget();
    co_return;
}

void ActivityDragTutorial::Update(float) {
    bool isOver = !_tutorial.target || !_tutorial.target->GetObject().IsActive() || _tutorial.owner.Ended();
    isOver ? TutorialHelper::HideTutorialDialog() : Follow();
}

// The hand is hidden while the player drags something.
void ActivityDragTutorial::Follow() {
    if (!_tutorial.target) return;
    Rect hole = mask->Hole();
    focus->position = hole.Center();
    focus->size = {hole.width, hole.height};
    board->Place(hole);
    bool isShown = _tutorial.from && !Single<Touches>().Dragged();
    if (tutorialHand->GetObject().IsActiveSelf() != isShown) {
        tutorialHand->GetObject().SetActive(isShown);
        tutorialHand->StopAnimation();
    }
    ShowWay(hole);
    Lift(true);
    Object& to = _tutorial.target->GetObject();
    if (isShown && tutorialHand->PointB() != &to) tutorialHand->CreateAnimationSequence(*_tutorial.from, to);
}

// Draws the dots in an arc, from the top of the object to the top of the target.
void ActivityDragTutorial::ShowWay(const Rect& hole) {
    constexpr size_t dots = 9;
    constexpr float height = 90, gap = 34;
    const auto* dragged = _tutorial.from ? _tutorial.from->Find<UiRect>() : nullptr;
    if (!dragged) return _way.HideAll();
    Rect item = mask->PlaceOf(*dragged);
    Vector2 begin{item.Center().x, item.Top() + gap}, end{hole.Center().x, hole.Top() + gap};
    float part = 0;
    for (UiRect* shown : _way.Show(dots, *dot, mask->GetObject())) {
        shown->position = Lerp(begin, end, part) + Vector2{0, 4 * height * part * (1 - part)};
        part += 1.0f / (dots - 1);
    }
}

// Draws the object above the dark layer, also while the player drags it.
void ActivityDragTutorial::Lift(bool isAbove) const {
    constexpr int order = 4200;
    DrawGroup* group = _tutorial.from ? _tutorial.from->Find<DrawGroup>() : nullptr;
    if (!group) return;
    group->hasOrder = isAbove;
    group->order = order;
}

Task<> TutorialHelper::ShowDragHandTutorial(DragTutorial tutorial) {
    co_await UIService::HideAllActivitiesPack();
    co_await UIService::OpenActivity(ActivityType::activity_drag_tutorial, Args(std::move(tutorial)),
                                     {.layer = UiConstant::ActivityTutorial, .playAnimation = false});
}
