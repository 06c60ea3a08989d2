#include "tools/art/shapes/cutout.h"

#include <algorithm>

namespace {
constexpr int detail = 4;                      // pixels for one unit
constexpr uint32_t faint = 96, visible = 128;  // of 255
}  // namespace

Cutout::Cutout(const IconSource& icons, const std::string& icon, double size)
    : _size(size),
      _pixels(int(size * detail)),
      _surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, _pixels, _pixels)) {
    cairo_t* cairo = cairo_create(_surface);
    icons.DrawIcon(cairo, "bare " + icon, 0, 0, _pixels);
    cairo_destroy(cairo);
    cairo_surface_flush(_surface);
    for (int y = 0; y < _pixels; ++y)
        for (int x = 0; x < _pixels; ++x)
            if (Pixel(x, y) >> 24 < faint) Pixel(x, y) = 0;
    cairo_surface_mark_dirty(_surface);
}

Cutout::~Cutout() { cairo_surface_destroy(_surface); }

uint32_t& Cutout::Pixel(int x, int y) const {
    unsigned char* row =
        cairo_image_surface_get_data(_surface) + y * cairo_image_surface_get_stride(_surface);
    return reinterpret_cast<uint32_t*>(row)[x];
}

Cutout::Extent Cutout::Measure(double from) const {
    int left = _pixels, right = 0, bottom = 0;
    for (int y = int(from * detail); y < _pixels; ++y) {
        for (int x = 0; x < _pixels; ++x) {
            if (Pixel(x, y) >> 24 < visible) continue;
            left = std::min(left, x), right = std::max(right, x + 1), bottom = y + 1;
        }
    }
    return {double(left) / detail, double(right) / detail, double(bottom) / detail};
}

void Cutout::Draw(Pen& pen, Point at) const {
    cairo_save(pen.Cairo());
    cairo_translate(pen.Cairo(), at.x, at.y);
    cairo_scale(pen.Cairo(), _size / _pixels, _size / _pixels);
    cairo_set_source_surface(pen.Cairo(), _surface, 0, 0);
    cairo_pattern_set_filter(cairo_get_source(pen.Cairo()), CAIRO_FILTER_GOOD);
    cairo_paint(pen.Cairo());
    cairo_restore(pen.Cairo());
}

void DrawStanding(Pen& pen, const IconSource& icons, const std::string& icon, Point at, double size) {
    const Cutout cutout(icons, icon, size);
    const Cutout::Extent extent = cutout.Measure();
    cutout.Draw(pen, {at.x + (size - extent.left - extent.right) / 2, at.y + size - extent.bottom});
}
