#pragma once
#include "player/tracking/firebase_tracker.h"
#include "ui/ui_rect.h"

// The card of a product. Each time the player gets to see all of it, that is reported.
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
