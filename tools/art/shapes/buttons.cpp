#include "tools/art/shapes/sheet.h"

namespace {

struct ButtonSize {
    const char* suffix;
    double radius, height, lip, shadow;
};
// The small size is for heights below 110.
constexpr ButtonSize buttonSizes[]{{"", 40, 132, 13, 7}, {"_small", 24, 84, 10, 5}};

Solid ButtonBody(const ButtonColors& colors, const Box& box, double radius, double lip, double shadow) {
    return {.box = box,
            .radius = radius,
            .fill = {colors.top, colors.bottom},
            .lip = lip,
            .lipColor = colors.lip,
            .shadow = shadow};
}

// Draws white strokes, and one ink outline around all of them if `outline` is above 0.
void DrawSign(Pen& pen, const std::vector<std::vector<Point>>& strokes, double width, double outline) {
    if (outline > 0)
        for (const auto& stroke : strokes) pen.Line(stroke).Stroke(ink, width + 2 * outline);
    for (const auto& stroke : strokes) pen.Line(stroke).Stroke(white, width);
}

struct SignButton {
    const char* name;
    const char* color;
    double edge, radius, width;
    std::vector<std::vector<Point>> strokes;  // in a square of 1, the middle of the face at 0, 0
    bool isOutlined = true;
};
const SignButton signButtons[]{
    {"close", "red", 100, 30, .13, {{{-.15, -.15}, {.15, .15}}, {{.15, -.15}, {-.15, .15}}}},
    {"plus", "green", 60, 17, .15, {{{-.17, 0}, {.17, 0}}, {{0, -.17}, {0, .17}}}, false},
    {"info", "blue", 60, 17, .14, {{{-.01, -.19}, {-.01, -.185}}, {{-.01, 0}, {-.01, .15}, {.05, .18}}}},
    {"info_large",
     "blue",
     116,
     34,
     .13,
     {{{-.01, -.19}, {-.01, -.185}}, {{-.01, -.01}, {-.01, .15}, {.05, .18}}}},
    {"question",
     "blue",
     92,
     27,
     .11,
     {{{-.12, -.1}, {-.07, -.19}, {.03, -.21}, {.11, -.16}, {.11, -.07}, {.01, .01}, {0, .07}},
      {{0, .225}, {0, .23}}}},
    {"menu", "blue", 92, 27, .1, {{{-.2, -.19}, {.2, -.19}}, {{-.2, 0}, {.2, 0}}, {{-.2, .19}, {.2, .19}}}},
    {"pause", "blue", 98, 29, .14, {{{-.13, -.16}, {-.13, .16}}, {{.13, -.16}, {.13, .16}}}},
    {"back", "blue", 92, 27, .12, {{{.08, -.19}, {-.11, 0}, {.08, .19}}}},
    {"next", "blue", 92, 27, .12, {{{-.08, -.19}, {.11, 0}, {-.08, .19}}}},
    {"copy",
     "blue",
     92,
     27,
     .08,
     {{{-.18, -.07}, {.06, -.07}, {.06, .2}, {-.18, .2}, {-.18, -.07}},
      {{-.06, -.2}, {.18, -.2}, {.18, .08}}}},
};

void DrawSignButton(Pen& pen, const SignButton& button) {
    const double e = button.edge, lip = e * .09, shadow = e * .05;
    Solid body = ButtonBody(Named(buttonColors, button.color), {0, 0, e, e}, button.radius, lip, shadow);
    body.border = e < 80 ? 4 : 5;
    body.light = e * .045;
    DrawSolid(pen, body);
    std::vector<std::vector<Point>> strokes = button.strokes;
    for (auto& stroke : strokes)
        for (Point& point : stroke) point = {e / 2 + point.x * e, (e - lip - shadow) / 2 + point.y * e};
    DrawSign(pen, strokes, button.width * e, !button.isOutlined ? 0 : e < 80 ? 3.5 : 5);
}

// The square buttons around the island of the home: an icon with its name below.
struct TileColors {
    const char* name;
    Color top, bottom;
};
constexpr TileColors tiles[]{{"tile_cream", 0xFFF3DA, 0xF3D6A4},
                             {"tile_gold", 0xFFDF7A, 0xFFB02E},
                             {"tile_violet", 0xC6A6FF, 0x9468EC},
                             {"tile_blue", 0xA6E3FF, 0x58AFF5}};

}  // namespace

void AddButtons(ShapeList& list) {
    Sheet sheet(list, "ui", "ui");
    for (const ButtonSize& size : buttonSizes) {
        const double side = size.radius + 6, bottom = size.radius * .85 + size.lip + size.shadow;
        for (const ButtonColors& colors : buttonColors) {
            for (bool down : {false, true}) {
                const std::string name =
                    std::string("button_") + colors.name + size.suffix + (down ? "_down" : "");
                const Box box{0, 0, 2 * side + 8, size.height};
                sheet.Add(name, box.width, box.height, {side, side, side, bottom}, [=](Pen& pen) {
                    DrawSolid(pen, ButtonBody(colors, box, size.radius, down ? 5 : size.lip, size.shadow));
                });
            }
        }
    }
    for (const SignButton& button : signButtons)
        sheet.Add(button.name, button.edge, button.edge,
                  [&button](Pen& pen) { DrawSignButton(pen, button); });
    for (const TileColors& tile : tiles) {
        sheet.Add(tile.name, 96, 116, {34, 34, 34, 40}, [&tile](Pen& pen) {
            DrawSolid(pen, {.box = {0, 0, 96, 116},
                            .radius = 28,
                            .fill = {tile.top, tile.bottom},
                            .border = 4,
                            .shadow = 4});
        });
    }
}
