#include <algorithm>
#include <cmath>
#include <string>

#include "tools/art/shapes/sheet.h"

// The bag with its grid, and the tiles under the items.
namespace {

constexpr double step = 120, cellEdge = 110;

struct BagColors {
    Color top, middle, bottom, stitches, inside, cellTop, cellBottom;
};
constexpr BagColors bagColors{0xFF93A6, 0xEA4A72, 0xB82C5B, 0xFFD78A, 0x842449, 0xC9688F, 0xB5527C};

struct Bag {
    int hero;
    double hue;  // degrees from the colour of the first bag
};
constexpr Bag bags[]{{101, 0},   {102, 28},   {103, -60}, {104, -128},
                     {105, -24}, {106, -165}, {107, 52},  {108, -85}};

// Turns the hue of the colour and keeps its brightness.
Color Turn(Color color, double degrees) {
    const double angle = degrees * M_PI / 180, c = std::cos(angle), s = std::sin(angle);
    const double y = .299 * color.r + .587 * color.g + .114 * color.b;
    const double u = color.b - y, v = color.r - y;
    const double u2 = u * c - v * s, v2 = u * s + v * c;
    const auto limit = [](double value) { return std::clamp(value, 0.0, 1.0); };
    Color turned;
    turned.r = limit(y + v2), turned.b = limit(y + u2);
    turned.g = limit(y - (.299 * v2 + .114 * u2) / .587);
    turned.a = color.a;
    return turned;
}

BagColors Turn(const BagColors& colors, double degrees) {
    return {Turn(colors.top, degrees),       Turn(colors.middle, degrees),
            Turn(colors.bottom, degrees),    colors.stitches,
            Turn(colors.inside, degrees),    Turn(colors.cellTop, degrees),
            Turn(colors.cellBottom, degrees)};
}

void DrawBag(Pen& pen, const BagColors& colors, const Box& box) {
    const Box leather = box.Inset(6), inside = box.Inset(40);
    pen.Round(box, 76).Fill(ink);
    pen.Round(leather, 70).FillDown({colors.top, colors.middle, colors.bottom});
    Rim(pen, leather, 70, 7, white.Fade(.4));
    pen.Round(box.Inset(22), 56).Dashes(colors.stitches, 5, 20, 16);
    pen.Round(inside, 40).Fill(colors.inside);
    Rim(pen, inside, 40, 10, ink.Fade(.28));
}

// A flap that hangs out at the left side. The game mirrors it for the right side.
void DrawFlap(Pen& pen, const BagColors& colors, const Box& box) {
    pen.Round(box, 30).Fill(ink);
    pen.Round(box.Inset(6), 24).Fill(colors.bottom).Clip();
    const double middle = box.Centre().y;
    pen.Round({box.x, middle - 22, box.width, 44}, 0).Fill(ink);
    pen.Round({box.x, middle - 16, box.width, 32}, 0).Fill(gold);
    pen.End();
}

void DrawHandle(Pen& pen) {
    const auto arc = [&](double inset) -> Pen& {
        return pen.Round({inset, inset, 240 - 2 * inset, 120}, 48 - inset, Corners::Top);
    };
    cairo_push_group(pen.Cairo());
    arc(0).Fill(ink);
    arc(6).Fill(gold);
    arc(24).Fill(ink);
    cairo_set_operator(pen.Cairo(), CAIRO_OPERATOR_CLEAR);
    arc(30).Fill(ink);
    cairo_pop_group_to_source(pen.Cairo());
    cairo_paint(pen.Cairo());
}

void DrawCell(Pen& pen, Color top, Color bottom) {
    const Box box{0, 0, cellEdge, cellEdge};
    pen.Round(box, 22).FillDown({top, bottom});
    Rim(pen, box, 22, 5, ink.Fade(.14));
}

void TraceLock(Pen& pen, Point middle, double scale, Color color) {
    const auto at = [&](double x, double y) { return Point{middle.x + x * scale, middle.y + y * scale}; };
    pen.Path([&](cairo_t* cairo) {
           const Point top = at(0, -13);
           cairo_arc(cairo, top.x, top.y, 10 * scale, M_PI, 2 * M_PI);
           const Point end = at(10, 2);
           cairo_line_to(cairo, end.x, end.y);
           const Point start = at(-10, 2);
           cairo_move_to(cairo, start.x, start.y);
           cairo_line_to(cairo, start.x, top.y);
       })
        .Stroke(color, 7 * scale);
    const Point corner = at(-23, -4);
    pen.Round({corner.x, corner.y, 46 * scale, 31 * scale}, 7 * scale).Fill(color);
}

// A closed pocket, where the bag has no cell yet. The next one to open stands out.
void DrawPocket(Pen& pen, double hue, bool isNext) {
    const Box box{0, 0, cellEdge, cellEdge};
    const auto dye = [=](Color color) { return Turn(color, hue); };
    pen.Round(box, 22).Fill(dye(isNext ? 0x8E2C52 : 0x74203F));
    Rim(pen, box, 22, 6, dye(isNext ? 0x74203F : 0x641A38));
    if (isNext) pen.Round(box.Inset(4), 18).Dashes(dye(0xE58AA8), 5, 12.2, 7.6);
    TraceLock(pen, {55, 53}, isNext ? 1.25 : 1.1, dye(isNext ? 0xE58AA8 : 0x5E1838));
}

// The lock that springs off when a pocket opens.
void DrawOpenLock(Pen& pen) {
    const auto shackle = [&]() -> Pen& {
        return pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 22, 42);
            cairo_line_to(cairo, 22, 26);
            cairo_arc(cairo, 38, 26, 16, M_PI, 2 * M_PI);
            cairo_line_to(cairo, 54, 28);
        });
    };
    shackle().Stroke(ink, 19);
    pen.Round({6, 36, 56, 44}, 12).Fill(ink);
    shackle().Stroke(0xFFE3EA, 9);
    pen.Round({11, 41, 46, 34}, 8).FillDown({0xFFD9E3, 0xF08FB0});
    Rim(pen, {11, 41, 46, 34}, 8, 4, white.Fade(.7));
}

