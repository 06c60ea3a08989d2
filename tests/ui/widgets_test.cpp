#include "engine/device.h"
#include "tests/captured_log.h"
#include "tests/ui/ui_fixture.h"
#include "ui/cut_out_mask.h"
#include "ui/drop_down.h"
#include "ui/slider.h"
#include "ui/text_field.h"
#include "ui/toggle.h"

namespace {

constexpr const char* LIST = R"({"id": "list", "Rect": {"size": [400, 500]}, "DrawGroup": {"clips": true},
    "ListView": {"content": "content", "row": "row", "gap": 10}, "children": [
        {"id": "content", "Rect": {"anchor": "StretchTop"}},
        {"id": "row", "active": false, "Rect": {"anchor": "TopCenter", "size": [400, 90]}, "Label": {}}]})";

struct Numbers : ListViewDelegate {
    int count = 1000;
    int first = 0;
    int filled = 0;
    int GetNumberOfCells() const override { return count; }
    void GetCellView(Object& row, int dataIndex) override {
        ++filled;
        row.Find<Label>()->SetText(std::to_string(first + dataIndex));
    }
};

class ListTest : public UiTest {
public:
    ListTest() {
        Show(LIST);
        list = &Find<ListView>("list");
        list->SetDelegate(numbers);
    }
    // Returns the visible texts, from top to bottom.
    std::string Seen() const {
        std::map<float, std::string> seen;
        for (const auto& row : list->content->GetObject().Children()) {
            if (row->IsActive()) seen[-row->WorldPosition().y] = row->Find<Label>()->Text();
        }
        std::string text;
        for (const auto& [place, label] : seen) text += label + " ";
        return text;
    }
    Numbers numbers;
    ListView* list;
};

TEST_F(ListTest, OnlyVisibleRowsExist) {
    list->Reload();
    PassFrame();
    EXPECT_EQ(Seen(), "0 1 2 3 4 ");
    list->SetScrollPosition(0.5f);
    PassFrame();
    EXPECT_EQ(Seen(), "497 498 499 500 501 502 ");
    list->Reload(1);
    PassFrame();
    EXPECT_EQ(Seen(), "995 996 997 998 999 ");
    EXPECT_LE(list->content->GetObject().Children().size(), 6);

    numbers.filled = 0;
    Pass(0.1);
    EXPECT_EQ(numbers.filled, 0) << "each row is asked for once";
    numbers.count = 2;
    numbers.first = 7;
    list->Reload(list->ScrollPosition());
    PassFrame();
    EXPECT_EQ(Seen(), "7 8 ") << "also the rows that could be seen before";
}

TEST_F(ListTest, RowsCanHaveDifferentHeights) {
    struct Groups : Numbers {  // every third row is higher
        float GetCellViewSize(int dataIndex) const override { return dataIndex % 3 == 2 ? 190 : 0; }
    } groups;
    groups.count = 7;
    list->SetDelegate(groups);
    list->Reload();
    PassFrame();
    EXPECT_EQ(Seen(), "0 1 2 3 ");
    list->JumpToDataIndex(3, 0);
    PassFrame();
    EXPECT_EQ(Seen(), "3 4 5 6 ");
}

TEST_F(ListTest, JumpsToARow) {
    list->Reload();
    list->JumpToDataIndex(30, 0);
    PassFrame();
    EXPECT_EQ(Seen(), "30 31 32 33 34 ");
    list->JumpToDataIndex(998, 0.3f);
    Pass(0.4);
    EXPECT_EQ(Seen(), "995 996 997 998 999 ") << "as near as the end allows";
}

TEST_F(ListTest, ARowThatFailsIsAskedForOnlyOnce) {
    struct Broken : Numbers {
        void GetCellView(Object&, int) override { throw std::runtime_error("broken"); }
    } broken;
    broken.count = 1;
    CapturedLog captured;
    list->SetDelegate(broken);
    list->Reload();
    Pass(0.2);
    EXPECT_EQ(captured.Text(), "broken");
}

