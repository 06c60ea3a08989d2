#include "tools/art/shapes/sheet.h"

namespace {

constexpr Color panelTop{0xFFF6E3}, panelBottom{0xFBE3BF}, panelRim{0xF0CD97};

void DrawPanel(Pen& pen, const Box& box) {
    const double shadow = 12, border = 6, rim = 8, radius = 48;
    DrawSolid(
        pen,
        {.box = box, .radius = radius, .fill = {panelRim}, .border = border, .light = 0, .shadow = shadow});
    const Box inner = Box{box.x, box.y, box.width, box.height - shadow}.Inset(border + rim);
    const double corner = radius - border - rim;
    pen.Round(inner, corner).FillDown({panelTop, panelBottom}, inner.y + corner, inner.Bottom() - corner);
    Rim(pen, inner, corner, 6, white);
}

// A flat area with a shade or light under its top edge.
struct Well {
    const char* name;
    double radius;
    Color fill, edge;
    double edgeHeight;
};
constexpr Well wells[]{
    {"panel_well", 32, 0xEBCB9D, 0xD6AE78, 5},
    {"panel_dark", 32, 0x4A3363, 0x3B2851, 5},
    {"row_dark", 22, 0x5E4480, 0x6E5492, 3},
    {"row_locked", 22, 0x3B2851, 0x33214A, 3},
    {"price_plate", 40, Color(0x2B1B3D, .42), Color(0x2B1B3D, 0), 0},
    {"label", 20, Color(0x2B1B3D, .42), Color(0x2B1B3D, 0), 0},
    {"toast", 34, Color(0x2B1B3D, .88), Color(0xFFFFFF, .18), 4},
};

// Coloured cards for packs, quests of the day and offers. The game adds rays and icons. Rows have no shadow.
struct Card {
    const char* name;
    Color top, bottom, border = ink;
    double shadow = 6;
};
constexpr Card cards[]{
    {"card_violet", 0x9B7BFF, 0x5B35D1},
    {"card_purple", 0xDCC0FF, 0x9460F0},
    {"card_blue", 0x9FDFFF, 0x3F95F0},
    {"card_azure", 0x5CBBFF, 0x2B6FD8},
    {"card_green", 0xC4F284, 0x58B93C},
    {"card_red", 0xFF8268, 0xEB3B58},
    {"card_orange", 0xFFB766, 0xF2752B},
    {"card_gold", 0xFFE08A, 0xF4AC3C},
    {"card_silver", 0xD5DDF0, 0x9DAACB},
    {"card_dark", 0x6A4F8C, 0x40295C},
    {"card_deep", 0x7655AC, 0x432B6E},
    {"card_rose", 0x98335B, 0x7F2347},
    {"card_cream", 0xFFF6E3, 0xF2DCB2},
    {"card_plum", 0x4A3378, 0x624796, ink, 0},
    {"row", 0xFFFDF6, 0xFBE6C6, 0xC2955F, 0},
    {"row_ready", 0xFFF7C6, 0xFFDF7C, 0xDE8F10, 0},
    {"row_done", 0xE8D3B2, 0xD9BE95, 0xC2955F, 0},
};

void DrawCard(Pen& pen, const Card& card, const Box& box) {
    const Box body{box.x, box.y, box.width, box.height - card.shadow};
    if (card.shadow > 0) pen.Round(body.Moved(0, card.shadow), 36).Fill(ink.Fade(.35));
    pen.Round(body, 36).Fill(card.border);
    pen.Round(body.Inset(5), 31).FillDown({card.top, card.bottom}, body.y + 32, body.Bottom() - 32);
    Rim(pen, body.Inset(5), 31, 5, white.Fade(.5));
}

struct Ribbon {
    const char* name;
    RibbonColors colors;
};
constexpr Ribbon ribbons[]{{"ribbon", {0x9B7BFF, 0x5B35D1, 0x3F2199}},
                           {"ribbon_orange", {0xFFA95A, 0xF2602A, 0xA8321E}},
                           {"ribbon_brown", {0xF5A65B, 0xD9722E, 0x8A431B}},
                           {"ribbon_dusk", {0x9181B4, 0x5B4A80, 0x3F3260}}};

// Fields of the developers' panel: for text, for a choice, and for an error.
struct Field {
    const char* name;
    Color top, bottom, edge;
};
constexpr Field fields[]{{"field", 0xFFFEF8, 0xFFFBF0, 0xE2DAD6},
                         {"choice", 0xFFFFFF, 0xDAD2EA, 0xFFFFFF},
                         {"refusal", 0xFF8F82, 0xEE4A44, 0xFFB5AC}};

void DrawField(Pen& pen, const Field& field, const Box& box) {
    pen.Round(box, 21).Fill(ink);
    pen.Round(box.Inset(5), 16).FillDown({field.top, field.bottom});
    Rim(pen, box.Inset(5), 16, 4, field.edge);
}

void DrawTab(Pen& pen, bool on) {
    const Box box{0, 0, 100, 104};
    const Colors fill = on ? Colors{panelTop} : Colors{0xA97BE8, 0x7446C4};
    pen.Round(box, 34, Corners::Top).Fill(ink);
    // A chosen tab is open below, so that it runs into its panel.
    const Box face{5, 5, 90, on ? 99.0 : 94.0};
    pen.Round(face, 29, Corners::Top).FillDown(fill);
    Rim(pen, face, 29, 5, white.Fade(on ? 1 : .4), Corners::Top);
}

// The lower panel of a battle.
void DrawBattlePanel(Pen& pen, const Box& box) {
    const double radius = 48;
    pen.Round(box, radius, Corners::Top)
        .FillDown({0x7655AC, 0x432B6E, 0x2E1C4F}, box.y + radius, box.Bottom());
    Rim(pen, box, radius, 11, 0x9A82C4, Corners::Top);
    Rim(pen, box, radius, 6, ink, Corners::Top);
}

struct Pill {
    const char* name;
    double height, border;
    Colors fill;
    double light;
};
const Pill pills[]{
    {"pill", 64, 5, {Color(0x2B1B3D, .8)}, 0},        {"pill_light", 78, 5, {0xFFF6E3, 0xF2DCB2}, .9},
    {"pill_dark", 56, 5, {0x4A3363, 0x3A2652}, .12},  {"pill_green", 40, 4, {0x8EDB4E, 0x5FB83A}, .4},
    {"pill_lime", 56, 5, {0xA6EE5C, 0x4FBF33}, .4},   {"pill_gold", 56, 5, {0xFFD95E, 0xFFA81E}, .4},
    {"pill_violet", 56, 5, {0x9B7BFF, 0x5B35D1}, .4}, {"switch_on", 68, 5, {0x6CCB3F, 0x8EDB4E}, .3},
    {"switch_off", 68, 5, {0x9A8FAE, 0xBDB3CC}, .3},  {"bar_track", 46, 5, {0x3A2652}, 0},
    {"health_track", 22, 4, {0x3A2652}, 0},
};

struct Fill {
    const char* name;
    Color top, bottom;
};
constexpr Fill fills[]{{"red", 0xFF8A7B, 0xE02E38},   {"orange", 0xFFC06A, 0xF07A23},
                       {"green", 0xA6EE5C, 0x4FBF33}, {"gold", 0xFFD95E, 0xFFA81E},
                       {"blue", 0x7FD8FF, 0x3594F2},  {"shield", 0xE6F4FF, 0x9CC7F2}};

void AddBars(Sheet& sheet) {
    for (const Pill& pill : pills) {
        const double h = pill.height, r = h / 2;
        sheet.Add(pill.name, h + 8, h, {r, r - 1, r, r - 1}, [&pill, h, r](Pen& pen) {
            const Box box{0, 0, h + 8, h}, face = box.Inset(pill.border);
            // Draws only the border in ink, because it would show through translucent pills.
            pen.Round(box.Inset(pill.border / 2), r).Stroke(ink, pill.border);
            pen.Round(face, r).FillDown(pill.fill);
            if (pill.light > 0) Rim(pen, face, r - pill.border, 4, white.Fade(pill.light));
        });
    }
    for (const Fill& fill : fills) {
        for (double h : {36.0, 14.0}) {
            const double r = h / 2;
            sheet.Add(std::string(h > 20 ? "fill_" : "health_") + fill.name, h + 8, h, {r, r - 1, r, r - 1},
                      [&fill, h, r](Pen& pen) {
                          pen.Round({0, 0, h + 8, h}, r).FillDown({fill.top, fill.bottom});
                          pen.Round({r * .7, h * .12, h + 8 - r * 1.4, h * .16}, r).Fill(white.Fade(.6));
                      });
        }
    }
}

void AddBottomBar(Sheet& sheet) {
    sheet.Add("battle_panel", 128, 260, {56, 56, 56, 8},
              [](Pen& pen) { DrawBattlePanel(pen, {0, 0, 128, 260}); });
    sheet.Add("battle_pattern", 108, 280, [](Pen& pen) {
        for (Point at : {Point{54, 70}, Point{0, 210}, Point{108, 210}})
            pen.Turned(at, 45).Round({at.x - 13, at.y - 13, 26, 26}, 5).Fill(white.Fade(.05)).End();
    });
    sheet.Add("bar", 16, 178, {4, 20, 4, 20}, [](Pen& pen) {
        pen.Round({0, 0, 16, 178}, 0).Fill(ink);
        pen.Round({0, 6, 16, 172}, 0).FillDown({0x7655AC, 0x432B6E});
        pen.Round({0, 6, 16, 5}, 0).Fill(white.Fade(.28));
    });
    sheet.Add("bar_divider", 5, 120, [](Pen& pen) { pen.Round({0, 0, 5, 120}, 2.5).Fill(ink.Fade(.55)); });
    sheet.Add("bar_chosen", 100, 216, {44, 44, 44, 20}, [](Pen& pen) {
        pen.Round({0, 0, 100, 216}, 34, Corners::Top).Fill(ink);
        const Box face{6, 6, 88, 210};
        pen.Round(face, 28, Corners::Top).FillDown({0xFFE06A, 0xF79A22});
        Rim(pen, face, 28, 6, white.Fade(.55), Corners::Top);
    });
}

// The frame around a moving picture in a window. The picture ends under the gold, 18 units inside the frame.
void DrawPictureFrame(Pen& pen, const Box& box) {
    cairo_push_group(pen.Cairo());
    DrawSolid(pen, {.box = box,
                    .radius = 46,
                    .fill = {0xFFEC9A, 0xFFC23A, 0xE8931C},
                    .border = 6,
                    .light = 5,
                    .shadow = 8,
                    .lightAlpha = .75,
                    .flat = 40});
    const Box rim = Box{box.x, box.y, box.width, box.height - 8}.Inset(19), hole = rim.Inset(6);
    pen.Round(rim, 32).Fill(ink);
    cairo_set_operator(pen.Cairo(), CAIRO_OPERATOR_CLEAR);
    pen.Round(hole, 27).Fill(ink);
    cairo_pop_group_to_source(pen.Cairo());
    cairo_paint(pen.Cairo());
    Rim(pen, hole, 27, 7, ink.Fade(.3));
}

}  // namespace

