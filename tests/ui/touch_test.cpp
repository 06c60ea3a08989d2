#include <sstream>

#include "tests/captured_log.h"
#include "tests/ui/ui_fixture.h"
#include "ui/button.h"

namespace {

std::string* notes = nullptr;

// Notes each call that reaches it, and runs the function that the test has set for that call.
class Noting : public TouchTarget {
public:
    bool takesPress = true, takesDrag = false, dragsAtOnce = false, takesDrop = false;
    std::map<std::string, std::function<void()>> acts;

    void PointerDown(const PointerEvent&) override { Note("down"); }
    void PointerUp(const PointerEvent&) override { Note("up"); }
    void Click(const PointerEvent&) override { Note("click"); }
    void PointerMove(const PointerEvent&) override { Note("over"); }
    void PointerExit(const PointerEvent&) override { Note("exit"); }
    bool TakesPress() const override { return takesPress; }
    bool TakesDrag() const override { return takesDrag; }
    bool DragsAtOnce() const override { return dragsAtOnce; }
    void BeginDrag(const PointerEvent&) override { Note("begin"); }
    void Drag(const PointerEvent&) override { Note("drag"); }
    void EndDrag(const PointerEvent&) override { Note("end"); }
    bool Drop(const PointerEvent&, Object& dragged) override {
        Note("drop(" + dragged.Name() + ")");
        return takesDrop;
    }

    template <class F>
    void Fields(F& f) {
        f(takesPress, "press");
        f(takesDrag, "drag");
        f(dragsAtOnce, "atOnce");
        f(takesDrop, "drop");
    }

private:
    void Note(const std::string& what) {
        *notes += GetObject().Name() + "." + what + " ";
        if (auto act = acts.find(what); act != acts.end()) act->second();
    }
};

class TouchTest : public UiTest {
public:
    TouchTest() {
        notes = &log;
        Single<ComponentTypes>().Register<Noting>();
    }
    std::string Taken() { return std::exchange(log, ""); }
    std::string Topmost(Vector2 position) {
        const TouchTarget* target = Single<Touches>().FindTarget(position);
        return target ? target->GetObject().Name() : "";
    }
    // An item of 100 x 100 units at 100, 100, and a place of the same size at 500, 100.
    void ShowItemAndPlace(const char* item) {
        Show(fmt::format(
            R"({{"id": "place", "Rect": {{"anchor": "BottomLeft", "position": [500, 100], "size": [100, 100]}}, "Noting": {{"drop": true}}}},
            {{"id": "item", "Rect": {{"anchor": "BottomLeft", "position": [100, 100], "size": [100, 100]}}, "Noting": {{{}}}}})",
            item));
    }
    static constexpr Vector2 ITEM{150, 150}, PLACE{550, 150};
};

TEST_F(TouchTest, TheTopmostTargetIsTheOneDrawnLast) {
    Show(R"({"id": "first", "Rect": {"size": [200, 200]}, "Button": {}},
            {"id": "raised", "Rect": {"size": [100, 100]}, "DrawGroup": {"hasOrder": true, "order": 5}, "Button": {}},
            {"id": "last", "Rect": {"size": [200, 200]}, "Button": {}, "children": [
                {"id": "clipped", "Rect": {"size": [60, 60], "position": [50, 0]}, "DrawGroup": {"clips": true}, "children": [
                    {"id": "wide", "Rect": {"size": [200, 60]}, "Button": {}}]}]},
            {"id": "ghost", "Rect": {"anchor": "StretchAll"}, "DrawGroup": {"canTouch": false}, "Button": {}})");
    EXPECT_EQ(Topmost({540, 960}), "raised");
    EXPECT_EQ(Topmost({610, 960}), "wide");
    EXPECT_EQ(Topmost({630, 960}), "last") << "outside of what can be seen of it";
    EXPECT_EQ(Topmost({10, 10}), "");
    Find("last").SetActive(false);
    EXPECT_EQ(Topmost({630, 960}), "first");
    Find("raised").SetScale(0.5f);
    EXPECT_EQ(Topmost({575, 960}), "first");
    Find("raised").SetScale(0);
    EXPECT_EQ(Topmost({540, 960}), "first") << "a button that is about to pop up takes no touch";
    EXPECT_EQ(Topmost({10, 10}), "");
}

