#include <cmath>
#include <numbers>
#include <string>

#include "tools/art/shapes/sheet.h"

// Speech bubbles, and backgrounds that only one window uses.
namespace {

// Bubbles look the same for all anchors. The tail that points to the item is a picture of its own.
constexpr const char* anchors[]{"TopLeft",      "TopCenter",     "TopRight",      "MiddleLeft",
                                "MiddleCenter", "MiddleRight",   "BottomLeft",    "BottomCenter",
                                "BottomRight",  "StretchLeft",   "StretchCenter", "StretchRight",
                                "StretchTop",   "StretchMiddle", "StretchBottom", "StretchAll"};

void AddBubbles(ShapeList& list) {
    Sheet sheet(list, "spriteatlas-preview_item", "ui");
    for (const char* anchor : anchors) {
        sheet.Add(anchor, 100, 140, {44, 44, 44, 50}, [](Pen& pen) {
            DrawSolid(pen, {.box = {0, 0, 100, 140},
                            .radius = 38,
                            .fill = {0xFFF9EC, 0xFCE7C8},
                            .border = 6,
                            .shadow = 6,
                            .flat = 30});
        });
    }
}

struct Dungeon {
    const char *name, *reward;
    Color light, face, shade;
};
constexpr Dungeon dungeons[]{
    {"coming_soon", "locked", 0xFFFFFF, 0xC9D2E8, 0x8C98BC},
    {"gem_dungeon", "gem-stone", 0xD8F4FF, 0x6BC0FF, 0x2A6FD6},
    {"death_coin_dungeon", "token g:death-skull purple", 0xF0DEFF, 0xB98BFF, 0x7440DC},
    {"relic_dungeon", "g:rune-stone gold", 0xDDFFF6, 0x5FE3CF, 0x1C9C90},
    {"trait_dungeon", "fleur-de-lis", 0xE4FFB0, 0x8EDB4E, 0x3F9A33},
    {"pet_dungeon", "egg", 0xFFE0FA, 0xFF8AEA, 0xB53ACB},
};

// The corners of a stone, clockwise from the top left.
using Stone = std::vector<Point>;
Stone Hewn(Point middle, double width, double height, double turn) {
    Stone corners;
    for (const auto& [x, y] : {std::pair{-.5, -.5}, {.5, -.5}, {.5, .5}, {-.5, .5}}) {
        const double u = x * width, v = y * height;
        corners.push_back({middle.x + u * std::cos(turn) - v * std::sin(turn),
                           middle.y + u * std::sin(turn) + v * std::cos(turn)});
    }
    return corners;
}

// Draws a gate of hewn stones, with the reward in its light.
void DrawArch(Pen& pen, const Dungeon& dungeon, const IconSource& icons) {
    const Point centre{140, 124};
    const double reach = 92, floor = 250, pi = std::numbers::pi;
    std::vector<Stone> stones;
    for (int i = 0; i < 7; ++i) {
        const double angle = pi * (i + .5) / 7;
        stones.push_back(Hewn({centre.x - reach * std::cos(angle), centre.y - reach * std::sin(angle)}, 40,
                              50, angle - pi / 2));
    }
    for (double side : {-1, 1})
        for (double y : {146.0, 189.0, 232.0})
            stones.push_back(Hewn({centre.x + side * reach, y}, 50, 41, 0));
    pen.Round({centre.x - 86, centre.y - 86, 172, floor - centre.y + 86}, 86, Corners::Top)
        .FillAround({0xFFFBE0, dungeon.light, dungeon.face, dungeon.shade, 0x3B2360, 0x3B2360},
                    {centre.x, 176}, 150);
    for (const Stone& stone : stones) pen.Polygon(stone, 11).Stroke(ink, 14);
    for (const Stone& stone : stones) {
        const auto trace = [&](Pen& pen) { pen.Polygon(stone, 11); };
        pen.Polygon(stone, 11).FillDown({dungeon.light, dungeon.face, dungeon.shade}, -20, 270);
        Rim(pen, trace, -5, ink.Fade(.25));
        Rim(pen, trace, 4, white.Fade(.5));
    }
    pen.Round({4, floor - 2, 272, 22}, 11).Fill(ink);
    pen.Round({11, floor + 4, 258, 10}, 5).FillDown({dungeon.light, dungeon.face});
    icons.DrawIcon(pen.Cairo(), dungeon.reward, centre.x - 62, 112, 124);
}

void DrawTrend(Pen& pen, bool up) {
    const Colors fill = up ? Colors{0xA6EE5C, 0x4FBF33} : Colors{0xEE4A44, 0xFF9A82};
    pen.Turned({32, 32}, up ? 0 : 180);
    DrawArrow(pen, {32, 32}, 52, fill, 4.5);
    pen.End();
}

void AddPower(ShapeList& list, const IconSource& icons) {
    Sheet sheet(list, "spriteatlas-power", "windows");
    for (bool up : {true, false}) {
        const std::string name = up ? "power_up_" : "power_down_";
        sheet.Add(name + "bg", 96, 84, {42, 40, 42, 40}, [up](Pen& pen) {
            const Colors fill = up ? Colors{0x7BCF4B, 0x3A8F35} : Colors{0xE8625A, 0xA62C40};
            DrawSolid(pen, {.box = {0, 0, 96, 84}, .radius = 39, .fill = fill, .light = 5, .shadow = 6});
        });
        sheet.Add(name + "arrow", 64, 64, [up](Pen& pen) { DrawTrend(pen, up); });
        sheet.Add(name + "icon", 110, 110, [up, &icons](Pen& pen) {
            icons.DrawIcon(pen.Cairo(), "flexed-biceps", 4, 4, 96);
            cairo_translate(pen.Cairo(), 56, 56);
            cairo_scale(pen.Cairo(), .8, .8);
            DrawTrend(pen, up);
        });
    }
}

// Draws a wide card with rays at the left, where its subject stands.
void DrawBanner(Pen& pen, const ButtonColors& colors, const Box& box) {
    DrawSolid(pen, {.box = box, .radius = 36, .fill = {colors.top, colors.bottom}, .light = 6, .shadow = 6});
    const Box face = Box{box.x, box.y, box.width, box.height - 6}.Inset(5);
    pen.Round(face, 31).Clip();
    DrawRays(pen, {face.x + face.height * .55, face.Centre().y}, face.height * 1.8, 12, white.Fade(.4),
             white.Fade(0));
    pen.End();
}

void AddOffers(ShapeList& list, const IconSource& icons) {
    struct Fund {
        const char *name, *color;
    };
    static constexpr Fund funds[]{{"bg_campaign", "green"}, {"bg_relic", "blue"}, {"bg_trait", "gold"}};
    Sheet funding(list, "spriteatlas-funding_lobby", "shop");
    for (const Fund& fund : funds)
        funding.Add(fund.name, 900, 310,
                    [&](Pen& pen) { DrawBanner(pen, Named(buttonColors, fund.color), {0, 0, 900, 310}); });

    Sheet sale(list, "spriteatlas-endless_sale", "shop");
    sale.Add("gear", 660, 270, [&](Pen& pen) {
        icons.DrawIcon(pen.Cairo(), "g:crested-helmet steel", 12, 54, 190);
        icons.DrawIcon(pen.Cairo(), "g:chest-armor gold", 200, 5, 260);
        icons.DrawIcon(pen.Cairo(), "g:gem-necklace gem", 458, 54, 190);
    });
    sale.Add("pet", 660, 270, [&](Pen& pen) {
        icons.DrawIcon(pen.Cairo(), "fox", 12, 54, 190);
        icons.DrawIcon(pen.Cairo(), "egg", 200, 5, 260);
        icons.DrawIcon(pen.Cairo(), "panda", 458, 54, 190);
    });
    sale.Add("gear_title", 220, 128, {100, 0, 100, 0},
             [](Pen& pen) { DrawRibbon(pen, {0x7FD8FF, 0x3594F2, 0x1E4F9E}, 220); });
    sale.Add("pet_title", 220, 128, {100, 0, 100, 0},
             [](Pen& pen) { DrawRibbon(pen, {0xFFB0E6, 0xD94BC0, 0x86267A}, 220); });
}

void AddTags(ShapeList& list) {
    struct Tag {
        const char* name;
        Color top, bottom;
    };
    static constexpr Tag tags[]{{"tag_yellow", 0x7D6232, 0x5A4420},
                                {"tag_purple", 0x6E4C93, 0x4A2F6B},
                                {"tag_green", 0x4D7B45, 0x33572F}};
    Sheet info(list, "spriteatlas-weapon_info_other", "windows");
    for (const Tag& tag : tags) {
        info.Add(tag.name, 72, 64, {30, 30, 30, 30}, [&tag](Pen& pen) {
            pen.Round({0, 0, 72, 64}, 24).FillDown({tag.top, tag.bottom});
            Rim(pen, {0, 0, 72, 64}, 24, 4, white.Fade(.2));
        });
    }
    Sheet skill(list, "spriteatlas-skill", "windows");
    struct Holder {
        const char* name;
        Color top, bottom, lip;
    };
    static constexpr Holder holders[]{{"holder_button_skill", 0xFFF6E3, 0xF3D6A4, 0xCF9E5E},
                                      {"holder_button_skill_complete", 0xFFE98A, 0xFFBE3E, 0xD47A0E},
                                      {"holder_button_skill_locked", 0xB8A5D0, 0x907BAD, 0x6A5588}};
    for (const Holder& holder : holders) {
        skill.Add(holder.name, 108, 160, {46, 46, 46, 60}, [&holder](Pen& pen) {
            DrawSolid(pen, {.box = {0, 0, 108, 160},
                            .radius = 38,
                            .fill = {holder.top, holder.bottom},
                            .lip = 12,
                            .lipColor = holder.lip,
                            .shadow = 6,
                            .flat = 24});
        });
    }
}

}  // namespace

void AddPlates(ShapeList& list, const IconSource& icons) {
    AddBubbles(list);
    AddTags(list);
    AddPower(list, icons);
    AddOffers(list, icons);
    Sheet arches(list, "spriteatlas-dungeon_reward_holder", "dungeons");
    for (const Dungeon& dungeon : dungeons)
        arches.Add(std::string("holder_") + dungeon.name, 280, 272,
                   [&](Pen& pen) { DrawArch(pen, dungeon, icons); });
}
