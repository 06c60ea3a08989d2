#pragma once
#include "base/event.h"
#include "ui/navigation/containers.h"

// The root of everything that lies over the game's world: holds the layers in which windows open. Their order
// on the screen stands in the layout "ui".
class UIController : public Component {
public:
    // Builds the layers. Whoever waits for them listens to OnInitialized of the controller that this gives,
    // which is raised in the next frame.
    static UIController& Open();
    static UIController* Current();
    // Null for a name without a layer.
    static WindowContainer* FindLayer(std::string_view name);
    static StackContainer* FindStack(std::string_view name) { return FindLayerOf<StackContainer>(name); }
    static ActivityContainer* FindActivities(std::string_view name) {
        return FindLayerOf<ActivityContainer>(name);
    }

    Event<> OnInitialized;

    // Units of the interface are those of the screen.
    static float GetCanvasScaleFactor() { return 1; }

    void Bind() override;
    void Started() override { OnInitialized.Raise(); }

private:
    template <class T>
    static T* FindLayerOf(std::string_view name) {
        return dynamic_cast<T*>(FindLayer(name));
    }
    void FadeCovered() const;
    // The player's way back: the topmost activity that takes it, or the modal that a tap beside it would
    // close.
    void GoBack() const;
};
