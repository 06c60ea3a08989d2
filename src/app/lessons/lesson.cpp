#include "app/lessons/lesson.h"

#include "app/main_menu/screen_main_menu.h"
#include "core/text/localize_service.h"
#include "ui/first_look.h"
#include "windows/overlays/activity_drag_tutorial.h"
#include "windows/service/ui_service.h"

namespace {

constexpr double LOOK = 0.1;  // seconds between two checks

struct ActiveLesson {
    Handle<Lesson> lesson;
};

// Returns the topmost window; null while a window opens or closes.
const WindowView* TopWindow() {
    const WindowView* top = nullptr;
    for (std::string_view layer : {UiConstant::Screens, UiConstant::Modals, UiConstant::Activities,
                                   UiConstant::ModalPreview, UiConstant::ActivityLoading}) {
        const WindowContainer* windows = UIController::FindLayer(layer);
        if (!windows || windows->IsInTransition()) return nullptr;
        if (!windows->Entries().empty()) top = windows->Entries().back().view.Get();
    }
    return top;
}

const ScreenMainMenu* OpenMenu() { return dynamic_cast<const ScreenMainMenu*>(TopWindow()); }

bool IsAtHome() {
    const ScreenMainMenu* menu = OpenMenu();
    return menu && menu->_sheetMainMenuController->IsSheetTypeInActive(SheetType::sheet_campaign);
}

bool IsDialogShown() {
    return UIService::GetActivity<ActivityView>(ActivityType::activity_tutorial_dialog,
                                                UiConstant::ActivityTutorial);
}

// True if the target is visible and a tap reaches it. While a hand is shown, its overlay catches all taps:
// then it is enough that the target is in the topmost window.
bool CanPress(const UiRect& target) {
    const WindowView* window = TopWindow();
    const Object& object = target.GetObject();
    if (!window || !object.IsActive() || !object.IsInside(window->GetObject())) return false;
    bool isVisible = target.WorldBox().width > 0;  // some widgets grow only after their window has opened
    if (!isVisible) return false;
    if (TutorialHelper::ShownTarget()) return true;
    const TouchTarget* touched = Single<Touches>().FindTarget(target.WorldBox().Center());
    bool isTooEarly = dynamic_cast<const FirstLook*>(touched);
    return touched && !isTooEarly && touched->GetObject().IsInside(*window->GetObject().Parent());
}

// Blocks touches for a moment: a double tap on the hand would close what the first tap has opened.
Task<> HoldFingers() {
    constexpr double moment = 0.35;
    TouchBlock block;
    co_await RealSeconds(moment);
}

}

void Lesson::Begin(const TutorialData& row) {
    _row = &row;
    Single<ActiveLesson>().lesson = *this;
    Lead().Forget();
}

bool Lesson::TakeHomeTurn() {
    Handle<Lesson> lesson = Single<ActiveLesson>().lesson;
    if (!lesson || lesson->_kind.isForBattle) return false;
    lesson->Point();
    return true;
}

Task<> Lesson::Lead() {
    LifeHandle life(this);
    co_await NextFrame(life);
    auto done = [lesson = Handle(*this)] {
        if (lesson) lesson->_isDone = true;
    };
    Guarded([&] {
        if (_kind.begin) _kind.begin(*_row, done);
    });
    for (Look(); !IsOver(); Look()) co_await RealSeconds(LOOK, life);
    Hide();
    _aim = {};
    if (_isDone && _kind.joy > 0) co_await RealSeconds(_kind.joy, life);
    UpdateProgress(1);
}

void Lesson::Look() {
    if (_kind.aim) _aim = _kind.aim(*_row);
    if (_aim.target && !_aim.target->GetObject().IsActive()) _aim.target = nullptr;
    bool isVain = !_kind.isForBattle && !_aim.target && OpenMenu() && !IsDialogShown();
    _vainly = isVain ? _vainly + LOOK : 0;
    _rest = std::max(_rest - LOOK, 0.0);
    // On the home screen, the hand must wait for its turn.
    if (_isShown || !IsAtHome()) Point();
}

// The lesson ends early if the player has closed its window or there is nothing to press.
bool Lesson::IsOver() const {
    constexpr double afterHand = 0.6, untilFound = 1.5, longest = 10;
    double patience = !_kind.aim ? longest : _wasShown ? afterHand : untilFound;
    return _isDone || _vainly > patience || (_kind.isKnown && _kind.isKnown()) ||
           (_kind.isDone && _kind.isDone(*_row));
}

void Lesson::Point() {
    if (_rest > 0) return;
    if (!_aim.target || !CanPress(*_aim.target)) return Hide();
    if (!_isShown || TutorialHelper::ShownTarget() != _aim.target.Get()) Show();
}

void Lesson::Show() {
    _isShown = _wasShown = true;
    Lift(_aim.money);
    std::string text(_kind.text.empty() ? _row->extraContent : _kind.text);
    if (!text.empty()) text = Localized(text);
    auto rest = [lesson = Handle(*this)] {
        if (lesson) lesson->Rest();
    };
    if (_aim.dragged) {
        TutorialHelper::ShowDragHandTutorial({.target = _aim.target,
                                              .from = _aim.dragged,
                                              .content = std::move(text),
                                              .onBack = rest,
                                              .owner = LifeHandle(this)})
            .Forget();
        return;
    }
    auto press = [lesson = Handle(*this), aim = _aim] {
        if (lesson) lesson->Press(aim);
    };
    std::function<void()> pass;
    if (_kind.canPass) {
        pass = [lesson = Handle(*this)] {
            if (lesson) lesson->_isDone = true;
        };
    }
    TutorialHelper::ShowHardTutorial({.target = _aim.target,
                                      .clickAction = std::move(press),
                                      .clickActionBg = std::move(pass),
                                      .content = std::move(text),
                                      .handDirection = _kind.hand,
                                      .boardPosition = _kind.board,
                                      .posOtherHand = _aim.hand,
                                      .isShowBg = !_kind.isSoft,
                                      .onBack = rest,
                                      .owner = LifeHandle(this)})
        .Forget();
}

void Lesson::Hide() {
    Lift(nullptr);
    if (std::exchange(_isShown, false)) TutorialHelper::HideTutorialDialog();
}

// The player wants to do something else now. The hand returns later.
void Lesson::Rest() {
    constexpr double later = 20;
    Hide();
    _rest = later;
}

void Lesson::Press(const Aim& aim) {
    constexpr double opening = 0.6;
    Hide();
    HoldFingers().Forget();
    _rest = opening;
    _isDone = !aim.isWay;
    if (_kind.press && !aim.isTab) return _kind.press();
    for (const auto& pressed : {aim.hand, aim.target}) {
        auto* button = pressed ? pressed->GetObject().FindInChildren<Button>() : nullptr;
        if (button) return button->Click({});
    }
}

void Lesson::Lift(Handle<CurrencyUI> money) {
    if (_money) _money->StandAboveTutorial(false);
    _money = money;
    if (_money) _money->StandAboveTutorial(true);
}
