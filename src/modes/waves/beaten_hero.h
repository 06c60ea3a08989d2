#pragma once
#include "engine/draw.h"
#include "ui/ui_rect.h"

// The dizzy hero in the window after a defeat: the face looks over the ribbon, and the hands hold on to it.
// The layout is in assets/windows/waves.json; the window sets the portrait.
class BeatenHero : public Component {
public:
    Part<UiRect> face;
    Part<UiRect> eyes;  // drawn over the eyes of the portrait
    std::vector<Part<SpriteView>> hands;

    void Enabled() override;  // plays the entrance

    FIELDS(face, eyes, hands)
};
