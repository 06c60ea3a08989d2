#pragma once
#include "words/direction_types.h"
#include "ui/button.h"
#include "ui/label.h"

// A button that leads to a feature where something can be earned. Everything that is open closes first.
class DirectionItemUI : public Component {
public:
    Part<SpriteView> featureIcon;
    Part<Label> featureName;
    Part<Button> directionBtn;

    void Created() override;
    void Initialize(const DirectionConfig& config);

    template <class F>
    void Fields(F& f) {
        f(featureIcon, "featureIcon");
        f(featureName, "featureName");
        f(directionBtn, "directionBtn");
    }

private:
    DirectionConfig _config;
};
