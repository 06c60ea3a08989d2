#include <string>
#include <string_view>
#include <tuple>

#include "tools/art/shapes/sheet.h"

// Eggs, their nest, and broken shells.
namespace {

constexpr double eggWidth = 240, eggHeight = 300;
constexpr Color spot{0xFF9A76};

struct Egg {
    const char* name;
    Color top, bottom;
};
constexpr Egg eggs[]{{"egg", 0xFFF3DC, 0xF3BE82}, {"egg_video", 0xE3CCFF, 0x9A62EE}};

void TraceEgg(cairo_t* cairo, const Box& box) {
    const double middle = box.x + box.width / 2, widest = box.y + box.height * .62;
    cairo_move_to(cairo, middle, box.y);
    cairo_curve_to(cairo, middle + box.width * .3, box.y, box.Right(), box.y + box.height * .36, box.Right(),
                   widest);
    cairo_curve_to(cairo, box.Right(), box.y + box.height * .86, middle + box.width * .28, box.Bottom(),
                   middle, box.Bottom());
    cairo_curve_to(cairo, middle - box.width * .28, box.Bottom(), box.x, box.y + box.height * .86, box.x,
                   widest);
    cairo_curve_to(cairo, box.x, box.y + box.height * .36, middle - box.width * .3, box.y, middle, box.y);
    cairo_close_path(cairo);
}

void DrawEgg(Pen& pen, const Egg& egg) {
    const Box box = Box{0, 0, eggWidth, eggHeight}.Inset(6);
    const auto shell = [&]() -> Pen& { return pen.Path([&](cairo_t* cairo) { TraceEgg(cairo, box); }); };
    shell().Stroke(ink, 11).FillDown({egg.top, egg.top, egg.bottom});
    shell().Clip();
    if (std::string_view(egg.name) == "egg") {
        for (const auto& [centre, rx, ry] : std::initializer_list<std::tuple<Point, double, double>>{
                 {{164, 96}, 23, 27}, {{50, 176}, 25, 33}, {{118, 236}, 29, 21}, {{190, 190}, 30, 30}})
            pen.Oval(centre, rx, ry).Fill(spot);
    } else {
        pen.Line({{-6, 168}, {24, 200}, {60, 162}, {96, 200}, {132, 162}, {168, 200}, {204, 162}, {246, 204}})
            .Stroke(white.Fade(.9), 17);
        for (const Point& dot : {Point{160, 78}, {188, 118}, {64, 240}, {172, 244}}) {
            pen.Circle(dot, 11).Fill(white.Fade(.75));
        }
    }
    pen.Turned({82, 82}, 24).Oval({82, 82}, 16, 32).Fill(white.Fade(.8)).End();
    pen.End();
}

// The lower half of a shell with its torn edge. The pet stands in it.
void DrawShell(Pen& pen, const Egg& egg) {
    const auto shell = [&]() -> Pen& {
        return pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 10, 12);
            for (const Point& tip : {Point{92, 86}, {170, 16}, {256, 90}, {342, 10}, {428, 84}, {530, 12}})
                cairo_line_to(cairo, tip.x, tip.y);
            cairo_curve_to(cairo, 536, 200, 440, 306, 270, 306);
            cairo_curve_to(cairo, 100, 306, 4, 200, 10, 12);
            cairo_close_path(cairo);
        });
    };
    shell().Stroke(ink, 12).FillDown({egg.top, egg.bottom});
    shell().Clip();
    for (const auto& [centre, rx, ry] : std::initializer_list<std::tuple<Point, double, double>>{
             {{118, 136}, 30, 33}, {{300, 176}, 40, 36}, {{440, 126}, 25, 34}, {{214, 246}, 38, 20}}) {
        if (&egg == eggs) {
            pen.Oval(centre, rx, ry).Fill(spot);
        } else {
            pen.Circle(centre, ry * .6).Fill(white.Fade(.75));
        }
    }
    pen.End();
}

void DrawPiece(Pen& pen, const Egg& egg) {
    pen.Polygon({{8, 20}, {44, 7}, {72, 34}, {60, 70}, {18, 62}}, 3)
        .Stroke(ink, 10)
        .FillDown({egg.top, egg.bottom});
}

