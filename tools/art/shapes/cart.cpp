#include <cmath>

#include "tools/art/shapes/sheet.h"

// The lucky cart, and the tunnel that it rides through.
namespace {

const Colors wood{0xE9985A, 0xC46F3C, 0x9C4C28};
constexpr Color grain{0x6E3218};

// The content of the cart is drawn before it and looks out of it. The wheels are separate, because they turn.
void DrawCart(Pen& pen) {
    const auto box = [&]() -> Pen& { return pen.Polygon({{22, 28}, {238, 28}, {212, 136}, {48, 136}}, 10); };
    box().Stroke(ink, 17).FillDown(wood).Clip();
    for (const auto& board :
         {std::vector<Point>{{76, 20}, {90, 140}}, {{130, 20}, {130, 140}}, {{184, 20}, {170, 140}}}) {
        pen.Line(board).Stroke(grain, 7);
        pen.Line({{board[0].x + 6, 20}, {board[1].x + 6, 140}}).Stroke(white.Fade(.18), 5);
    }
    pen.Round({0, 28, 260, 24}, 0).Fill(ink.Fade(.28));
    pen.End();
    const auto band = [&](const Box& place) {
        pen.Round(place, 9).Fill(ink);
        pen.Round(place.Inset(6), 4).FillDown({0xFFE88A, 0xFFC93B, 0xEE9A1C});
        pen.Round({place.x + 12, place.y + 8, place.width - 24, 4}, 2).Fill(white.Fade(.65));
    };
    band({38, 116, 184, 32});
    for (double x : {60.0, 130.0, 200.0}) pen.Circle({x, 134}, 4).Fill(grain);
    band({4, 8, 252, 38});
}

void DrawWheel(Pen& pen) {
    const Point centre{32, 32};
    pen.Circle(centre, 32).Fill(ink);
    pen.Circle(centre, 24).FillDown({0xC6D0E8, 0x7C89B2});
    for (double angle : {0.0, 60.0, 120.0})
        pen.Turned(centre, angle).Round({29, 10, 6, 44}, 3).Fill({0x54608C, .8}).End();
    pen.Circle(centre, 11).Fill(ink);
    pen.Circle(centre, 6.5).Fill(0xF2F6FF);
}

// Eight ties. The picture repeats.
void DrawRails(Pen& pen) {
    for (double x = 14; x < 480; x += 60) {
        pen.Round({x, 6, 34, 66}, 10).Fill(ink);
        pen.Round({x + 6, 12, 22, 54}, 5).FillDown({0xC47C4A, 0x8E5030});
    }
    pen.Round({0, 0, 480, 26}, 0).Fill(ink);
    pen.Round({0, 7, 480, 11}, 0).FillDown({white, 0xB9C5E2});
}

void DrawLamp(Pen& pen) {
    pen.Line({{40, 0}, {40, 26}}).Stroke(ink, 7);
    pen.Polygon({{22, 32}, {58, 32}, {70, 84}, {10, 84}}, 4)
        .Stroke(ink, 13)
        .FillDown({0xFFF8CC, 0xFFD75C, 0xFFB93E});
    pen.Line({{40, 32}, {40, 84}}).Stroke({0xC97A12, .6}, 4);
    for (const Box& cap : {Box{12, 20, 56, 18}, {2, 80, 76, 19}}) {
        pen.Round(cap, 9).Fill(ink);
        pen.Round({cap.x + 8, cap.y + 4, cap.width - 16, 4}, 2).Fill(0x8F7BAF);
    }
}

// The exit of the tunnel, in daylight. Its right half lies outside the window.
void DrawExit(Pen& pen) {
    const auto arch = [&](double inset, double low) -> Pen& {
        return pen.Path([&](cairo_t* cairo) {
            cairo_move_to(cairo, 6 + inset, low);
            cairo_line_to(cairo, 6 + inset, 140);
            cairo_curve_to(cairo, 6 + inset, 50 + inset * .4, 60 + inset * .5, 6 + inset, 150, 6 + inset);
            cairo_line_to(cairo, 260, 6 + inset);
            cairo_line_to(cairo, 260, low);
            cairo_close_path(cairo);
        });
    };
    arch(0, 400).Fill(ink);
    arch(7, 400).FillDown({0xF2AC6C, 0xC9753F, 0x9C4C28});
    pen.Clip();
    for (const auto& joint : {std::vector<Point>{{0, 300}, {60, 300}},
                              {{0, 196}, {60, 198}},
                              {{0, 92}, {64, 118}},
                              {{62, 18}, {92, 70}},
                              {{142, 0}, {146, 60}}})
        pen.Line(joint).Stroke(grain.Fade(.75), 6);
    pen.End();
    Rim(pen, [&](Pen&) { arch(7, 400); }, 5, white.Fade(.45));
    arch(48, 400).Fill(ink);
    arch(55, 400).FillDown({0xFFFDF0, 0xFFF3B8, 0xFFE27A});
}

// The spring that throws a lucky cart on. It is squeezed first.
void DrawSpring(Pen& pen) {
    const std::vector<Point> coil{{36, 146}, {128, 130}, {36, 114}, {128, 98}, {36, 82}, {128, 66}, {40, 50}};
    pen.Line(coil).Stroke(ink, 25).Stroke(0x8FA0CC, 13);
    pen.Line(coil).Stroke(0xE6EDFB, 6);
    const Box plate{8, 10, 148, 42};
    pen.Round(plate, 17).Fill(ink);
    pen.Round(plate.Inset(7), 10).FillDown({0xFF9A82, 0xEE4A44});
    pen.Round({28, 21, 100, 5}, 2).Fill(white.Fade(.65));
}

// The timber across the tunnel, and the posts under it. The game stretches them.
void AddTimber(Sheet& sheet) {
    sheet.Add("beam", 128, 60, {40, 0, 40, 0}, [](Pen& pen) {
        pen.Round({0, 0, 128, 60}, 14).Fill(ink);
        pen.Round({8, 8, 112, 44}, 7).FillDown(wood);
        pen.Round({14, 11, 100, 5}, 2).Fill(white.Fade(.4));
        pen.Round({22, 33, 84, 5}, 2).Fill(grain.Fade(.6));
        for (double x : {22.0, 106.0}) pen.Circle({x, 24}, 5).Fill(grain);
    });
    sheet.Add("post", 54, 96, {0, 30, 0, 30}, [](Pen& pen) {
        pen.Round({0, 0, 54, 96}, 0).Fill(ink);
        pen.Round({8, 0, 38, 96}, 0).FillAcross({0xDB8B50, 0xB9683A, 0x94492A});
        pen.Round({13, 0, 4, 96}, 0).Fill(white.Fade(.28));
        pen.Round({31, 0, 5, 96}, 0).Fill(grain.Fade(.55));
    });
}

void AddTunnel(Sheet& sheet) {
    sheet.Add("back", 128, 118, [](Pen& pen) {
        pen.Round({0, 0, 128, 118}, 0)
            .FillAround({0xBE7E57, 0xA86C5A, 0x8A5562, 0x6E4266, 0x553460, 0x3A2458}, {62, 58}, 92);
    });
    sheet
        .Add("ceiling", 922, 190,
             [](Pen& pen) {
                 const auto rock = [&](double low, double shift, Color color) {
                     pen.Path([&](cairo_t* cairo) {
                         cairo_move_to(cairo, 0, 0);
                         for (double x = 0; x <= 922; x += 8)
                             cairo_line_to(
                                 cairo, x,
                                 low + 28 * std::sin(x / 44 + shift) + 13 * std::sin(x / 29 + 2 * shift));
                         cairo_line_to(cairo, 922, 0);
                     });
                     pen.Fill(color);
                 };
                 rock(130, .4, 0x5A3768);
                 rock(64, 2.7, 0x2E1B4A);
             })
        .zoom = .6;
    sheet.Add("ground", 8, 160, [](Pen& pen) {
        pen.Round({0, 0, 8, 160}, 0).FillDown({0x9A6A58, 0x7C5254, 0x5E3A4E});
        pen.Round({0, 0, 8, 8}, 0).Fill(ink);
    });
}

}  // namespace

void AddCart(ShapeList& list) {
    Sheet sheet(list, "cart", "cart");
    sheet.Add("cart", 260, 152, DrawCart);
    sheet.Add("wheel", 64, 64, DrawWheel);
    sheet.Add("rails", 480, 76, DrawRails);
    sheet.Add("lamp", 80, 100, DrawLamp);
    sheet.Add("exit", 190, 400, DrawExit);
    sheet.Add("spring", 164, 160, DrawSpring);
    AddTimber(sheet);
    AddTunnel(sheet);
}
