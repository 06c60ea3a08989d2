#include <cmath>
#include <numbers>

#include "tools/art/shapes/sheet.h"

namespace {

struct Disc {
    const char* name;
    Color rim, top, bottom;
};
constexpr Disc discs[]{{"disc_gold", 0xFFC93B, 0xFFE98A, 0xFFD75A},
                       {"disc_violet", 0x7A6699, 0x8F7BAF, 0x6A5689},
                       {"disc_red", 0xFF8A7B, 0xF4605A, 0xC93340},
                       {"disc_white", 0xFFFFFF, 0xFBF7FC, 0xE6DAE4}};  // the game tints it

void DrawDisc(Pen& pen, const Disc& disc, double edge) {
    const Point centre{edge / 2, edge / 2};
    pen.Circle(centre, edge / 2).Fill(ink);
    pen.Circle(centre, edge / 2 - 6).Fill(disc.rim);
    pen.Circle(centre, edge / 2 - 14).FillDown({disc.top, disc.bottom});
}

struct Pedestal {
    const char* name;
    Color side, edge, top, middle;
};
constexpr Pedestal pedestals[]{{"pedestal_gold", 0xD48A1E, 0xFFDF7A, 0xFFEFB0, 0xE9BC57},
                               {"pedestal_grey", 0x6B5F85, 0xA9A1BE, 0xB9B2CB, 0x9990AE}};

void DrawPedestal(Pen& pen, const Pedestal& colors) {
    const double width = 260, rx = width / 2 - 4, ry = 30;
    const Point top{width / 2, 34}, bottom{width / 2, 46};
    for (double grow : {4.0, 0.0}) {
        const Color side = grow > 0 ? ink : colors.side;
        pen.Oval(bottom, rx + grow, ry + grow).Fill(side);
        pen.Round({top.x - rx - grow, top.y, 2 * (rx + grow), bottom.y - top.y}, 0).Fill(side);
    }
    pen.Oval(top, rx, ry).Fill(colors.edge).Stroke(ink, 3.5);
    pen.Oval(top, rx - 22, ry - 7).FillDown({colors.middle, colors.top});
}

// The stars of the rating: those that the player gives to the game, and the others.
struct GivenStar {
    const char* name;
    Color top, bottom, outline, shine;
};
constexpr GivenStar givenStars[]{{"given_star", 0xFFE56F, 0xFFA426, ink, white},
                                 {"kept_star", 0xDCC69C, 0xB49663, 0x8C7C80, 0xEADFC6}};

void DrawGivenStar(Pen& pen, const GivenStar& star) {
    const Point centre{100, 102};
    for (double lip : {12.0, 0.0})
        pen.Star({centre.x, centre.y + lip}, 5, 90, 49, 12).Stroke(star.outline, 24);
    pen.Star(centre, 5, 90, 49, 12).FillDown({star.top, star.bottom});
    pen.Line({{64, 92}, {82, 88}, {94, 62}}).Stroke(star.shine.Fade(.85), 9);
}

// Soft white light. The game tints it.
void AddLights(Sheet& sheet) {
    sheet.Add("glow", 192, 192, [](Pen& pen) {
        pen.Circle({96, 96}, 96)
            .FillAround({white, white.Fade(.72), white.Fade(.34), white.Fade(.1), white.Fade(0)}, {96, 96},
                        96);
    });
    // The top left corner. The game turns it for the other three.
    sheet.Add("vignette", 160, 160, [](Pen& pen) {
        pen.Round({0, 0, 160, 160}, 0)
            .FillAround({white.Fade(0), white.Fade(.04), white.Fade(.2), white.Fade(.5), white}, {160, 160},
                        226);
    });
    for (const GivenStar& star : givenStars)
        sheet.Add(star.name, 200, 212, [&star](Pen& pen) { DrawGivenStar(pen, star); });
    sheet.Add("fade", 8, 128,
              [](Pen& pen) { pen.Round({0, 0, 8, 128}, 0).FillDown({white.Fade(0), white}); });
    sheet.Add("rays", 512, 512, [](Pen& pen) { DrawRays(pen, {256, 256}, 256, 14, white, white.Fade(0)); });
    sheet.Add("shadow", 112, 112, {52, 52, 52, 52},
              [](Pen& pen) { DrawSoftShadow(pen, {0, 0, 112, 112}, 24, 28, ink.Fade(.5)); });
    // The corners around a round hole in a dark screen.
    sheet.Add("hole", 80, 80, {36, 36, 36, 36}, [](Pen& pen) {
        pen.Path([](cairo_t* cairo) {
            const double r = 36, far = 80 - r, turn = std::numbers::pi / 2;
            cairo_rectangle(cairo, 0, 0, 80, 80);
            cairo_new_sub_path(cairo);
            cairo_arc_negative(cairo, r, r, r, 3 * turn, 2 * turn);
            cairo_arc_negative(cairo, r, far, r, 2 * turn, turn);
            cairo_arc_negative(cairo, far, far, r, turn, 0);
            cairo_arc_negative(cairo, far, r, r, 0, -turn);
            cairo_close_path(cairo);
        });
        pen.Fill(white);
    });
    // The same hole with a soft edge: clear in the middle, dark from the middle of each side. The game
    // stretches it.
    sheet.Add("darkness", 160, 160, [](Pen& pen) {
        Colors slope(9, white.Fade(0));
        for (double share : {.03, .1, .22, .38, .56, .74, .88, .97, 1.0}) slope.push_back(white.Fade(share));
        pen.Round({0, 0, 160, 160}, 0).FillAround(slope, {80, 80}, 80);
    });
    sheet.Add("white", 8, 8, [](Pen& pen) { pen.Round({0, 0, 8, 8}, 0).Fill(white); });
}

void AddBadges(Sheet& sheet) {
    sheet.Add("red_dot", 38, 38, [](Pen& pen) {
        pen.Circle({19, 19}, 19).Fill(white);
        pen.Circle({19, 19}, 15).FillDown({0xFF6B66, 0xE8343C});
    });
    sheet.Add("dot", 12, 12, [](Pen& pen) { pen.Circle({6, 6}, 6).Fill(white); });
    // Plus and minus. The plus also stands between things that are merged.
    sheet.Add("more", 72, 72, [](Pen& pen) {
        for (auto [color, width] : {std::pair{ink, 24.0}, {white, 14.0}})
            for (const auto& line : {std::vector<Point>{{14, 36}, {58, 36}}, {{36, 14}, {36, 58}}})
                pen.Line(line).Stroke(color, width);
    });
    sheet.Add("less", 72, 72, [](Pen& pen) {
        for (auto [color, width] : {std::pair{ink, 24.0}, {white, 14.0}})
            pen.Line({{14, 36}, {58, 36}}).Stroke(color, width);
    });
    sheet.Add("badge_up", 46, 46, [](Pen& pen) {
        pen.Circle({23, 23}, 23).Fill(ink);
        pen.Circle({23, 23}, 19).FillDown({0x6FDA48, 0x46B42E});
        DrawArrow(pen, {23, 23}, 24, {white}, 0);
    });
    // The mark for things that a tap rotates.
    sheet.Add("badge_turn", 58, 58, [](Pen& pen) {
        pen.Circle({29, 29}, 29).Fill(ink);
        pen.Circle({29, 29}, 24.5).FillDown({0x62C4FF, 0x2C86E8});
        pen.Path([](cairo_t* cairo) {
            cairo_arc(cairo, 29, 29, 12, -.2 * std::numbers::pi, 1.5 * std::numbers::pi);
        });
        pen.Stroke(white, 6);
        pen.Polygon({{28, 6}, {41, 17}, {28, 28}}, 2).Fill(white);
    });
    // Joins a bubble to the thing that it describes. It lies over the bubble's edge and points up.
    sheet.Add("bubble_tail", 60, 42, [](Pen& pen) {
        pen.Polygon({{30, 6}, {52, 34}, {8, 34}}, 5).Stroke(ink, 12);
        pen.Polygon({{30, 6}, {60, 44}, {0, 44}}, 5).Fill(0xFFF9EC);
    });
    // The bubble over a waiting item, with room for a small icon.
    sheet.Add("speech", 84, 84, [](Pen& pen) {
        const std::vector<Point> tail{{30, 60}, {54, 60}, {42, 76}};
        pen.Polygon(tail, 3).Stroke(ink, 9);
        pen.Round({2, 2, 80, 66}, 20).Fill(ink);
        pen.Round({6.5, 6.5, 71, 57}, 16).Fill(white);
        pen.Polygon(tail, 3).Fill(white);
    });
    sheet.Add("arrow_up", 64, 64, [](Pen& pen) { DrawArrow(pen, {32, 32}, 54, {0xA6EE5C, 0x4FBF33}, 5); });
    sheet.Add("level_diamond", 28, 28, [](Pen& pen) {
        pen.Polygon({{14, 4}, {24, 14}, {14, 24}, {4, 14}}, 2).Stroke(ink, 7).FillDown({0xFFE06A, 0xFFBE2E});
    });
    sheet.Add("ring_chosen", 108, 108, {48, 48, 48, 48}, [](Pen& pen) {
        pen.Round(Box{0, 0, 108, 108}.Inset(8.5), 37).Stroke(ink, 17).Stroke(0xFFE14D, 9);
    });
}

void AddBursts(Sheet& sheet) {
    sheet.Add("burst", 150, 150, [](Pen& pen) {
        pen.Star({75, 75}, 14, 70, 55, 2).Stroke(ink, 9).FillDown({0xFF7A70, 0xF0474E});
    });
}

// The band under rewards, bent outwards above and below.
void DrawRewardBand(Pen& pen) {
    const auto band = [&](double inset) -> Pen& {
        return pen.Path([inset](cairo_t* cairo) {
            const double top = inset, bottom = 200 - inset, bend = 46;
            cairo_move_to(cairo, 0, top + bend);
            cairo_curve_to(cairo, 360, top - bend * .33, 720, top - bend * .33, 1080, top + bend);
            cairo_line_to(cairo, 1080, bottom - bend);
            cairo_curve_to(cairo, 720, bottom + bend * .33, 360, bottom + bend * .33, 0, bottom - bend);
            cairo_close_path(cairo);
        });
    };
    band(0).Fill(ink);
    band(7).Fill(0x4A2B9E);
    band(14).Fill(0xFFD45E);
    band(21).FillDown({0x7E5BE8, 0x4A2B9E}, 70, 130);
}

// Draws two stripes of an awning, down to the height `bottom`.
void DrawAwning(Pen& pen, double bottom, double outline, double radius) {
    for (int i = 0; i < 2; ++i) {
        const Box stripe{90.0 * i, -60, 90, bottom + 60};
        pen.Round(stripe, radius).Fill(i ? 0xFFF6E3 : 0xF4525F).Stroke(ink, outline);
    }
}

// The right half of the carnival's tent roof: stripes that run up to its top, and tongues along its edge.
void DrawTentRoof(Pen& pen, double half) {
    const double edge = 216, tongue = half / 5.5, atTop = .36;
    const auto cloth = [](int stripe) {
        return stripe % 2 ? Colors{0xF4525F, 0xD0304F} : Colors{0xFFFBEF, 0xF1E2C6};
    };
    pen.Round({-20, edge, half + 30, 70}, 0).Clip();
    for (int i = 5; i >= 0; --i) {
        const double left = (i - .5) * tongue;
        pen.Round({left, edge - 60, tongue, 116}, 44).FillDown(cloth(i)).Stroke(ink, 5);
    }
    pen.End();
    for (int i = 5; i >= 0; --i) {
        const double left = (i - .5) * tongue, right = left + tongue;
        pen.Polygon({{left * atTop, 4}, {right * atTop, 4}, {right, edge}, {left, edge}})
            .FillDown(cloth(i))
            .Stroke(ink, 5);
    }
    pen.Round({-20, edge - 5, half + 16, 10}, 5).Fill(0xFFD45E);
}

}  // namespace

