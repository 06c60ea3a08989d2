#include <string>

#include "tools/art/shapes/cast.h"
#include "tools/art/shapes/sheet.h"

// The loading picture. It shows before anything else is read, so it has a small page of its own,
// with the figures put together.
namespace {

constexpr double outline = 7;

// Draws at the point that becomes the origin, enlarged.
template <class Draw>
void Place(Pen& pen, Point at, double scale, Draw draw) {
    cairo_save(pen.Cairo());
    cairo_translate(pen.Cairo(), at.x, at.y);
    cairo_scale(pen.Cairo(), scale, scale);
    draw();
    cairo_restore(pen.Cairo());
}

// Measures are those of a fighter, from the point between the feet.
void DrawHero(Pen& pen, const Hero& hero, const IconSource& icons, Point feet, double scale) {
    const auto part = [&](double x, double y, const std::function<void(Pen&)>& draw) {
        Place(pen, {feet.x + x * scale, feet.y + y * scale}, scale,
              [&] { DrawOutlined(pen, outline / scale, draw); });
    };
    part(-146, -166, [&](Pen& pen) {
        pen.Turned({62, 62}, -8);
        Cutout(icons, "backpack", 124).Draw(pen, {0, 0});
        pen.End();
    });
    for (double side : {-1, 1}) part(30 * side - 20, -60, [&](Pen& pen) { DrawLeg(pen, hero); });
    for (double side : {-1, 1})
        part(30 * side - 27, -27, [&](Pen& pen) { DrawBoot(pen, 54, 27, bootColors); });
    part(-106, -240, [&](Pen& pen) { DrawBust(pen, icons, hero, 212); });
    part(84 - hero.weaponSize * .2, -72 - hero.weaponSize * .8,
         [&](Pen& pen) { DrawHeldWeapon(pen, icons, hero); });
    part(66, -90, [&](Pen& pen) { DrawHand(pen, handColors); });
}

void DrawCreature(Pen& pen, const Creature& creature, const IconSource& icons, double size) {
    const double foot = creature.foot ? size * .12 : 0;
    const double body = size - 2 * outline - foot, scale = body / creature.size;
    if (creature.foot) {
        const FootColors& colors = Named(feet, creature.foot);
        for (double side : {-1, 1}) {
            const Point at{size / 2 + (23 * side - 21) * scale, size - outline - 25 * scale};
            Place(pen, at, scale, [&] {
                DrawOutlined(pen, outline / scale, [&](Pen& pen) {
                    DrawBoot(pen, 42, 25, {colors.top, colors.bottom});
                });
            });
        }
    }
    DrawOutlined(pen, outline, [&](Pen& pen) {
        DrawStanding(pen, icons, creature.icon, {(size - body) / 2, outline}, body);
    });
}

void DrawHills(Pen& pen) {
    const auto hill = [&](double left, double crest, double right, const Colors& colors) {
        pen.Path([=](cairo_t* cairo) {
            cairo_move_to(cairo, 0, left);
            cairo_curve_to(cairo, 300, crest, 700, crest, 1080, right);
            cairo_line_to(cairo, 1080, 340);
            cairo_line_to(cairo, 0, 340);
            cairo_close_path(cairo);
        });
        pen.FillDown(colors, 0, 340);
    };
    hill(40, -20, 60, {0x8FD47C, 0x6FBF5E});
    hill(130, 190, 90, {0x6FBF5E, 0x4E9A35, 0x3F7A45});
}

struct Friend {
    const char* name;
    const Creature& creature;
    double size;
};

}  // namespace

void AddSplash(ShapeList& list, const IconSource& icons) {
    Sheet sheet(list, "splash", "splash");
    sheet.Add("sky", 8, 256, [](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0).FillDown({0x2E6FE6, 0x4FA6F8, 0x8FD8F4, 0xE8E3B8});
    });
    // From the middle of the lower edge; the game draws it at twice the size.
    sheet.Add("rays", 540, 400, [](Pen& pen) {
        pen.Round({0, 0, 540, 400}, 0).Clip();
        DrawRays(pen, {270, 400}, 640, 32, white.Fade(.34), white.Fade(.08));
        pen.End();
    });
    sheet.Add("hills", 1080, 340, DrawHills);
    sheet.Add("hero", 900, 690, [&](Pen& pen) { DrawHero(pen, heroes[0], icons, {432, 678}, 2.7); });

    static const Friend friends[]{{"ghost", enemies[12], 220},   {"ogre", enemies[5], 250},
                                  {"pumpkin", enemies[13], 220}, {"fox", pets[11], 220},
                                  {"penguin", pets[9], 190},     {"owl", pets[13], 200}};
    for (const Friend& one : friends)
        sheet.Add(one.name, one.size, one.size,
                  [&](Pen& pen) { DrawCreature(pen, one.creature, icons, one.size); });

    // Weapons fly in a wide arc over the hero, sparkles between them.
    struct Weapon {
        const char* icon;
        double size;
    };
    static constexpr Weapon weapons[]{{"axe", 180},        {"bow-and-arrow", 210}, {"water-pistol", 160},
                                      {"boomerang", 190},  {"bomb", 170},          {"trident-emblem", 210},
                                      {"magic-wand", 200}, {"shield", 170},        {"test-tube", 180},
                                      {"hammer", 190},     {"crystal-ball", 170},  {"sparkles", 100}};
    for (const Weapon& weapon : weapons)
        sheet.Add(weapon.icon, weapon.size, weapon.size,
                  [&](Pen& pen) { icons.DrawIcon(pen.Cairo(), weapon.icon, 5, 5, weapon.size - 10, 5); });
}
