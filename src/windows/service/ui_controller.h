#pragma once
#include "base/event.h"
#include "ui/navigation/containers.h"

// The root of everything above the game's world. It contains the layers in which windows open. The layout
// "ui" defines their order on the screen.
class UIController : public Component {
public:
    // Creates the layers. The controller that it returns raises `OnInitialized` in the next frame.
    static UIController& Open();
    static UIController* Current();
    // Null if there is no such layer.
    static WindowContainer* FindLayer(std::string_view name);
    static StackContainer* FindStack(std::string_view name) { return FindLayerOf<StackContainer>(name); }
    static ActivityContainer* FindActivities(std::string_view name) {
        return FindLayerOf<ActivityContainer>(name);
    }

    Event<> OnInitialized;

    // The interface uses the units of the screen.
    static float GetCanvasScaleFactor() { return 1; }

    void Bind() override;
    void Started() override { OnInitialized.Raise(); }

private:
    template <class T>
    static T* FindLayerOf(std::string_view name) {
        return dynamic_cast<T*>(FindLayer(name));
    }
    void FadeCovered() const;
    // Handles the back key. The topmost activity or window that accepts it gets it, or else the topmost modal
    // closes, if a tap beside it would close it, too.
    void GoBack() const;
};
