#include "growth/heroes/hero_service.h"
#include "tests/app/played_game.h"
#include "tests/windows/widget_fixture.h"
#include "windows/buttons/button_sheet_ui.h"
#include "windows/buttons/button_time_ui.h"
#include "windows/buttons/hold_buttons.h"
#include "windows/buttons/menu_button_ui.h"
#include "windows/buttons/menu_expand_btn.h"
#include "windows/buttons/reroll_button_ui.h"

namespace {

class Buttons : public WidgetTest {};

TEST_F(Buttons, HoldingRepeatsTheClickEverFaster) {
    struct Case {
        float lengths;
        int clicks;
    };
    Show(R"({"id": "hold", "extends": "hold_button"})");
    auto& hold = Find<ButtonHold>("hold");
    int clicks = 0;
    hold.OnClick.Listen(hold, [&] { ++clicks; });
    for (auto [lengths, expected] : {Case{0, 1}, {0.9f, 1}, {1.25f, 2}, {1.75f, 3}, {2.25f, 4}}) {
        clicks = 0;
        Down(MiddleOf("hold"));
        Pass(lengths * hold.clickClip);
        Up(MiddleOf("hold"));
        Pass(1);
        EXPECT_EQ(clicks, expected) << lengths << " lengths of the movement";
    }
}

TEST_F(Buttons, HoldingEndsWhereTheFingerLeavesOrSomethingCoversTheButton) {
    Show(R"({"id": "hold", "extends": "hold_button"},
            {"id": "window", "active": false, "Rect": {"anchor": "StretchAll"}, "TouchBlocker": {}})");
    auto& hold = Find<ButtonHold>("hold");
    int clicks = 0;
    hold.OnClick.Listen(hold, [&] { ++clicks; });
    Down(MiddleOf("hold"));
    Move({10, 10});
    Pass(1);
    Up({10, 10});
    EXPECT_EQ(clicks, 1);

    hold.OnClick.Listen(hold, [&] {
        ++clicks;
        Find("window").SetActive(true);
    });
    Down(MiddleOf("hold"));
    Pass(1);
    EXPECT_EQ(clicks, 2);
}

TEST_F(Buttons, APressButtonReportsWhenTheFingerIsLifted) {
    Show(R"({"id": "peek", "Rect": {"size": [100, 100]}, "PressButtonUI": {}})");
    auto& peek = Find<PressButtonUI>("peek");
    std::string calls;
    peek.OnClick.Listen(peek, [&] { calls += "click "; });
    peek.OnPress.Listen(peek, [&] { calls += "press "; });
    peek.OnExit.Listen(peek, [&] { calls += "exit"; });
    Down(MiddleOf("peek"));
    Move({10, 10});
    Pass(0.85);
    EXPECT_EQ(calls, "click press press press ");
    Up({10, 10});
    Pass(1);
    EXPECT_EQ(calls, "click press press press exit");
}

TEST_F(Buttons, MenuClosesItselfCountedFromItsLastOpening) {
    Single<Templates>().Load(R"({"modal_setting": {}})", "test");
    Show(R"({"id": "menu", "extends": "expand_menu"})");
    auto isOpen = [&] { return Find("entries").IsActive(); };
    EXPECT_FALSE(isOpen());
    Tap("open");
    EXPECT_TRUE(isOpen());
    EXPECT_TRUE(Find("settings").IsActive());
    EXPECT_FALSE(Find("daily_reward").IsActive()) << "there is no such window";
    Pass(1);
    Tap("open");
    Pass(0.5);
    EXPECT_FALSE(isOpen());
    Tap("open");
    Pass(2.7);
    EXPECT_TRUE(isOpen());
    Pass(0.5);
    EXPECT_FALSE(isOpen());

    Tap("open");
    Pass(0.5);
    Tap("settings");
    Pass(0.2);
    EXPECT_FALSE(isOpen());

    Tap("open");
    Find("menu").SetActive(false);  // as when another screen comes and goes
    Find("menu").SetActive(true);
    EXPECT_FALSE(isOpen()) << "it would never close";
    Tap("open");
    EXPECT_TRUE(isOpen());
}

TEST_F(Buttons, EveryWidgetThatCanBePressedShrinksUnderTheFinger) {
    for (const char* piece : {"button", "sign_button", "tab", "toggle_tab", "toggle", "drop_down"}) {
        Object& shown = Show(fmt::format(R"({{"id": "pressed", "extends": "{}"}})", piece));
        Down(MiddleOf("pressed"));
        Pass(0.1);
        EXPECT_FLOAT_EQ(Find("pressed").Scale().x, 0.95f) << piece;
        Up(MiddleOf("pressed"));
        Pass(0.2);
        EXPECT_FLOAT_EQ(Find("pressed").Scale().x, 1) << piece;
        shown.Destroy();
        PassFrame();
    }
}

TEST_F(Buttons, GreyButtonStaysGreyAfterAPress) {
    Show(R"({"id": "spend", "extends": "spend_button"})");
    auto& spend = Find<SpendButtonUI>("spend");
    spend.SetData(10, false, true);
    const Sprite* grey = spend.TargetImage()->sprite;
    EXPECT_EQ(grey, Single<AssetStorage>().FindSprite("ui/button_grey"));
    EXPECT_EQ(TextOf("label"), "10");
    EXPECT_EQ(Find<Label>("label").color, ColorOf(ColorRole::down));
    int clicks = 0;
    spend.onClick.Listen(spend, [&] { ++clicks; });
    Down(MiddleOf("spend"));
    EXPECT_EQ(spend.TargetImage()->sprite, Single<AssetStorage>().FindSprite("ui/button_grey_down"));
    Up(MiddleOf("spend"));
    EXPECT_EQ(spend.TargetImage()->sprite, grey);
    EXPECT_EQ(clicks, 1);
}

TEST_F(Buttons, CountdownButtonStartsAfterACallWithoutTime) {
    Show(R"({"id": "offer", "extends": "button", "BaseButtonUI": null, "ButtonTimeUI": {"remainUI": "time"},
             "children": [{"id": "time", "Rect": {}, "Label": {}, "TimeRemainUI": {"timeRemain": "time"}}]})");
    auto& offer = Find<ButtonTimeUI>("offer");
    offer.SetData({}, {}, false, false);
    offer.SetData(TimeSpan::FromSeconds(60), {}, false, false);
    Pass(2.1);
    EXPECT_EQ(TextOf("time"), "00:58");
    offer.SetData(TimeSpan::FromSeconds(20), {}, false, false);
    Pass(1);
    EXPECT_EQ(TextOf("time"), "00:19");
}

