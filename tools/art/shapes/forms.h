#pragma once

#include <functional>

#include "tools/art/shapes/pen.h"

// The crescent between a form and the same form moved by `dy`: light under a top edge or the
// shade of a well (dy > 0), the lip of a button (dy < 0). `trace` lays the path.
using Trace = std::function<void(Pen&)>;
void Rim(Pen& pen, const Trace& trace, double dy, Color color);
void Rim(Pen& pen, const Box& box, double radius, double dy, Color color, Corners corners = Corners::All);

// Everything that looks like a solid thing one can touch: a rounded body with ink outline,
// light from above, a lip below and a shadow on the ground. `box` holds all of it.
struct Solid {
    Box box;
    double radius = 40;
    Colors fill;
    double border = 5;
    double light = 5;
    double lip = 0;
    Color lipColor;
    double shadow = 0;
    double lightAlpha = .55;
    double flat = 0;  // the gradient leaves out so much at both ends, which a nine-slice doesn't stretch

    Box Face() const {
        return {box.x + border, box.y + border, box.width - 2 * border, box.height - 2 * border - shadow};
    }
};
void DrawSolid(Pen& pen, const Solid& solid);

// The title of a window, 128 high: a plate whose tails hang behind it and fold forward under its edge.
struct RibbonColors {
    Color top, bottom, tail;
};
void DrawRibbon(Pen& pen, const RibbonColors& colors, double width);

// Points up.
void DrawArrow(Pen& pen, Point centre, double size, const Colors& fill, double outline);

// Rays from the centre, each as wide as the gap beside it, fading outwards.
void DrawRays(Pen& pen, Point centre, double radius, int count, Color inner, Color outer);

// Soft shadow of a rounded box, `blur` wide.
void DrawSoftShadow(Pen& pen, const Box& box, double radius, double blur, Color color);

// What `draw` paints, with an ink outline around all of it, which lies `drop` lower once more.
void DrawOutlined(Pen& pen, double outline, double drop, const std::function<void(Pen&)>& draw);

void DrawCloud(Pen& pen, double width, double height, Color color);
