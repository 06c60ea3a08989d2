#pragma once
#include "base/task.h"
#include "ui/navigation/args.h"
#include "ui/ui_rect.h"

// The component at the root of a window's layout. Containers build it, call its hooks and take it away again;
// the arguments live as long as the window.
class WindowView : public Component {
public:
    // Awaited before the window enters: reads the arguments, fills widgets, listens to buttons.
    virtual Task<> Initialize(const Args& args) { co_return; }
    // After it has left, before it is destroyed.
    virtual void Cleanup() {}

    const std::string& Key() const { return GetObject().Name(); }

private:
    friend Task<> PlayTransition(WindowView& window, bool isEnter, WindowView* partner, bool play);
    int _transitions = 0;  // begun so far
};

// A window on a stack. Pushing brings it in over the one before, popping takes it away again.
class StackView : public WindowView {
public:
    virtual void WillPushEnter(const Args& args) {}
    virtual void DidPushEnter(const Args& args) {}
    virtual void WillPushExit(const Args& args) {}
    virtual void DidPushExit(const Args& args) {}
    virtual void WillPopEnter(const Args& args) {}
    virtual void DidPopEnter(const Args& args) {}
    virtual void WillPopExit(const Args& args) {}
    virtual void DidPopExit(const Args& args) {}
};
class ScreenView : public StackView {};
class ModalView : public StackView {};

// A window that comes and goes by itself.
class FreeView : public WindowView {
public:
    virtual void WillEnter(const Args& args) {}
    virtual void DidEnter(const Args& args) {}
    virtual void WillExit(const Args& args) {}
    virtual void DidExit(const Args& args) {}
};
class ActivityView : public FreeView {
public:
    // The player's way back, which reaches the topmost window first: true when it goes no further.
    virtual bool GoBack() { return false; }

private:
    friend class ActivityContainer;
    bool _isBuilt = false;
    bool _isLeaving = false;
};
class SheetView : public FreeView {};
