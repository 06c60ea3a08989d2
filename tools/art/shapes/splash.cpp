#include <cmath>
#include <numbers>
#include <string>

#include "tools/art/shapes/cast.h"
#include "tools/art/shapes/sheet.h"

// The loading picture. It shows before anything else is read, so it has a small page of its own, with
// complete figures.
namespace {

constexpr double outline = 7;

// Runs `draw` with this point as the origin, enlarged.
template <class Draw>
void Place(Pen& pen, Point at, double scale, Draw draw) {
    cairo_save(pen.Cairo());
    cairo_translate(pen.Cairo(), at.x, at.y);
    cairo_scale(pen.Cairo(), scale, scale);
    draw();
    cairo_restore(pen.Cairo());
}

// The measures are those of a fighter, from the point between the feet.
void DrawHero(Pen& pen, const Hero& hero, const IconSource& icons, Point feet, double scale) {
    const auto part = [&](double x, double y, const std::function<void(Pen&)>& draw) {
        Place(pen, {feet.x + x * scale, feet.y + y * scale}, scale,
              [&] { DrawOutlined(pen, outline / scale, 0, draw); });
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
                DrawOutlined(pen, outline / scale, 0,
                             [&](Pen& pen) { DrawBoot(pen, 42, 25, {colors.top, colors.bottom}); });
            });
        }
    }
    DrawOutlined(pen, outline, 0, [&](Pen& pen) {
        DrawStanding(pen, icons, creature.icon, {(size - body) / 2, outline}, body);
    });
}

// Three meadows behind each other. Both ends of the picture fit together, because wide windows repeat it.
void DrawHills(Pen& pen, double width, double height) {
    struct Hill {
        double crest, wave, shift;
        Colors colors;
    };
    for (const Hill& hill : {Hill{36, 24, .1, {0x9BDD83, 0x7CC96A}},
                             {150, 20, .55, {0x7CCB66, 0x5DB04C}},
                             {290, 22, .9, {0x5DB048, 0x3F8F37}}}) {
        pen.Path([&](cairo_t* cairo) {
            for (double x = 0; x <= width; x += 12)
                cairo_line_to(
                    cairo, x,
                    hill.crest - hill.wave * std::sin(2 * std::numbers::pi * (x / width + hill.shift)));
            cairo_line_to(cairo, width, height);
            cairo_line_to(cairo, 0, height);
            cairo_close_path(cairo);
        });
        pen.FillDown(hill.colors);
    }
}

// Draws a word of the game's name, as wide as its picture.
void DrawName(Pen& pen, const IconSource& icons, const std::string& word, const Box& box,
              const Colors& colors) {
    DrawOutlined(pen, 13, 13, [&](Pen& pen) {
        const double size = box.width * 1.1;
        icons.DrawIcon(pen.Cairo(), "bare text " + word + " white", box.Centre().x - size / 2,
                       box.Centre().y - size / 2, size);
        cairo_set_operator(pen.Cairo(), CAIRO_OPERATOR_ATOP);
        pen.Round(box, 0).FillDown(colors, box.height * .2, box.height * .8);
    });
}

void AddLandscape(Sheet& sheet, const IconSource& icons) {
    sheet.Add("sky", 8, 256, [](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0).FillDown({0x2E6FE6, 0x4FA6F8, 0x8FD8F4, 0xE8E3B8});
    });
    // The game enlarges these pictures.
    sheet.Add("rays", 970, 682,
              [](Pen& pen) { DrawRays(pen, {485, 485}, 485, 24, white.Fade(.45), white.Fade(0)); });
    sheet.Add("cloud", 330, 190, [](Pen& pen) { DrawCloud(pen, 330, 190, white); });
    sheet.Add("hills", 1080, 520, [](Pen& pen) { DrawHills(pen, 1080, 520); });
    sheet.Add("dusk", 8, 256, [](Pen& pen) {
        constexpr Color dusk{0x2E1C4F};
        pen.Round({0, 0, 8, 256}, 0).FillDown({dusk.Fade(0), dusk.Fade(.6), dusk, dusk, dusk});
    });
    for (const char* tree : {"evergreen-tree", "deciduous-tree"})
        sheet.Add(tree, 300, 300, [&icons, tree](Pen& pen) { DrawStanding(pen, icons, tree, {0, 0}, 300); });
}

void AddActors(Sheet& sheet, const IconSource& icons) {
    sheet.Add("shadow", 296, 48, [](Pen& pen) { pen.Oval({148, 24}, 148, 24).Fill(ink.Fade(.33)); });
    sheet.Add("hero", 900, 690, [&](Pen& pen) {
        Hero hero = heroes[0];
        hero.weapon = "dagger";
        hero.weaponSize = 106;
        hero.weaponTurn = 180;
        DrawHero(pen, hero, icons, {432, 678}, 2.7);
    });
    struct Friend {
        const char* name;
        const Creature& creature;
        double size;
    };
    static const Friend friends[]{{"ghost", enemies[12], 220},   {"ogre", enemies[5], 250},
                                  {"pumpkin", enemies[13], 220}, {"fox", pets[11], 220},
                                  {"penguin", pets[9], 190},     {"owl", pets[13], 200}};
    for (const Friend& one : friends)
        sheet.Add(one.name, one.size, one.size,
                  [&](Pen& pen) { DrawCreature(pen, one.creature, icons, one.size); });
}

// The weapons that fly in a wide arc over the hero.
void AddWeapons(Sheet& sheet, const IconSource& icons) {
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

// The picture is tilted here and not in the layout: without a graphics card, turned pictures get ragged
// edges.
void Tilt(Pen& pen, Point middle, double degrees) {
    cairo_translate(pen.Cairo(), middle.x, middle.y);
    cairo_rotate(pen.Cairo(), degrees * std::numbers::pi / 180);
    cairo_translate(pen.Cairo(), -middle.x, -middle.y);
}

}  // namespace

void AddSplash(ShapeList& list, const IconSource& icons) {
    Sheet sheet(list, "splash", "splash");
    AddLandscape(sheet, icons);
    AddActors(sheet, icons);
    AddWeapons(sheet, icons);
    sheet.Add("name_1", 620, 260, [&](Pen& pen) {
        Tilt(pen, {310, 130}, -3);
        DrawName(pen, icons, "Tumble", {10, 20, 600, 200}, {white, white, 0xD9E6FF});
    });
    sheet.Add("name_2", 410, 280, [&](Pen& pen) {
        Tilt(pen, {205, 140}, 4);
        DrawName(pen, icons, "pack", {13, 15, 384, 230}, {0xFFF3A8, 0xFFC93B, 0xF09A1C});
    });
}
