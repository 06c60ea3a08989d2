#include "core/text/utility_game.h"
#include "tests/ui/ui_fixture.h"
#include "ui/camera_helper.h"
#include "ui/extension.h"
#include "windows/behaviours/scroll_rect_extension.h"
#include "windows/behaviours/ui_utils.h"

namespace {

// Shows ten rows of 100, item_0 to item_9, in a view of 400 x 400.
class ScrollHelpersTest : public UiTest {
public:
    ScrollView& ShowRows() {
        std::string rows;
        for (int row = 0; row < 10; ++row) {
            rows +=
                fmt::format(R"({}{{"id": "item_{}", "Rect": {{"size": [400, 100]}}}})", row ? "," : "", row);
        }
        Show(fmt::format(
            R"({{"id": "scroll", "Rect": {{"size": [400, 400]}}, "ScrollView": {{"content": "rows"}}, "children": [
            {{"id": "rows", "Rect": {{"anchor": "StretchTop"}}, "Column": {{}}, "children": [{}]}}]}})",
            rows));
        return Find<ScrollView>("scroll");
    }
    ScrollView& scroll = ShowRows();
};

TEST_F(ScrollHelpersTest, BringsAWidgetToTheMiddle) {
    bool isThere = false;
    UtilityGame::ScrollToCenter(scroll, Find<UiRect>("item_5"), ScrollAxis::Vertical,
                                [&] { isThere = true; });
    Pass(0.6);
    EXPECT_TRUE(isThere);
    EXPECT_EQ(Place("item_5"), "340 910 400 100");
    UtilityGame::ScrollToCenter(scroll, Find<UiRect>("item_0"), ScrollAxis::Vertical);
    Pass(0.6);
    EXPECT_EQ(scroll.VerticalPosition(), 1) << "as near as the end allows";
    EXPECT_FLOAT_EQ(UtilityGame::NormalizeScrollDistance(scroll, ScrollAxis::Vertical, 150), 0.25f);
    EXPECT_EQ(UtilityGame::NormalizeScrollDistance(scroll, ScrollAxis::Horizontal, 150), 0);
}

TEST_F(ScrollHelpersTest, FindsTheVisibleItems) {
    scroll.SetVerticalPosition(1 - 50 / 600.0f);
    PassFrame();
    Rect view = Find<UiRect>("scroll").WorldBox();
    std::string seen;
    struct Card {
        Object& GetObject() const { return rect->GetObject(); }
        const UiRect& RectTransform() const { return *rect; }
        void CheckLogEventTracking(bool isVisible, int, bool) { *seen += isVisible ? "+" : "-"; }
        UiRect* rect;
        std::string* seen;
    };
    for (int row = 0; row < 6; ++row) {
        Card card{&Find<UiRect>(fmt::format("item_{}", row)), &seen};
        UtilityGame::CheckItemVisible(std::vector{&card}, view.y, view.Top(), 1);
    }
    EXPECT_EQ(seen, "-+++--");
    auto& item = Find<UiRect>("item_1");
    EXPECT_TRUE(UtilityGame::IsItemVisibleInScrollHorizontal(700, 900, item));
    EXPECT_FALSE(UtilityGame::IsItemVisibleInScrollHorizontal(750, 900, item));
    EXPECT_EQ(UtilityGame::TransformBoundsTo(&item, scroll.GetObject()), (Rect{-200, 50, 400, 100}));
    EXPECT_EQ(UtilityGame::TransformBoundsTo(nullptr, scroll.GetObject()), Rect());
    EXPECT_EQ(ScrollRectService::GetAnchoredPosition(Find<UiRect>("scroll"), Find<UiRect>("rows"), item),
              (Vector2{0, 150}));
}

TEST_F(ScrollHelpersTest, ScrollsToAnItemOfAListOrAGrid) {
    struct Case {
        int index;
        float position;
    };
    for (auto [index, position] : {Case{0, 1}, Case{1, 1}, Case{5, 1 - 5 / 9.0f}, Case{8, 0}, Case{9, 0}}) {
        ScrollRectExtension::ScrollTo(scroll, index, 10, 2, true, 0);
        EXPECT_NEAR(scroll.VerticalPosition(), position, 1e-4) << index;
    }
    std::vector<int> items;
    for (int item = 0; item < 30; ++item) items.push_back(item);
    for (auto [item, position] : {Case{2, 1}, Case{11, 0.8f}, Case{17, 0.2f}, Case{29, 0}, Case{77, 1}}) {
        ScrollRectExtension::ScrollTo(scroll, item, items, 3, false);
        Pass(0.4);
        EXPECT_NEAR(scroll.VerticalPosition(), position, 1e-4) << item;
    }
    for (auto [value, rows] : {std::pair{7, 3}, {6, 2}, {0, 0}}) {
        EXPECT_EQ(ScrollRectExtension::GetRow(value, 3), rows);
    }
    ScrollRectExtension::ScrollSetUp(scroll, 0);
    Down({540, 960});
    Move({540, 800});
    Up({540, 800});
    EXPECT_EQ(scroll.VerticalPosition(), 0) << "the player scrolls it no more";
    ScrollRectExtension::ScrollToTop(scroll, 0);
    EXPECT_EQ(scroll.VerticalPosition(), 1);
}

TEST_F(UiTest, AWidgetTakesThePlaceOfAnother) {
    Show(
        R"({"id": "from", "Rect": {"anchor": "TopRight", "position": [-10, -20], "size": [100, 50]}, "rotation": 90, "scale": [2, 2]},
            {"id": "to", "Rect": {"size": [10, 10]}})");
    auto &from = Find<UiRect>("from"), &to = Find<UiRect>("to");
    UtilityGame::CopyUiRect(to, from);
    PassFrame();
    EXPECT_EQ(Place("to"), Place("from"));
    Extension::ChangeAnchorX(to, -30);
    Extension::ChangeSizeY(to, 70);
    EXPECT_EQ(to.position, (Vector2{-30, -20}));
    EXPECT_EQ(to.size, (Vector2{100, 70}));
    UtilityGame::SetAnchor(to, AnchorPreset::StretchTop);
    EXPECT_EQ(to.pivot, (Vector2{1, 1})) << "stretching leaves the pivot";
    EXPECT_EQ(Extension::GetWidth(to), 1180);
    EXPECT_EQ(Extension::GetWidth(to, 400), 500);
    EXPECT_EQ(Extension::GetHeight(to), 70);
}

TEST_F(UiTest, AWidgetFadesInToItsOwnPlaceHoweverOften) {
    Show(R"({"id": "it", "Rect": {"size": [100, 100]}, "DrawGroup": {}})");
    auto& rect = Find<UiRect>("it");
    auto& group = Find<DrawGroup>("it");
    for (int time = 0; time < 3; ++time) {
        UIUtils::FadeIn(group, rect, FadeDirection::Down, 0.3f, 100);
        EXPECT_EQ(rect.position, (Vector2{0, -100}));
        EXPECT_FALSE(group.canTouch);
        Pass(0.1);
    }
    Pass(0.3);
    EXPECT_EQ(rect.position, Vector2());
    EXPECT_EQ(group.alpha, 1);
    EXPECT_TRUE(group.canTouch);
}

}
