#pragma once
#include "base/task.h"
#include "ui/navigation/args.h"
#include "ui/ui_rect.h"

// The component at the root of a window's layout. Containers create it, call its hooks and destroy it. The
// arguments live as long as the window.
class WindowView : public Component {
public:
    // Runs before the window appears: reads the arguments, fills widgets, listens to buttons.
    virtual Task<> Initialize(const Args& args) { co_return; }
    // Runs after the window has closed, before it is destroyed.
    virtual void Cleanup() {}

    const std::string& Key() const { return GetObject().Name(); }

private:
    friend Task<> PlayTransition(WindowView& window, bool isEnter, WindowView* partner, bool play);
    int _transitions = 0;  // number of transitions begun
};

// A window on a stack. Push shows it on top of the one before, Pop removes it.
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

// A window that opens and closes independently of others.
class FreeView : public WindowView {
public:
    virtual void WillEnter(const Args& args) {}
    virtual void DidEnter(const Args& args) {}
    virtual void WillExit(const Args& args) {}
    virtual void DidExit(const Args& args) {}
};
class ActivityView : public FreeView {
public:
    // Handles the back key, which the topmost window gets first. Returns true if nothing else has to react.
    virtual bool GoBack() { return false; }

private:
    friend class ActivityContainer;
    bool _isBuilt = false;
    bool _isLeaving = false;
};
class SheetView : public FreeView {};
