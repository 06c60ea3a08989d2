#include "tools/art/shapes/sheet.h"

// Things that stand in the world: the castle of the home island, plants and signs.
namespace {

// A white wing, which the game tints for each butterfly. It joins the body at its left edge.
void DrawWing(Pen& pen) {
    pen.Path([](cairo_t* cairo) {
           cairo_move_to(cairo, 3, 37);
           cairo_curve_to(cairo, 6, 12, 26, 0, 38, 5);
           cairo_curve_to(cairo, 49, 10, 46, 31, 29, 37);
           cairo_curve_to(cairo, 42, 41, 36, 63, 24, 63);
           cairo_curve_to(cairo, 12, 63, 5, 48, 3, 37);
           cairo_close_path(cairo);
       })
        .Stroke(ink, 6)
        .FillDown({white, 0xD9D3E0});
    pen.Circle({32, 15}, 6).Fill(0xFFF3B8);
    pen.Circle({24, 52}, 4).Fill(0xFFF3B8);
}

void DrawButterflyBody(Pen& pen) {
    pen.Line({{14, 20}, {6, 5}}).Stroke(ink, 3);
    pen.Line({{14, 20}, {22, 5}}).Stroke(ink, 3);
    pen.Round({10, 14, 8, 40}, 4).Fill(ink);
}

void DrawSignpost(Pen& pen) {
    pen.Round({84, 96, 20, 178}, 6).Fill(ink);
    pen.Round({89, 96, 10, 173}, 3).FillDown({0x8A4A30, 0x6B3524});
    pen.Polygon({{5, 8}, {166, 8}, {206, 54}, {166, 100}, {5, 100}}, 6)
        .Stroke(ink, 10)
        .FillDown({0xF7BE80, 0xE59E58});
    pen.Line({{16, 14}, {162, 14}}).Stroke(white.Fade(.35), 5);
}

// The edge of the clouds that close over the screen, two rows deep. The picture repeats upwards and
// downwards.
void DrawCloudBank(Pen& pen, double height) {
    struct Puff {
        double x, y, radius;
    };
    static constexpr Puff puffs[]{{190, 0, 132}, {236, 170, 104}, {180, 330, 142}, {228, 505, 112}};
    const auto draw = [&](Point shift, double less, Color color) {
        for (const Puff& puff : puffs)
            for (double turn : {-1, 0, 1})
                pen.Circle({puff.x + shift.x, puff.y + shift.y + turn * height}, puff.radius - less)
                    .Fill(color);
    };
    draw({0, 0}, 0, 0xA9D5F2);
    draw({-8, -8}, 8, 0xDDF0FC);
    draw({-110, 85}, 0, 0xBFE0F7);
    draw({-118, 77}, 8, white);
    pen.Round({0, 0, 70, height}, 0).Fill(white);
}

}  // namespace

void AddPlaces(ShapeList& list, const IconSource& icons) {
    Sheet home(list, "home", "home");
    home.Add("cloud_bank", 344, 640, [](Pen& pen) { DrawCloudBank(pen, 640); });
    home.Add("shade", 330, 33, [](Pen& pen) { pen.Oval({165, 16.5}, 165, 16.5).Fill({0x285121, .36}); });
    // Dark above the counters and below the buttons of the home. The horizon lies at .46 of the height.
    home.Add("sky", 8, 256, [](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0)
            .FillDown({0x2E80D6, 0x419CEA, 0x58BDFF, 0x62C1FF, 0x69C5FF, 0x75CBFF, 0x80CFFF, 0x8AD4FF}, 0,
                      118);
    });
    home.Add("lawn", 8, 256, [](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0)
            .FillDown({0xB6E86A, 0x98D75B, 0x79C54C, 0x64B146, 0x54A143, 0x449040, 0x3D863D}, 0, 192);
    });
    home.Add("depth", 8, 8, [](Pen& pen) { pen.Round({0, 0, 8, 8}, 0).Fill(0x3D863D); });
    home.Add("castle", 440, 440, [&](Pen& pen) { icons.DrawIcon(pen.Cairo(), "castle", 6, 6, 428, 6); });
    home.Add("wing", 50, 68, DrawWing);
    home.Add("butterfly", 28, 58, DrawButterflyBody);
    struct Plant {
        const char *name, *icon;
        double size;
    };
    static constexpr Plant plants[]{{"pine", "evergreen-tree", 170},
                                    {"tree", "deciduous-tree", 190},
                                    {"mushroom", "mushroom", 96},
                                    {"rock", "rock", 96}};
    for (const Plant& plant : plants)
        home.Add(plant.name, plant.size, plant.size,
                 [&](Pen& pen) { icons.DrawIcon(pen.Cairo(), plant.icon, 5, 5, plant.size - 10, 5); });

    Sheet battle(list, "grid", "battle");
    battle.Add("signpost", 212, 276, DrawSignpost);
    battle.Add("gate", 190, 190,
               [&](Pen& pen) { icons.DrawIcon(pen.Cairo(), "g:magic-gate purple", 5, 5, 180); });

    // Battle speeds: a yellow key with its number.
    Sheet speeds(list, "spriteatlas-icon_currency", "icons");
    for (const char* speed : {"1", "2", "3"}) {
        speeds.Add(std::string("X") + speed, 140, 140, [&icons, speed](Pen& pen) {
            const ButtonColors& colors = Named(buttonColors, "gold");
            DrawSolid(pen, {.box = {8, 8, 124, 124},
                            .radius = 36,
                            .fill = {colors.top, colors.bottom},
                            .border = 6,
                            .light = 6,
                            .lip = 14,
                            .lipColor = colors.lip,
                            .shadow = 6});
            // On signs these letters are tall. Here they are as wide as the letters beside them.
            cairo_scale(pen.Cairo(), 1, .78);
            icons.DrawIcon(pen.Cairo(), std::string("text x") + speed + " white", 30, 39, 80);
        });
    }
}