TEST_F(ListTest, FollowsTheFingerAndGlidesOn) {
    list->Reload();
    PassFrame();
    for (const auto& row : list->content->GetObject().Children()) {
        auto& button = row->Add<Button>();
        button.onClick.Listen(button, [this] { log += "pressed "; });
    }
    Down({540, 800});
    for (int y = 800; y <= 1000; y += 40) Move({540, static_cast<float>(y)});
    float before = list->content->position.y;
    EXPECT_NEAR(before, 200, 1);
    Up({540, 1000});
    Pass(0.2);
    EXPECT_GT(list->content->position.y, before + 50);
    Tap({540, 800});
    float caught = list->content->position.y;
    Pass(0.2);
    EXPECT_EQ(list->content->position.y, caught) << "a finger stops it";
    EXPECT_EQ(log, "") << "and presses nothing";
    Tap({540, 800});
    EXPECT_EQ(log, "pressed ");

    Down({540, 1000});
    Move({540, 300});
    EXPECT_LT(list->content->position.y, 0) << "it can be pulled beyond its end";
    Up({540, 300});
    Pass(1.5);
    EXPECT_EQ(list->content->position.y, 0) << "and springs back";
}

TEST_F(ListTest, TheWheelScrollsItUpToItsEnds) {
    list->Reload();
    PassFrame();
    auto turn = [](float notches) {
        for (float left = std::abs(notches); left > 0; --left) {
            Single<Input>().Add({.kind = InputEvent::Kind::Wheel,
                                 .position = {540, 960},
                                 .amount = notches > 0 ? 1.0f : -1.0f});
        }
    };
    turn(-3);
    Pass(0.5);
    EXPECT_NEAR(list->content->position.y, 3 * 140, 0.5) << "down, by all three notches";
    turn(5);
    Pass(0.5);
    EXPECT_EQ(list->content->position.y, 0);
}

TEST_F(UiTest, AListLeavesOtherDirectionsToTheListAroundIt) {
    Show(R"({"id": "outer", "Rect": {"size": [600, 600]}, "ScrollView": {"content": "pages"}, "children": [
        {"id": "pages", "Rect": {"anchor": "TopLeft", "size": [600, 1200]}, "children": [
            {"id": "inner", "Rect": {"anchor": "TopLeft", "size": [600, 300]}, "ScrollView": {"content": "strip", "isHorizontal": true, "isVertical": false}, "children": [
                {"id": "strip", "Rect": {"anchor": "TopLeft", "size": [2000, 300]}}]}]}]})");
    Vector2 start{540, 1200};
    for (Vector2 way : {Vector2{-100, 10}, Vector2{10, 100}}) {
        Down(start);
        Move(start + way);
        Move(start + way * 1.5f);
        Up(start + way * 1.5f);
    }
    EXPECT_LT(Find<UiRect>("strip").position.x, -90);
    EXPECT_GT(Find<UiRect>("pages").position.y, 90);
    EXPECT_EQ(Find<UiRect>("strip").position.y, 0);
}

TEST_F(UiTest, AScrollPositionAppliesToContentAddedLater) {
    Show(R"({"id": "scroll", "Rect": {"size": [100, 100]}, "ScrollView": {"content": "content"}, "children": [
        {"id": "content", "Rect": {"anchor": "StretchTop"}, "Column": {}, "children": [{"id": "late", "active": false, "Rect": {"size": [10, 900]}}]}]})");
    auto& scroll = Find<ScrollView>("scroll");
    Find("late").SetActive(true);
    scroll.SetVerticalPosition(0.25f);
    PassFrame();
    EXPECT_EQ(scroll.VerticalPosition(), 0.25f);
    EXPECT_EQ(Find<UiRect>("content").position.y, 600);
}

TEST_F(UiTest, ScrollFadesDisappearAtTheEndsOfAList) {
    Show(R"({"id": "scroll", "Rect": {"size": [100, 100]}, "ScrollView": {"content": "content"}, "children": [
        {"id": "content", "Rect": {"anchor": "StretchTop", "size": [0, 900]}},
        {"id": "end", "Sprite": {}, "ScrollFade": {}},
        {"id": "start", "Sprite": {}, "ScrollFade": {"isUpper": true}}]})");
    for (auto [position, below, above] :
         {std::tuple{1.0f, 1.0f, 0.0f}, {0.5f, 1.0f, 1.0f}, {0.0f, 0.0f, 1.0f}}) {
        Find<ScrollView>("scroll").SetVerticalPosition(position);
        PassFrame();
        PassFrame();
        EXPECT_EQ(Find<SpriteView>("end").color.a, below) << position;
        EXPECT_EQ(Find<SpriteView>("start").color.a, above) << position;
    }
}

