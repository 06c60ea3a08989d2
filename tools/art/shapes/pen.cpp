#include "tools/art/shapes/pen.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using std::numbers::pi;

Pen& Pen::Round(const Box& box, double radius, Corners corners) {
    const double r = std::min({radius, box.width / 2, box.height / 2});
    cairo_new_path(_cairo);
    cairo_arc(_cairo, box.x + r, box.y + r, r, pi, 1.5 * pi);
    cairo_arc(_cairo, box.Right() - r, box.y + r, r, 1.5 * pi, 2 * pi);
    if (corners == Corners::All) {
        cairo_arc(_cairo, box.Right() - r, box.Bottom() - r, r, 0, .5 * pi);
        cairo_arc(_cairo, box.x + r, box.Bottom() - r, r, .5 * pi, pi);
    } else {
        cairo_line_to(_cairo, box.Right(), box.Bottom());
        cairo_line_to(_cairo, box.x, box.Bottom());
    }
    cairo_close_path(_cairo);
    return *this;
}

Pen& Pen::Oval(Point centre, double radiusX, double radiusY) {
    cairo_new_path(_cairo);
    cairo_save(_cairo);
    cairo_translate(_cairo, centre.x, centre.y);
    cairo_scale(_cairo, radiusX, radiusY);
    cairo_arc(_cairo, 0, 0, 1, 0, 2 * pi);
    cairo_restore(_cairo);
    cairo_close_path(_cairo);
    return *this;
}

Pen& Pen::Polygon(const std::vector<Point>& points, double radius) {
    cairo_new_path(_cairo);
    const size_t count = points.size();
    for (size_t i = 0; i < count; ++i) {
        const Point before = points[(i + count - 1) % count], here = points[i],
                    after = points[(i + 1) % count];
        const auto towards = [&](Point to) {
            const double length = std::hypot(to.x - here.x, to.y - here.y);
            const double share = std::min(radius, length / 2) / length;
            return Point{here.x + (to.x - here.x) * share, here.y + (to.y - here.y) * share};
        };
        const Point in = towards(before), out = towards(after);
        const double bend = .5523;  // turns a right angle into a quarter of a circle
        cairo_line_to(_cairo, in.x, in.y);
        cairo_curve_to(_cairo, in.x + (here.x - in.x) * bend, in.y + (here.y - in.y) * bend,
                       out.x + (here.x - out.x) * bend, out.y + (here.y - out.y) * bend, out.x, out.y);
    }
    cairo_close_path(_cairo);
    return *this;
}

Pen& Pen::Line(const std::vector<Point>& points) {
    cairo_new_path(_cairo);
    for (Point point : points) cairo_line_to(_cairo, point.x, point.y);
    return *this;
}

Pen& Pen::Star(Point centre, int points, double outer, double inner, double radius) {
    std::vector<Point> corners;
    for (int i = 0; i < 2 * points; ++i) {
        const double angle = pi * i / points - pi / 2, reach = i % 2 ? inner : outer;
        corners.push_back({centre.x + reach * std::cos(angle), centre.y + reach * std::sin(angle)});
    }
    return Polygon(corners, radius);
}

Pen& Pen::Fill(Color color) {
    cairo_set_source_rgba(_cairo, color.r, color.g, color.b, color.a);
    cairo_fill_preserve(_cairo);
    return *this;
}

Pen& Pen::FillDown(const Colors& colors) {
    double left, top, right, bottom;
    cairo_path_extents(_cairo, &left, &top, &right, &bottom);
    return FillDown(colors, top, bottom);
}

Pen& Pen::FillDown(const Colors& colors, double from, double to) {
    return FillPattern(cairo_pattern_create_linear(0, from, 0, to), colors);
}

Pen& Pen::FillAcross(const Colors& colors) {
    double left, top, right, bottom;
    cairo_path_extents(_cairo, &left, &top, &right, &bottom);
    return FillPattern(cairo_pattern_create_linear(left, 0, right, 0), colors);
}

Pen& Pen::FillAround(const Colors& colors, Point centre, double radius) {
    return FillPattern(cairo_pattern_create_radial(centre.x, centre.y, 0, centre.x, centre.y, radius),
                       colors);
}

Pen& Pen::FillPattern(cairo_pattern_t* pattern, const Colors& colors) {
    for (size_t i = 0; i < colors.size(); ++i) {
        const Color& color = colors[i];
        const double at = colors.size() > 1 ? i / (colors.size() - 1.0) : 0;
        cairo_pattern_add_color_stop_rgba(pattern, at, color.r, color.g, color.b, color.a);
    }
    cairo_set_source(_cairo, pattern);
    cairo_pattern_destroy(pattern);
    cairo_fill_preserve(_cairo);
    return *this;
}

Pen& Pen::Stroke(Color color, double width) {
    cairo_set_source_rgba(_cairo, color.r, color.g, color.b, color.a);
    cairo_set_line_width(_cairo, width);
    cairo_set_line_join(_cairo, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(_cairo, CAIRO_LINE_CAP_ROUND);
    cairo_stroke_preserve(_cairo);
    return *this;
}

Pen& Pen::Dashes(Color color, double width, double on, double off) {
    const double dashes[] = {on, off};
    cairo_set_dash(_cairo, dashes, 2, 0);
    Stroke(color, width);
    cairo_set_dash(_cairo, nullptr, 0, 0);
    return *this;
}

Pen& Pen::Clip() {
    cairo_save(_cairo);
    cairo_clip(_cairo);
    return *this;
}

Pen& Pen::Turned(Point around, double degrees) {
    cairo_save(_cairo);
    cairo_translate(_cairo, around.x, around.y);
    cairo_rotate(_cairo, degrees * pi / 180);
    cairo_translate(_cairo, -around.x, -around.y);
    return *this;
}

Pen& Pen::End() {
    cairo_restore(_cairo);
    return *this;
}