void AddBags(ShapeList& list) {
    for (const Bag& bag : bags) {
        const std::string hero = std::to_string(bag.hero);
        Sheet sheet(list, "spriteatlas-sigbag", "bag_" + hero);
        const BagColors colors = Turn(bagColors, bag.hue);
        // Fits a grid of 6 x 4 cells. At this size, the stitches have their right length.
        const Box box{0, 0, 6 * step + 104, 4 * step + 82};
        sheet.Add(hero, box.width, box.height, {90, 90, 90, 90},
                  [=](Pen& pen) { DrawBag(pen, colors, box); });
        sheet.Add(hero + "_flap", 60, 272, [=](Pen& pen) { DrawFlap(pen, colors, {0, 0, 92, 272}); });
        sheet.Add(hero + "_cell", cellEdge, cellEdge,
                  [=](Pen& pen) { DrawCell(pen, colors.cellTop, colors.cellBottom); });
        sheet.Add(hero + "_pocket", cellEdge, cellEdge,
                  [&bag](Pen& pen) { DrawPocket(pen, bag.hue, false); });
        sheet.Add(hero + "_pocket_next", cellEdge, cellEdge,
                  [&bag](Pen& pen) { DrawPocket(pen, bag.hue, true); });
    }
}

// An item's cells, row by row: "11-10" is two wide and two high without the last cell. Each way it can be
// turned is there.
constexpr const char* itemShapes[]{"1",     "11",    "111",   "1-1",     "1-1-1",    "11-11",   "11-10",
                                   "11-01", "01-11", "10-11", "111-010", "01-11-01", "010-111", "10-11-10"};

