#include "ui/navigation/containers.h"

#include <ranges>

#include "engine/delay.h"
#include "engine/tween.h"

const WindowContainer::Entry* WindowContainer::Find(std::string_view key) const {
    auto found = std::ranges::find(_entries, key, &Entry::key);
    return found == _entries.end() ? nullptr : &*found;
}

Task<> WindowContainer::WaitForTurn() {
    while (_isInTransition) co_await NextFrame(Life());
}

Task<> WindowContainer::InitializeView(WindowView& view, std::shared_ptr<const Args> args) {
    LifeHandle life = view.Life();
    co_await view.Initialize(*args);
    co_await NextFrame(life);  // the layout has run by then: positions are known
}

Task<WindowView*> WindowContainer::Build(std::string key, Args args, bool (*isRightKind)(const WindowView*)) {
    const TemplateNode* layout = Single<Templates>().Find(key);
    if (!layout) throw std::runtime_error("There is no window " + key);
    Object& object = Instantiate(*layout, &GetObject());
    auto* view = object.Find<WindowView>();
    if (!isRightKind(view)) {
        object.Destroy();
        throw std::runtime_error(fmt::format("{} is no window for {}", key, GetObject().Name()));
    }
    if (!object.Find<UiRect>()) object.Add<UiRect>().SetAnchor(AnchorPreset::StretchAll);
    if (!object.Find<DrawGroup>()) object.Add<DrawGroup>();
    object.Find<DrawGroup>()->alpha = 0;
    args.SetReader(key);
    auto kept = std::make_shared<const Args>(std::move(args));
    bool isDark = object.FindInChildren<Backdrop>();
    _entries.push_back({view, kept, std::move(key), isDark ? object.Find<DrawGroup>() : nullptr});
    Handle<WindowView> handle(view);
    try {
        co_await InitializeView(*view, kept);
    } catch (...) {
        if (handle) Remove(*handle);
        throw;
    }
    co_return view;
}

void WindowContainer::MakeVisible(const WindowView& view) { view.GetObject().Find<DrawGroup>()->alpha = 1; }

void WindowContainer::LetGo(const WindowView& view) { view.GetObject().Find<DrawGroup>()->canTouch = false; }

void WindowContainer::Unlist(const WindowView* view) {
    std::erase_if(_entries, [&](const Entry& entry) { return entry.view.Get() == view; });
}

void WindowContainer::Remove(WindowView& view) {
    Unlist(&view);
    Guarded([&] { view.Cleanup(); });
    view.GetObject().Destroy();
}

float WindowContainer::FadeCovered(float left) const {
    constexpr float dark = 0.7f;
    for (const Entry& entry : _entries | std::views::reverse) {
        if (!entry.view || !entry.backdrop) continue;
        // A window that fills the screen stays visible: the others open in front of it.
        bool isPlace = entry.view->GetObject().Find<TouchBlocker>();
        entry.backdrop->presence = entry.view->GetObject().Find<DrawGroup>()->presence = isPlace ? 1 : left;
        // Keeps both backdrops together as dark as one of them.
        left *= (1 - (1 - dark) / (1 - dark * entry.backdrop->alpha)) / dark;
    }
    return left;
}

// Windows that are still open end with the container.
void WindowContainer::Destroyed() {
    for (const Entry& entry : std::exchange(_entries, {})) {
        if (WindowView* view = entry.view.Get()) Guarded([&] { view->Cleanup(); });
    }
}

// ---- stacks ----

class StackContainer::ModalBackdrop : public TouchTarget {
public:
    StackContainer* container = nullptr;
    bool closes = false;

    void Click(const PointerEvent&) override { container->TryDismiss(); }
    void Fade(float alpha, float seconds) {
        auto* group = GetObject().Find<DrawGroup>();
        TweenValue(Life(), group->alpha, alpha, seconds, [group](float now) {
            group->alpha = now;
        }).SetClock(TimeKind::Real);
    }
};

