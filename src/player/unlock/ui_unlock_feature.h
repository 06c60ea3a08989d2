#pragma once
#include "base/event.h"
#include "engine/tween.h"
#include "player/unlock/unlock_feature_service.h"
#include "ui/button.h"
#include "ui/label.h"

// The lock over the button of a feature. It disappears when the feature is unlocked, even while the player
// looks at it.
class UIUnlockFeature : public Component {
public:
    FeatureType featureType = FeatureType::coming_soon;
    OptionalPart<Object> hideObj;              // shown only if the feature is unlocked
    OptionalPart<Object> hideWhenUnlockedObj;  // shown only while it is locked
    OptionalPart<Button> lockBtn;              // says what unlocks the feature
    OptionalPart<Label> localizedUnlockTxt;    // shows the same
    OptionalPart<UiRect> featureBtn;           // the icon of a new feature without a tab flies here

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
