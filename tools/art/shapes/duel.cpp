#include <cmath>
#include <numbers>

#include "tools/art/shapes/cast.h"
#include "tools/art/shapes/sheet.h"

// Pictures for the arrival of a boss, and for the return of a fallen hero.
namespace {

constexpr Color boltLight{0xFFF6C0}, boltEdge{0xFFAE1E};

// A bolt parts the picture: the boss stands above it, the hero below. On wide windows both halves go on with
// copies of boss_half and hero_side, each `boltRise` higher or lower than the one before.
constexpr double halfWidth = 1080, heroHeight = 1620, bossHeight = 1490, boltRise = 601.4;
const std::vector<Point> bolt{{-40, 666}, {242, 546}, {178, 494}, {470, 432}, {414, 372},
                              {738, 308}, {680, 256}, {926, 192}, {866, 142}, {1120, 30}};
constexpr Color heroGround{0x2850B8};

std::vector<Point> LowerBolt(double lower) {
    std::vector<Point> line = bolt;
    for (Point& point : line) point.y += lower;
    return line;
}

void StrikeBolt(Pen& pen, double lower) {
    pen.Line(LowerBolt(lower + 10)).Stroke(ink, 44);
    pen.Line(LowerBolt(lower)).Stroke(boltEdge, 28);
    pen.Line(LowerBolt(lower - 1)).Stroke(boltLight, 12);
}

Pen& TraceBelowBolt(Pen& pen) {
    std::vector<Point> area = bolt;
    area.insert(area.end(), {{1120, heroHeight + 20}, {-40, heroHeight + 20}});
    return pen.Polygon(area);
}

void DrawHeroHalf(Pen& pen) {
    const Point middle{430, 860};
    TraceBelowBolt(pen).FillAround({0x6DB4FF, 0x4A90F4, 0x336BDD, heroGround}, middle, 1000).Clip();
    DrawRays(pen, middle, 1500, 16, Color(0xBFE6FF, .4), Color(0xBFE6FF, .16));
    // Towards both sides it becomes as plain as hero_side.
    const double soft = 200;
    const Colors plain{heroGround, heroGround.Fade(.45), heroGround.Fade(0)};
    pen.Round({0, 0, soft, heroHeight}, 0).FillAcross(plain);
    pen.Round({halfWidth - soft, 0, soft, heroHeight}, 0).FillAcross({plain.rbegin(), plain.rend()});
    pen.End();
    StrikeBolt(pen, 0);
}

void DrawHeroSide(Pen& pen) {
    TraceBelowBolt(pen).Fill(heroGround);
    StrikeBolt(pen, 0);
}

// Its shades run along the bolt, so that its copies fit together. The upper edge has one colour.
void DrawBossHalf(Pen& pen) {
    const double lower = 800, shaded = 740,
                 degrees = std::atan2(boltRise, halfWidth) * 180 / std::numbers::pi;
    const Point start{0, 649 + lower};  // of the bolt, at the left edge
    std::vector<Point> area = LowerBolt(lower);
    area.insert(area.end(), {{1120, -20}, {-40, -20}});
    pen.Polygon(area).Clip();
    pen.Turned(start, -degrees);
    pen.Round({-1000, start.y - 2000, 3000, 2200}, 0)
        .FillDown({0x9C1A3E, 0xC92B42, 0xE5524C, 0xD8404A}, start.y - shaded, start.y);
    pen.End();
    pen.End();
    StrikeBolt(pen, lower);
}

// The band along the upper and the lower edge. It repeats after two skulls.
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

// The left wing, whiter than its icon.
void DrawWing(Pen& pen, const IconSource& icons) {
    cairo_t* cairo = pen.Cairo();
    icons.DrawIcon(cairo, "wing", 8, 8, 294, 6);
    cairo_push_group(cairo);
    icons.DrawIcon(cairo, "bare wing", 8, 8, 294);
    cairo_set_operator(cairo, CAIRO_OPERATOR_ATOP);
    cairo_set_source_rgba(cairo, 1, 1, 1, .55);
    cairo_paint(cairo);
    cairo_pop_group_to_source(cairo);
    cairo_paint(cairo);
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

// The eye of a beaten hero. The game mirrors it for the right eye.
void DrawDizzyEye(Pen& pen) {
    const Point centre{42, 45};
    pen.Oval(centre, 36, 39).Fill(ink);
    pen.Oval(centre, 30, 33).FillDown({white, white, 0xE3DAF0});
    pen.Path([&](cairo_t* cairo) {
        for (int i = 0; i <= 60; ++i) {
            const double angle = i * .235, reach = 1.5 + i * .4;
            cairo_line_to(cairo, centre.x + reach * std::cos(angle),
                          centre.y + reach * 1.08 * std::sin(angle));
        }
    });
    pen.Stroke(ink, 6);
}

// A hand. Two of them hold the ribbon over which the hero looks.
void DrawGrip(Pen& pen, const Colors& skin) {
    const auto hand = [&]() -> Pen& {
        return pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 8, 42);
            cairo_curve_to(cairo, 8, 16, 22, 8, 43, 8);
            cairo_curve_to(cairo, 64, 8, 78, 16, 78, 42);
            cairo_line_to(cairo, 78, 62);
            cairo_curve_to(cairo, 78, 84, 55, 84, 54, 74);
            cairo_curve_to(cairo, 52, 88, 33, 88, 32, 74);
            cairo_curve_to(cairo, 31, 84, 8, 84, 8, 62);
            cairo_close_path(cairo);
        });
    };
    hand().Stroke(ink, 12).FillDown(skin);
    Rim(pen, [&](Pen&) { hand(); }, 5, white.Fade(.5));
    for (double x : {32.0, 54.0}) pen.Line({{x, 42}, {x, 72}}).Stroke(ink, 5);
}

