#include "tools/art/shapes/sheet.h"

// Small things that fly, glow and burst. The game tints the white ones.
namespace {

void DrawIceShard(Pen& pen) {
    const Point tip{22, 3}, left{4, 62}, right{40, 56}, foot{18, 82}, ridge{24, 48};
    pen.Polygon({tip, right, foot, left}, 3).Stroke(ink, 6).Fill(0x8FDCFF);
    pen.Polygon({tip, ridge, foot, left}).Fill(0xD6F6FF);
    pen.Polygon({ridge, right, foot}).Fill(0x5CB4EE);
}

void DrawCoin(Pen& pen) {
    const Point centre{23, 23};
    pen.Circle(centre, 23).Fill(ink);
    pen.Circle(centre, 19.5).FillDown({0xFFE98A, 0xF0A020});
    pen.Circle(centre, 14).FillDown({0xFFD04A, 0xFFE48A});
    pen.Polygon({{14, 29}, {13, 17}, {18.5, 22}, {23, 15}, {27.5, 22}, {33, 17}, {32, 29}}, 1).Fill(0xD9860F);
}

void DrawPuff(Pen& pen) {
    const std::pair<Point, double> balls[]{{{32, 38}, 22}, {{18, 32}, 15}, {{44, 28}, 17}, {{30, 22}, 16}};
    for (const auto& [at, radius] : balls) pen.Circle(at, radius).Fill(0xDCD3EA);
    for (const auto& [at, radius] : balls) pen.Circle({at.x - 1.5, at.y - 3}, radius - 3.5).Fill(white);
}

// A feather that falls from the wings of a hero who rises again.
void DrawFeather(Pen& pen) {
    const auto vane = [&]() -> Pen& {
        return pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 17, 68);
            cairo_curve_to(cairo, 4, 54, 3, 30, 18, 14);
            cairo_curve_to(cairo, 24, 8, 32, 5, 40, 5);
            cairo_curve_to(cairo, 44, 16, 44, 26, 41, 35);
            cairo_line_to(cairo, 34, 36);
            cairo_line_to(cairo, 38, 43);
            cairo_curve_to(cairo, 34, 54, 26, 63, 17, 68);
            cairo_close_path(cairo);
        });
    };
    const auto quill = [&]() -> Pen& {
        return pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 11, 83);
            cairo_curve_to(cairo, 15, 62, 22, 38, 35, 15);
        });
    };
    quill().Stroke(ink, 11);
    vane().Stroke(ink, 8).FillDown({white, 0xF1EAFB, 0xD3C8E6});
    quill().Stroke(0xB9A9D6, 3.5);
}

void AddBits(Sheet& sheet) {
    sheet.Add("feather", 50, 90, DrawFeather);
    sheet.Add("star", 128, 128, [](Pen& pen) {
        pen.Star({64, 64}, 8, 56, 27, 1)
            .Stroke(0xFF9A2E, 10)
            .FillAround({white, 0xFFF6C0, 0xFFF0A8}, {64, 64}, 56);
    });
    sheet.Add("spark", 40, 10,
              [](Pen& pen) { pen.Polygon({{0, 5}, {28, 0}, {40, 5}, {28, 10}}, 3).Fill(white); });
    sheet.Add("twinkle", 56, 56, [](Pen& pen) { pen.Star({28, 28}, 4, 28, 8, 5).Fill(white); });
    sheet.Add("puff", 64, 64, DrawPuff);
    sheet.Add("diamond", 26, 26, [](Pen& pen) {
        pen.Polygon({{13, 2}, {24, 13}, {13, 24}, {2, 13}}, 2)
            .Stroke(0xE8890F, 4)
            .FillDown({0xFFF3A8, 0xFFC93B});
    });
    sheet.Add("plus", 36, 36, [](Pen& pen) {
        pen.Polygon({{13, 3},
                     {23, 3},
                     {23, 13},
                     {33, 13},
                     {33, 23},
                     {23, 23},
                     {23, 33},
                     {13, 33},
                     {13, 23},
                     {3, 23},
                     {3, 13},
                     {13, 13}},
                    3)
            .Stroke(ink, 6)
            .Fill(white);
    });
    sheet.Add("bubble", 32, 32, [](Pen& pen) {
        pen.Circle({16, 16}, 14).Fill(white.Fade(.45)).Stroke(white, 3);
        pen.Circle({11, 11}, 3.5).Fill(white);
    });
    sheet.Add("confetti", 16, 24, [](Pen& pen) { pen.Round({0, 0, 16, 24}, 4).Fill(white); });
    sheet.Add("coin", 46, 46, DrawCoin);
}

