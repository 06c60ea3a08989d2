#include "tools/art/shapes/sheet.h"

// What strikes into the picture when a boss comes, and what a fallen hero comes back with.
namespace {

constexpr Color boltLight{0xFFF6C0}, boltEdge{0xFFAE1E};

// Covers the boss below the bolt that falls from right to left between the two.
constexpr double halfWidth = 1080, halfHeight = 1440;
const std::vector<Point> bolt{{-40, 666}, {242, 546}, {178, 494}, {470, 432}, {414, 372},
                              {738, 308}, {680, 256}, {926, 192}, {866, 142}, {1120, 30}};

void DrawHeroHalf(Pen& pen) {
    std::vector<Point> area = bolt;
    area.insert(area.end(), {{1120, halfHeight + 20}, {-40, halfHeight + 20}});
    const Point middle{430, 860};
    pen.Polygon(area).FillAround({0x6DB4FF, 0x4A90F4, 0x336BDD, 0x2850B8}, middle, 1000).Clip();
    DrawRays(pen, middle, 1500, 16, Color(0xBFE6FF, .4), Color(0xBFE6FF, .16));
    pen.End();
    const auto strike = [&](double lower, Color color, double width) {
        std::vector<Point> line = bolt;
        for (Point& point : line) point.y += lower;
        pen.Line(line).Stroke(color, width);
    };
    strike(10, ink, 44);
    strike(0, boltEdge, 28);
    strike(-1, boltLight, 12);
}

// Runs along the upper and lower edge; it repeats after two skulls.
constexpr double bandStep = 288;
void DrawBand(Pen& pen, const IconSource& icons) {
    pen.Round({0, 0, bandStep, 128}, 0).Fill(ink);
    for (double y : {0.0, 106.0}) {
        pen.Round({0, y, bandStep, 18}, 0).Fill(0x3F2168).Clip();
        for (double x = -18; x < bandStep + 60; x += 96)
            pen.Polygon({{x + 14, y}, {x + 62, y}, {x + 48, y + 18}, {x, y + 18}}).Fill(0xFFC93B);
        pen.End();
    }
    for (double x : {40.0, 184.0}) icons.DrawIcon(pen.Cairo(), "skull-and-crossbones", x, 30, 64);
}

// The left one; its feathers hang from the arm, the longest outside.
void DrawWing(Pen& pen) {
    struct Feather {
        double x, top, length, lean;
    };
    static constexpr Feather feathers[]{{196, 70, 104, -2}, {172, 62, 140, 0}, {146, 56, 172, 3},
                                        {118, 50, 198, 6},  {90, 48, 220, 9},  {62, 50, 236, 12}};
    const auto feather = [](Pen& pen, const Feather& f, double share, double inset, const Colors& fill) {
        const double half = 23 - inset, top = f.top + inset;
        pen.Turned({f.x, f.top}, f.lean);
        pen.Round({f.x - half, top, 2 * half, f.length * share - 2 * inset}, half).FillDown(fill);
        pen.End();
    };
    cairo_translate(pen.Cairo(), 24, 0);
    DrawOutlined(pen, 5, 2, [&](Pen& pen) {
        for (const Feather& f : feathers) {
            feather(pen, f, 1, 0, {0xC9BEDA, 0x9A8EB2});
            feather(pen, f, 1, 3.5, {0xFFFFFF, 0xF6EEFD, 0xDCCFEA});
        }
        for (const Feather& f : feathers) {
            feather(pen, f, .56, 0, {0xD9CFE8, 0xB4A8C9});
            feather(pen, f, .56, 3, {0xFFFFFF, 0xEDE2F7});
        }
        pen.Path([](cairo_t* cairo) {  // the arm
            cairo_move_to(cairo, 222, 14);
            cairo_curve_to(cairo, 170, 48, 120, 22, 72, 24);
            cairo_curve_to(cairo, 40, 26, 32, 50, 36, 78);
            cairo_curve_to(cairo, 90, 84, 170, 100, 222, 76);
            cairo_close_path(cairo);
        });
        pen.FillDown({0xFFFFFF, 0xF0E6FA});
    });
}

void DrawHalo(Pen& pen) {
    const Point centre{110, 42};
    pen.Oval(centre, 92, 28).Stroke(ink, 32).Stroke(0xF5A623, 22).Stroke(0xFFD23E, 15);
    pen.Path([&](cairo_t* cairo) {
        cairo_save(cairo);
        cairo_translate(cairo, centre.x, centre.y - 3);
        cairo_scale(cairo, 92, 28);
        cairo_arc(cairo, 0, 0, 1, 3.4, 5.2);
        cairo_restore(cairo);
    });
    pen.Stroke(0xFFF6C0, 6);
}

void DrawShopStar(Pen& pen, const Colors& fill) {
    pen.Star({28, 29}, 5, 24, 11.5, 3).Stroke(ink, 7).FillDown(fill);
}

}  // namespace

void AddDuel(ShapeList& list, const IconSource& icons) {
    Sheet sheet(list, "boss_fight", "boss_fight");
    sheet.Add("hero_half", halfWidth, halfHeight, DrawHeroHalf);
    sheet.Add("band", bandStep, 128, [&](Pen& pen) { DrawBand(pen, icons); });
    sheet.Add("boss_half", 8, 256, [](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0).FillDown({0x9C1A3E, 0xC92B42, 0xE5524C, 0xD8404A});
    });
    sheet.Add("versus", 420, 320, [&](Pen& pen) {
        pen.Turned({210, 160}, -4);
        icons.DrawIcon(pen.Cairo(), "text VS gold", 10, -40, 400);
        pen.End();
    });
    Sheet windows(list, "ui", "windows");
    windows.Add("angel_wing", 254, 310, DrawWing);
    windows.Add("halo", 220, 84, DrawHalo);
    windows.Add("star_on", 56, 56, [](Pen& pen) { DrawShopStar(pen, {0xFFE36B, 0xFFB629}); });
    windows.Add("star_off", 56, 56, [](Pen& pen) { DrawShopStar(pen, {0x6A4E8F, 0x563C78}); });
}
