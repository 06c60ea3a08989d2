#pragma once
#include "ui/navigation/transition.h"
#include "ui/touch.h"

// Marks what darkens the things behind a window. Only the topmost window that has one is to be seen: those
// below it fade out while its backdrop comes, and return when it goes.
class Backdrop : public Component {};

// A layer of windows. Each window is built from the template of its key when it opens and destroyed when it
// has left, so it never meets the leftovers of an earlier opening. Opening takes at least one frame; an error
// in it reaches the caller and leaves nothing behind.
class WindowContainer : public Component {
public:
    struct Entry {
        Handle<WindowView> view;
        std::shared_ptr<const Args> args;
        std::string key;
        Handle<DrawGroup> backdrop;  // the group that it fades with; null without one
    };

    // From the start of an opening or closing to its end.
    bool IsInTransition() const { return _isInTransition; }
    const std::vector<Entry>& Entries() const { return _entries; }
    const Entry* Find(std::string_view key) const;
    template <class T>
    T* FindView(std::string_view key) const {
        for (const Entry& entry : _entries) {
            if (T* view = entry.key == key ? dynamic_cast<T*>(entry.view.Get()) : nullptr) return view;
        }
        return nullptr;
    }

    // Before each drawing, from the topmost layer down: gives its windows what those above them leave to be
    // seen, 0 to 1, and says what is left for the layers below.
    float FadeCovered(float left) const;

protected:
    // Holds the container for one change. Taken by whoever has waited longest.
    class Turn {
    public:
        explicit Turn(WindowContainer& container) : _container(container) {
            container._isInTransition = true;
        }
        ~Turn() {
            if (_container) _container->_isInTransition = false;
        }
        Turn(const Turn&) = delete;

    private:
        Handle<WindowContainer> _container;
    };
    Task<> WaitForTurn();

    // A new window of the container's kind, initialised but not yet to be seen; its entry is the last one.
    template <class View>
    Task<View*> Build(std::string key, Args args) {
        WindowView* built = co_await Build(std::move(key), std::move(args), [](const WindowView* view) {
            return dynamic_cast<const View*>(view) != nullptr;
        });
        co_return static_cast<View*>(built);
    }
    // Runs its hook before it is seen, which is the last step that may fail.
    template <class Hook>
    void Reveal(WindowView& view, Hook willEnter) {
        try {
            willEnter();
        } catch (...) {
            Remove(view);
            throw;
        }
        MakeVisible(view);
    }
    static void MakeVisible(const WindowView& view);
    static void LetGo(const WindowView& view);  // it leaves: fingers go through it
    void Unlist(const WindowView* view);
    void Remove(WindowView& view);  // and destroys it
    void Destroyed() override;

    std::vector<Entry> _entries;

private:
    Task<WindowView*> Build(std::string key, Args args, bool (*isRightKind)(const WindowView*));
    static Task<> InitializeView(WindowView& view, std::shared_ptr<const Args> args);

    bool _isInTransition = false;
};

// Screens, or modals with their backdrops: the newest lies on top.
class StackContainer : public WindowContainer {
public:
    struct PushOptions {
        bool playAnimation = true;
        bool closeOnBackdrop = true;
        float backdropAlpha = 0.7f;
    };
    bool hasBackdrops = false;

    // Both wait until a change that is going on has ended.
    Task<> Push(std::string key, Args args, PushOptions options);
    // Does nothing when there is no window.
    Task<> Pop(bool playAnimation, Args args = {});

    StackView* Top() const;
    // What a tap beside the window does; false when it must be answered, or while nothing is open.
    bool TryDismiss();

    FIELDS(hasBackdrops)

private:
    class ModalBackdrop;
    void AddBackdrop(const PushOptions& options);  // below the newest window
    ModalBackdrop* TopBackdrop() const;
};

// Windows side by side, each key at most once: opening it again replaces the earlier one.
class ActivityContainer : public WindowContainer {
public:
    Task<> Show(std::string key, Args args, bool playAnimation);
    // Does nothing when it is not there.
    Task<> Hide(std::string key, bool playAnimation);
    // Offers the way back to its windows, the newest first: true when one has taken it.
    bool GoBack() const;
};

// The tabs of a window. Each is built when it is first asked for and then kept; at most one is shown.
class SheetContainer : public WindowContainer {
public:
    Task<int> Register(std::string key);  // gives its id
    Task<> Show(int id, Args args, bool playAnimation);
    Task<> Hide(bool playAnimation);

    int ActiveSheetId() const { return _active; }  // -1 for none
    SheetView* ActiveSheet() const { return _active < 0 ? nullptr : SheetOf(_active); }
    // The active one takes new arguments where it stands.
    Task<> EnterAgain(Args args);

private:
    SheetView* SheetOf(int id) const { return static_cast<SheetView*>(_entries[id].view.Get()); }

    int _active = -1;
};
