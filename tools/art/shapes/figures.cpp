#include <algorithm>
#include <string>

#include "tools/art/shapes/cast.h"
#include "tools/art/shapes/sheet.h"

// Parts of figures, without outlines: the game draws one outline around all parts of a figure.
namespace {

// Adds parts that share one outline. The zoom is their size in a fight.
class Parts {
public:
    Parts(ShapeList& list, std::string page, double zoom)
        : _sheet(list, "actors", std::move(page)), _zoom(zoom) {}

    template <class Draw>
    void Add(std::string name, double width, double height, Draw draw) {
        Shape& shape = _sheet.Add(std::move(name), width, height, std::move(draw));
        shape.ink = true;
        shape.zoom = _zoom;
    }

private:
    Sheet _sheet;
    double _zoom;
};

void AddHero(Parts& parts, const Hero& hero, const IconSource& icons) {
    const std::string name = "hero_" + std::to_string(hero.id);
    parts.Add(name + "_bust", 212, 212, [&](Pen& pen) { DrawBust(pen, icons, hero, 212); });
    parts.Add(name + "_leg", 40, 40, [&](Pen& pen) { DrawLeg(pen, hero); });
    parts.Add(name + "_weapon", hero.weaponSize, hero.weaponSize,
              [&](Pen& pen) { DrawHeldWeapon(pen, icons, hero); });
}

void AddCreature(Parts& parts, const std::string& kind, const Creature& creature, const IconSource& icons) {
    parts.Add(kind + std::to_string(creature.id) + "_body", creature.size, creature.size,
              [&](Pen& pen) { DrawStanding(pen, icons, creature.icon, {0, 0}, creature.size); });
}

bool HasPetWith(const FootColors& foot) {
    return std::ranges::any_of(
        pets, [&](const Creature& pet) { return pet.foot && pet.foot == std::string_view(foot.name); });
}

// The robe of the shopkeeper: wide at the hem, open over a cream shirt.
void DrawRobe(Pen& pen) {
    const auto bell = [](cairo_t* cairo) {
        cairo_move_to(cairo, 62, 22);
        cairo_curve_to(cairo, 76, 2, 136, 2, 150, 22);
        cairo_curve_to(cairo, 190, 40, 206, 96, 208, 132);
        cairo_curve_to(cairo, 208, 142, 202, 146, 192, 146);
        cairo_line_to(cairo, 20, 146);
        cairo_curve_to(cairo, 10, 146, 4, 142, 4, 132);
        cairo_curve_to(cairo, 6, 96, 22, 40, 62, 22);
        cairo_close_path(cairo);
    };
    pen.Path(bell).FillDown({0x3FD0C4, 0x1C9C98}).Clip();
    pen.Polygon({{78, 0}, {134, 0}, {128, 150}, {84, 150}}).FillDown({0xFFF9E6, 0xF3DDB0});
    const Colors lining{0x1F8F90, 0x156E74};
    pen.Polygon({{62, 0}, {80, 0}, {86, 150}, {58, 150}}, 4).FillDown(lining);
    pen.Polygon({{150, 0}, {132, 0}, {126, 150}, {154, 150}}, 4).FillDown(lining);
    pen.Round({0, 96, 212, 24}, 0).FillDown({0xFFE27A, 0xE89A1E});
    pen.Circle({106, 108}, 15).Fill(0xB3262F);
    pen.Circle({106, 107}, 12).FillDown({0xFF8A7B, 0xE0343C});
    pen.End();
}

}  // namespace

void AddFigures(ShapeList& list, const IconSource& icons) {
    Parts heroParts(list, "actors", 1.3), enemyParts(list, "actors", 1.1), bossParts(list, "bosses", 1.6);
    for (const Hero& hero : heroes) AddHero(heroParts, hero, icons);
    for (const Creature& enemy : enemies)
        AddCreature(enemy.id >= firstBoss ? bossParts : enemyParts, "enemy_", enemy, icons);
    Parts petParts(list, "actors", 1), visitors(list, "chests", 1.3);
    for (const Creature& pet : pets) AddCreature(petParts, "pet_", pet, icons);
    // Windows show pets much larger than a fight does.
    Parts largeParts(list, "pets", 2.5);
    for (const Creature& pet : pets) AddCreature(largeParts, "large_pet_", pet, icons);
    for (const Creature& merchant : merchants) AddCreature(visitors, "merchant_", merchant, icons);
    visitors.Add("merchant_2_robe", 212, 150, DrawRobe);
    visitors.Add("merchant_2_bag", 96, 96,
                 [&](Pen& pen) { Cutout(icons, "money-bag", 96).Draw(pen, {0, 0}); });
    for (const FootColors& foot : feet) {
        const auto draw = [&](Pen& pen) { DrawBoot(pen, 42, 25, {foot.top, foot.bottom}); };
        enemyParts.Add(std::string("foot_") + foot.name, 42, 25, draw);
        if (HasPetWith(foot)) largeParts.Add(std::string("large_foot_") + foot.name, 42, 25, draw);
    }
    heroParts.Add("boot", 54, 27, [](Pen& pen) { DrawBoot(pen, 54, 27, bootColors); });
    heroParts.Add("hand", 36, 36, [](Pen& pen) { DrawHand(pen, handColors); });
    heroParts.Add("hero_106_hand", 36, 36, [](Pen& pen) { DrawHand(pen, djinnHandColors); });
    heroParts.Add("backpack", 124, 124, [&](Pen& pen) { Cutout(icons, "backpack", 124).Draw(pen, {0, 0}); });
}