void StackContainer::AddBackdrop(const PushOptions& options) {
    Entry& entry = _entries.back();
    Object& object = GetObject().InScene().Create("backdrop", &GetObject());
    entry.backdrop = object.Add<DrawGroup>();
    entry.backdrop->alpha = 0;
    auto& sprite = object.Add<SpriteView>();
    sprite.SetSprite("ui/white");
    sprite.stretch = true;
    sprite.color = Color::Parse("#180C2A")->WithAlpha(options.backdropAlpha);
    object.Add<UiRect>().fillsScreen = true;
    auto& backdrop = object.Add<ModalBackdrop>();
    backdrop.container = this;
    backdrop.closes = options.closeOnBackdrop;
    object.SetSiblingIndex(entry.view->GetObject().SiblingIndex());
    constexpr float fade = 0.2f;
    backdrop.Fade(1, fade);  // also if the window itself plays no transition
}

StackContainer::ModalBackdrop* StackContainer::TopBackdrop() const {
    DrawGroup* group = _entries.empty() ? nullptr : _entries.back().backdrop.Get();
    return group ? group->GetObject().Find<ModalBackdrop>() : nullptr;
}

StackView* StackContainer::Top() const {
    return _entries.empty() ? nullptr : static_cast<StackView*>(_entries.back().view.Get());
}

bool StackContainer::TryDismiss() {
    ModalBackdrop* backdrop = TopBackdrop();
    if (!backdrop || !backdrop->closes || IsInTransition()) return false;
    Pop(true).Forget();
    return true;
}

Task<> StackContainer::Push(std::string key, Args args, PushOptions options) {
    co_await WaitForTurn();
    Turn turn(*this);
    Handle<StackView> before(Top());
    auto* view = co_await Build<StackView>(std::move(key), std::move(args));
    std::shared_ptr<const Args> kept = _entries.back().args;
    Reveal(*view, [&] { view->WillPushEnter(*kept); });
    if (hasBackdrops) AddBackdrop(options);
    if (before) Guarded([&] { before->WillPushExit(*kept); });
    co_await PlayTransition(*view, true, before.Get(), options.playAnimation);
    Guarded([&] { view->DidPushEnter(*kept); });
    if (!before) co_return;
    Guarded([&] { before->DidPushExit(*kept); });
    if (!hasBackdrops) before->GetObject().SetActive(false);  // the new screen covers it
}

Task<> StackContainer::Pop(bool playAnimation, Args args) {
    // At once: a second tap on the close button would close the window below, too.
    if (Top()) LetGo(*Top());
    co_await WaitForTurn();
    Handle<StackView> view(Top());
    if (!view) co_return;
    LetGo(*view);
    std::optional<Turn> turn(std::in_place, *this);
    Handle<StackView> below;
    if (_entries.size() > 1) below = static_cast<StackView*>(_entries[_entries.size() - 2].view.Get());
    if (below) below->GetObject().SetActive(true);
    ModalBackdrop* backdrop = TopBackdrop();
    constexpr float fade = 0.16f;
    if (backdrop) backdrop->Fade(0, playAnimation ? fade : 0);
    Guarded([&] { view->WillPopExit(args); });
    if (below) Guarded([&] { below->WillPopEnter(args); });
    co_await PlayTransition(*view, false, below.Get(), playAnimation);
    if (backdrop) backdrop->GetObject().Destroy();
    view->GetObject().SetActive(false);
    Unlist(view.Get());
    // DidPopExit reports the player's choice. A listener may open the next window, so the turn ends first.
    turn.reset();
    Guarded([&] { view->DidPopExit(args); });
    if (below) Guarded([&] { below->DidPopEnter(args); });
    if (view) Remove(*view);  // else the whole layer was destroyed
}

// ---- activities ----

namespace {

// Covers the screen for a moment after a window was closed, also if that needed no animation. The second tap
// of a double tap must not reach what lies behind.
class ClosingCover : public TouchTarget {
public:
    bool Covers(Vector2) const override { return true; }
    void Created() override {
        constexpr float doubleTap = 0.2f;
        Single<Delays>().After(*this, doubleTap, [this] { GetObject().Destroy(); }, TimeKind::Real);
    }
};

}

