#include <string>

#include "tools/art/shapes/sheet.h"

// Cells, plates and rows in the colours of the rarities.
namespace {

Color Mix(Color a, Color b, double share) {
    Color mixed = a;
    mixed.r += (b.r - a.r) * share, mixed.g += (b.g - a.g) * share, mixed.b += (b.b - a.b) * share;
    return mixed;
}

// The square in which an item lies.
void DrawCell(Pen& pen, double edge, Color frameTop, Color frameBottom, Color plateCentre, Color plateEdge) {
    const double shadow = 6, border = 4, frame = edge * .055, radius = edge * .17;
    const Box body{0, 0, edge, edge - shadow}, plate = body.Inset(border + frame);
    DrawSolid(pen, {.box = {0, 0, edge, edge},
                    .radius = radius,
                    .fill = {frameTop, frameBottom},
                    .border = border,
                    .light = 0,
                    .shadow = shadow});
    const double inner = radius - border - frame * .5;
    pen.Round(plate, inner)
        .FillAround({plateCentre, Mix(plateCentre, plateEdge, .45), plateEdge}, {edge / 2, edge * .46},
                    edge * .6);
    Rim(pen, plate, inner, 3.5, frameBottom.Fade(.55));
    pen.Round(plate, inner).Clip();
    pen.Oval({edge / 2, edge * .1}, edge * .62, edge * .27).Fill(white.Fade(.22)).End();
}

struct Plate {
    double radius, border;
    Colors fill;
    double light;
};
// A flat plate that fills the whole picture.
void DrawPlate(Pen& pen, const Box& box, const Plate& plate, Color outline = ink) {
    pen.Round(box, plate.radius).Fill(outline);
    const Box face = box.Inset(plate.border);
    pen.Round(face, plate.radius - plate.border)
        .FillDown(plate.fill, face.y + face.height * .25, face.Bottom() - face.height * .25);
    if (plate.light > 0) Rim(pen, face, plate.radius - plate.border, 4, white.Fade(plate.light));
}

void AddHolders(ShapeList& list, const RarityColors& colors) {
    const std::string name = colors.name;
    const auto cell = [colors](Pen& pen) {
        DrawCell(pen, 200, colors.frameTop, colors.frameBottom, colors.plateCentre, colors.plateEdge);
    };
    const Colors face{colors.frameTop, colors.frameBottom};
    Sheet holder(list, "spriteatlas-holder", "ui");
    // One picture with two names: some cells show only a border, and this must fill them.
    holder.Add("holder_" + name, 200, 200, cell);
    holder.Add("border_" + name, 200, 200, cell);
    holder.Add("title_" + name, 72, 72, {30, 30, 30, 30},
               [=](Pen& pen) { DrawPlate(pen, {0, 0, 72, 72}, {26, 5, face, .45}); });
    holder.Add("level_holder_" + name, 62, 50, {22, 22, 22, 22},
               [=](Pen& pen) { DrawPlate(pen, {0, 0, 62, 50}, {17, 4.5, face, .45}); });
    holder.Add("info_" + name, 84, 84, {36, 36, 36, 36}, [=](Pen& pen) {
        DrawPlate(pen, {0, 0, 84, 84}, {30, 5, {colors.plateCentre, colors.plateEdge}, .4});
    });

    Sheet(list, "spriteatlas-holder_rate", "windows")
        .Add("square_" + name, 72, 72, {30, 30, 30, 30}, [=](Pen& pen) {
            DrawPlate(pen, {0, 0, 72, 72},
                      {24, 4, {Mix(colors.plateCentre, white, .45), Mix(colors.plateEdge, white, .35)}, .5},
                      colors.frameBottom);
        });
}

void AddPopups(ShapeList& list, const RarityColors& colors) {
    const std::string name = colors.name;
    Sheet detail(list, "spriteatlas-holder_rate_detail", "windows");
    detail.Add("bg_" + name + "_rarity", 92, 92, {42, 42, 42, 42}, [=](Pen& pen) {
        DrawPlate(pen, {0, 0, 92, 92}, {36, 5, {colors.plateCentre, colors.plateEdge}, .5});
    });
    detail.Add("pet_build_item_" + name, 72, 72, {30, 30, 30, 30}, [=](Pen& pen) {
        DrawPlate(pen, {0, 0, 72, 72}, {24, 4.5, {Mix(colors.frameTop, white, .3), colors.plateEdge}, .45});
    });
    Sheet(list, "spriteatlas-holder_title_popup", "windows")
        .Add("title_popup_" + name, 220, 128, {100, 0, 100, 0}, [=](Pen& pen) {
            DrawRibbon(pen, {colors.frameTop, colors.frameBottom, Mix(colors.frameBottom, ink, .5)}, 220);
        });
    Sheet pets(list, "spriteatlas-holder_pet_rarity", "windows");
    pets.Add("bg_name_" + name, 84, 76, {36, 34, 36, 34}, [=](Pen& pen) {
        DrawPlate(pen, {0, 0, 84, 76}, {36, 5, {colors.frameTop, colors.frameBottom}, .5});
    });
    pets.Add("line_" + name, 300, 10, [=](Pen& pen) {
        pen.Round({0, 2, 300, 6}, 3).FillAcross({colors.text.Fade(0), colors.text, colors.text.Fade(0)});
    });
    Sheet(list, "spriteatlas-holder_pet_bg_effect", "windows")
        .Add("pet_detail_glow_" + name, 240, 240, [=](Pen& pen) {
            const Point centre{120, 120};
            DrawRays(pen, centre, 120, 12, colors.plateCentre.Fade(.75), colors.plateCentre.Fade(0));
            pen.Circle(centre, 112)
                .FillAround({colors.frameTop, colors.frameTop.Fade(.5), colors.frameTop.Fade(0)}, centre,
                            112);
        });
}

// Weapons have only three rarities, or none.
void AddWeaponPlates(ShapeList& list, const std::string& name, Color top, Color bottom, Color deep) {
    const Color pale = Mix(top, white, .35);
    // The cells of the collection are wide.
    Sheet(list, "spriteatlas-collection", "windows")
        .Add("holder_" + name, 200, 200, {56, 80, 56, 56},
             [=](Pen& pen) { DrawCell(pen, 200, pale, deep, top, bottom); });
    Sheet info(list, "spriteatlas-weapon_info_rarity", "windows");
    info.Add(name + "_title", 220, 128, {100, 0, 100, 0},
             [=](Pen& pen) { DrawRibbon(pen, {bottom, deep, Mix(deep, ink, .5)}, 220); });
    info.Add(name + "_tag", 62, 54, {25, 25, 25, 25},
             [=](Pen& pen) { DrawPlate(pen, {0, 0, 62, 54}, {20, 4, {top, bottom}, .5}); });
    Sheet shop(list, "spriteatlas-shop_campaign", "battle");
    shop.Add("bg_shop_" + name, 92, 200, {42, 42, 42, 48}, [=](Pen& pen) {
        DrawSolid(pen, {.box = {0, 0, 92, 200},
                        .radius = 36,
                        .fill = {top, bottom},
                        .light = 6,
                        .shadow = 6,
                        .flat = 32});
    });
    shop.Add("holder_shop_" + name, 184, 184, [&colors = Named(rarityColors, name)](Pen& pen) {
        DrawCell(pen, 184, colors.frameTop, colors.frameBottom, colors.plateCentre, colors.plateEdge);
    });
    shop.Add("decor_" + name, 240, 240,
             [=](Pen& pen) { DrawRays(pen, {120, 120}, 120, 12, pale, pale.Fade(0)); });
}

}  // namespace

void AddRarities(ShapeList& list) {
    // Covers a whole cell. The game tints it.
    Sheet(list, "ui", "ui").Add("cell_cover", 200, 200, [](Pen& pen) {
        pen.Round({0, 0, 200, 194}, 34).Fill(white);
    });
    for (const RarityColors& colors : rarityColors) {
        AddHolders(list, colors);
        AddPopups(list, colors);
    }
    AddWeaponPlates(list, "none", 0xEFEAF4, 0xC3BCCF, 0x8E879E);
    AddWeaponPlates(list, "common", weaponRarityColors[0].top, weaponRarityColors[0].bottom, 0xB98A4C);
    AddWeaponPlates(list, "rare", weaponRarityColors[1].top, weaponRarityColors[1].bottom, 0x2C74D4);
    AddWeaponPlates(list, "epic", weaponRarityColors[2].top, weaponRarityColors[2].bottom, 0x7A45DC);
}
