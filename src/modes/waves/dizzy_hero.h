#pragma once
#include "engine/draw.h"
#include "ui/ui_rect.h"

// Who has lost: he peeps over the ribbon of the window, holds on to it, and sees stars.
class DizzyHero : public Component {
public:
    Part<UiRect> face;  // from its eyes to the ribbon it is always as far
    Part<UiRect> eyes;
    std::vector<Part<SpriteView>> hands;

    void Created() override;

    FIELDS(face, eyes, hands)
};
