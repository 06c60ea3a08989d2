#include <sanitizer/allocator_interface.h>

#include "engine/text.h"
#include "engine/tween.h"
#include "tests/ui/ui_fixture.h"

namespace {

TEST_F(UiTest, AnchorsHoldAWidgetInItsParent) {
    struct Case {
        const char* rect;
        const char* place;
    };
    for (const Case& c : {
             Case{R"("anchor": "TopLeft", "position": [20, -30], "size": [100, 50])", "20 1840 100 50"},
             Case{R"("anchor": "BottomCenter", "position": [0, 10], "size": [80, 40])", "500 10 80 40"},
             Case{R"("anchor": "MiddleRight", "size": [80, 40])", "1000 940 80 40"},
             Case{R"("size": [80, 40], "pivot": [0, 0])", "540 960 80 40"},
             Case{R"("anchor": "StretchTop", "size": [-48, 100])", "24 1820 1032 100"},
             Case{R"("anchor": "StretchRight", "size": [60, 0])", "1020 0 60 1920"},
             Case{R"("anchor": "StretchAll", "size": [-20, -40], "position": [5, 0])", "15 20 1060 1880"},
         }) {
        Object& shown = Show(fmt::format(R"({{"id": "it", "Rect": {{{}}}}})", c.rect));
        EXPECT_EQ(Place("it"), c.place) << c.rect;
        shown.Destroy();
        PassFrame();
    }
}

// A parent of 400 x 300 units in the corner, with the children a, b and c.
struct Arranged {
    const char* arranger;
    const char* children;
    const char* places;
};
class ArrangerTest : public UiTest, public testing::WithParamInterface<Arranged> {};

TEST_P(ArrangerTest, PutsItsChildrenInOrder) {
    Show(fmt::format(
        R"({{"id": "parent", "Rect": {{"anchor": "BottomLeft", "size": [400, 300]}}, {}, "children": [{}]}})",
        GetParam().arranger, GetParam().children));
    std::string places;
    for (const char* id : {"a", "b", "c"}) places += Place(id) + (*id == 'c' ? "" : ", ");
    EXPECT_EQ(places, GetParam().places);
}

#define THREE \
    R"({"id": "a", "Rect": {"size": [50, 20]}}, {"id": "b", "Rect": {"size": [100, 40]}}, {"id": "c", "Rect": {"size": [50, 60]}})"
INSTANTIATE_TEST_SUITE_P(
    , ArrangerTest,
    testing::Values(
        Arranged{R"("Row": {"gap": 10})", THREE, "90 140 50 20, 150 130 100 40, 260 120 50 60"},
        Arranged{R"("Row": {"along": "start", "across": "end", "padding": [5, 0, 0, 7]})", THREE,
                 "5 7 50 20, 55 7 100 40, 155 7 50 60"},
        Arranged{R"("Row": {"isReversed": true, "along": "start", "across": "stretch"})", THREE,
                 "350 0 50 300, 250 0 100 300, 200 0 50 300"},
        Arranged{R"("Column": {"gap": 10, "along": "start"})", THREE,
                 "175 280 50 20, 150 230 100 40, 175 160 50 60"},
        Arranged{R"("Column": {"along": "end", "across": "start"})", THREE,
                 "0 100 50 20, 0 60 100 40, 0 0 50 60"},
        // The remaining space goes to children that grow. Hidden children take no space, and free ones place
        // themselves.
        Arranged{
            R"("Row": {})",
            R"({"id": "a", "Rect": {"size": [50, 20], "grow": 1}}, {"id": "b", "Rect": {"size": [50, 20], "grow": 2}},
                    {"id": "x", "active": false, "Rect": {"size": [500, 20]}},
                    {"id": "c", "Rect": {"anchor": "TopRight", "size": [10, 10], "isFree": true}})",
            "0 140 150 20, 150 140 250 20, 390 290 10 10"},
        Arranged{R"("Grid": {"cell": [150, 50], "gap": [20, 10]})", THREE,
                 "40 250 150 50, 210 250 150 50, 125 190 150 50"},
        Arranged{R"("Grid": {"cell": [100, 50], "columns": 2, "along": "start"})", THREE,
                 "0 250 100 50, 100 250 100 50, 0 200 100 50"}));

TEST_F(UiTest, AnOpenSizeIsThatOfTheContent) {
    Show(
        R"({"id": "box", "Rect": {"anchor": "TopLeft"}, "Column": {"gap": 10, "padding": [5, 6, 7, 8]}, "children": [
        {"id": "row", "Rect": {}, "Row": {}, "children": [{"id": "a", "Rect": {"size": [50, 20]}}, {"id": "b", "Rect": {"size": [30, 40]}}]},
        {"id": "low", "Rect": {"size": [60, 10]}}]})");
    EXPECT_EQ(Place("box"), "0 1846 92 74");
    EXPECT_EQ(Place("row"), "5 1874 80 40");
    Find("b").SetActive(false);
    PassFrame();
    EXPECT_EQ(Place("box"), "0 1866 72 54");
}

