#include <cmath>
#include <string>

#include "tools/art/shapes/sheet.h"

// The parts of the tower, which the layout stacks, and the evening around it.
namespace {

struct Roof {
    const char* name;
    double eaves, ridge, rise;  // half the widths at its lower and upper edge, and the height between them
};
constexpr Roof roofs[]{
    {"roof_top", 290, 196, 116}, {"roof_middle", 414, 262, 116}, {"roof_low", 430, 350, 66}};
constexpr double eavesDrop = 46, border = 8;

void DrawRoof(Pen& pen, const Roof& roof) {
    const double R = roof.eaves, r = roof.ridge, h = roof.rise;
    cairo_translate(pen.Cairo(), R + border, h + border);
    const auto form = [&]() -> Pen& {
        return pen.Path([&](cairo_t* cairo) {
            cairo_move_to(cairo, -R, -26);
            cairo_curve_to(cairo, 70 - R, 14, -r - 40, -40, -r, -h);
            cairo_line_to(cairo, r, -h);
            cairo_curve_to(cairo, r + 40, -40, R - 70, 14, R, -26);
            cairo_curve_to(cairo, R + 4, 16, R - 40, eavesDrop, R - 90, eavesDrop);
            cairo_line_to(cairo, 90 - R, eavesDrop);
            cairo_curve_to(cairo, 40 - R, eavesDrop, -R - 4, 16, -R, -26);
            cairo_close_path(cairo);
        });
    };
    form().Stroke(ink, 2 * border).FillDown({0x8FF5E2, 0x4FCFC2, 0x249A9C, 0x1A7F88}).Clip();
    // Rows of tiles with light on their left sides.
    constexpr int rows = 11;
    for (int row = 0; row < rows; ++row) {
        const double share = (row - (rows - 1) / 2) / 5.6;
        const auto ridge = [&](double shift, Color color, double width) {
            pen.Path([&](cairo_t* cairo) {
                const double bend = share * r * 1.06, low = share * (R - 60);
                cairo_move_to(cairo, share * r + shift, 10 - h);
                cairo_curve_to(cairo, bend + shift, -h * .5, bend + (low - bend) * .4 + shift, -h * .16,
                               low + shift, 18);
            });
            pen.Stroke(color, width);
        };
        ridge(7, white.Fade(.28), 5);
        ridge(0, {0x0C5F68, .6}, 7);
    }
    pen.Round({-R, 18, 2 * R, 40}, 0).Fill({0x0C5F68, .45});
    pen.Line({{66 - R, 30}, {R - 66, 30}}).Stroke(0xC97A12, 17).Stroke(0xFFD65C, 11);
    pen.Line({{70 - R, 27}, {R - 70, 27}}).Stroke(0xFFF3B0, 3);
    pen.End();
    pen.Line({{18 - r, -h + 11}, {r - 18, -h + 11}}).Stroke(white.Fade(.6), 7);
}

void DrawWindow(Pen& pen) {
    const auto frame = [&](double inset) -> Pen& {
        return pen.Path([&](cairo_t* cairo) {
            cairo_move_to(cairo, 4 + inset, 118 - inset);
            cairo_arc(cairo, 46, 46, 42 - inset, M_PI, 2 * M_PI);
            cairo_line_to(cairo, 88 - inset, 118 - inset);
            cairo_close_path(cairo);
        });
    };
    frame(0).Stroke(ink, 8).FillDown({0xFFF3A8, 0xFFD65C, 0xFFB93E}).Clip();
    for (const auto& bar : {std::vector<Point>{{46, 0}, {46, 120}}, {{0, 66}, {92, 66}}})
        pen.Line(bar).Stroke(ink, 6);
    pen.End();
    frame(9).Stroke(white.Fade(.35), 4);
}

void DrawLantern(Pen& pen) {
    pen.Line({{32, 0}, {32, 34}}).Stroke(ink, 6);
    pen.Round({5, 30, 54, 64}, 24).Fill(ink);
    pen.Round({11, 36, 42, 52}, 18).FillAcross({0xFF9A82, 0xFF6B5E, 0xD93A44});
    pen.Round({19, 42, 26, 40}, 13).FillDown({0xFFF6C0, 0xFFD65C});
    for (double y : {30.0, 84.0}) {
        pen.Round({17, y - 4, 30, 14}, 5).Fill(ink);
        pen.Round({21, y, 22, 6}, 3).Fill(0xFFC93B);
    }
}

// The walls and posts under the roofs. The game stretches them.
void AddWalls(Sheet& sheet) {
    sheet.Add("wall", 64, 160, {20, 90, 20, 20}, [](Pen& pen) {
        pen.Round({0, 0, 64, 160}, 0).Fill(ink);
        // Shade below the eaves.
        pen.Round({8, 8, 48, 144}, 0).FillDown({0xD9AE85, 0xF3DBB6, 0xFFF1D8, 0xFFF3DC}, 40, 90);
    });
    sheet.Add("post", 48, 64, {0, 14, 0, 14}, [](Pen& pen) {
        pen.Round({0, 0, 48, 64}, 0).Fill(ink);
        pen.Round({7, 7, 34, 50}, 0).FillAcross({0xFFA08E, 0xF4665F, 0xC8323F});
        pen.Round({12, 7, 5, 50}, 0).Fill(white.Fade(.35));
    });
    // The open floor, lit from its middle, and its boards.
    sheet.Add("room", 160, 120, [](Pen& pen) {
        pen.Round({0, 0, 160, 120}, 0).FillAround({0xB285F0, 0x9468D6, 0x6A46AC, 0x3F2768}, {80, 62}, 96);
    });
    sheet.Add("boards", 8, 100, [](Pen& pen) {
        pen.Round({0, 0, 8, 100}, 0).FillDown({0xA87048, 0x7A4C32});
        pen.Round({0, 0, 8, 10}, 0).Fill(0xE0AA70);
        for (double y : {34.0, 66.0}) pen.Round({0, y, 8, 5}, 0).Fill({0x4F2E20, .75});
    });
}

void AddEvening(Sheet& sheet) {
    sheet.Add("sky", 8, 256, [](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0)
            .FillDown({0x2B1F73, 0x3A2B90, 0x5036AE, 0x6A45C9, 0x9A5CBF, 0xD377B0, 0xF08BA8, 0xFAB3A0,
                       0xFFD59A, 0xFFDDA8, 0xFFE3B4, 0xFFE3B4, 0xFFE3B4});
    });
    // White clouds. The layout tints them: dark ones high up, rosy ones below.
    sheet.Add("cloud", 264, 130, [](Pen& pen) { DrawCloud(pen, 264, 130, white); });
    sheet.Add("moon", 140, 140, [](Pen& pen) {
        pen.Circle({70, 70}, 66).FillDown({0xFFFBE2, 0xFFF0B8});
        for (const auto& [at, radius] :
             {std::pair{Point{48, 52}, 12.0}, {{90, 44}, 7}, {{84, 92}, 15}, {{50, 98}, 6}})
            pen.Circle(at, radius).Fill({0xE9CF8A, .5});
    });
    sheet
        .Add("stars", 1080, 640,
             [](Pen& pen) {
                 uint32_t chance = 7;
                 const auto draw = [&](double limit) {
                     return (chance = chance * 1664525 + 1013904223) / 4294967296.0 * limit;
                 };
                 for (int star = 0; star < 44; ++star) {
                     const Point at{draw(1080), draw(620)};
                     const double size = 1.8 + draw(2.6), light = 1 - at.y / 900;
                     pen.Circle(at, size).Fill(white.Fade(light * (.4 + size / 8)));
                     if (size > 3.8) pen.Star(at, 4, 12, 2.6).Fill(white.Fade(light));
                 }
             })
        .zoom = .6;
}

}  // namespace

void AddTower(ShapeList& list) {
    Sheet sheet(list, "tower", "tower");
    for (const Roof& roof : roofs)
        sheet.Add(roof.name, 2 * (roof.eaves + border), roof.rise + eavesDrop + 2 * border,
                  [&roof](Pen& pen) { DrawRoof(pen, roof); });
    sheet.Add("window", 92, 122, DrawWindow);
    sheet.Add("lantern", 64, 100, DrawLantern);
    AddWalls(sheet);
    AddEvening(sheet);
}
