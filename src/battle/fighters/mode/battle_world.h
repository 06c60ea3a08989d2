#pragma once
#include "engine/object.h"

// The measure of all battles. Places, speeds and ranges are in units of the field, of which 11.7 lie side by
// side on every screen. While a wave is fought
//
//             x -5.9            0            5.9  7.7
//                ┌───────────────────────────┐
//                │                           │  longer screens show more of the sky
//        y  0    │ ------- far lane -------- │
//        y -1    │    hero               ←   │  enemies     where they stand: their feet
//        y -2    │ ------- near lane ------- │              shots that fall deeper are lost
//                │ ========== bag ========== │
//                └───────────────────────────┘
//
// and while the player packs, the whole field lies higher and is a little smaller: MapManager::SlideTo. So
// what moves in a battle hangs below the field, and Position() there is what this measure means.
//
// Pictures are made for the screen. Whatever shows one hangs below an object that has the scale
// UNITS_PER_PIXEL. Who stands lower is drawn over who stands higher: SortLayer.
struct BattleWorld {
    static constexpr float VIEW_WIDTH = 11.7f;
    static constexpr float PIXELS_PER_UNIT = 1080 / VIEW_WIDTH;
    static constexpr float UNITS_PER_PIXEL = VIEW_WIDTH / 1080;
    static constexpr float VIEW_BOTTOM = -20.8f;  // in the world, whose points lie all below 0

    static constexpr float LANE = -1;        // the middle one, where the hero stands
    static constexpr float LANE_SPREAD = 1;  // enemies come up to so far above and below it

    static constexpr float WALK = 23.4f;  // from one stop to the next: two views
};

// Keeps a battle's camera on the field's lower edge and as wide as the window, also when that changes its
// shape.
class BattleView : public Component {
public:
    void Created() override { Fit(); }
    void Update(float) override { Fit(); }

private:
    void Fit();
};
