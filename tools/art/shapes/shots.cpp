#include <string>

#include "tools/art/shapes/sheet.h"

// Things that fly through a battle but are no weapons. All of them fly to the right.
namespace {

void DrawArrowShot(Pen& pen) {
    DrawOutlined(pen, 4, 0, [](Pen& pen) {
        pen.Round({22, 22, 84, 8}, 3).FillDown({0xD89A5C, 0x8E5630});
        for (double side : {-1, 1})
            pen.Polygon({{6, 26 + 17 * side}, {30, 26 + 15 * side}, {44, 26}, {18, 26}}, 2)
                .FillDown({0xFF8A7B, 0xE0343C});
        pen.Polygon({{128, 26}, {98, 10}, {104, 26}, {98, 42}}, 2).FillDown({0xFFFFFF, 0x9AA6C8});
    });
}

// A drop, round in front and with a tail: fire, venom, ink.
void DrawSpit(Pen& pen, const Colors& outer, const Colors& inner) {
    const auto drop = [&](double size) -> Pen& {
        return pen.Path([size](cairo_t* cairo) {
            const double x = 62, y = 32, r = 22 * size, tail = 54 * size;
            cairo_arc(cairo, x, y, r, -1.9, 1.9);
            cairo_curve_to(cairo, x - r * 1.1, y + r * .75, x - tail * .8, y + r * .2, x - tail, y);
            cairo_curve_to(cairo, x - tail * .8, y - r * .2, x - r * 1.1, y - r * .75, x - r * .32,
                           y - r * .95);
            cairo_close_path(cairo);
        });
    };
    drop(1).Stroke(ink, 9).FillDown(outer);
    drop(.55).FillDown(inner);
    pen.Oval({68, 22}, 7, 4).Fill(white.Fade(.8));
}

}  // namespace

void AddShots(ShapeList& list) {
    Sheet weapons(list, "spriteatlas-bullet_weapon", "battle");
    for (const char* level : {"1", "2", "3"})
        weapons.Add(std::string("5_bullet_") + level, 134, 52, DrawArrowShot);
    struct Spit {
        const char* enemy;
        Colors outer, inner;
    };
    static const Spit spits[]{{"13", {0xFFFFFF, 0xB9A8F0}, {0xE6DCFF, 0xFFFFFF}},
                              {"14", {0xFFC04A, 0xF06A1E}, {0xFFF3A8, 0xFFD23E}},
                              {"15", {0xC8F56A, 0x4FA82E}, {0xE8FFB0, 0xA6EE5C}},
                              {"16", {0xA06CE8, 0x4A2893}, {0x6A3FB0, 0x3A1E72}},
                              {"18", {0xFF7A4A, 0xC42436}, {0xFFD23E, 0xFF9A2E}}};
    Sheet shots(list, "shots", "battle");
    for (const Spit& spit : spits)
        shots.Add(spit.enemy, 92, 64, [&spit](Pen& pen) { DrawSpit(pen, spit.outer, spit.inner); });
}
