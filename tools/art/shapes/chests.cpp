#include <string>

#include "tools/art/shapes/sheet.h"

namespace {

struct ChestColors {
    const char* name;
    Color top, bottom, trimTop, trimBottom, inside;
};
constexpr ChestColors chests[]{
    {"wood", 0xBE6B40, 0x8C4427, 0xFFDE6E, 0xF0A52E, 0x4A2418},
    {"silver", 0xC3CEE5, 0x8D9BBE, 0xF1F4FB, 0xC6CEE0, 0x3B4260},
    {"gold", 0xFFD23E, 0xE8930F, 0xFF8577, 0xDE3F47, 0x6B3A0A},
    {"violet", 0xA576F5, 0x6F3BD0, 0xFFDF6B, 0xF5A52A, 0x33166E},
};

// A chest in parts that fit over each other in the same box. So the lid can fly up.
class Chest {
public:
    Chest(const ChestColors& colors, const Box& box)
        : _colors(colors), _box(box), _line(std::min(box.width, box.height) * .036) {}

    void Lid(Pen& pen) const {
        const Box lid = Share(0, 0, 1, .5);
        const double radius = lid.height * .46;
        Panel(pen, lid, radius, Corners::Top);
        pen.Round(lid, radius, Corners::Top).Clip();
        Straps(pen, lid);
        pen.Round({lid.x + lid.width * .1, lid.y + lid.height * .1, lid.width * .62, lid.height * .07}, 99)
            .Fill(white.Fade(.5))
            .End();
        pen.Round(lid.Inset(_line / 2), radius - _line / 2, Corners::Top).Stroke(ink, _line);
    }

    // The open lid, seen from inside.
    void OpenLid(Pen& pen) const {
        const Box lid = Share(0, .02, 1, .46);
        const auto at = [&](double x, double y) {
            return Point{lid.x + x * lid.width, lid.y + y * lid.height};
        };
        pen.Polygon({at(.13, .06), at(.87, .06), at(.97, 1), at(.03, 1)}, _line * 2)
            .Stroke(ink, _line * 2)
            .FillDown({_colors.bottom, _colors.top});
        pen.Polygon({at(.2, .24), at(.8, .24), at(.87, 1), at(.13, 1)}, _line).Fill(_colors.inside);
    }

    void Body(Pen& pen) const {
        const Box body = Share(0, .44, 1, .56);
        Panel(pen, body, body.height * .12, Corners::All);
        pen.Round(body.Inset(_line), body.height * .06).Clip();
        Straps(pen, body);
        pen.End();
        const Box band = Share(-.005, .4, 1.01, .135);
        pen.Round(band, _line * .6).Fill(ink);
        pen.Round(band.Inset(_line), 1).FillDown({_colors.trimTop, _colors.trimBottom});
        Lock(pen);
    }

private:
    Box Share(double x, double y, double width, double height) const {
        return {_box.x + x * _box.width, _box.y + y * _box.height, width * _box.width, height * _box.height};
    }

    void Panel(Pen& pen, const Box& box, double radius, Corners corners) const {
        pen.Round(box, radius, corners).Fill(ink);
        pen.Round(box.Inset(_line), radius - _line, corners).FillDown({_colors.top, _colors.bottom});
    }

    void Straps(Pen& pen, const Box& part) const {
        const double width = std::min(_box.width * .13, _box.height * .16);
        for (double x : {_box.x + _box.width * .08, _box.Right() - _box.width * .08 - width}) {
            pen.Round({x - _line * .8, part.y, width + 1.6 * _line, part.height}, 0).Fill(ink);
            pen.Round({x, part.y, width, part.height}, 0).FillDown({_colors.trimTop, _colors.trimBottom});
        }
    }

    void Lock(Pen& pen) const {
        const double edge = std::min(_box.width, _box.height) * .26;
        const Point centre{_box.Centre().x, _box.y + _box.height * .54};
        const Box lock{centre.x - edge / 2, centre.y - edge / 2, edge, edge};
        pen.Round(lock, edge * .26).Fill(ink);
        pen.Round(lock.Inset(_line), edge * .16).FillDown({_colors.trimTop, _colors.trimBottom});
        pen.Circle({centre.x, centre.y - edge * .08}, edge * .12).Fill(ink);
        pen.Round({centre.x - edge * .055, centre.y - edge * .08, edge * .11, edge * .3}, edge * .05)
            .Fill(ink);
    }

