#include "tools/art/bake.h"

#include <algorithm>
#include <cmath>

namespace {

// Cuts the picture down to what is visible inside `limits`. The place is measured from `origin`. Where the
// limits leave room, one clear pixel stays around it, which keeps the edges smooth when the picture turns.
Cutout CutOut(const Picture& picture, const PixelBox& origin, const PixelBox& limits) {
    const PixelBox seen = VisibleBox(picture);
    if (seen.width == 0) return {};
    const int left = std::max(seen.x - 1, limits.x), top = std::max(seen.y - 1, limits.y);
    const int right = std::min(seen.x + seen.width + 1, limits.x + limits.width);
    const int bottom = std::min(seen.y + seen.height + 1, limits.y + limits.height);
    return {Cut(picture, {left, top, right - left, bottom - top}), left - origin.x, top - origin.y};
}

}  // namespace

std::array<Baked, densities.size()> Bake(const Shape& shape, int detail) {
    // Uses whole pixels of the coarsest density, so that the box starts on a pixel in all of them.
    constexpr int grid = int(1 / densities.back().pixelsPerUnit);
    auto whole = [](double size) { return grid * int(std::ceil(size / grid)); };
    const double zoom = shape.zoom, width = shape.width * zoom, height = shape.height * zoom;
    const double beyond = (shape.overflow + (shape.ink ? shape.inkWidth + shape.inkDrop : 0)) * zoom;
    const int margin = whole(beyond + 2);
    Picture drawn((whole(width) + 2 * margin) * detail, (whole(height) + 2 * margin) * detail);
    PaintOn(drawn, [&](cairo_t* context) {
        cairo_scale(context, detail, detail);
        cairo_translate(context, margin, margin);
        cairo_scale(context, zoom, zoom);
        if (shape.overflow == 0) {
            cairo_rectangle(context, 0, 0, shape.width, shape.height);
            cairo_clip(context);
        }
        shape.draw(context);
    });
    Picture ink;
    if (shape.ink)
        ink = Widen(drawn, shape.inkWidth * zoom * detail, shape.inkDrop * zoom * detail, 0xFFFFFFFF);

    const bool sliced = shape.left + shape.top + shape.right + shape.bottom > 0;
    std::array<Baked, densities.size()> result;
    for (size_t i = 0; i < densities.size(); i++) {
        // Each density is half the one before.
        const int factor = i == 0 ? detail : 2;
        drawn = Reduce(drawn, factor);
        if (shape.ink) ink = Reduce(ink, factor);
        const double scale = densities[i].pixelsPerUnit;
        const PixelBox bounds{int(margin * scale), int(margin * scale), int(std::ceil(width * scale)),
                              int(std::ceil(height * scale))};
        const PixelBox all{0, 0, drawn.width, drawn.height};
        // Nine-slices keep their borders, tiles meet at their edges without a gap.
        const bool open = shape.overflow > 0 || shape.ink;
        result[i].fill = sliced ? Cutout{Cut(drawn, bounds)} : CutOut(drawn, bounds, open ? all : bounds);
        if (shape.ink) result[i].ink = CutOut(ink, bounds, all);
    }
    return result;
}
