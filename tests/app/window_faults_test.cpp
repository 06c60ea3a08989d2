#include "tests/app/window_faults.h"

#include "tests/ui/ui_fixture.h"

namespace {

class WindowFaults : public UiTest {
public:
    std::string FaultsOf(const std::string& children) {
        Object& window = Show(children);
        std::vector<std::string> faults = FindFaults(window);
        window.Destroy();
        PassFrame();
        return fmt::format("{}", fmt::join(faults, "\n"));
    }
};

TEST_F(WindowFaults, AreFoundInEachKindOfBrokenWindow) {
    struct Case {
        std::string fault;  // a part of the only expected line; empty if no fault is expected
        std::string children;
    };
    std::string button = R"("Button": {}, "Sprite": {"picture": "ui/button_green"})";
    std::vector<Case> cases{
        {"",
         R"({"id": "good", "Rect": {"size": [300, 132]}, )" + button +
             R"(, "children": [{"id": "name", "Rect": {}, "Label": {"text": "<color=#FF0000>Play</color>"}}]})"},
        {"cut off",
         R"({"id": "long", "Rect": {"size": [200, 40]}, "Label": {"style": "button", "text": "Much more than fits in here"}})"},
        {"word broken",
         R"({"id": "narrow", "Rect": {"size": [150, 200]}, "Label": {"text": "Unquestionably"}})"},
        {"no text", R"({"id": "key", "Rect": {}, "Label": {"text": "#modal_title"}})"},
        {"tiny", R"({"id": "small", "Rect": {}, "Label": {"text": "terms", "scale": 0.6}})"},
        {"beside the screen",
         R"({"id": "far", "Rect": {"position": [520, 0]}, "Label": {"text": "Too far right"}})"},
        {"beside its play",
         R"({"id": "play", "Rect": {"size": [120, 120]}, )" + button +
             R"(, "children": [{"id": "name", "Rect": {}, "Label": {"text": "Play again"}}]})"},
        {"texts overlap", R"({"id": "gold", "Rect": {}, "Label": {"text": "1250"}},
                             {"id": "gems", "Rect": {"position": [20, 10]}, "Label": {"text": "300"}})"},
        {"buttons overlap",
         R"({"id": "yes", "Rect": {"position": [-100, 0], "size": [300, 132]}, "Button": {}},
                               {"id": "no", "Rect": {"position": [100, 0], "size": [300, 132]}, "Button": {}})"},
        {"text half on a button", R"({"id": "yes", "Rect": {"size": [300, 132]}, "Button": {}},
                                {"id": "price", "Rect": {"position": [0, 70]}, "Label": {"text": "1250"}})"},
        {"hard to hit", R"({"id": "yes", "Rect": {"size": [300, 132]}, "Button": {}},
                           {"id": "cover", "Rect": {"size": [600, 400]}, "TouchBlocker": {}})"},
    };
    for (const Case& each : cases) {
        std::string faults = FaultsOf(each.children);
        EXPECT_THAT(faults, testing::HasSubstr(each.fault));
        EXPECT_EQ(std::ranges::count(faults, '\n'), 0) << faults;
        EXPECT_EQ(faults.empty(), each.fault.empty()) << faults;
    }
}

}
