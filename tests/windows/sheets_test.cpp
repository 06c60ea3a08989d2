#include "base/messenger.h"
#include "tests/windows/widget_fixture.h"
#include "windows/service/ui_messages.h"
#include "windows/sheets/sheet_main_menu_controller.h"
#include "windows/sheets/sheet_menu_bar_controller.h"
#include "windows/sheets/tab_sheet.h"

namespace {

class NotedSheet : public TabSheet {
public:
    void WillEnter(const Args& args) override {
        WorldMessenger::Pub(fmt::format("enter {}{} ", Key(), args.empty() ? "" : " with arguments"));
    }
};

// Two sheets and the bars that switch between them. All calls are written to the log.
class SheetBars : public WidgetTest {
public:
    SheetBars() {
        Single<ComponentTypes>().Register<NotedSheet>();
        for (auto [key, index] : {std::pair{"sheet_skill", 1}, {"sheet_relic", 2}}) {
            Single<Templates>().Load(
                fmt::format(R"({{"{}": {{"extends": "main_sheet", "NotedSheet": {{"tabIndex": {}}}}}}})", key,
                            index),
                key);
        }
        WorldMessenger::Sub<std::string>([this](const std::string& line) {
            log += line;
        }).AddTo(_subscriptions);
        WorldMessenger::Sub<MainSheetOpenedMessage>([this] { log += "opened "; }).AddTo(_subscriptions);
        WorldMessenger::Sub<SheetOpenedMessage>([this] { log += "opened "; }).AddTo(_subscriptions);
        WorldMessenger::Sub<MainSheetClosedMessage>([this] { log += "closed "; }).AddTo(_subscriptions);
    }

    SheetMainMenuController& ShowBottomBar() {
        Show(R"(
            {"id": "sheets", "Rect": {"anchor": "StretchAll"}, "SheetContainer": {}},
            {"id": "skill", "Rect": {"anchor": "BottomLeft", "size": [100, 100]}, "MenuButtonUI": {"sheetType": "sheet_skill", "iconRT": "skill"}},
            {"id": "relic", "Rect": {"anchor": "BottomRight", "size": [100, 100]}, "MenuButtonUI": {"sheetType": "sheet_relic", "iconRT": "relic"}},
            {"id": "bar", "SheetMainMenuController": {"sheetContainer": "sheets", "buttons": ["skill", "relic"]}})");
        auto& bar = Find<SheetMainMenuController>("bar");
        bar.Initialize();
        return bar;
    }
    SheetMenuBarController& ShowTabs() {
        Show(R"(
            {"id": "sheets", "Rect": {"anchor": "StretchAll"}, "SheetContainer": {}},
            {"id": "skill", "extends": "tab", "with": {"sheet": "sheet_skill"}, "Rect": {"anchor": "BottomLeft"}},
            {"id": "relic", "extends": "tab", "with": {"sheet": "sheet_relic"}, "Rect": {"anchor": "BottomRight"}},
            {"id": "bar", "SheetMenuBarController": {"container": "sheets", "buttons": ["skill", "relic"]}})");
        auto& bar = Find<SheetMenuBarController>("bar");
        bar.Initialize();
        return bar;
    }
    std::string Log() {
        Pass(0.5);
        return std::exchange(log, "");
    }

private:
    Subscriptions _subscriptions;
};

TEST_F(SheetBars, TheBottomBarShowsRefreshesAndHidesItsSheets) {
    auto& bar = ShowBottomBar();
    Task<bool> first = bar.GoToSheet(SheetType::sheet_skill);
    EXPECT_FALSE(bar.GoToSheet(SheetType::sheet_relic).Result()) << "one after the other";
    EXPECT_EQ(Log(), "enter sheet_skill opened ");
    EXPECT_TRUE(first.Result());
    EXPECT_FALSE(bar.GoToSheet(SheetType::sheet_shop).Result()) << "it has no button";

    bar.GoToSheet(SheetType::sheet_skill, Args(7)).Forget();
    EXPECT_EQ(Log(), "enter sheet_skill with arguments ");
    Tap("relic");
    EXPECT_EQ(Log(), "enter sheet_relic opened ");
    EXPECT_FALSE(bar.IsSheetTypeInActive(SheetType::sheet_skill));
    EXPECT_TRUE(bar.IsSheetTypeInActive(SheetType::sheet_relic));
    bar.OnSheetClick(SheetType::sheet_relic);
    EXPECT_EQ(Log(), "closed ");
    EXPECT_FALSE(bar.IsSheetTypeInActive(SheetType::sheet_relic));
    EXPECT_EQ(bar.CurrentSheetType(), SheetType::sheet_relic);
}

TEST_F(SheetBars, ASheetFurtherRightComesFromTheRight) {
    auto& bar = ShowBottomBar();
    bar.GoToSheet(SheetType::sheet_skill).Forget();
    Log();
    float width = Find<UiRect>("sheet_skill").Width();
    bar.GoToSheet(SheetType::sheet_relic).Forget();
    while (!screen->FindObject("sheet_relic") || !Find("sheet_relic").IsActive()) PassFrame();
    Pass(0.02);
    EXPECT_GT(Find<UiRect>("sheet_relic").position.x, width * 0.3f);
    EXPECT_NEAR(Find<UiRect>("sheet_skill").position.x, Find<UiRect>("sheet_relic").position.x - width, 1);
    Log();
    EXPECT_EQ(Find<UiRect>("sheet_relic").position.x, 0);
}

TEST_F(SheetBars, TabsAnnounceEvenTheOneThatIsShown) {
    auto& bar = ShowTabs();
    bar.WillEnter({});
    EXPECT_EQ(Log(), "enter sheet_skill opened ");
    Tap("skill");
    EXPECT_EQ(Log(), "enter sheet_skill opened ");
    Tap("relic");
    EXPECT_EQ(Log(), "enter sheet_relic opened ");
    bar.WillEnter(Args(7));
    EXPECT_EQ(Log(), "enter sheet_relic with arguments opened ");
    EXPECT_TRUE(bar.GoToSheet(SheetType::sheet_shop).Result()) << "the first one stands in for it";
    EXPECT_EQ(Log(), "enter sheet_skill opened ");
}

}
