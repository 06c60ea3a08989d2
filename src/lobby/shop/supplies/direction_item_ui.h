#pragma once
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"
#include "words/direction_types.h"

// A button that opens a feature where something can be earned. It closes all windows first. If the feature is
// locked, the button is grey and says what unlocks it.
class DirectionItemUI : public Component {
public:
    Part<SpriteView> featureIcon;
    Part<Label> featureName;
    Part<BaseButtonUI> directionBtn;
    Part<Object> lockObj;

    void Created() override;
    void Initialize(const DirectionConfig& config);

    FIELDS(featureIcon, featureName, directionBtn, lockObj)

private:
    DirectionConfig _config;
};
