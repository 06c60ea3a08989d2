#pragma once
#include "engine/draw.h"
#include "ui/ui_rect.h"

// The hero after a defeat: dizzy, he peeps over the ribbon of the window and holds on to it. The layout
// stands in assets/windows/waves.json; the window gives him his portrait.
class BeatenHero : public Component {
public:
    Part<UiRect> face;
    Part<UiRect> eyes;  // over those of the portrait
    std::vector<Part<SpriteView>> hands;

    void Enabled() override;  // he drops in

    FIELDS(face, eyes, hands)
};
