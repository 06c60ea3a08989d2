#include "tools/art/shapes/forms.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "tools/art/looks.h"
#include "tools/art/picture.h"

using std::numbers::pi;

void Rim(Pen& pen, const Trace& trace, double dy, Color color) {
    cairo_t* cairo = pen.Cairo();
    trace(pen);
    pen.Clip();
    cairo_push_group_with_content(cairo, CAIRO_CONTENT_ALPHA);
    cairo_paint(cairo);
    cairo_set_operator(cairo, CAIRO_OPERATOR_CLEAR);
    cairo_translate(cairo, 0, dy);
    trace(pen);
    cairo_fill(cairo);
    cairo_pattern_t* crescent = cairo_pop_group(cairo);
    cairo_set_source_rgba(cairo, color.r, color.g, color.b, color.a);
    cairo_mask(cairo, crescent);
    cairo_pattern_destroy(crescent);
    pen.End();
}

void Rim(Pen& pen, const Box& box, double radius, double dy, Color color, Corners corners) {
    Rim(pen, [&](Pen& pen) { pen.Round(box, radius, corners); }, dy, color);
}

void DrawSolid(Pen& pen, const Solid& solid) {
    const Box body{solid.box.x, solid.box.y, solid.box.width, solid.box.height - solid.shadow};
    const Box face = solid.Face();
    const double inner = std::max(0.0, solid.radius - solid.border);
    if (solid.shadow > 0) pen.Round(body.Moved(0, solid.shadow), solid.radius).Fill(ink.Fade(.35));
    pen.Round(body, solid.radius).Fill(ink);
    pen.Round(face, inner).FillDown(solid.fill, face.y + solid.flat, face.Bottom() - solid.lip - solid.flat);
    if (solid.lip > 0) Rim(pen, face, inner, -solid.lip, solid.lipColor);
    if (solid.light > 0) Rim(pen, face, inner, solid.light, white.Fade(solid.lightAlpha));
}

void DrawRibbon(Pen& pen, const RibbonColors& colors, double width) {
    const double tail = 46, plateHeight = 116, low = 124;
    for (bool right : {false, true}) {
        const auto x = [&](double from) { return right ? width - from : from; };
        pen.Polygon({{x(3), 28}, {x(tail + 36), 28}, {x(tail + 36), low}, {x(3), low}, {x(27), 76}}, 2)
            .Fill(colors.tail)
            .Stroke(ink, 6);
    }
    const Box plate{tail, 0, width - 2 * tail, plateHeight};
    pen.Round(plate, 15).Fill(ink);
    pen.Round(plate.Inset(6), 10).FillDown({colors.top, colors.bottom});
    pen.Round({plate.x + 16, plate.y + 10, plate.width - 32, 6}, 3).Fill(white.Fade(.45));
}

void DrawArrow(Pen& pen, Point centre, double size, const Colors& fill, double outline) {
    const double half = size / 2, stem = size * .19;
    pen.Polygon({{centre.x, centre.y - half},
                 {centre.x + half, centre.y},
                 {centre.x + stem, centre.y},
                 {centre.x + stem, centre.y + half},
                 {centre.x - stem, centre.y + half},
                 {centre.x - stem, centre.y},
                 {centre.x - half, centre.y}},
                size * .06);
    if (outline > 0) pen.Stroke(ink, 2 * outline);
    pen.FillDown(fill);
}

void DrawRays(Pen& pen, Point centre, double radius, int count, Color inner, Color outer) {
    pen.Path([&](cairo_t* cairo) {
        for (int i = 0; i < count; ++i) {
            const double from = 2 * pi * (i - .25) / count - pi / 2, to = from + pi / count;
            cairo_move_to(cairo, centre.x, centre.y);
            cairo_line_to(cairo, centre.x + radius * std::cos(from), centre.y + radius * std::sin(from));
            cairo_line_to(cairo, centre.x + radius * std::cos(to), centre.y + radius * std::sin(to));
            cairo_close_path(cairo);
        }
    });
    pen.FillAround({inner, outer}, centre, radius);
}

void DrawSoftShadow(Pen& pen, const Box& box, double radius, double blur, Color color) {
    // Draws nested boxes. Each one adds what is still missing for a smooth slope.
    const int layers = 20;
    double reached = 0;
    for (int i = 1; i <= layers; ++i) {
        const double depth = double(i) / layers, wanted = color.a * depth * depth * (3 - 2 * depth);
        const double inset = blur * (depth - .5 / layers);
        pen.Round(box.Inset(inset), radius + blur - inset)
            .Fill(Color(color).Fade((wanted - reached) / (1 - reached) / color.a));
        reached = wanted;
    }
}

void DrawOutlined(Pen& pen, double outline, double drop, const std::function<void(Pen&)>& draw) {
    cairo_t* target = pen.Cairo();
    cairo_matrix_t matrix;
    cairo_get_matrix(target, &matrix);
    const double scale = PixelsPerUnit(target);
    cairo_surface_t* surface = cairo_get_target(target);
    Picture picture(cairo_image_surface_get_width(surface), cairo_image_surface_get_height(surface));
    PaintOn(picture, [&](cairo_t* context) {
        cairo_set_matrix(context, &matrix);
        Pen inner(context);
        draw(inner);
    });
    cairo_save(target);
    cairo_identity_matrix(target);
    PaintPicture(target, Widen(picture, outline * scale, drop * scale, inkColour));
    PaintPicture(target, picture);
    cairo_restore(target);
}

void DrawCloud(Pen& pen, double width, double height, Color color) {
    // Draws the puffs as one group, so that they do not show through each other.
    cairo_push_group(pen.Cairo());
    const auto puff = [&](double x, double y, double radius) {
        pen.Circle({x * width, y * height}, radius * height).Fill(color);
    };
    puff(.3, .52, .34), puff(.54, .42, .42), puff(.74, .6, .3);
    pen.Oval({width / 2, height * .74}, width / 2, height * .26).Fill(color);
    cairo_pop_group_to_source(pen.Cairo());
    cairo_paint_with_alpha(pen.Cairo(), .93);
}
