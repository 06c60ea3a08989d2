#include <string>

#include "tools/art/shapes/sheet.h"

namespace {

constexpr double edge = 170;

struct BrickColors {
    const char* grade;
    Color light, face, lip;
};
constexpr BrickColors bricks[]{{"C", 0xC9A07C, 0x99694B, 0x6F4836},
                               {"B", 0xB9C3D6, 0x7F8CA8, 0x59647F},
                               {"A", 0xFFD98A, 0xE09A3A, 0xA5641B},
                               {"S", 0xD9B0FF, 0x9560E8, 0x6534B0}};

void DrawBrick(Pen& pen, const BrickColors& colors) {
    const Box box{0, 0, edge, edge}, face = box.Inset(6);
    pen.Round(box, 30).Fill(ink);
    pen.Round(face, 24).Fill(colors.face);
    Rim(pen, face, 24, -15, colors.lip);
    const auto at = [&](double x, double y) { return Point{x * edge, y * edge}; };
    // The lit upper part of the brick.
    pen.Path([&](cairo_t* cairo) {
        const Point start = at(.12, .13);
        cairo_move_to(cairo, start.x, start.y);
        cairo_curve_to(cairo, edge * .3, edge * .1, edge * .7, edge * .1, edge * .86, edge * .12);
        cairo_curve_to(cairo, edge * .9, edge * .2, edge * .88, edge * .4, edge * .87, edge * .52);
        cairo_curve_to(cairo, edge * .7, edge * .4, edge * .45, edge * .58, edge * .14, edge * .46);
        cairo_curve_to(cairo, edge * .1, edge * .35, edge * .1, edge * .2, start.x, start.y);
    });
    pen.Fill(colors.light.Fade(.8));
    pen.Circle(at(.29, .28), 6.5).Fill(colors.face);
    pen.Circle(at(.71, .25), 9.5).Fill(colors.face);
    pen.Line({at(.22, .62), at(.36, .7), at(.31, .82)}).Stroke(colors.lip, 6);
    pen.Line({at(.6, .6), at(.72, .69), at(.85, .63)}).Stroke(colors.lip, 6);
}

// The crack that a hit leaves in a brick, before the brick falls apart.
void DrawCrack(Pen& pen) {
    const auto at = [](double x, double y) { return Point{x * edge, y * edge}; };
    for (const auto& line : {std::vector{at(.5, .5), at(.38, .34), at(.42, .2), at(.28, .06)},
                             {at(.5, .5), at(.68, .4), at(.74, .24), at(.92, .18)},
                             {at(.5, .5), at(.6, .66), at(.54, .8), at(.66, .95)},
                             {at(.5, .5), at(.3, .58), at(.2, .74), at(.06, .78)},
                             {at(.68, .4), at(.84, .5), at(.95, .48)}})
        pen.Line(line).Stroke(ink, 9);
}

void DrawIce(Pen& pen, double size) {
    const Box box{0, 0, size, size}, face = box.Inset(size * .035);
    const auto at = [&](double x, double y) { return Point{x * size, y * size}; };
    pen.Round(box, size * .16).Fill(ink);
    pen.Round(face, size * .13).FillDown({0xD9F8FF, 0x58B8F0}).Clip();
    const Color crack{0x2E7FCB};
    for (const auto& line : {std::vector{at(.5, 0), at(.45, .28), at(.64, .42), at(.56, .62), at(.62, 1)},
                             {at(.45, .28), at(.18, .4)},
                             {at(.64, .42), at(.92, .36)},
                             {at(.56, .62), at(.24, .78)},
                             {at(.59, .82), at(.82, .94)}})
        pen.Line(line).Stroke(crack, size * .026);
    pen.End();
    Rim(pen, face, size * .13, size * .03, white.Fade(.8));
    pen.Line({at(.13, .3), at(.14, .17), at(.3, .12)}).Stroke(white, size * .035);
}

// The walls of the cave, in the colour of deep rock. They are half as sharp as the things before them.
constexpr Color rock{0x2A1A44}, rockEdge{0x160B28};

// The left wall, which repeats downwards. The game mirrors it for the right side.
void DrawCaveSide(Pen& pen, double width, double height) {
    const std::vector<Point> edge{{62, 0},    {96, 70},  {70, 150}, {104, 236}, {86, 330},
                                  {112, 410}, {66, 500}, {92, 590}, {76, 660},  {62, 720}};
    const auto wall = [&](double shift) -> Pen& {
        std::vector<Point> corners{{-30, -60}, {76 + shift, -60}};
        for (const Point& corner : edge) corners.push_back({corner.x + shift, corner.y});
        corners.insert(corners.end(), {{96 + shift, height + 70}, {-30, height + 70}});
        return pen.Polygon(corners, 8);
    };
    wall(14).Fill(ink.Fade(.3));
    wall(0).Fill(rock).Clip();
    wall(-22).Fill({0x35224F});
    pen.End();
    wall(0).Stroke(rockEdge, 9);
}

// The left half of the cave's roof.
void DrawCaveRoof(Pen& pen) {
    const auto roof = [&](double lower) -> Pen& {
        return pen.Polygon({{-30, -30},
                            {580, -30},
                            {580, 150 + lower},
                            {540, 150 + lower},
                            {470, 176 + lower},
                            {390, 152 + lower},
                            {310, 190 + lower},
                            {226, 164 + lower},
                            {150, 196 + lower},
                            {96, 250 + lower},
                            {62, 360 + lower},
                            {76, 430},
                            {-30, 430}},
                           8);
    };
    roof(14).Fill(ink.Fade(.3));
    roof(0).Fill(rock).Stroke(rockEdge, 9).Clip();
    roof(-24).Fill(0x35224F);
    pen.End();
}

void AddCave(Sheet& sheet) {
    sheet.Add("deep", 108, 192, [](Pen& pen) {
        pen.Round({0, 0, 108, 192}, 0)
            .FillAround({0x7A5A86, 0x6A4C7C, 0x553870, 0x3A2458, 0x2B1947, 0x1E1236}, {54, 82}, 120);
    });
    sheet.Add("cave_side", 128, 720, [](Pen& pen) { DrawCaveSide(pen, 128, 720); }).zoom = .5;
    sheet.Add("cave_roof", 540, 360, DrawCaveRoof).zoom = .5;
}

}  // namespace

