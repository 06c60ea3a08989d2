#pragma once
#include "base/event.h"
#include "engine/tween.h"
#include "player/unlock/unlock_feature_service.h"
#include "ui/button.h"
#include "ui/label.h"

// The lock over a feature's button. Goes when the feature opens, also while the player looks at it.
class UIUnlockFeature : public Component {
public:
    FeatureType featureType = FeatureType::coming_soon;
    OptionalPart<Object> hideObj;              // shown only when the feature is open
    OptionalPart<Object> hideWhenUnlockedObj;  // shown only while it is locked
    OptionalPart<Button> lockBtn;              // tells what opens it
    OptionalPart<Label> localizedUnlockTxt;    // shows the same
    OptionalPart<UiRect> featureBtn;           // where the icon of the new feature flies, without a tab

    Event<> onUnlock;

    void Created() override;
    void Enabled() override { LoadFeatureUnlock(); }

    FIELDS(featureType, hideObj, hideWhenUnlockedObj, lockBtn, localizedUnlockTxt, featureBtn)

private:
    void LoadFeatureUnlock();
    void Unlock();
    void SayWhy();

    std::string _localizedUnlockString;
    Tween _wobble;
};