void AddMarks(ShapeList& list) {
    Sheet sheet(list, "ui", "ui");
    AddLights(sheet);
    AddBadges(sheet);
    AddBursts(sheet);
    for (const Disc& disc : discs)
        sheet.Add(disc.name, 116, 116, [&disc](Pen& pen) { DrawDisc(pen, disc, 116); });
    Sheet windows(list, "ui", "windows");
    for (const Pedestal& pedestal : pedestals)
        windows.Add(pedestal.name, 260, 84, [&pedestal](Pen& pen) { DrawPedestal(pen, pedestal); });
    // Two stripes of the shop's awning, and two of the lower awning of a merchant.
    windows.Add("awning", 180, 246, [](Pen& pen) {
        DrawAwning(pen, 243, 5, 34);
        pen.Round({0, 0, 180, 40}, 0).Fill(ink.Fade(.16));
    });
    windows.Add("tent_roof", 530, 276, [](Pen& pen) { DrawTentRoof(pen, 527); });
    Sheet(list, "spriteatlas-shop_campaign", "battle").Add("awning", 180, 164, [](Pen& pen) {
        for (double x : {0, 90}) pen.Round({x, -60, 90, 224}, 42).Fill(ink.Fade(.4));
        DrawAwning(pen, 149, 6, 42);
        pen.Round({0, 0, 180, 32}, 0).Fill(ink);
        pen.Round({0, 6, 180, 20}, 0).Fill(0xD28A4C);
        pen.Round({0, 6, 180, 7}, 0).Fill(0xF0B272);
    });
    // One of twelve rays that fill a screen. The game draws it four times as long.
    windows.Add("ray", 370, 350, [](Pen& pen) {
        pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 185, 350);
            cairo_line_to(cairo, 1, 0);
            cairo_line_to(cairo, 369, 0);
            cairo_close_path(cairo);
        });
        pen.FillDown({white.Fade(0), white});
    });
    // The far edge of the round floor under a hero. The game tints it.
    windows.Add("floor", 1080, 56, [](Pen& pen) {
        pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 0, 56);
            cairo_curve_to(cairo, 360, -18, 720, -18, 1080, 56);
            cairo_close_path(cairo);
        });
        pen.Fill(white);
    });
    windows.Add("reward_band", 1080, 200, {0, 72, 0, 72}, DrawRewardBand);
}
