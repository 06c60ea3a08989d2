#pragma once
#include "engine/delay.h"
#include "engine/draw.h"
#include "ui/ui_rect.h"

// Small operations on objects and lists that every feature uses.
class Extension {
public:
    // These do nothing for an object that is null or destroyed.
    static void Show(Object* object) { SetActive(object, true); }
    static void Hide(Object* object) { SetActive(object, false); }
    static void Show(Component* component) { SetActive(component ? &component->GetObject() : nullptr, true); }
    static void Hide(Component* component) {
        SetActive(component ? &component->GetObject() : nullptr, false);
    }

    // Calls `callback` later, unless the owner's object is inactive, becomes inactive or is destroyed. Battle
    // speed changes the game time, which the first of these two counts.
    static Delays::Ticket StartDelayMethod(Component& owner, float seconds, std::function<void()> callback);
    static Delays::Ticket StartDelayMethodRealTime(Component& owner, float seconds,
                                                   std::function<void()> callback);
    // Calls `callback` at the end of a frame, after `frameCount` frames; at once for 0.
    static Delays::Ticket StartDelayMethodByFrame(Component& owner, int frameCount,
                                                  std::function<void()> callback);

    static void ChangeAlpha(Drawable& drawable, float alpha) { drawable.color.a = alpha; }

    static UiRoot* GetCanvas(const UiRect& rect) { return rect.GetObject().FindInParents<UiRoot>(); }
    // The size that anchors and `size` give, in the whole screen or in a parent of the given size.
    static float GetWidth(const UiRect& rect) { return GetWidth(rect, Screen::WIDTH); }
    static float GetHeight(const UiRect& rect) { return GetHeight(rect, Single<Screen>().Height()); }
    static float GetWidth(const UiRect& rect, float parentWidth) {
        return (rect.anchorMax.x - rect.anchorMin.x) * parentWidth + rect.size.x;
    }
    static float GetHeight(const UiRect& rect, float parentHeight) {
        return (rect.anchorMax.y - rect.anchorMin.y) * parentHeight + rect.size.y;
    }
    static void ChangeAnchorX(UiRect& rect, float value) { rect.position.x = value; }
    static void ChangeAnchorY(UiRect& rect, float value) { rect.position.y = value; }
    static void ChangeSizeX(UiRect& rect, float value) { rect.size.x = value; }
    static void ChangeSizeY(UiRect& rect, float value) { rect.size.y = value; }

    // Moves an element. `newIndex` is its index in the changed list.
    template <class T>
    static void Move(std::vector<T>& list, size_t oldIndex, size_t newIndex) {
        auto from = list.begin() + static_cast<std::ptrdiff_t>(oldIndex);
        auto to = list.begin() + static_cast<std::ptrdiff_t>(newIndex);
        if (oldIndex < newIndex) {
            std::rotate(from, from + 1, to + 1);
        } else {
            std::rotate(to, from, from + 1);
        }
    }
    // Does nothing if the list does not hold the element.
    template <class T>
    static void MoveElement(std::vector<T>& list, const T& element, size_t newIndex) {
        auto place = std::ranges::find(list, element);
        if (place != list.end()) Move(list, static_cast<size_t>(place - list.begin()), newIndex);
    }

private:
    static void SetActive(Object* object, bool active);
};