TEST_F(TouchTest, SmallButtonsAlsoTakeTouchesBesideThem) {
    Show(R"({"id": "ground", "Rect": {"anchor": "StretchAll"}, "TouchBlocker": {}},
            {"id": "first", "Rect": {"anchor": "BottomLeft", "position": [100, 100], "size": [60, 60]}, "Button": {}},
            {"id": "second", "Rect": {"anchor": "BottomLeft", "position": [165, 100], "size": [60, 60]}, "Button": {}},
            {"id": "card", "Rect": {"anchor": "BottomLeft", "position": [500, 100], "size": [300, 300]}, "Button": {}, "children": [
                {"id": "sign", "Rect": {"anchor": "TopRight", "size": [60, 60]}, "Button": {}}]},
            {"id": "panel", "Rect": {"anchor": "BottomLeft", "position": [100, 165], "size": [60, 60]}, "TouchBlocker": {}})");
    EXPECT_EQ(Topmost({84, 130}), "first");
    EXPECT_EQ(Topmost({80, 130}), "ground");
    EXPECT_EQ(Topmost({158, 130}), "first") << "its own place, though the neighbour's reach is drawn over it";
    EXPECT_EQ(Topmost({130, 170}), "panel") << "which lies over it";
    EXPECT_EQ(Topmost({730, 370}), "sign") << "on the card that carries it";
    EXPECT_EQ(Topmost({815, 410}), "sign");
}

TEST_F(TouchTest, AClickNeedsPressAndReleaseOnTheSameTarget) {
    ShowItemAndPlace("");
    Tap(ITEM);
    EXPECT_EQ(Taken(), "item.down item.up item.click ");
    Down(ITEM);
    Move(PLACE);
    Up(PLACE);
    EXPECT_EQ(Taken(), "item.down item.exit place.over item.up ");
    Down(ITEM);
    Touch(InputEvent::Kind::PointerDown, PLACE, 1);
    Touch(InputEvent::Kind::PointerMove, PLACE, 1);
    Touch(InputEvent::Kind::PointerUp, PLACE, 1);
    EXPECT_EQ(Taken(), "item.down ") << "other fingers do nothing";
}

TEST_F(TouchTest, ADragIsDroppedAndThenEnds) {
    ShowItemAndPlace(R"("drag": true)");
    Down(ITEM);
    Move(ITEM + Vector2{5, 0});
    EXPECT_EQ(Taken(), "item.down item.over ") << "no drag yet";
    Move(ITEM + Vector2{20, 0});
    EXPECT_EQ(Taken(), "item.begin item.drag item.over ");
    EXPECT_EQ(Single<Touches>().Dragged(), &Find("item"));
    Move(PLACE);
    Up(PLACE);
    EXPECT_EQ(Taken(), "item.drag item.exit place.over item.up place.drop(item) item.end ");
    Tap(ITEM);
    EXPECT_EQ(Taken(), "item.down item.up item.click ") << "the next gesture is a new one";
}

TEST_F(TouchTest, ADraggedItemDoesNotCoverThePlaceBelowIt) {
    Show(
        R"({"id": "place", "Rect": {"anchor": "BottomLeft", "position": [500, 100], "size": [100, 100]}, "Noting": {"drop": true}},
            {"id": "item", "Rect": {"anchor": "BottomLeft", "position": [100, 100], "size": [100, 100]}, "DrawGroup": {}, "Noting": {"drag": true}})");
    auto& item = Find<Noting>("item");
    item.acts["begin"] = [&] { Find<DrawGroup>("item").canTouch = false; };
    item.acts["drag"] = [&] {
        Find("item").SetWorldPosition(Single<Input>().PointerPosition() - Vector2{50, 50});
    };
    item.acts["end"] = [&] { Find<DrawGroup>("item").canTouch = true; };
    Down(ITEM);
    Move(PLACE);
    EXPECT_EQ(Taken(), "item.down item.begin item.drag item.exit place.over ");
    Up(PLACE);
    EXPECT_EQ(Taken(), "item.up place.drop(item) item.end ");
    Tap(PLACE);
    EXPECT_EQ(Taken(), "item.down item.up item.click ") << "it lies on the place now";
}

TEST_F(TouchTest, AnItemMayBeDraggedWithTheFirstMovement) {
    ShowItemAndPlace(R"("drag": true, "atOnce": true)");
    Down(ITEM);
    Move(ITEM + Vector2{1, 0});
    Up(ITEM + Vector2{1, 0});
    EXPECT_EQ(Taken(), "item.down item.begin item.drag item.over item.up item.end ") << "and it is no click";
}