TEST_F(UiTest, OnlyOneToggleOfAGroupIsOn) {
    Show(R"({"id": "group", "Rect": {"size": [600, 100]}, "Row": {}, "ToggleGroup": {}, "children": [
        {"id": "a", "Rect": {"size": [100, 100]}, "Toggle": {"isOn": true, "mark": "a_mark"}, "children": [{"id": "a_mark"}]},
        {"id": "b", "Rect": {"size": [100, 100]}, "Toggle": {}}]},
        {"id": "alone", "Rect": {"anchor": "TopLeft", "size": [100, 100]}, "Toggle": {}})");
    for (const char* id : {"a", "b", "alone"}) {
        auto& toggle = Find<Toggle>(id);
        toggle.onValueChanged.Listen(toggle,
                                     [this, id](bool isOn) { log += fmt::format("{}={} ", id, isOn); });
    }
    Tap("b");
    EXPECT_FALSE(Find("a_mark").IsActive());
    Tap("b");
    Tap("alone");
    Tap("alone");
    Find<Toggle>("a").SetIsOn(true);
    EXPECT_EQ(log, "a=false b=true alone=true alone=false b=false a=true ");
}

TEST_F(UiTest, ASliderFollowsTheFinger) {
    Show(
        R"({"id": "slider", "Rect": {"size": [400, 60]}, "ProgressBar": {"fill": "fill", "value": 0.5}, "Slider": {"handle": "handle"}, "children": [
        {"id": "fill", "Rect": {"anchor": "StretchAll", "size": [-20, -20]}},
        {"id": "handle", "Rect": {"anchor": "MiddleLeft", "pivot": [0.5, 0.5], "size": [80, 80]}}]})");
    EXPECT_EQ(Place("fill"), "350 940 190 40");
    EXPECT_EQ(Place("handle"), "500 920 80 80");
    auto& slider = Find<Slider>("slider");
    slider.onValueChanged.Listen(slider, [this](float value) { log += fmt::format("{:.2f} ", value); });
    Tap({440, 960});
    Down({440, 960});
    Move({640, 960});
    Move({2000, 960});
    Up({2000, 960});
    EXPECT_EQ(log, "0.25 0.75 1.00 ");
    EXPECT_EQ(Place("fill"), "350 940 380 40");
    slider.SetValue(0.01f);
    PassFrame();
    EXPECT_EQ(Place("fill"), "350 940 40 40") << "its round ends stay round";
}

TEST_F(UiTest, ADropDownOpensOverEverything) {
    Show(
        R"({"id": "choice", "Rect": {"anchor": "BottomLeft", "position": [100, 300], "size": [300, 80]}, "DropDown": {"chosen": "chosen", "list": "list"}, "children": [
        {"id": "chosen", "Rect": {}, "Label": {}},
        {"id": "list", "active": false, "Rect": {"size": [0, 250]}, "ListView": {"content": "content", "row": "row"}, "children": [
            {"id": "content", "Rect": {"anchor": "StretchTop"}},
            {"id": "row", "active": false, "Rect": {"anchor": "StretchTop", "size": [0, 80]}, "Button": {}, "children": [{"id": "name", "Rect": {}, "Label": {}}]}]}]},
        {"id": "over", "Rect": {"anchor": "StretchAll"}, "DrawGroup": {"canTouch": false}})");
    auto& choice = Find<DropDown>("choice");
    choice.SetOptions({"gold", "gem", "energy", "relic"});
    choice.onValueChanged.Listen(choice, [this](int value) { log += std::to_string(value) + " "; });
    EXPECT_EQ(choice.Text(), "gold");
    Tap("choice");
    PassFrame();
    Tap({200, 300 - 120});  // the second option: each is 80 high, the first one lies below the field
    EXPECT_EQ(choice.Text(), "gem");
    EXPECT_EQ(Find<Label>("chosen").Text(), "gem");
    Tap("choice");
    Tap({900, 1800});  // beside the list
    EXPECT_EQ(screen->FindObject("drop_down"), nullptr);
    Tap("choice");
    choice.GetObject().Destroy();
    PassFrame();
    EXPECT_EQ(screen->FindObject("drop_down"), nullptr) << "closed with its window";
    EXPECT_EQ(log, "1 ");
}

