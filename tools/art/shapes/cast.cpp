#include "tools/art/shapes/cast.h"

// The icon ends in a straight cut. Round hips make room for the legs.
void DrawBust(Pen& pen, const IconSource& icons, const Hero& hero, double size) {
    const Cutout cutout(icons, hero.bust, size);
    const Cutout::Extent hips = cutout.Measure(.85 * size);
    const auto [left, right, bottom] = hips;
    const double round = 36;
    pen.Path([=](cairo_t* cairo) {
        cairo_move_to(cairo, 0, 0);
        cairo_line_to(cairo, size, 0);
        cairo_line_to(cairo, size, bottom - round);
        cairo_line_to(cairo, right, bottom - round);
        cairo_curve_to(cairo, right, bottom - round * .4, right - round * .4, bottom, right - round, bottom);
        cairo_line_to(cairo, left + round, bottom);
        cairo_curve_to(cairo, left + round * .4, bottom, left, bottom - round * .4, left, bottom - round);
        cairo_line_to(cairo, 0, bottom - round);
        cairo_close_path(cairo);
    });
    pen.Clip();
    cutout.Draw(pen, {0, 0});
    pen.End();
}

void DrawLeg(Pen& pen, const Hero& hero) {
    pen.Round({0, 0, 40, 40}, 6).FillDown({hero.trousersTop, hero.trousersBottom});
}

void DrawHeldWeapon(Pen& pen, const IconSource& icons, const Hero& hero) {
    const double size = hero.weaponSize;
    pen.Turned({size / 2, size / 2}, hero.weaponTurn);
    Cutout(icons, hero.weapon, size).Draw(pen, {0, 0});
    pen.End();
}

void DrawBoot(Pen& pen, double width, double height, const Colors& colors) {
    const double r = height * .62, sole = height * .3;
    pen.Path([=](cairo_t* cairo) {
        cairo_move_to(cairo, 0, height - sole);
        cairo_curve_to(cairo, 0, height * .25, r * .4, 0, r * 1.1, 0);
        cairo_line_to(cairo, width - r * 1.1, 0);
        cairo_curve_to(cairo, width - r * .4, 0, width, height * .25, width, height - sole);
        cairo_curve_to(cairo, width, height - sole * .3, width - sole * .3, height, width - sole, height);
        cairo_line_to(cairo, sole, height);
        cairo_curve_to(cairo, sole * .3, height, 0, height - sole * .3, 0, height - sole);
        cairo_close_path(cairo);
    });
    pen.FillDown(colors);
}

void DrawHand(Pen& pen, const Colors& colors) { pen.Circle({18, 18}, 18).FillDown(colors); }