void AddMine(ShapeList& list) {
    Sheet sheet(list, "spriteatlas-mine", "mine");
    for (const BrickColors& colors : bricks)
        sheet.Add(std::string("brick_") + colors.grade, edge, edge,
                  [&colors](Pen& pen) { DrawBrick(pen, colors); });
    sheet.Add("crack", edge, edge, DrawCrack);
    sheet.Add("ice_brick", edge, edge, [](Pen& pen) { DrawIce(pen, edge); });
    AddCave(sheet);
    sheet.Add("cell", edge, edge, [](Pen& pen) {
        pen.Round({0, 0, edge, edge}, 28).FillDown({0x4B335F, 0x5E4378});
        Rim(pen, {0, 0, edge, edge}, 28, 9, 0x35233F);
    });
    sheet.Add("frame", 128, 128, {56, 56, 56, 60}, [](Pen& pen) {
        DrawSolid(pen, {.box = {0, 0, 128, 128},
                        .radius = 40,
                        .fill = {0xA9754E, 0x5F3A2C},
                        .border = 6,
                        .light = 6,
                        .shadow = 10,
                        .flat = 30});
        pen.Round({18, 18, 92, 82}, 24).Fill(ink);
        pen.Round({22, 22, 84, 74}, 20).Fill(0x3A2440);
    });
    Sheet(list, "spriteatlas-icon_currency", "icons").Add("mine_ice_brick", 140, 140, [](Pen& pen) {
        cairo_translate(pen.Cairo(), 12, 12);
        DrawIce(pen, 116);
    });
}
