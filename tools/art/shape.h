#pragma once

#include <cairo.h>

#include <functional>
#include <string>
#include <vector>

class IconSource;

// A picture drawn in code. Sizes are units of the reference screen (1080 wide).
struct Shape {
    std::string atlas;  // atlas key
    std::string name;   // sprite name
    std::string page;   // pages group pictures that are shown together: "ui", "stage_1", ...
    double width = 0, height = 0;
    std::function<void(cairo_t*)> draw;               // in units, y down, origin top left; runs on any thread
    double left = 0, top = 0, right = 0, bottom = 0;  // nine-slice borders, 0 = none
    bool ink =
        false;  // also bake the widened white silhouette, which the game draws behind all parts of a figure
    double inkWidth = 3.2;
    double inkDrop = 0;  // adds a copy of the silhouette this much lower (letters)
    double zoom = 1;     // above 1 for pictures that the game enlarges, so that they stay sharp
    double overflow =
        0;  // how far it may draw beyond its box, as an icon's outline does; everything else is cut off
};

using ShapeList = std::vector<Shape>;

// Returns every picture that is drawn in code. The shapes may keep the reference to the icons.
ShapeList AllShapes(const IconSource& icons);
