#include "tests/captured_log.h"
#include "tests/windows/widget_fixture.h"
#include "windows/widgets/base_toggle_ui.h"
#include "windows/widgets/clickable_text.h"
#include "windows/widgets/multiple_resources_text_ui.h"
#include "windows/widgets/rate_details_ui.h"
#include "windows/widgets/time_remain_ui.h"

namespace {

class Countdown : public WidgetTest {
public:
    Countdown() { clock.Hold(DateTime::FromDate(2026, 3, 4, 10)); }

    TimeRemainUI& ShowCountdown() {
        Show(R"({"id": "countdown", "extends": "countdown"})");
        return Find<TimeRemainUI>("countdown");
    }
    // Nothing ticks meanwhile, as in the background.
    void Sleep(double seconds) {
        clock.Advance(seconds);
        Pass(1);
    }

    DeviceClock& clock = Single<DeviceClock>();
};

TEST_F(Countdown, ShowsTheTimeInTheGivenFormat) {
    struct Case {
        double seconds;
        bool showDay;
        bool showTimeEvent;
        std::string text;
    };
    constexpr double hour = 3600, day = 24 * hour;
    TimeRemainUI& countdown = ShowCountdown();
    for (const Case& test : {Case{90.7, false, false, "01:30"},
                             {3 * day + 2 * hour, true, false, "3d 02:00:00"},
                             {3 * day + 2 * hour, false, false, "74:00:00"},
                             {59, false, true, "0h0m"},
                             {day + 5 * hour, true, true, "1d5h"}}) {
        countdown.SetData(TimeSpan::FromSeconds(test.seconds), {}, test.showDay, test.showTimeEvent, {},
                          "in ");
        EXPECT_EQ(countdown.GetText(), "in " + test.text);
    }
}

TEST_F(Countdown, OnFinishCanStartTheNextCountdown) {
    TimeRemainUI& countdown = ShowCountdown();
    std::string story;
    countdown.SetData(
        TimeSpan::FromSeconds(2.5),
        [&] {
            story += "over ";
            countdown.SetData(TimeSpan::FromSeconds(2), [&] { story += "again"; }, false, false);
        },
        false, false, [&](const TimeRemainUI::TimeRemainInfo& info) { story += info.title + " "; });
    Pass(2.05);
    EXPECT_EQ(story, "00:01 over ");
    EXPECT_EQ(countdown.GetText(), "00:02");
    Pass(2);
    EXPECT_EQ(story, "00:01 over again");
    EXPECT_EQ(countdown.GetText(), "00:01") << "the last second stays";
    EXPECT_FALSE(countdown.IsCounting());
    Pass(2);
    EXPECT_EQ(story, "00:01 over again");
}

TEST_F(Countdown, ContinuesWhileNothingTicks) {
    TimeRemainUI& countdown = ShowCountdown();
    int finished = 0;
    countdown.SetData(TimeSpan::FromSeconds(30), [&] { ++finished; }, false, false);
    Sleep(10);
    EXPECT_EQ(countdown.GetText(), "00:20");
    Sleep(40);
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(countdown.GetText(), "00:00");
}

class Widgets : public WidgetTest {};

TEST_F(Widgets, WordsBetweenTagsAreFound) {
    using Helper = TextDetectCharacterHelper;
    std::string text = "fire? <color=#FF0000>fire</color> and <color=red>ice</color>, <color=#00FF00>open";
    std::vector<LinkTagIndices> tags = Helper::ExtractLinkTagIndices(text);
    ASSERT_EQ(tags.size(), 2u);
    EXPECT_EQ(tags[0], (LinkTagIndices{6, 32, "fire"}));
    EXPECT_EQ(Helper::IsIndexInsideLinkTag(32, tags), "fire");
    EXPECT_EQ(Helper::IsIndexInsideLinkTag(33, tags), std::nullopt);
    EXPECT_EQ(Helper::IsIndexInsideLinkTag(55, tags), "ice");
    EXPECT_EQ(Helper::ExtractContentBetweenLinkTags("plain"), "plain");
    std::vector<std::string> words{"fire", "open", "missing"};
    EXPECT_THAT(Helper::GetLinkPosition(text, words),
                testing::ElementsAre(LinkTagIndices{21, 25, "fire"}, LinkTagIndices{77, 81, "open"}));
}

TEST_F(Widgets, ColouredWordsAreUnderlinedAndCanBeTapped) {
    Show(
        R"({"id": "help", "Rect": {"size": [420, 300]}, "Label": {"style": "sentence"}, "ClickableText": {"textTarget": "help"}})");
    std::string tapped;
    ClickableTextDescriptionMessage message{
        7, "Deals <color=#FF0000>poison damage over time</color> to all", {{"poison damage over time", 3}}};
    Find<ClickableText>("help").InitData(
        message, [&](int id, int target) { tapped += fmt::format("{}:{} ", id, target); });
    Pass(0.1);
    std::vector<Rect> lines;
    for (const auto& line : Find("help").Children()) {
        if (line->IsActive()) lines.push_back(line->Find<UiRect>()->WorldBox());
    }
    ASSERT_EQ(lines.size(), 2u) << "the words are broken once";
    EXPECT_GT(lines[0].y, lines[1].y);
    for (const Rect& line : lines) Tap(line.Center() + Vector2{0, 12});
    EXPECT_EQ(tapped, "7:3 7:3 ");
    Tap(Vector2{lines[1].Right() + 40, lines[1].y + 12});
    Tap(Vector2{lines[1].x, lines[1].y - 100});
    EXPECT_EQ(tapped, "7:3 7:3 ");
}

TEST_F(Widgets, RateTableGrowsWithItsList) {
    Show(R"({"id": "table", "Rect": {}, "Column": {}, "RateDetailsUI": {"rates": ["row"]}, "children": [
             {"id": "row", "Rect": {"size": [400, 50]}, "RateUI": {"txtItemName": "name", "txtRate": "rate", "imgRate": "plate"}, "children": [
               {"id": "plate", "Rect": {}, "Sprite": {}}, {"id": "name", "Label": {}}, {"id": "rate", "Label": {}}]}]})");
    auto& table = Find<RateDetailsUI>("table");
    EXPECT_FALSE(Find("row").IsActive());
    auto money = [](MoneyType type, float rate) {
        return RateItem{ResourceType::money, ToNumber(type), ResourceRarity::rare, rate};
    };
    auto shown = [&] {
        std::string rows;
        for (const auto& row : Find("table").Children()) {
            if (!row->IsActive()) continue;
            rows += row->FindObject("name")->Find<Label>()->Text() + " " +
                    row->FindObject("rate")->Find<Label>()->Text() + ", ";
        }
        return rows;
    };
    table.Init(std::array{money(MoneyType::gold, 0.125f), money(MoneyType::gem, 0.0005f)});
    EXPECT_EQ(shown(), "Gold 12.50%, Gem 0.05%, ");
    table.Init(std::array{money(MoneyType::gem, 1)});
    EXPECT_EQ(shown(), "Gem 100.00%, ");
}