TEST_F(TouchTest, ParentsTakeTheTouchesThatAWidgetIgnores) {
    Show(R"({"id": "grid", "Rect": {"size": [600, 600]}, "Noting": {"drop": true}, "children": [
                {"id": "placed", "Rect": {"size": [100, 100]}, "Noting": {}, "children": [
                    {"id": "handle", "Rect": {"anchor": "StretchAll"}, "Noting": {"press": false}}]},
                {"id": "item", "Rect": {"size": [100, 100], "position": [-200, 0]}, "Noting": {"drag": true}, "children": [
                    {"id": "icon", "Rect": {"anchor": "StretchAll"}, "Noting": {}}]}]})");
    Vector2 placed{540, 960}, item{340, 960};
    Tap(placed);
    EXPECT_EQ(Taken(), "placed.down placed.up placed.click ");
    Down(item);
    Move(item + Vector2{40, 0});
    EXPECT_EQ(Taken(), "icon.down icon.up item.begin item.drag icon.over item.over grid.over ");
    Move(placed);
    Taken();
    Up(placed);
    EXPECT_EQ(Taken(), "handle.drop(item) placed.drop(item) grid.drop(item) item.end ");
}

TEST_F(TouchTest, NothingReachesAnObjectThatWasSwitchedOff) {
    struct Case {
        const char *who, *call;  // in this call the item goes to its pool and is taken out again
        const char* heard;       // calls that the item gets
    };
    for (const Case& c : {Case{"item", "down", "item.down "}, Case{"item", "begin", "item.down item.begin "},
                          Case{"place", "drop(item)", "item.down item.begin item.drag item.exit item.up "}}) {
        ShowItemAndPlace(R"("drag": true)");
        Object& item = Find("item");
        Find<Noting>(c.who).acts[c.call] = [&] {
            item.SetActive(false);
            item.SetActive(true);
        };
        Down(ITEM);
        Move(PLACE);
        Up(PLACE);
        std::string heard;
        std::istringstream calls(Taken());
        for (std::string call; calls >> call;) heard += call.starts_with("item.") ? call + " " : "";
        EXPECT_EQ(heard, c.heard);
        item.Parent()->Destroy();
        PassFrame();
    }
}

TEST_F(TouchTest, ALostReleaseEndsTheGesture) {
    ShowItemAndPlace(R"("drag": true)");
    Down(ITEM);
    Move(PLACE);
    Taken();
    Single<Input>().Add({.kind = InputEvent::Kind::Paused});
    PassFrame();
    EXPECT_EQ(Taken(), "item.up item.end ");
    Up(PLACE);
    EXPECT_EQ(Taken(), "");
    Down(ITEM);
    Down(ITEM);
    EXPECT_EQ(Taken(), "item.down item.up item.down ");
}

TEST_F(TouchTest, ADragEndsProperlyAfterAnErrorInTheDrop) {
    CapturedLog captured;
    ShowItemAndPlace(R"("drag": true)");
    Find<Noting>("place").acts["drop(item)"] = [] { throw std::runtime_error("broken"); };
    Down(ITEM);
    Move(PLACE);
    Taken();
    Up(PLACE);
    EXPECT_EQ(Taken(), "item.up place.drop(item) item.end ");
    EXPECT_EQ(captured.Text(), "broken");
}

TEST_F(TouchTest, EachComponentHearsAClickOnce) {
    Show(R"({"id": "button", "Rect": {"size": [100, 100]}, "Button": {}, "Noting": {}})");
    auto& button = Find<Button>("button");
    const Component& asComponent = button;
    button.onClick.Listen(button, [this] { log += "replaced "; });
    button.onClick.Listen(asComponent, [this] { log += "button "; });
    button.onClick.Listen(Find<Noting>("button"), [this] { log += "neighbour "; });
    Tap("button");
    EXPECT_EQ(Taken(), "button neighbour ");
}

TEST_F(TouchTest, AButtonClicksOnlyWhileItIsInteractable) {
    Show(R"({"id": "button", "Rect": {"size": [100, 100]}, "Button": {}})");
    auto& button = Find<Button>("button");
    int clicks = 0;
    button.onClick.Listen(button, [&] { ++clicks; });
    Tap("button");
    button.SetInteractable(false);
    Tap("button");
    EXPECT_EQ(clicks, 1);
}

}
