#pragma once
#include "player/tracking/firebase_tracker.h"
#include "ui/ui_rect.h"

// The card of a product. Reports to the tracker each time the whole card becomes visible.
class ItemVisible : public Component {
public:
    virtual const std::string& GameProductId() const = 0;

    void CheckLogEventTracking(bool isVisible, ProductShowPositionType positionType, bool forceLog) {
        if (isVisible && (forceLog || !_isVisible)) LogTracking(positionType);
        _isVisible = isVisible;
    }
    void LogTracking(ProductShowPositionType positionType) const {
        FirebaseTracker::LogProductShow(GameProductId(), positionType, -1);
    }
    const UiRect& RectTransform() const { return *GetObject().Find<UiRect>(); }

private:
    bool _isVisible = false;
};