void AddPanels(ShapeList& list) {
    Sheet sheet(list, "ui", "ui");
    sheet.Add("panel", 128, 192, {56, 56, 56, 68}, [](Pen& pen) { DrawPanel(pen, {0, 0, 128, 192}); });
    for (const Well& well : wells) {
        const double side = well.radius + 4, edge = 2 * side + 8;
        sheet.Add(well.name, edge, edge, {side, side, side, side}, [&well, edge](Pen& pen) {
            pen.Round({0, 0, edge, edge}, well.radius).Fill(well.fill);
            if (well.edgeHeight > 0) Rim(pen, {0, 0, edge, edge}, well.radius, well.edgeHeight, well.edge);
        });
    }
    for (const Card& card : cards)
        sheet.Add(card.name, 92, 160, {42, 42, 42, 46},
                  [&card](Pen& pen) { DrawCard(pen, card, {0, 0, 92, 160}); });
    for (const Field& field : fields)
        sheet.Add(field.name, 56, 72, {24, 24, 24, 24},
                  [&field](Pen& pen) { DrawField(pen, field, {0, 0, 56, 72}); });
    sheet.Add("chevron", 38, 26, [](Pen& pen) { pen.Line({{5, 6}, {19, 20}, {33, 6}}).Stroke(ink, 9); });
    for (const Ribbon& ribbon : ribbons)
        sheet.Add(ribbon.name, 220, 128, {100, 0, 100, 0},
                  [&ribbon](Pen& pen) { DrawRibbon(pen, ribbon.colors, 220); });
    sheet.Add("tab_on", 100, 104, {42, 42, 42, 20}, [](Pen& pen) { DrawTab(pen, true); });
    sheet.Add("tab_off", 100, 104, {42, 42, 42, 20}, [](Pen& pen) { DrawTab(pen, false); });
    Sheet(list, "ui", "windows").Add("picture_frame", 128, 136, {58, 58, 58, 66}, [](Pen& pen) {
        DrawPictureFrame(pen, {0, 0, 128, 136});
    });
    AddBars(sheet);
    AddBottomBar(sheet);
}