    const ChestColors& _colors;
    Box _box;
    double _line;
};

void DrawClosed(Pen& pen, const ChestColors& colors, const Box& box) {
    const Chest chest(colors, box);
    chest.Lid(pen);
    chest.Body(pen);
}

void AddParts(ShapeList& list) {
    Sheet sheet(list, "actors", "chests");
    const Box box{2, 2, 296, 276};
    for (const ChestColors& colors : chests) {
        const std::string name = std::string("chest_") + colors.name;
        sheet.Add(name + "_lid", 300, 280, [&colors, box](Pen& pen) { Chest(colors, box).Lid(pen); });
        sheet.Add(name + "_lid_open", 300, 280,
                  [&colors, box](Pen& pen) { Chest(colors, box).OpenLid(pen); });
        sheet.Add(name + "_body", 300, 280, [&colors, box](Pen& pen) { Chest(colors, box).Body(pen); });
    }
}

// Whole chests, for cells and lists.
void AddIcons(ShapeList& list) {
    Sheet sheet(list, "ui", "ui");
    const Box box{2, 6, 96, 88};
    for (const ChestColors& colors : chests) {
        const std::string name = std::string("chest_") + colors.name;
        sheet.Add(name, 100, 100, [&colors, box](Pen& pen) { DrawClosed(pen, colors, box); });
        sheet.Add(name + "_open", 100, 100, [&colors, box](Pen& pen) {
            const Chest chest(colors, box);
            chest.OpenLid(pen);
            chest.Body(pen);
        });
    }
    Sheet(list, "spriteatlas-icon_currency", "icons").Add("open_chest", 140, 140, [](Pen& pen) {
        DrawClosed(pen, Named(chests, "gold"), {7, 12, 126, 116});
    });
}

// Chests that fill one or several cells of the mine.
void AddBuried(ShapeList& list) {
    struct Buried {
        const char* chest;
        int width, height;
    };
    Sheet sheet(list, "spriteatlas-mine", "mine");
    for (const Buried& buried : {Buried{"silver", 1, 1}, {"gold", 2, 2}, {"violet", 3, 2}}) {
        const std::string name = std::to_string(buried.width) + "_" + std::to_string(buried.height);
        const Box cells{0, 0, buried.width * 170.0, buried.height * 170.0};
        sheet.Add(name, cells.width, cells.height, [&colors = Named(chests, buried.chest), cells](Pen& pen) {
            DrawClosed(pen, colors, cells.Inset(14));
        });
    }
}

constexpr double goodsWidth = 290, goodsHeight = 230;

// A thing of the heap. If it does not lie in the middle, it is drawn on the other side, too.
struct Piece {
    const char* icon;
    double x, y, size, turn = 0;
};
constexpr const char *gem = "gem-stone", *coin = "token g:death-skull purple";
constexpr const char* shard = "g:floating-crystal purple";

// An offer of the shop: a heap that grows with the price.
struct Goods {
    const char *name, *base;  // a chest, a cushion or the ground
    double width;             // of the chest
    std::vector<Piece> behind, before;
};
const Goods gems[]{
    {"1", "", 0, {{gem, 96, 142, 124, -12}}},
    {"2", "", 0, {{gem, 145, 76, 116}}, {{gem, 76, 138, 114, -14}, {gem, 145, 152, 120}}},
    {"3", "", 0, {{gem, 88, 66, 104, -18}, {gem, 145, 48, 112}}, {{"g:swap-bag blue", 145, 133, 170}}},
    {"4", "wood", 196, {{gem, 102, 86, 94, -16}, {gem, 145, 76, 110}}},
    {"5", "gold", 212, {{gem, 112, 62, 96, -8}, {gem, 84, 86, 92, -18}, {gem, 145, 80, 112}}},
    {"6",
     "violet",
     220,
     {{gem, 110, 54, 102, -8}, {gem, 80, 80, 98, -18}, {gem, 145, 74, 118}},
     {{gem, 34, 196, 66, -14}, {"sparkles", 33, 46, 66}}},
};
const Goods others[]{
    {"coin_1", "", 0, {{coin, 96, 148, 98, -12}}, {{coin, 145, 100, 114}}},
    {"coin_2", "", 0, {{coin, 100, 80, 100, -8}, {coin, 60, 140, 96, -14}}, {{coin, 145, 142, 116}}},
    {"coin_3", "wood", 196, {{coin, 98, 86, 88, -14}, {coin, 145, 76, 102}}},
    {"market_1", "cushion", 0, {}, {{"g:skeleton-key steel", 145, 88, 158}}},
    {"market_2", "cushion", 0, {}, {{"key", 145, 88, 146, 6}}},
    {"market_3", "cushion", 0, {}, {{shard, 100, 104, 100, -14}, {shard, 145, 86, 130}}},
};

// The velvet cushion under rare things.
void DrawCushion(Pen& pen) {
    pen.Oval({145, 206}, 118, 15).Fill(ink.Fade(.3));
    const auto pillow = [&]() -> Pen& {
        return pen.Path([](cairo_t* cairo) {
            cairo_move_to(cairo, 40, 140);
            cairo_curve_to(cairo, 92, 116, 198, 116, 250, 140);
            cairo_curve_to(cairo, 250, 160, 256, 176, 268, 192);
            cairo_curve_to(cairo, 206, 224, 84, 224, 22, 192);
            cairo_curve_to(cairo, 34, 176, 40, 160, 40, 140);
            cairo_close_path(cairo);
        });
    };
    pillow().Stroke(ink, 22).Stroke(0xFFC93B, 11).FillDown({0xFF9DB2, 0xEE5A80, 0xC93562, 0x9E2150}).Clip();
    // The dent under the things on the cushion, and the folds towards its corners.
    pen.Oval({145, 148}, 78, 15).FillDown({0xA3224F, 0xE25580});
    for (const auto& fold : {std::vector<Point>{{30, 190}, {64, 180}},
                             {{260, 190}, {226, 180}},
                             {{44, 144}, {62, 152}},
                             {{246, 144}, {228, 152}}})
        pen.Line(fold).Stroke({0x86194A, .55}, 5);
    pen.Path([](cairo_t* cairo) {
        cairo_move_to(cairo, 84, 190);
        cairo_curve_to(cairo, 120, 200, 170, 200, 206, 190);
    });
    pen.Stroke(white.Fade(.3), 6).End();
    for (const Point& corner : {Point{40, 140}, {250, 140}, {22, 192}, {268, 192}}) {
        pen.Circle(corner, 13).Fill(ink);
        pen.Circle(corner, 8).FillDown({0xFFF3A8, 0xF0A020});
    }
}

void DrawPieces(Pen& pen, const IconSource& icons, const std::vector<Piece>& pieces) {
    const auto draw = [&](const Piece& piece, double x, double turn) {
        const double half = piece.size / 2;
        pen.Turned({x, piece.y}, turn);
        icons.DrawIcon(pen.Cairo(), piece.icon, x - half, piece.y - half, piece.size, 4);
        pen.End();
    };
    for (const Piece& piece : pieces) {
        draw(piece, piece.x, piece.turn);
        if (piece.x != goodsWidth / 2) draw(piece, goodsWidth - piece.x, -piece.turn);
    }
}

void DrawGoods(Pen& pen, const IconSource& icons, const Goods& goods) {
    const double width = goods.width, height = width * .94;
    if (width > 0) {
        const Chest chest(Named(chests, goods.base), {(goodsWidth - width) / 2, 218 - height, width, height});
        pen.Oval({145, 214}, width * .6, 15).Fill(ink.Fade(.28));
        chest.OpenLid(pen);
        DrawPieces(pen, icons, goods.behind);
        chest.Body(pen);
    } else {
        if (*goods.base) DrawCushion(pen);
        if (!*goods.base) pen.Oval({145, 196}, 104, 15).Fill(ink.Fade(.28));
        DrawPieces(pen, icons, goods.behind);
    }
    DrawPieces(pen, icons, goods.before);
}

void AddGoods(ShapeList& list, const IconSource& icons) {
    const auto add = [&](const char* atlas, const auto& table) {
        Sheet sheet(list, atlas, "goods");
        for (const Goods& goods : table)
            sheet.Add(goods.name, goodsWidth, goodsHeight, [&](Pen& pen) { DrawGoods(pen, icons, goods); });
    };
    add("spriteatlas-shop_gem", gems);
    add("spriteatlas-shop_spend", others);
}

}  // namespace

void AddChests(ShapeList& list, const IconSource& icons) {
    AddGoods(list, icons);
    AddParts(list);
    AddIcons(list);
    AddBuried(list);
}
