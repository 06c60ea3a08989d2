#pragma once

#include <functional>

#include "tools/art/shapes/pen.h"

// Draws the crescent between a form and the same form moved by `dy`. With dy > 0 it is the light under a top
// edge or the shade of a well, with dy < 0 the lip of a button. `trace` lays the path.
using Trace = std::function<void(Pen&)>;
void Rim(Pen& pen, const Trace& trace, double dy, Color color);
void Rim(Pen& pen, const Box& box, double radius, double dy, Color color, Corners corners = Corners::All);

// A thing that looks solid: a rounded body with an ink outline, light from above, a lip below and a shadow on
// the ground. `box` contains all of it.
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
    double flat = 0;  // height at both ends without gradient, which a nine-slice does not stretch

    Box Face() const {
        return {box.x + border, box.y + border, box.width - 2 * border, box.height - 2 * border - shadow};
    }
};
void DrawSolid(Pen& pen, const Solid& solid);

// Draws the title of a window, 128 high: a plate with two tails that hang behind it and fold forward under
// its edge.
struct RibbonColors {
    Color top, bottom, tail;
};
void DrawRibbon(Pen& pen, const RibbonColors& colors, double width);

// Draws an arrow that points up.
void DrawArrow(Pen& pen, Point centre, double size, const Colors& fill, double outline);

// Draws rays from the centre, each as wide as the gap beside it. They fade outwards.
void DrawRays(Pen& pen, Point centre, double radius, int count, Color inner, Color outer);

// Draws the soft shadow of a rounded box, `blur` wide.
void DrawSoftShadow(Pen& pen, const Box& box, double radius, double blur, Color color);

// Paints with `draw`, with one ink outline around everything and a copy of the outline `drop` lower.
void DrawOutlined(Pen& pen, double outline, double drop, const std::function<void(Pen&)>& draw);

void DrawCloud(Pen& pen, double width, double height, Color color);
