#pragma once
#include "engine/draw.h"

// A picture in memory, 32 bits for each pixel: alpha, red, green, blue.
struct Pixels {
    uint32_t* first = nullptr;
    int width = 0;
    int height = 0;

    uint32_t* Row(int y) const { return first + static_cast<ptrdiff_t>(y) * width; }
};

// Draws a frame on machines without a graphics card; large windows use several cores. `pages` holds all pages
// by number; those that the list does not use may be empty.
void DrawPixels(const DrawList& list, const Pixels& window, std::span<const Pixels> pages);