TEST_F(UiTest, TextsShrinkOrWrapToFitTheirParent) {
    constexpr const char* text =
        R"("Label": {"text": "A sentence that is far too long for its place", "style": "sentence"})";
    Show(fmt::format(R"({{"id": "row", "Rect": {{"size": [400, 100]}}, "Row": {{}}, "children": [
            {{"id": "icon", "Rect": {{"size": [100, 100]}}}}, {{"id": "in_row", "Rect": {{}}, {}}}]}},
        {{"id": "column", "Rect": {{"size": [400, 0]}}, "Column": {{}}, "children": [
            {{"id": "in_column", "Rect": {{}}, {}}}, {{"id": "below", "Rect": {{"size": [10, 10]}}}}]}})",
                     text, text));
    EXPECT_EQ(Place("icon").substr(0, 4), "340 ");
    EXPECT_EQ(Find<UiRect>("in_row").Width(), 300);
    EXPECT_TRUE(Find<TextView>("in_row").Fits());
    // In a column, texts take as many lines as they need, and the rest moves down.
    EXPECT_EQ(Find<UiRect>("in_column").Width(), 400);
    EXPECT_NEAR(Find<UiRect>("in_column").Height(), 2 * 38 * 1.3, 1);
    EXPECT_TRUE(Find<TextView>("in_column").Fits());
    EXPECT_NEAR(Find<UiRect>("column").Height(), 2 * 38 * 1.3 + 10, 1);
}

TEST_F(UiTest, EveryScreenShowsTheWholeWidth) {
    struct Case {
        int width, height;
        const char *top, *ground, *safe;
    };
    Show(
        R"({"id": "ground", "Rect": {"fillsScreen": true}}, {"id": "top", "Rect": {"anchor": "TopLeft", "size": [10, 10]}},
            {"id": "safe", "Rect": {"anchor": "StretchAll", "isSafe": true}})");
    Screen& surface = Single<Screen>();
    surface.topInset = 90;
    surface.bottomInset = 40;
    for (const Case& c : {Case{540, 960, "0 1910 10 10", "0 0 1080 1920", "0 40 1080 1790"},
                          Case{1080, 2340, "0 2330 10 10", "0 0 1080 2340", "0 40 1080 2210"},
                          Case{1440, 1920, "0 1910 10 10", "-180 0 1440 1920", "0 40 1080 1790"}}) {
        surface.SetPixels(c.width, c.height);
        PassFrame();
        EXPECT_EQ(Place("top"), c.top);
        EXPECT_EQ(Place("ground"), c.ground);
        EXPECT_EQ(Place("safe"), c.safe);
    }
}

TEST_F(UiTest, LayoutMovesAnObjectOnlyWhenItsPlaceHasChanged) {
    Show(
        R"({"id": "it", "Rect": {"size": [100, 100]}}, {"id": "other", "Rect": {"anchor": "TopLeft", "size": [100, 100]}})");
    Object& it = Find("it");
    TweenMoveX(it, 200, 1).SetEase(Ease::linear);
    Pass(0.5);
    EXPECT_NEAR(it.Position().x, 100, 4);
    Pass(1);
    EXPECT_EQ(it.Position().x, 200);
    Find<UiRect>("it").position.y = 30;
    PassFrame();
    EXPECT_EQ(it.Position(), (Vector2{0, 30}));
    // In another parent, the same numbers mean another place.
    it.SetParent(Find("other"));
    PassFrame();
    EXPECT_EQ(it.Position(), (Vector2{50, -20}));
}

TEST_F(UiTest, AScreenThatWasNeverShownLeavesNothingBehind) {
    InstantiateAsleep(*Single<Templates>().Find("screen")).Destroy();
    PassFrame();
    PassFrame();
    EXPECT_EQ(Single<UiLayout>().Roots().size(), 1u) << "that of the test";
}

// Only the sanitizers can count allocations.
#if __has_feature(address_sanitizer)

int allocations = 0;
void Count(const volatile void*, size_t) { ++allocations; }
void Ignore(const volatile void*) {}

TEST_F(UiTest, AStillFrameAllocatesNothing) {
    std::string rows;
    for (int row = 0; row < 100; ++row) {
        rows += fmt::format(R"({}{{"id": "row_{}", "Rect": {{}}, "Row": {{"gap": 8}}, "children": [
            {{"id": "icon", "Rect": {{"size": [20, 20]}}, "Button": {{}}}},
            {{"id": "text", "Rect": {{}}, "Label": {{"text": "Some words that need more than one line here", "style": "sentence"}}}},
            {{"id": "bar", "Rect": {{"size": [200, 20]}}, "ProgressBar": {{"fill": "fill", "value": 0.5}}, "children": [
                {{"id": "fill", "Rect": {{"anchor": "StretchAll"}}}}]}}]}})",
                            row ? "," : "", row);
    }
    Show(fmt::format(
        R"({{"id": "scroll", "Rect": {{"size": [600, 800]}}, "ScrollView": {{"content": "content"}}, "children": [
        {{"id": "content", "Rect": {{"anchor": "StretchTop"}}, "Column": {{"gap": 4}}, "children": [{}]}}]}})",
        rows));
    Pass(0.1);
    ASSERT_GT(Find<UiRect>("content").Height(), 2000);
    __sanitizer_install_malloc_and_free_hooks(Count, Ignore);
    allocations = 0;
    PassFrame();
    int counted = allocations;
    EXPECT_EQ(counted, 0);
}

#endif

}