TEST_F(Widgets, CostsShowOnlyTheSelectedItemsWithTheirAmounts) {
    CapturedLog log;
    Show(
        R"({"id": "costs", "MultipleResourcesTextUI": {"goResources": ["a", "b", "c"], "txtResources": ["a", "b", "c"]}, "children": [
             {"id": "a", "Label": {}}, {"id": "b", "Label": {}}, {"id": "c", "Label": {}}]})");
    auto& costs = Find<MultipleResourcesTextUI>("costs");
    costs.ShowItems(std::array{0, 2});
    EXPECT_TRUE(Find("a").IsActive() && !Find("b").IsActive() && Find("c").IsActive());
    costs.SetTextItem(2, 2500, 2000);
    EXPECT_EQ(TextOf("c"), "2.50K/2000");
    costs.SetTextItem(3, 1, 1);
    EXPECT_THAT(log.Text(), testing::HasSubstr("Invalid Resource index"));
}

TEST_F(Widgets, ToggleLiftsItsContentWhileItIsOn) {
    Show(R"({"id": "tabs", "Rect": {}, "Row": {}, "ToggleGroup": {}, "children": [
             {"id": "first", "Rect": {"size": [100, 100]}, "BaseToggleUI": {"isOn": true, "content": "first_icon"}, "children": [{"id": "first_icon", "Rect": {}}]},
             {"id": "second", "Rect": {"size": [100, 100]}, "BaseToggleUI": {"content": "second_icon"}, "children": [{"id": "second_icon", "Rect": {}}]}]})");
    auto heights = [&] {
        return std::pair(Find<UiRect>("first_icon").position.y, Find<UiRect>("second_icon").position.y);
    };
    EXPECT_EQ(heights(), std::pair(40.0f, 0.0f));
    Tap("second");
    Pass(0.3);
    EXPECT_EQ(heights(), std::pair(0.0f, 40.0f));
}

}
