#pragma once

#include <cairo.h>

#include <cstdint>
#include <vector>

struct Color {
    double r = 0, g = 0, b = 0, a = 1;

    constexpr Color() = default;
    constexpr Color(uint32_t hex, double alpha = 1)
        : r((hex >> 16 & 255) / 255.0), g((hex >> 8 & 255) / 255.0), b((hex & 255) / 255.0), a(alpha) {}
    constexpr Color Fade(double alpha) const {
        Color color = *this;
        color.a *= alpha;
        return color;
    }
};

inline constexpr Color ink{0x2B1B3D};  // every outline
inline constexpr Color white{0xFFFFFF};

// The colours of a gradient, evenly spaced from the top or from the centre.
using Colors = std::vector<Color>;

struct Point {
    double x = 0, y = 0;
};

struct Box {
    double x = 0, y = 0, width = 0, height = 0;

    constexpr double Right() const { return x + width; }
    constexpr double Bottom() const { return y + height; }
    constexpr Point Centre() const { return {x + width / 2, y + height / 2}; }
    constexpr Box Inset(double by) const { return {x + by, y + by, width - 2 * by, height - 2 * by}; }
    constexpr Box Moved(double dx, double dy) const { return {x + dx, y + dy, width, height}; }
};

enum class Corners { All, Top };

// Draws with cairo in few words. Functions named after a form (Round, Oval, Polygon, ...) start a new path.
// Fill, Stroke and similar ones paint the path and keep it, so that calls can be chained.
class Pen {
public:
    explicit Pen(cairo_t* target) : _cairo(target) {}
    cairo_t* Cairo() const { return _cairo; }

    Pen& Round(const Box& box, double radius, Corners corners = Corners::All);
    Pen& Oval(Point centre, double radiusX, double radiusY);
    Pen& Circle(Point centre, double radius) { return Oval(centre, radius, radius); }
    // The path is closed. Each corner is cut by an arc that starts `radius` before it.
    Pen& Polygon(const std::vector<Point>& points, double radius = 0);
    Pen& Line(const std::vector<Point>& points);
    // The star has `points` outer tips and as many inner ones. The first tip points up.
    Pen& Star(Point centre, int points, double outer, double inner, double radius = 0);
    // Traces a free path: `draw` calls cairo itself.
    template <class Draw>
    Pen& Path(Draw draw) {
        cairo_new_path(_cairo);
        draw(_cairo);
        return *this;
    }

    Pen& Fill(Color color);
    // The gradient runs down the height of the path, or between two given heights.
    Pen& FillDown(const Colors& colors);
    Pen& FillDown(const Colors& colors, double from, double to);
    Pen& FillAcross(const Colors& colors);
    Pen& FillAround(const Colors& colors, Point centre, double radius);
    Pen& Stroke(Color color, double width);
    Pen& Dashes(Color color, double width, double on, double off);

    // Keeps everything that is painted before the matching End() inside the current path.
    Pen& Clip();
    Pen& Turned(Point around, double degrees);
    Pen& End();

private:
    Pen& FillPattern(cairo_pattern_t* pattern, const Colors& colors);

    cairo_t* _cairo;
};