// Returns the outline of the cells that are set, clockwise and `inset` units inside them.
std::vector<Point> Outline(const std::string& cells, double inset) {
    const int width = int(std::min(cells.find('-'), cells.size())),
              height = int(cells.size() + 1) / (width + 1);
    const auto set = [&](int x, int y) {
        return x >= 0 && y >= 0 && x < width && y < height && cells[size_t(y * (width + 1) + x)] == '1';
    };
    // Walks around the item, which stays on the right-hand side. The walk starts along the top of the first
    // row.
    const int first = int(cells.find('1'));
    int x = first, y = 0, dx = 1, dy = 0;
    std::vector<Point> corners;
    do {
        x += dx, y += dy;
        // The two cells ahead, to the left and to the right of the way.
        const bool left = set(x + (dx - 1 + dy) / 2, y + (dy - 1 - dx) / 2),
                   right = set(x + (dx - 1 - dy) / 2, y + (dy - 1 + dx) / 2);
        if (right && !left) continue;
        const int turn = left ? -1 : 1, nextX = -dy * turn, nextY = dx * turn;
        // Inwards is to the right of both edges that meet here.
        corners.push_back({x * step + inset * (-dy - nextY), y * step + inset * (dx + nextX)});
        dx = nextX, dy = nextY;
    } while (x != first || y != 0);
    return corners;
}

void DrawTile(Pen& pen, const std::string& cells, const WeaponRarityColors& colors) {
    const double outline = 4.5, inset = 7, radius = 20;
    const std::vector<Point> outer = Outline(cells, inset), inner = Outline(cells, inset + outline);
    pen.Turned({0, 0}, 0);
    cairo_translate(pen.Cairo(), 0, 5);
    pen.Polygon(outer, radius).Fill(ink.Fade(.35)).End();
    pen.Polygon(outer, radius).Fill(ink);
    pen.Polygon(inner, radius - outline).FillDown({colors.top, colors.bottom});
    Rim(pen, [&](Pen& pen) { pen.Polygon(inner, radius - outline); }, 5, white.Fade(.85));
}

// The rim over the tile of a merged weapon: steel for level 2, shining gold for level 3.
struct LevelRim {
    const char *name, *page;
    double width;
    Colors metal;
    bool shines;
};
const LevelRim levelRims[]{{"rim_2_", "rims_2", 10, {0xFFFFFF, 0xC3CFEA, 0x8C9CC8, 0x6E80B2}, false},
                           {"rim_3_", "rims_3", 11.5, {0xFFF9C4, 0xFFD34A, 0xFFB01E, 0xE8790C}, true}};
constexpr double glowWidth = 16;

void DrawLevelRim(Pen& pen, const std::string& cells, const LevelRim& rim) {
    constexpr double edge = 4.5, line = 3.5, radius = 22;
    const auto form = [&](double inset) -> Pen& { return pen.Polygon(Outline(cells, inset), radius); };
    // Draws the strokes along the outer edge, which cuts them in half. So all lines stay parallel, in inner
    // corners, too.
    const auto inside = [&](Color color, double width) { form(edge).Stroke(color, 2 * width); };
    const double metalEnd = edge + rim.width;
    if (rim.shines)
        for (double width = 2; width <= glowWidth; width += 2) inside(Color(0xFFC93B, .085), width);
    form(edge).Clip();
    if (rim.shines) {
        const size_t width = std::min(cells.find('-'), cells.size()),
                     height = (cells.size() + 1) / (width + 1);
        DrawRays(pen, {width * step / 2, height * step / 2}, 75 * std::hypot(width, height), 12,
                 white.Fade(.75), white.Fade(.3));
    }
    inside(ink, metalEnd + line);
    cairo_push_group(pen.Cairo());
    inside(white, metalEnd);
    cairo_set_operator(pen.Cairo(), CAIRO_OPERATOR_ATOP);
    form(edge).FillDown(rim.metal);
    Rim(pen, [&](Pen&) { form(2 * edge); }, 3, white.Fade(.75));
    cairo_pop_group_to_source(pen.Cairo());
    cairo_paint(pen.Cairo());
    inside(ink, edge);
    pen.End();
}

