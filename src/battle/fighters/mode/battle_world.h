#pragma once
#include "engine/object.h"

// Positions, speeds and ranges in battles are in units of the field, which is 11.7 units wide on every
// screen. During a fight:
//
//             x -5.9            0            5.9  7.7
//                ┌───────────────────────────┐
//                │                           │  longer screens show more of the sky
//        y  0    │ ------- far lane -------- │
//        y -1    │    hero               ←   │  enemies     where they stand: their feet
//        y -2    │ ------- near lane ------- │
//                │ ========== bag ========== │
//                └───────────────────────────┘
//
// While the player packs, the whole field is higher up and a little smaller: see MapManager::SlideTo. So
// everything that moves in a battle is a child of the field, and its Position() is in these units.
//
// Pictures are made in pixels of the screen. An object that shows one is therefore below an object with the
// scale UNITS_PER_PIXEL. What stands lower is drawn over what stands higher: see SortLayer.
struct BattleWorld {
    static constexpr float VIEW_WIDTH = 11.7f;
    static constexpr float PIXELS_PER_UNIT = 1080 / VIEW_WIDTH;
    static constexpr float UNITS_PER_PIXEL = VIEW_WIDTH / 1080;
    static constexpr float VIEW_BOTTOM = -20.8f;  // in the world; all of the view is below 0

    static constexpr float LANE = -1;        // the middle one, where the hero stands
    static constexpr float LANE_SPREAD = 1;  // enemies walk this far above and below it

    static constexpr float WALK = 23.4f;  // from one stop to the next: two views
};

// Fits the camera to the width of the window, also when the window changes. The lower edge of the view stays
// at the lower edge of the field.
class BattleView : public Component {
public:
    void Created() override { Fit(); }
    void Update(float) override { Fit(); }

private:
    void Fit();
};