TEST_F(UiTest, AMaskLetsTouchesThroughItsHole) {
    Show(R"({"id": "first", "Rect": {"position": [-200, 0], "size": [100, 100]}, "Button": {}},
            {"id": "second", "Rect": {"position": [200, 0], "size": [100, 100]}, "Button": {}},
            {"id": "mask", "Rect": {"fillsScreen": true}, "CutOutMask": {"margin": [0, 0]}})");
    auto topmost = [&](const char* id) {
        return Single<Touches>().FindTarget(Find<UiRect>(id).WorldBox().Center())->GetObject().Name();
    };
    auto& mask = Find<CutOutMask>("mask");
    EXPECT_EQ(topmost("first"), "mask");
    mask.SetTarget(&Find<UiRect>("first"));
    EXPECT_EQ(topmost("first"), "first");
    EXPECT_EQ(topmost("second"), "mask");
    Find<UiRect>("first").position = {0, 300};
    PassFrame();
    EXPECT_EQ(topmost("first"), "first") << "the hole moves with it";
    Find("first").SetActive(false);
    EXPECT_EQ(topmost("first"), "mask");
}

class TextFieldTest : public UiTest {
public:
    TextField& ShowField() {
        Show(
            R"({"id": "field", "Rect": {"size": [300, 80]}, "TextField": {"view": "view", "text": "text", "cursor": "cursor", "hint": "hint", "longest": 12}, "children": [
            {"id": "view", "Rect": {"anchor": "StretchAll"}, "children": [
                {"id": "hint", "Rect": {}, "Label": {"text": "Your code"}},
                {"id": "text", "Rect": {"anchor": "MiddleLeft"}, "Label": {"style": "heading"}},
                {"id": "cursor", "active": false, "Rect": {"anchor": "MiddleLeft", "size": [4, 50]}}]}]})");
        return Find<TextField>("field");
    }
    void Type(const std::string& letters) {
        Single<Input>().Add({.kind = InputEvent::Kind::Text, .text = letters});
        PassFrame();
    }
    void Press(std::initializer_list<InputEvent::KeyCode> keys, const std::string& pasted = "") {
        for (InputEvent::KeyCode key : keys) {
            Single<Input>().Add({.kind = InputEvent::Kind::Key, .text = pasted, .key = key});
        }
        PassFrame();
    }
    TextField& field = ShowField();
};

TEST_F(TextFieldTest, ATapGivesItTheKeyboard) {
    auto& device = Single<DeviceActions>();
    Type("lost");
    EXPECT_EQ(field.Text(), "");
    Tap("field");
    EXPECT_TRUE(device.IsTextInputOn() && field.HasFocus() && Find("cursor").IsActive() &&
                Find("hint").IsActive());
    Type("abc");
    EXPECT_FALSE(Find("hint").IsActive());
    Tap({10, 10});
    EXPECT_FALSE(device.IsTextInputOn() || field.HasFocus() || Find("cursor").IsActive());
    Type("lost");
    EXPECT_EQ(field.Text(), "abc");
    Tap("field");
    Find("field").SetActive(false);
    EXPECT_FALSE(device.IsTextInputOn());
}

TEST_F(TextFieldTest, KeysMoveTheCursorByWholeLetters) {
    using enum InputEvent::KeyCode;
    field.onValueChanged.Listen(field, [this](const std::string& text) { log += text + " "; });
    field.onSubmit.Listen(field, [this] { log += "!"; });
    Tap("field");
    Type("añ");
    Type("o");
    Press({Left, Backspace});
    Press({Home, Delete, Delete, Delete, End, Left, Backspace});
    Press({Paste}, "<b>50\n% €</b> and more");
    Press({Left, Right, Right, Backspace, Enter});
    EXPECT_EQ(log, "añ año ao o  <b>50% €</b> <b>50% €</b !");
}

TEST_F(TextFieldTest, TheCursorStandsWhereTheFingerWas) {
    field.SetText("wide iii");
    PassFrame();
    Rect text = Find<UiRect>("text").WorldBox();
    Tap({text.x + 3, text.Center().y});
    Type("A");
    Tap({text.Right() + 100, text.Center().y});
    Type("Z");
    EXPECT_EQ(field.Text(), "Awide iiiZ");
}

TEST_F(TextFieldTest, ALongTextMovesSoThatTheCursorStaysInView) {
    Tap("field");
    Type("WWWWWWWWWWWW");
    Rect view = Find<UiRect>("view").WorldBox();
    auto cursorIsSeen = [&] {
        float x = Find("cursor").WorldPosition().x;
        return x >= view.x - 1 && x <= view.Right() + 1;
    };
    EXPECT_TRUE(cursorIsSeen());
    EXPECT_LT(Find<UiRect>("text").WorldBox().x, view.x);
    Press({InputEvent::KeyCode::Home});
    EXPECT_TRUE(cursorIsSeen());
    EXPECT_NEAR(Find<UiRect>("text").WorldBox().x, view.x, 1);
}

}
