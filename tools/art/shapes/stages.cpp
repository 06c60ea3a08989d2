#include <cmath>
#include <numbers>
#include <string>

#include "tools/art/shapes/cutout.h"
#include "tools/art/shapes/sheet.h"

// The landscapes behind a fight, in layers that move at different speeds. Both ends of each wide layer fit
// together, so that it repeats.
namespace {

constexpr double tileWidth = 1080;

struct Prop {
    const char* icon;
    double size;
};

struct Stage {
    Color sky[3], mountains[2], snow, hills[2], trees[2], ground[3], path[2], cloud, glow;
    Prop props[3];
};
constexpr Color noSnow{0, 0};
constexpr Stage stages[]{
    {
        // Meadow
        .sky = {0x5FC4FF, 0xBDEBFF, 0xFFF3CF},
        .mountains = {0xA9D5F2, 0x8CC3E8},
        .snow = 0xFFFFFF,
        .hills = {0x8FD47C, 0x6FBF5E},
        .trees = {0x4FA85A, 0x3C8A50},
        .ground = {0xB6E86A, 0x7CC746, 0x4E9A35},
        .path = {0xF3D9A0, 0xDDB877},
        .cloud = 0xFFFFFF,
        .glow = 0xFFF3B8,
        .props = {{"evergreen-tree", 210}, {"blossom", 62}, {"rock", 100}},
    },
    {
        // Forest
        .sky = {0x2F8FBF, 0x9FE0C8, 0xE9FFD0},
        .mountains = {0x86C7B8, 0x6DB3A4},
        .snow = 0xFFFFFF,
        .hills = {0x4FA07A, 0x358263},
        .trees = {0x2F7E58, 0x226045},
        .ground = {0x8FD05A, 0x4F9E43, 0x2C6A36},
        .path = {0xD9B98A, 0xB08A5C},
        .cloud = 0xFFFFFF,
        .glow = 0xFFF3B8,
        .props = {{"deciduous-tree", 240}, {"mushroom", 84}, {"herb", 70}},
    },
    {
        // Desert
        .sky = {0xFF9A56, 0xFFCF87, 0xFFF0C2},
        .mountains = {0xE8A77C, 0xD18C66},
        .snow = noSnow,
        .hills = {0xEDB771, 0xDFA057},
        .trees = {0x6FA357, 0x527F41},
        .ground = {0xFFDD96, 0xEFB35E, 0xC07F3A},
        .path = {0xFFEBC0, 0xE8C384},
        .cloud = 0xFFE3B8,
        .glow = 0xFFF0B0,
        .props = {{"cactus", 200}, {"rock", 100}, {"palm-tree", 150}},
    },
    {
        // Snowfield
        .sky = {0x6FA8FF, 0xBFE0FF, 0xF6FBFF},
        .mountains = {0xB6CDF2, 0x9DB8E6},
        .snow = 0xFFFFFF,
        .hills = {0xDCEBFF, 0xC3D9F8},
        .trees = {0x5C93B8, 0x457799},
        .ground = {0xFFFFFF, 0xD5E6FB, 0x9DBBE4},
        .path = {0xEAF3FF, 0xBCD2EE},
        .cloud = 0xFFFFFF,
        .glow = 0xFFF3B8,
        .props = {{"christmas-tree", 210}, {"wood", 92}, {"ice", 92}},
    },
    {
        // Swamp
        .sky = {0x4B5E8C, 0x8FA98A, 0xD8E0A0},
        .mountains = {0x748F86, 0x607A74},
        .snow = {0xD8E0C8, .45},
        .hills = {0x5E7F52, 0x496A45},
        .trees = {0x4A6B4A, 0x385539},
        .ground = {0x93A84E, 0x5E7B3C, 0x3A5433},
        .path = {0xB39B6E, 0x877149},
        .cloud = 0xB9C9B4,
        .glow = 0xE4EDA8,
        .props = {{"brown-mushroom", 170}, {"lotus", 92}, {"herb", 80}},
    },
    {
        // Volcano
        .sky = {0x3A1B45, 0xB23A48, 0xFFB35C},
        .mountains = {0x6E2F4A, 0x57233D},
        .snow = noSnow,
        .hills = {0x5B2B3C, 0x47202F},
        .trees = {0x3F2230, 0x2E1824},
        .ground = {0x8C5048, 0x5E3238, 0x34192A},
        .path = {0xB97A5E, 0x84503F},
        .cloud = 0x8C4459,
        .glow = 0xFFA04D,
        .props = {{"volcano", 190}, {"fire", 100}, {"rock", 96}},
    },
    {
        // Graveyard
        .sky = {0x1F1B4D, 0x4C3F8F, 0xA58BD0},
        .mountains = {0x4A4288, 0x3C3573},
        .snow = {0xA58BD0, .4},
        .hills = {0x3E4A78, 0x313B63},
        .trees = {0x2D3A63, 0x222D50},
        .ground = {0x6C86A0, 0x46597D, 0x2B3557},
        .path = {0x9C93B5, 0x6F678C},
        .cloud = 0x7A6DBB,
        .glow = 0xCFC4FF,
        .props = {{"headstone", 150}, {"coffin", 120}, {"spider-web", 96}},
    },
    {
        // Candyland
        .sky = {0xFF9AD5, 0xFFD1EC, 0xFFF6D8},
        .mountains = {0xF7B5E0, 0xE79DD2},
        .snow = 0xFFFFFF,
        .hills = {0xB9E8C8, 0x9AD9B5},
        .trees = {0x7FD6C2, 0x5CBBA8},
        .ground = {0xFFE3F2, 0xF7A8D2, 0xC76BAA},
        .path = {0xFFF3D9, 0xF2CF9F},
        .cloud = 0xFFFFFF,
        .glow = 0xFFFBE0,
        .props = {{"lollipop", 180}, {"candy", 96}, {"cupcake", 96}},
    },
};

// A rolling edge: one or two waves whose lengths divide the tile.
struct Wave {
    double middle, height;
    int count;
    double shift;  // in turns