void DrawShopStar(Pen& pen, const Colors& fill) {
    pen.Star({28, 29}, 5, 24, 11.5, 3).Stroke(ink, 7).FillDown(fill);
}

}  // namespace

void AddDuel(ShapeList& list, const IconSource& icons) {
    Sheet sheet(list, "boss_fight", "boss_fight");
    sheet.Add("hero_half", halfWidth, heroHeight, DrawHeroHalf);
    sheet.Add("hero_side", halfWidth, 740, DrawHeroSide).zoom = .5;
    sheet.Add("boss_half", halfWidth, bossHeight, DrawBossHalf).zoom = .5;
    sheet.Add("band", bandStep, 128, [&](Pen& pen) { DrawBand(pen, icons); });
    sheet.Add("versus", 420, 320, [&](Pen& pen) {
        pen.Turned({210, 160}, -4);
        icons.DrawIcon(pen.Cairo(), "text VS gold", 10, -40, 400);
        pen.End();
    });
    Sheet windows(list, "ui", "windows");
    windows.Add("angel_wing", 310, 310, [&](Pen& pen) { DrawWing(pen, icons); });
    windows.Add("halo", 220, 84, DrawHalo);
    windows.Add("dizzy_eye", 84, 90, DrawDizzyEye);
    windows.Add("grip", 86, 92, [](Pen& pen) { DrawGrip(pen, handColors); });
    windows.Add("grip_106", 86, 92, [](Pen& pen) { DrawGrip(pen, djinnHandColors); });
    windows.Add("star_on", 56, 56, [](Pen& pen) { DrawShopStar(pen, {0xFFE36B, 0xFFB629}); });
    windows.Add("star_next", 56, 56, [](Pen& pen) {
        DrawShopStar(pen, {0xFFE36B, 0xFFB629});
        pen.Star({28, 29}, 5, 15, 7, 2).Fill(0x8A5A2B);
    });
    windows.Add("star_off", 56, 56, [](Pen& pen) { DrawShopStar(pen, {0x6A4E8F, 0x563C78}); });
}
