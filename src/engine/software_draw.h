#pragma once
#include "engine/draw.h"

// A picture in memory, 32 bits a pixel: alpha, red, green, blue.
struct Pixels {
    uint32_t* first = nullptr;
    int width = 0;
    int height = 0;

    uint32_t* Row(int y) const { return first + static_cast<ptrdiff_t>(y) * width; }
};

// Works out a frame on machines without a graphics card, on more cores the larger it is. `pages` are found by
// their numbers; those that the list does not name may be empty.
void DrawPixels(const DrawList& list, const Pixels& window, std::span<const Pixels> pages);
