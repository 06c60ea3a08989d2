#pragma once
#include "ui/navigation/transition.h"
#include "ui/touch.h"

// Marks what darkens everything behind a window. Only the topmost window with a backdrop is visible: windows
// below it fade out while its backdrop appears, and return when it goes.
class Backdrop : public Component {};

// A layer of windows. A window is created from the template of its key when it opens, and destroyed when it
// has closed: nothing is left of an earlier opening. Opening takes at least one frame. If it fails, the
// window is removed and the caller gets the exception.
class WindowContainer : public Component {
public:
    struct Entry {
        Handle<WindowView> view;
        std::shared_ptr<const Args> args;
        std::string key;
        Handle<DrawGroup> backdrop;  // the group that fades with the window; null without a backdrop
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

    // Fades windows that lie behind the backdrop of another one. Runs before each drawing, from the topmost
    // layer down. `left` tells how visible the layers above leave this one, 0 to 1; returns it for the next.
    float FadeCovered(float left) const;

protected:
    // Marks the container as busy while one change lasts. Others wait in WaitForTurn(), in their order.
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

    // Creates a window of the container's kind and initialises it, still invisible. Its entry is the last.
    template <class View>
    Task<View*> Build(std::string key, Args args) {
        WindowView* built = co_await Build(std::move(key), std::move(args), [](const WindowView* view) {
            return dynamic_cast<const View*>(view) != nullptr;
        });
        co_return static_cast<View*>(built);
    }
    // Runs `willEnter` and makes the window visible. If the hook throws, the window is removed.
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
    static void LetGo(const WindowView& view);  // a window that closes lets touches through
    void Unlist(const WindowView* view);
    void Remove(WindowView& view);  // also destroys the window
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

    // Both wait until a running change has ended.
    Task<> Push(std::string key, Args args, PushOptions options);
    // Does nothing if no window is open.
    Task<> Pop(bool playAnimation, Args args = {});

    StackView* Top() const;
    // Handles a tap beside the window. Returns false if the window must be answered, if none is open, or
    // while one is opening or closing.
    bool TryDismiss();

    FIELDS(hasBackdrops)

private:
    class ModalBackdrop;
    void AddBackdrop(const PushOptions& options);  // behind the newest window
    ModalBackdrop* TopBackdrop() const;
};

// Windows side by side, each key at most once: opening it again replaces the earlier one.
class ActivityContainer : public WindowContainer {
public:
    Task<> Show(std::string key, Args args, bool playAnimation);
    // Does nothing if the window is not open.
    Task<> Hide(std::string key, bool playAnimation);
    // Hands the back key to the windows, the newest first. Returns true if one of them has used it.
    bool GoBack() const;
};

// The tabs of a window. Each is created once and then kept. At most one is visible.
class SheetContainer : public WindowContainer {
public:
    Task<int> Register(std::string key);  // creates the tab and returns its id
    Task<> Show(int id, Args args, bool playAnimation);
    Task<> Hide(bool playAnimation);

    int ActiveSheetId() const { return _active; }  // -1 for none
    SheetView* ActiveSheet() const { return _active < 0 ? nullptr : SheetOf(_active); }
    // Calls the active tab's enter hooks again, with new arguments.
    Task<> EnterAgain(Args args);

private:
    SheetView* SheetOf(int id) const { return static_cast<SheetView*>(_entries[id].view.Get()); }

    int _active = -1;
};