Task<> ActivityContainer::Show(std::string key, Args args, bool playAnimation) {
    co_await Hide(key, false);
    auto* built = co_await Build<ActivityView>(key, std::move(args));
    if (built->_isLeaving) {
        Remove(*built);
        co_return;
    }
    built->_isBuilt = true;
    Handle<ActivityView> view(built);
    std::shared_ptr<const Args> kept = Find(key)->args;
    Reveal(*view, [&] { view->WillEnter(*kept); });
    if (!view) co_return;  // WillEnter has closed it
    co_await PlayTransition(*view, true, nullptr, playAnimation);
    if (view && !view->_isLeaving) Guarded([&] { view->DidEnter(*kept); });
}

Task<> ActivityContainer::Hide(std::string key, bool playAnimation) {
    const Entry* entry = Find(key);
    if (!entry) co_return;
    Handle<ActivityView> view(static_cast<ActivityView*>(entry->view.Get()));
    std::shared_ptr<const Args> args = entry->args;
    bool isLeaving = std::exchange(view->_isLeaving, true);
    if (!view->_isBuilt) {  // Initialize is still running and needs the window: Show() removes it
        Unlist(view.Get());
        co_return;
    }
    if (isLeaving && playAnimation) {  // a second tap on the close button
        while (view) co_await NextFrame(Life());
        co_return;
    }
    LetGo(*view);
    if (entry->backdrop) GetObject().InScene().Create("cover", &GetObject()).Add<ClosingCover>();
    if (!isLeaving) Guarded([&] { view->WillExit(*args); });
    co_await PlayTransition(*view, false, nullptr, playAnimation);
    if (!view) co_return;  // closed without animation in the meantime
    view->GetObject().SetActive(false);
    Unlist(view.Get());
    Guarded([&] { view->DidExit(*args); });
    if (view) Remove(*view);
}

bool ActivityContainer::GoBack() const {
    return std::ranges::any_of(_entries | std::views::reverse, [](const Entry& entry) {
        return entry.view && static_cast<ActivityView&>(*entry.view).GoBack();
    });
}

// ---- sheets ----

Task<int> SheetContainer::Register(std::string key) {
    co_await WaitForTurn();
    Turn turn(*this);
    auto* sheet = co_await Build<SheetView>(std::move(key), {});
    sheet->GetObject().SetActive(false);
    co_return static_cast<int>(_entries.size()) - 1;
}

Task<> SheetContainer::Show(int id, Args args, bool playAnimation) {
    co_await WaitForTurn();
    Turn turn(*this);
    SheetView* sheet = SheetOf(id);
    SheetView* before = _active != id ? ActiveSheet() : nullptr;
    auto kept = _entries[id].args = std::make_shared<const Args>(std::move(args));
    sheet->GetObject().SetActive(true);
    try {
        sheet->WillEnter(*kept);
    } catch (...) {
        sheet->GetObject().SetActive(_active == id);
        throw;
    }
    _active = id;
    if (before) Guarded([&] { before->WillExit(*kept); });
    MakeVisible(*sheet);
    std::vector<Task<>> movements;
    movements.push_back(PlayTransition(*sheet, true, before, playAnimation));
    if (before) movements.push_back(PlayTransition(*before, false, sheet, playAnimation));
    co_await WhenAll(std::move(movements));
    if (before) {
        before->GetObject().SetActive(false);
        Guarded([&] { before->DidExit(*kept); });
    }
    Guarded([&] { sheet->DidEnter(*kept); });
}

Task<> SheetContainer::Hide(bool playAnimation) {
    co_await WaitForTurn();
    SheetView* sheet = ActiveSheet();
    if (!sheet) co_return;
    Turn turn(*this);
    _active = -1;
    Args args;
    Guarded([&] { sheet->WillExit(args); });
    co_await PlayTransition(*sheet, false, nullptr, playAnimation);
    sheet->GetObject().SetActive(false);
    Guarded([&] { sheet->DidExit(args); });
}

Task<> SheetContainer::EnterAgain(Args args) {
    SheetView* sheet = ActiveSheet();
    if (!sheet) co_return;
    sheet->WillEnter(args);
    sheet->DidEnter(args);
}
