#pragma once
#include "ui/button.h"
#include "ui/label.h"
#include "words/direction_types.h"

// A button that opens a feature where something can be earned. It closes all windows first.
class DirectionItemUI : public Component {
public:
    Part<SpriteView> featureIcon;
    Part<Label> featureName;
    Part<Button> directionBtn;

    void Created() override;
    void Initialize(const DirectionConfig& config);

    FIELDS(featureIcon, featureName, directionBtn)

private:
    DirectionConfig _config;
};
