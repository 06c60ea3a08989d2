#pragma once

#include <string>

#include "tools/art/icon_source.h"
#include "tools/art/shapes/pen.h"

// An icon without its outline, cleaned of the faint shadow that some cast on the ground.
class Cutout {
public:
    Cutout(const IconSource& icons, const std::string& icon, double size);
    Cutout(const Cutout&) = delete;
    ~Cutout();

    // What it covers of its square below the line `from`, all in units.
    struct Extent {
        double left, right, bottom;
    };
    Extent Measure(double from = 0) const;
    void Draw(Pen& pen, Point at) const;

private:
    uint32_t& Pixel(int x, int y) const;

    double _size;
    int _pixels;
    cairo_surface_t* _surface;
};

// Icons float in their square; this one stands on the lower edge of the square, in the middle.
void DrawStanding(Pen& pen, const IconSource& icons, const std::string& icon, Point at, double size);
