#include <cmath>
#include <numbers>

#include "tools/art/shapes/sheet.h"

// The circle for the equipped relics, under a night sky.
namespace {

struct Place {
    const char* name;
    Colors rim, well;
};
const Place places[]{{"relic_place", {0xFFEC96, 0xE79A1A}, {0xFFF9EA, 0xF3DDB4}},
                     {"relic_place_locked", {0x8F7BAF, 0x5C477E}, {0x5A4478, 0x46315F}}};

void DrawPlace(Pen& pen, const Place& place) {
    const Point centre{104, 102};
    pen.Circle({104, 106}, 102).Fill(ink.Fade(.35));
    pen.Circle(centre, 102).Fill(ink);
    pen.Circle(centre, 96.5).FillDown(place.rim);
    pen.Circle(centre, 80).Fill(ink.Fade(.3));
    pen.Circle({104, 104}, 78).FillDown(place.well);
}

// Drawn at half the size at which the game shows it. Lines join each of the seven places to the two opposite
// ones.
void DrawRing(Pen& pen) {
    const Point centre{190, 190};
    const double radius = 177;
    const auto at = [&](int place) {
        const double angle = 2 * std::numbers::pi * place / 7;
        return Point{centre.x + radius * std::sin(angle), centre.y - radius * std::cos(angle)};
    };
    const Color light{0x8FF3EC, .55};
    for (int place = 0; place < 7; ++place) pen.Line({at(place), at((place + 3) % 7)}).Stroke(light, 2.2);
    pen.Circle(centre, 99).Stroke(light, 2.6);
    pen.Circle(centre, radius).Stroke(ink, 10).Stroke(0xFFD65A, 5.5);
}

}  // namespace

void AddRelics(ShapeList& list) {
    Sheet sheet(list, "ui", "windows");
    sheet.Add("night", 92, 260, {42, 120, 42, 120}, [](Pen& pen) {
        pen.Round({0, 0, 92, 260}, 36).Fill(ink);
        pen.Round({5, 5, 82, 250}, 31).FillDown({0x2C1B66, 0x3B2C92, 0x3B2C92, 0x24135A});
    });
    for (const Place& place : places)
        sheet.Add(place.name, 208, 208, [&place](Pen& pen) { DrawPlace(pen, place); });
    sheet.Add("disc_cream", 116, 116, [](Pen& pen) {
        pen.Circle({58, 58}, 58).Fill(ink);
        pen.Circle({58, 58}, 54).FillDown({0xFFF9EA, 0xF6E2BB});
    });
    sheet.Add("round_shade", 116, 116, [](Pen& pen) { pen.Circle({58, 58}, 58).Fill({0x3A2560, .78}); });
    // The left end of a row, behind a letter. The game tints it.
    sheet.Add("trait_plate", 96, 160, {40, 50, 10, 50}, [](Pen& pen) {
        pen.Round({0, 0, 140, 160}, 32).Fill(white);
        pen.Round({91, 0, 5, 160}, 0).Fill(ink);
    });
    sheet.Add("price_plate_white", 72, 60, {24, 24, 24, 24},
              [](Pen& pen) { pen.Round({0, 0, 72, 60}, 20).Fill(white); });
    // The ring around the selected item.
    sheet.Add("ring_round", 116, 116,
              [](Pen& pen) { pen.Circle({58, 58}, 53).Stroke(ink, 9).Stroke(0xFFE14D, 5); });
    sheet.Add("relic_ring", 380, 380, DrawRing);
}
