#pragma once
#include "ui/button.h"
#include "ui/label.h"
#include "words/direction_types.h"

// A button that leads to a feature where something can be earned. Everything that is open closes first.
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