// The ice over a frozen item. Each tap adds a crack until it breaks.
void DrawIce(Pen& pen, const std::string& cells) {
    const std::vector<Point> edge = Outline(cells, 5);
    const double width = step * double(std::min(cells.find('-'), cells.size()));
    pen.Polygon(edge, 20).Fill(Color(0x8FDCFF, .62)).Clip();
    for (double x = -20; x < width + 200; x += 150)
        pen.Polygon({{x, -10}, {x + 34, -10}, {x - 166, 390}, {x - 200, 390}}).Fill(white.Fade(.28));
    pen.End();
    pen.Polygon(Outline(cells, 9), 17).Stroke(white.Fade(.85), 7);
    pen.Polygon(edge, 20).Stroke(0x3E9FE0, 4);
}

void DrawCrack(Pen& pen, bool isDeep) {
    const std::vector<std::vector<Point>> few{{{58, 52}, {40, 34}, {42, 18}, {26, 4}},
                                              {{58, 52}, {82, 44}, {92, 24}, {112, 20}},
                                              {{58, 52}, {62, 78}, {50, 94}, {58, 114}}};
    const std::vector<std::vector<Point>> more{{{58, 52}, {32, 60}, {18, 54}, {4, 64}},
                                               {{58, 52}, {86, 70}, {94, 90}, {114, 96}},
                                               {{62, 78}, {36, 84}, {24, 106}},
                                               {{82, 44}, {78, 22}, {66, 6}}};
    const auto draw = [&](const auto& lines) {
        for (const auto& line : lines) pen.Line(line).Stroke(0x2A7CC0, 7);
        for (const auto& line : lines) pen.Line(line).Stroke(white, 3.5);
    };
    draw(few);
    if (isDeep) draw(more);
}

}  // namespace

void AddGrid(ShapeList& list) {
    AddBags(list);
    Sheet sheet(list, "grid", "battle");
    sheet.Add("handle", 240, 44, DrawHandle);
    sheet.Add("cell_target", cellEdge, cellEdge, [](Pen& pen) { DrawCell(pen, 0xD8FF9E, 0x8EE04E); });
    sheet.Add("cell_refused", cellEdge, cellEdge, [](Pen& pen) { DrawCell(pen, 0xFF9A82, 0xEE4A44); });
    sheet.Add("cell_video", cellEdge, cellEdge, [](Pen& pen) {
        pen.Round(Box{0, 0, cellEdge, cellEdge}.Inset(2.5), 20)
            .Fill(white.Fade(.13))
            .Dashes(0xFFD2DC, 5, 13, 7.6);
    });
    sheet.Add("lock_open", 76, 86, DrawOpenLock);
    sheet.Add("lock_closed", 76, 86, [](Pen& pen) { TraceLock(pen, {38, 45}, 1.25, 0xFFD2DC); });
    for (bool isDeep : {false, true})
        sheet.Add(isDeep ? "crack_2" : "crack_1", 120, 120, [=](Pen& pen) { DrawCrack(pen, isDeep); });
    for (const char* cells : itemShapes) {
        const std::string text = cells;
        const size_t width = std::min(text.find('-'), text.size()), height = (text.size() + 1) / (width + 1);
        sheet.Add("ice_" + text, width * step, height * step, [=](Pen& pen) { DrawIce(pen, text); });
        for (const LevelRim& rim : levelRims)
            Sheet(list, "grid", rim.page)
                .Add(rim.name + text, width * step, height * step,
                     [=, &rim](Pen& pen) { DrawLevelRim(pen, text, rim); })
                .overflow = rim.shines ? glowWidth : 0;
        for (const WeaponRarityColors& colors : weaponRarityColors)
            sheet.Add(std::string(colors.name) + "_" + text, width * step, height * step,
                      [=](Pen& pen) { DrawTile(pen, text, colors); });
    }
}
