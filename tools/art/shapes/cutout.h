#pragma once

#include <string>

#include "tools/art/icon_source.h"
#include "tools/art/shapes/pen.h"

// An icon without its outline, and without the faint shadow that some icons throw on the ground.
class Cutout {
public:
    Cutout(const IconSource& icons, const std::string& icon, double size);
    Cutout(const Cutout&) = delete;
    ~Cutout();

    // The part of the square that the icon covers below the line `from`, in units.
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

// Draws an icon that stands on the lower edge of its square, in the middle. Usually icons float in their
// square.
void DrawStanding(Pen& pen, const IconSource& icons, const std::string& icon, Point at, double size);