TEST_F(Buttons, RerollButtonSwingsAgainAfterEachRest) {
    Show(R"({"id": "reroll", "Rect": {"size": [100, 100]},
             "RerollButtonUI": {"rotStat": -6, "rotEnd": 6, "numberLoop": 2, "timeRot": 0.2, "timeDelay": 1}})");
    auto& reroll = Find<RerollButtonUI>("reroll");
    reroll.ShowAnim();
    for (int swing = 0; swing < 3; ++swing) {
        Pass(0.05);
        EXPECT_NE(Find("reroll").Rotation(), 0) << swing;
        Pass(0.85);
        EXPECT_EQ(Find("reroll").Rotation(), 0) << swing;
        Pass(0.5);
    }
    reroll.HideAnim();
    EXPECT_EQ(Find("reroll").Rotation(), 0);
    Pass(1.1);
    EXPECT_EQ(Find("reroll").Rotation(), 0);
}

TEST_F(Buttons, ChosenPlaceInTheBarTakesNoTaps) {
    Show(R"({"id": "place", "Rect": {"size": [205, 178]}, "MenuButtonUI": {"iconRT": "icon"},
             "children": [{"id": "icon", "Rect": {}}]})");
    auto& place = Find<MenuButtonUI>("place");
    int taps = 0;
    place.onClickAction.Listen(place, [&](MenuButtonUI&) { ++taps; });
    place.SetStateButton(true);
    Tap("place");
    EXPECT_EQ(taps, 0);
    place.SetStateButton(false);
    Tap("place");
    EXPECT_EQ(taps, 1);
}

TEST_F(Buttons, FundTabSwitchedBackInItsRiseEndsBelow) {
    Show(R"({"id": "tab", "Rect": {"size": [100, 100]}, "ButtonSheetFundingUI": {"buttonIndicator": "sign"},
             "children": [{"id": "sign", "active": false}]})");
    auto& tab = Find<ButtonSheetFundingUI>("tab");
    tab.SetStateButton(true);
    Pass(0.3);
    EXPECT_FLOAT_EQ(Find<UiRect>("tab").position.y, -20);
    EXPECT_TRUE(Find("sign").IsActive());
    tab.SetStateButton(false);
    tab.SetStateButton(true);
    Pass(0.1);
    tab.SetStateButton(false);
    Pass(0.5);
    EXPECT_FLOAT_EQ(Find<UiRect>("tab").position.y, -63.86f);
    EXPECT_FALSE(Find("sign").IsActive());
}

TEST(MenuOfTheHome, LeadsToTheSettings) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    game.Pass(0.5);
    ASSERT_TRUE(game.Tap("top_bar/menu/open"));
    game.Pass(0.3);
    ASSERT_TRUE(game.Tap("top_bar/menu/settings"));
    game.Pass(1);
    EXPECT_TRUE(UIService::GetModal<ModalView>(ModalType::modal_setting));
    EXPECT_FALSE(PlayedGame::Find("top_bar/menu/entries")->IsActive());
}

TEST(PortraitOfTheHome, FollowsTheHero) {
    TemporaryFolder folder;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    const Sprite*& shown = PlayedGame::Find("top_bar/portrait/hero")->Find<SpriteView>()->sprite;
    EXPECT_EQ(shown, Single<AssetStorage>().FindSprite("spriteatlas-icon_hero/101"));
    PlayerService::HeroService().EarnHero(104);
    PlayerService::HeroService().EquipHero(104);
    EXPECT_EQ(shown, Single<AssetStorage>().FindSprite("spriteatlas-icon_hero/104"));
}

}