// A beam of light from above, brightest in its middle. The game draws it several times as large.
void DrawBeam(Pen& pen, double width, double height) {
    cairo_t* cairo = pen.Cairo();
    cairo_push_group(cairo);
    constexpr int layers = 40;
    for (int layer = 0; layer < layers; ++layer) {
        const double share = 1 - (layer + .5) / layers, top = width * .17 * share, low = width * .5 * share;
        const double middle = width / 2;
        pen.Polygon({{middle - top, 0}, {middle + top, 0}, {middle + low, height}, {middle - low, height}})
            .Fill(white.Fade(.045));
    }
    cairo_pop_group_to_source(cairo);
    cairo_pattern_t* fade = cairo_pattern_create_linear(0, 0, 0, height);
    cairo_pattern_add_color_stop_rgba(fade, .78, 0, 0, 0, 1);
    cairo_pattern_add_color_stop_rgba(fade, 1, 0, 0, 0, 0);
    cairo_mask(cairo, fade);
    cairo_pattern_destroy(fade);
}

void AddLights(Sheet& sheet) {
    sheet.Add("beam", 160, 320, [](Pen& pen) { DrawBeam(pen, 160, 320); });
    // Great moments draw it six times as large.
    sheet
        .Add("ring", 160, 160,
             [](Pen& pen) { pen.Circle({80, 80}, 70).Stroke(white.Fade(.35), 20).Stroke(white, 10); })
        .zoom = 2;
    sheet.Add("ray", 64, 320, [](Pen& pen) {
        pen.Polygon({{30, 320}, {0, 0}, {64, 0}, {34, 320}}).FillDown({white.Fade(0), white.Fade(.5), white});
    });
    sheet.Add("flash", 160, 160, [](Pen& pen) {
        pen.Circle({80, 80}, 80)
            .FillAround({white, white, white.Fade(.85), white.Fade(.3), white.Fade(0)}, {80, 80}, 80);
    });
    // The trace of a blade in the air.
    sheet.Add("crescent", 170, 170, [](Pen& pen) {
        pen.Path([](cairo_t* cairo) {
            cairo_arc(cairo, 80, 85, 76, -1.9, 1.2);
            cairo_arc_negative(cairo, 62, 78, 72, 1.02, -1.5);
            cairo_close_path(cairo);
        });
        pen.Stroke(0xFF9A2E, 7).FillAround({0xFFF6C0, 0xFFF6C0, white}, {80, 85}, 78);
    });
    // A roar that moves to the left.
    sheet.Add("roar", 64, 200, [](Pen& pen) {
        const auto arc = [&]() -> Pen& {
            return pen.Path([](cairo_t* cairo) { cairo_arc(cairo, 146, 100, 130, 2.48, 3.8); });
        };
        arc().Stroke(0xFF8A1E, 24);
        arc().Stroke(white, 12);
    });
    // The shell around a fighter that the next hit cannot hurt.
    sheet.Add("shell", 200, 200, [](Pen& pen) {
        pen.Circle({100, 100}, 94)
            .FillAround({white.Fade(.04), white.Fade(.1), Color(0x9FE0FF, .5)}, {100, 100}, 94)
            .Stroke(ink, 10)
            .Stroke(0xBDEBFF, 5);
        pen.Path([](cairo_t* cairo) { cairo_arc(cairo, 100, 100, 78, 3.4, 4.3); }).Stroke(white.Fade(.9), 10);
    });
    sheet.Add("trail", 120, 28, [](Pen& pen) {
        pen.Round({0, 0, 120, 28}, 14).FillAcross({white.Fade(0), white.Fade(.35), white.Fade(.9)});
    });
}

}  // namespace

void AddParticles(ShapeList& list) {
    Sheet sheet(list, "actors", "actors");
    sheet.Add("actor_shadow", 222, 48, [](Pen& pen) { pen.Oval({111, 24}, 111, 24).Fill(ink.Fade(.33)); });
    sheet.Add("ice_shard", 44, 86, DrawIceShard);
    AddBits(sheet);
    AddLights(sheet);
}
