#pragma once
#include "engine/draw.h"

// A picture in memory, 32 bits for each pixel: alpha, red, green, blue.
struct Pixels {
    uint32_t* first = nullptr;
    int width = 0;
    int height = 0;

    uint32_t* Row(int y) const { return first + static_cast<ptrdiff_t>(y) * width; }
};

// A number for each tile of a window, which stands for everything that is drawn there.
using TileHashes = std::vector<size_t>;

// Draws a frame on machines without a graphics card; large windows use several cores. `pages` holds all pages
// by number; those that the list does not use may be empty.
//
// With `shown`, only tiles that differ from the last frame are drawn. It describes the pixels that `window`
// holds, and is updated. Clear it when `window` gets other memory or another size.
void DrawPixels(const DrawList& list, const Pixels& window, std::span<const Pixels> pages,
                TileHashes* shown = nullptr);
