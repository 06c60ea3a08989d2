#pragma once

#include <array>

#include "tools/art/picture.h"
#include "tools/art/shape.h"

// The two sets of pages: one for windows as wide as the reference screen, one for small ones.
struct Density {
    const char* name;
    double pixelsPerUnit;
};
inline constexpr std::array<Density, 2> densities{{{"full", 1}, {"half", 0.5}}};

// The visible part of a picture, and its place from the top left of the box, in pixels.
struct Cutout {
    Picture pixels;
    int x = 0, y = 0;
};

struct Baked {
    Cutout fill, ink;
};

// Draws the shape with `detail` pixels per unit, then reduces it smoothly for each density.
std::array<Baked, densities.size()> Bake(const Shape& shape, int detail);
