#pragma once

#include <cairo.h>

#include <cstdint>
#include <filesystem>
#include <functional>
#include <vector>

// A drawn picture: premultiplied 0xAARRGGBB pixels, as cairo keeps them.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint32_t> pixels;

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}
    uint32_t* Row(int y) { return pixels.data() + size_t(y) * width; }
    const uint32_t* Row(int y) const { return pixels.data() + size_t(y) * width; }
};

struct PixelBox {
    int x = 0, y = 0, width = 0, height = 0;
};

// Lets `draw` paint on the picture with cairo. One unit is one pixel.
void PaintOn(Picture& picture, const std::function<void(cairo_t*)>& draw);
// Returns how many pixels one unit of the target has.
double PixelsPerUnit(cairo_t* target);
// Paints the picture at the origin of the target. One pixel is one unit.
void PaintPicture(cairo_t* target, const Picture& picture);

// Returns the picture at 1/factor of its size. Each pixel is the mean of a square.
Picture Reduce(const Picture& picture, int factor);
// Returns the silhouette in one colour, `radius` pixels wider, together with a copy of it `drop` pixels
// lower.
Picture Widen(const Picture& picture, double radius, double drop, uint32_t colour);
// Returns the smallest box that contains everything visible; an empty one for an empty picture.
PixelBox VisibleBox(const Picture& picture);
Picture Cut(const Picture& picture, const PixelBox& box);

void SavePicture(const Picture& picture, const std::filesystem::path& file);
// Returns an empty picture if the file is missing or damaged.
Picture LoadPicture(const std::filesystem::path& file);