    double At(double x) const {
        const double turn = 2 * std::numbers::pi * (x / tileWidth * count + shift);
        return middle - height * (.75 * std::sin(turn) + .25 * std::sin(2 * turn + 1));
    }
};

// Traces the area between the wave and the height `bottom`.
Pen& Below(Pen& pen, const Wave& wave, double bottom) {
    return pen.Path([&](cairo_t* cairo) {
        for (double x = 0; x <= tileWidth; x += 12) cairo_line_to(cairo, x, wave.At(x));
        cairo_line_to(cairo, tileWidth, bottom);
        cairo_line_to(cairo, 0, bottom);
        cairo_close_path(cairo);
    });
}

// Draws a thing at x. If it reaches over an edge of the tile, draws it again at the other end.
template <class Draw>
void Repeat(double x, double halfWidth, Draw draw) {
    draw(x);
    if (x < halfWidth) draw(x + tileWidth);
    if (x > tileWidth - halfWidth) draw(x - tileWidth);
}

void DrawMountain(Pen& pen, const Stage& stage, double x, double top, double foot, double halfWidth) {
    const double flat = halfWidth * .17, height = foot - top;
    const auto slope = [&](double share) { return flat + (halfWidth - flat) * share; };
    const std::vector<Point> outline{
        {x - slope(1), foot}, {x - slope(0), top}, {x + slope(0), top}, {x + slope(1), foot}};
    pen.Polygon(outline, 26).Fill(stage.mountains[0]).Clip();
    const double ridge = x + halfWidth * .06;
    pen.Polygon({{ridge, top}, {x + slope(1), top}, {x + slope(1), foot}, {ridge + halfWidth * .16, foot}})
        .Fill(stage.mountains[1]);
    const double snow = top + height * .34, tooth = height * .08;
    std::vector<Point> cap{{x - slope(.5), top - 4}, {x + slope(.5), top - 4}, {x + slope(.36), snow}};
    for (double share : {.62, .3, -.05, -.42, -.7})
        cap.push_back({x + slope(.34) * share, snow + (cap.size() % 2 ? -tooth : tooth * .6)});
    cap.push_back({x - slope(.36), snow});
    pen.Polygon(cap).Fill(stage.snow);
    pen.Clip();
    pen.Polygon({{ridge, top}, {x + slope(1), top}, {x + slope(1), foot}, {ridge + halfWidth * .1, foot}})
        .Fill(stage.mountains[0].Fade(.3 * stage.snow.a));
    pen.End().End();
}

void DrawMountains(Pen& pen, const Stage& stage, double height) {
    struct Peak {
        double x, top, halfWidth;
    };
    for (const Peak& peak : {Peak{170, 70, 230}, {945, 84, 220}, {560, 6, 270}})
        Repeat(peak.x, peak.halfWidth,
               [&](double x) { DrawMountain(pen, stage, x, peak.top, height + 20, peak.halfWidth); });
}

void DrawTree(Pen& pen, const Stage& stage, Point foot, double size) {
    const double w = size * .46, top = foot.y - size * 1.12, low = foot.y - size * .1;
    const auto at = [&](double x, double y) { return Point{foot.x + x * w, top + y * (low - top)}; };
    pen.Round({foot.x - size * .06, low - 2, size * .12, size * .14}, 2).Fill(0x7A4B3A);
    pen.Polygon({at(0, -.04), at(.62, .58), at(.5, .66), at(1, 1), at(-1, 1), at(-.5, .66), at(-.62, .58)},
                size * .1)
        .Fill(stage.trees[0]);
    pen.Clip();
    pen.Polygon({at(.05, -.1), at(.34, .56), at(.2, .66), at(.3, .74), at(.1, .84), at(.5, 1.05),
                 at(1.2, 1.05), at(1.2, -.1)},
                3)
        .Fill(stage.trees[1]);
    pen.End();
}

void DrawWoods(Pen& pen, const Stage& stage, const Wave& wave, double height) {
    Below(pen, wave, height).Fill(stage.hills[0]);
    struct Tree {
        double x, size, lower;
    };
    for (const Tree& tree : {Tree{20, 92, 12},
                             {365, 74, 8},
                             {520, 100, 14},
                             {818, 98, 10},
                             {1003, 88, 8},
                             {110, 94, 24},
                             {214, 82, 22},
                             {285, 100, 30},
                             {436, 78, 30},
                             {626, 92, 26},
                             {732, 102, 32},
                             {876, 88, 34}})
        Repeat(tree.x, 60,
               [&](double x) { DrawTree(pen, stage, {x, wave.At(tree.x) + tree.lower}, tree.size); });
}

void DrawTuft(Pen& pen, Point foot, double size, Color color) {
    for (double lean : {-1.0, -.45, .1, .55, 1.0}) {
        const double reach = size * (1 - .35 * std::abs(lean));
        pen.Polygon({{foot.x - size * .09, foot.y},
                     {foot.x + lean * size * .55, foot.y - reach},
                     {foot.x + size * .09, foot.y}},
                    2)
            .Fill(color);
    }
}

// Grass, a path, grass. The middle of the path may be stretched, so its stones lie near the edges.
constexpr double groundHeight = 420, groundTop = 150, groundBottom = 230;
void DrawGround(Pen& pen, const Stage& stage) {
    Below(pen, {16, 12, 1, .1}, groundHeight).FillDown({stage.ground[0], stage.ground[1]}, 10, 110);
    for (const Point at : {Point{70, 66}, {338, 84}, {610, 70}, {905, 78}})
        DrawTuft(pen, at, 26, stage.ground[2].Fade(.55));
    const Wave edge{112, 7, 2, .3};
    Below(pen, edge, groundHeight).Fill(stage.path[0]).Fill(white.Fade(.3));
    Below(pen, {edge.middle + 6, edge.height, edge.count, edge.shift}, groundHeight)
        .FillDown({stage.path[0], stage.path[1]}, groundTop, groundHeight - groundBottom);
    for (const Point at : {Point{190, 138},
                           {520, 142},
                           {716, 134},
                           {748, 143},
                           {1010, 140},
                           {90, 206},
                           {424, 214},
                           {600, 204},
                           {870, 212}})
        pen.Oval(at, 15, 5).Fill(ink.Fade(.13));
    Below(pen, {238, 12, 1, .45}, groundHeight).FillDown({stage.ground[1], stage.ground[2]}, 200, 380);
    for (const Point at : {Point{130, 310}, {470, 296}, {760, 330}, {985, 306}})
        DrawTuft(pen, at, 24, stage.ground[2].Fade(.6));
}

Color Mix(const Color& one, const Color& other) {
    Color mixed;
    mixed.r = (one.r + other.r) / 2, mixed.g = (one.g + other.g) / 2, mixed.b = (one.b + other.b) / 2;
    return mixed;
}

// The floating island of the player's home, in the colours of this landscape.
void DrawIsland(Pen& pen, const Stage& stage) {
    const double width = 740, rim = 20;
    const auto bowl = [&](cairo_t* cairo) {
        cairo_move_to(cairo, 8, rim);
        cairo_curve_to(cairo, 60, 140, 160, 190, 260, 206);
        cairo_curve_to(cairo, 330, 240, 410, 240, 470, 206);
        cairo_curve_to(cairo, 540, 196, 590, 176, 612, 160);
        cairo_curve_to(cairo, 680, 130, 720, 80, width - 8, rim);
        cairo_close_path(cairo);
    };
    pen.Path(bowl).Stroke(ink, 12).FillDown({0xA8683F, 0x8A4F33, 0x6E3B2A});
    const auto turf = [&](double low) -> Pen& {
        return pen.Path([&](cairo_t* cairo) {
            cairo_move_to(cairo, 8, rim);
            cairo_curve_to(cairo, 160, 6, width - 160, 6, width - 8, rim);
            cairo_curve_to(cairo, width - 80, rim + low, 80, rim + low, 8, rim);
            cairo_close_path(cairo);
        });
    };
    turf(128).Stroke(ink, 12).Fill(stage.ground[2]);
    turf(108).FillDown({Mix(stage.ground[0], stage.ground[1]), Mix(stage.ground[1], stage.ground[2])}).Clip();
    pen.Path([&](cairo_t* cairo) {
        cairo_move_to(cairo, 392, 0);
        cairo_curve_to(cairo, 300, 30, 330, 70, 345, 130);
        cairo_line_to(cairo, 430, 130);
        cairo_curve_to(cairo, 385, 70, 390, 40, 440, 0);
        cairo_close_path(cairo);
    });
    pen.Fill(stage.path[0]).End();
    for (const auto& crack : {std::vector{Point{92, 98}, {130, 118}, {172, 124}},
                              {{316, 176}, {370, 188}, {424, 176}},
                              {{540, 150}, {600, 130}, {652, 96}}})
        pen.Line(crack).Stroke(0x6E3B2A, 8);
}

// Draws the whole landscape in one picture, for windows. The meadow begins at `ground`.
void DrawView(Pen& pen, const Stage& stage, double height, double ground, Point light) {
    cairo_t* cairo = pen.Cairo();
    const auto at = [&](double x, double y, const auto& draw) {
        cairo_save(cairo);
        cairo_translate(cairo, x, y);
        draw();
        cairo_restore(cairo);
    };
    pen.Round({0, 0, tileWidth, height}, 0)
        .FillDown({stage.sky[0], Mix(stage.sky[0], stage.sky[1]), stage.sky[1], stage.sky[2]}, 0, ground);
    pen.Circle(light, 330)
        .FillAround(
            {stage.glow, stage.glow.Fade(.72), stage.glow.Fade(.34), stage.glow.Fade(.1), stage.glow.Fade(0)},
            light, 330);
    for (const Box& cloud :
         {Box{40, ground * .36, 212, 110}, {850, ground * .4, 230, 118}, {350, ground * .34, 134, 72}})
        at(cloud.x, cloud.y, [&] { DrawCloud(pen, cloud.width, cloud.height, stage.cloud); });
    at(0, ground - 250, [&] { DrawMountains(pen, stage, 240); });
    at(0, ground - 172, [&] { DrawWoods(pen, stage, {104, 20, 1, .85}, 240); });
    at(0, ground - 40, [&] { Below(pen, {18, 14, 2, .2}, 110).Fill(stage.hills[1]); });
    at(0, ground - 6, [&] {
        Below(pen, {16, 12, 1, .1}, height)
            .FillDown({stage.ground[0], stage.ground[1], stage.ground[2]}, 0, height - ground);
        for (const Point& tuft : {Point{70, 96},
                                  {338, 74},
                                  {610, 120},
                                  {905, 88},
                                  {200, 220},
                                  {480, 260},
                                  {800, 236},
                                  {1010, 180}})
            DrawTuft(pen, tuft, 26, stage.ground[2].Fade(.5));
    });
}

// The place where the hero rests while the player is away.
void DrawNight(Pen& pen, const Stage& night, const IconSource& icons) {
    cairo_t* cairo = pen.Cairo();
    cairo_scale(cairo, 922 / tileWidth, 922 / tileWidth);
    DrawView(pen, night, 810, 400, {752, 262});  // moonlight beside the tent
    for (const auto& [x, size] : {std::pair{-70.0, 290.0}, {860.0, 300.0}}) {
        pen.Oval({x + size / 2, 566}, size * .3, 15).Fill(ink.Fade(.3));
        cairo_push_group(cairo);
        DrawStanding(pen, icons, "evergreen-tree", {x, 574 - size}, size);
        cairo_set_operator(cairo, CAIRO_OPERATOR_ATOP);
        pen.Round({x, 574 - size, size, size}, 0).Fill({0x1E3A66, .5});
        cairo_pop_group_to_source(cairo);
        cairo_paint(cairo);
    }
    // The light of the fire on the grass.
    cairo_translate(cairo, 560, 640);
    cairo_scale(cairo, 1, .42);
    pen.Circle({0, 0}, 340)
        .FillAround({Color(0xFFC06A, .62), Color(0xFFB05A, .4), Color(0xFFA04A, .16), Color(0xFF9A3C, 0)},
                    {0, 0}, 340);
}

void DrawLogs(Pen& pen) {
    pen.Oval({92, 56}, 88, 12).Fill(ink.Fade(.3));
    for (double side : {1, -1}) {
        const Point cut{92 - side * 66, 46}, far{92 + side * 66, 24};
        pen.Line({cut, far}).Stroke(ink, 34).Stroke(0x8E5030, 23);
        pen.Line({{cut.x, cut.y - 6}, {far.x, far.y - 6}}).Stroke({0xC47C4A, .8}, 6);
        pen.Oval(cut, 12, 15).Fill(ink);
        pen.Oval(cut, 8, 11).Fill(0xF2C48A);
        pen.Oval(cut, 3.5, 5).Fill(0xB9784A);
    }
}

void AddCamp(ShapeList& list, const IconSource& icons) {
    static const Stage night = [] {
        Stage stage = stages[6];
        stage.snow = noSnow;
        stage.trees[0] = 0x2F5E6B, stage.trees[1] = 0x224755;
        stage.ground[0] = 0x6FA08A, stage.ground[1] = 0x3F7566, stage.ground[2] = 0x2B5350;
        stage.glow = 0xFFE9A8;
        return stage;
    }();
    Sheet sheet(list, "camp", "camp");
    sheet.Add("night", 922, 690, [&](Pen& pen) { DrawNight(pen, night, icons); }).zoom = .6;
    sheet.Add("logs", 184, 72, DrawLogs);
}

struct Dungeon {
    const char* name;
    int stage;
    Color rowTop, rowBottom;
};
constexpr Dungeon dungeons[]{{"gem_dungeon", 7, 0x3F86E4, 0x1B4CAE},
                             {"death_coin_dungeon", 6, 0x6A45C4, 0x3D2190},
                             {"relic_dungeon", 2, 0x27938F, 0x0C5A60},
                             {"trait_dungeon", 5, 0x479048, 0x1F5A2B},
                             {"pet_dungeon", 1, 0xB04ABB, 0x7A2286}};

// The left end of a dungeon's row: a view of the landscape that fades into the colour of the row.
void DrawRowView(Pen& pen, const Dungeon& dungeon) {
    constexpr double width = 420, height = 260, scale = .62;
    cairo_t* cairo = pen.Cairo();
    pen.Round({0, 0, width + 60, height}, 40).Clip();
    cairo_push_group(cairo);
    cairo_save(cairo);
    cairo_scale(cairo, scale, scale);
    cairo_translate(cairo, -20, -96);
    DrawView(pen, stages[dungeon.stage], 560, 310, {330, 130});
    cairo_restore(cairo);
    cairo_pop_group_to_source(cairo);
    cairo_pattern_t* fade = cairo_pattern_create_linear(0, 0, width, 0);
    cairo_pattern_add_color_stop_rgba(fade, .4, 0, 0, 0, 1);
    cairo_pattern_add_color_stop_rgba(fade, .72, 0, 0, 0, .35);
    cairo_pattern_add_color_stop_rgba(fade, 1, 0, 0, 0, 0);
    cairo_mask(cairo, fade);
    cairo_pattern_destroy(fade);
    pen.End();
}

void AddDungeons(ShapeList& list) {
    Sheet rows(list, "dungeons", "dungeons");
    for (const Dungeon& dungeon : dungeons) {
        const std::string name = dungeon.name;
        rows.Add("row_" + name, 110, 180, {50, 50, 50, 62}, [&](Pen& pen) {
            DrawSolid(pen, {.box = {0, 0, 110, 180},
                            .radius = 46,
                            .fill = {dungeon.rowTop, dungeon.rowBottom},
                            .border = 6,
                            .light = 6,
                            .lip = 10,
                            .lipColor = Mix(dungeon.rowBottom, ink),
                            .shadow = 8,
                            .lightAlpha = .4,
                            .flat = 40});
        });
        rows.Add("view_" + name, 420, 260, [&](Pen& pen) { DrawRowView(pen, dungeon); }).zoom = .6;
    }
}

// In a fight, the lower edges of the mountains and hills lie 45, -10 and -40 units above the upper edge of
// the ground. Any higher, and gaps would show between them.
void AddStage(ShapeList& list, const Stage& stage, const std::string& name, const IconSource& icons) {
    Sheet sheet(list, name, name);
    sheet.Add("sky", 8, 256, [&](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0).FillDown({stage.sky[0], stage.sky[1], stage.sky[2]});
    });
    sheet.Add("lawn", 8, 256, [&](Pen& pen) {
        pen.Round({0, 0, 8, 256}, 0).FillDown({stage.ground[0], stage.ground[1], stage.ground[2]});
    });
    sheet.Add("depth", 8, 8, [&](Pen& pen) { pen.Round({0, 0, 8, 8}, 0).Fill(stage.ground[2]); });
    sheet.Add("island", 740, 240, [&](Pen& pen) { DrawIsland(pen, stage); });
    sheet.Add("glow", 256, 256, [&](Pen& pen) {
        Colors glow;
        constexpr int steps = 16;  // fewer steps show rings when the game enlarges it
        for (int step = 0; step <= steps; ++step)
            glow.push_back(stage.glow.Fade(std::pow(1 - std::pow(double(step) / steps, 1.3), 2.2)));
        pen.Circle({128, 128}, 128).FillAround(glow, {128, 128}, 128);
    });
    int number = 0;
    for (const auto& [width, height] : {std::pair{212.0, 118.0}, {134.0, 76.0}, {170.0, 88.0}})
        sheet.Add("cloud_" + std::to_string(++number), width, height,
                  [&stage, width, height](Pen& pen) { DrawCloud(pen, width, height, stage.cloud); });
    sheet.Add("mountains", tileWidth, 270, [&](Pen& pen) { DrawMountains(pen, stage, 270); });
    sheet.Add("hills_1", tileWidth, 190, [&](Pen& pen) { DrawWoods(pen, stage, {104, 20, 1, .85}, 190); });
    sheet.Add("hills_2", tileWidth, 90,
              [&](Pen& pen) { Below(pen, {18, 14, 2, .2}, 90).Fill(stage.hills[1]); });
    sheet.Add("ground", tileWidth, groundHeight, {0, groundTop, 0, groundBottom},
              [&](Pen& pen) { DrawGround(pen, stage); });
    sheet.Add("tuft", 40, 34, [&](Pen& pen) { DrawTuft(pen, {20, 34}, 32, stage.ground[2].Fade(.75)); });
    number = 0;
    for (const Prop& prop : stage.props)
        sheet.Add("prop_" + std::to_string(++number), prop.size, prop.size,
                  [&](Pen& pen) { DrawStanding(pen, icons, prop.icon, {0, 0}, prop.size); });
}

}  // namespace

void AddStages(ShapeList& list, const IconSource& icons) {
    int number = 0;
    for (const Stage& stage : stages) AddStage(list, stage, "stage_" + std::to_string(++number), icons);
    AddCamp(list, icons);
    AddDungeons(list);
}