void DrawNest(Pen& pen) {
    const auto twig = [&](Point from, Point to) {
        pen.Line({from, to}).Stroke(ink, 20).Stroke(0xF2C57C, 11);
    };
    twig({52, 34}, {8, 10});
    twig({60, 62}, {18, 58});
    twig({542, 34}, {588, 10});
    twig({538, 62}, {580, 58});
    pen.Oval({298, 66}, 250, 58).Fill(ink);
    pen.Oval({298, 66}, 241, 49).Fill(0x5E3420);
}

// The front rim of the nest, drawn over the eggs.
void DrawNestRim(Pen& pen) {
    const auto rim = [&]() -> Pen& {
        return pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 36, 10);
            cairo_curve_to(cairo, 130, 66, 466, 66, 560, 10);
            cairo_curve_to(cairo, 540, 62, 486, 94, 426, 98);
            cairo_curve_to(cairo, 340, 104, 256, 104, 170, 98);
            cairo_curve_to(cairo, 110, 94, 56, 62, 36, 10);
            cairo_close_path(cairo);
        });
    };
    rim().Stroke(ink, 12).FillDown({0xE8B468, 0xC08440});
    rim().Clip();
    for (double low : {0.0, 18.0, 36.0}) {
        for (double shift : {-34.0, 150.0, 330.0}) {
            const double x = 60 + shift + low * 2.2, y = 46 + low;
            pen.Path([&](cairo_t* cairo) {
                   cairo_move_to(cairo, x, y);
                   cairo_curve_to(cairo, x + 50, y + 11, x + 90, y + 12, x + 140, y + 9);
               })
                .Stroke(low == 18 ? Color(0xF9D795) : Color(0x95602C), 8);
        }
    }
    pen.End();
}

// The diamond beside a pet's name. The game tints it with the colour of the rarity.
void DrawDiamond(Pen& pen) {
    const Point top{30, 8}, right{53, 46}, bottom{30, 84}, left{7, 46}, middle{30, 46};
    pen.Polygon({top, right, bottom, left}, 2).Stroke(ink, 9).Fill(0xDDD4D6);
    pen.Polygon({top, right, middle}, 0).Fill(white);
    pen.Polygon({bottom, left, middle}, 0).Fill(0xC4B6BA);
}

// A frame in the cream colour of a panel. It gives the picture below it round corners.
void DrawFrame(Pen& pen) {
    const Box box{0, 0, 96, 96};
    pen.Path([&](cairo_t* cairo) {
        cairo_set_fill_rule(cairo, CAIRO_FILL_RULE_EVEN_ODD);
        cairo_rectangle(cairo, 0, 0, 96, 96);
        const double r = 36, in = 3, far = 93, turn = 1.5707963267948966;
        cairo_new_sub_path(cairo);
        cairo_arc(cairo, far - r, in + r, r, -turn, 0);
        cairo_arc(cairo, far - r, far - r, r, 0, turn);
        cairo_arc(cairo, in + r, far - r, r, turn, 2 * turn);
        cairo_arc(cairo, in + r, in + r, r, 2 * turn, 3 * turn);
        cairo_close_path(cairo);
    });
    pen.Fill(0xFDEED4);
    pen.Round(box.Inset(3), 36).Stroke(ink, 6);
}

}  // namespace

void AddPets(ShapeList& list) {
    Sheet sheet(list, "pets", "windows");
    for (const Egg& egg : eggs) {
        const std::string name = egg.name;
        sheet.Add(name, eggWidth, eggHeight, [&egg](Pen& pen) { DrawEgg(pen, egg); });
        sheet.Add(name + "_shell", 540, 314, [&egg](Pen& pen) { DrawShell(pen, egg); });
        sheet.Add(name + "_piece", 80, 78, [&egg](Pen& pen) { DrawPiece(pen, egg); });
    }
    sheet.Add("nest", 596, 126, DrawNest);
    sheet.Add("nest_rim", 596, 112, DrawNestRim);
    sheet.Add("diamond", 60, 92, DrawDiamond);
    sheet.Add("frame", 96, 96, {44, 44, 44, 44}, DrawFrame);
}
