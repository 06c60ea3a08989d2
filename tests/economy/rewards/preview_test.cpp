#include "economy/rewards/activity_preview_item.h"
#include "economy/rewards/preview_service.h"
#include "tests/app/played_game.h"
#include "tests/test.h"
#include "words/feature_calls.h"

namespace {

class Preview : public testing::Test {
public:
    Preview() {
        game.PassUntilMainScreen();
        game.Pass(1);
    }
    // Adds a widget that shows a preview of its item when it is tapped.
    UiRect& AddItem(Vector2 place, const ResourceItem& item) {
        Object& screen = *PlayedGame::Find("screen_main_menu");
        Object& object = screen.InScene().Create("item", &screen);
        auto& rect = object.Add<UiRect>();
        rect.SetAnchor(AnchorPreset::BottomLeft);
        rect.pivot = {0.5f, 0.5f};
        rect.position = place;
        rect.size = {120, 120};
        auto& button = object.Add<Button>();
        button.onClick.Listen(button, [&rect, item] { PreviewService::ShowPreview(item, rect); });
        game.PassFrame();
        return rect;
    }
    static std::string Title() { return Read("activity_preview_item/name"); }
    static const Object& Board() { return *PlayedGame::Find("activity_preview_item/board"); }
    static const UiRect& Bubble() {
        return *PlayedGame::Find("activity_preview_item/bubble")->Find<UiRect>();
    }
    static ResourceItem Money(MoneyType type) { return {ResourceType::money, ToNumber(type), 5}; }

    TemporaryFolder folder;
    PlayedGame game{folder.path};
};

TEST_F(Preview, TheBubbleIsPlacedWhereThereIsRoom) {
    struct Case {
        Vector2 item;
        bool isBelow;
    };
    for (auto [place, isBelow] :
         {Case{{70, 1850}, true}, {{540, 900}, false}, {{1010, 1850}, true}, {{1010, 100}, false}}) {
        SCOPED_TRACE(fmt::format("{} {}", place.x, place.y));
        UiRect& item = AddItem(place, Money(MoneyType::gold));
        game.TapAt(place);
        game.Pass(0.5);
        ASSERT_TRUE(Board().IsActive());
        Rect bubble = Bubble().WorldBox();
        EXPECT_GE(bubble.x, 0);
        EXPECT_LE(bubble.Right(), Screen::WIDTH);
        EXPECT_LE(bubble.Top(), 1920);
        EXPECT_GT(isBelow ? place.y - bubble.Top() : bubble.y - place.y, 60);
        item.GetObject().Destroy();  // also removes the bubble
        game.PassFrame();
        EXPECT_FALSE(Board().IsActive());
    }
}

TEST_F(Preview, ATouchClosesItAndMayOpenTheNext) {
    AddItem({300, 900}, Money(MoneyType::gold));
    AddItem({800, 900}, Money(MoneyType::gem));
    game.TapAt({300, 900});
    game.Pass(0.5);
    EXPECT_EQ(Title(), "Gold");
    game.TapAt({800, 900});  // the press closes one bubble, the click opens the other
    game.Pass(0.5);
    EXPECT_TRUE(Board().IsActive());
    EXPECT_EQ(Title(), "Gem");
    game.TapAt({540, 1500});
    game.Pass(0.5);
    EXPECT_FALSE(Board().IsActive());
}

TEST_F(Preview, ClosesWhenTheListBelowIsScrolled) {
    AddItem({300, 900}, Money(MoneyType::gold));
    game.TapAt({300, 900});
    game.Pass(0.5);
    Single<Input>().Add({.kind = InputEvent::Kind::Wheel, .position = {300, 900}, .amount = -1});
    game.Pass(0.5);
    EXPECT_FALSE(Board().IsActive());
}

TEST_F(Preview, IngotsShowTheOwnedNumber) {
    Single<FeatureCalls>().GetBilletAmount = [](GearType type, GearRarity rarity) {
        return type == GearType::charm && rarity == GearRarity::legendary ? 7 : 0;
    };
    UiRect& item = AddItem({540, 900}, Money(MoneyType::gold));
    PreviewService::ShowPreview({ResourceType::billet_charm, 0, 3, ResourceRarity::legendary, 0}, item);
    EXPECT_EQ(Read("activity_preview_item/owned"), "You own 7");
    EXPECT_FALSE(PlayedGame::Find("activity_preview_item/quantity")->IsActive());

    PreviewService::ForceClosePreview();
    EXPECT_FALSE(Board().IsActive());
    PreviewService::ShowPreview({ResourceType::hero, 101, 1}, item);       // has no description
    PreviewService::ShowPreview({ResourceType::gear_helmet, 1, 1}, item);  // its window does not exist
    EXPECT_FALSE(Board().IsActive());
}

TEST_F(Preview, BonusesAreDescribed) {
    auto text = [](ResourceType type, int value, int id = 0) {
        return PreviewService::GetContentPreview(type, id, value, ResourceRarity::none);
    };
    EXPECT_EQ(text(ResourceType::bonus_time_afk_reward, 7200), "Idle rewards gather 2 h longer");
    EXPECT_EQ(text(ResourceType::bonus_time_afk_reward, 5400), "Idle rewards gather 1 h longer");
    EXPECT_EQ(text(ResourceType::bonus_money, 20, ToNumber(MoneyType::gem)), "Gem: +20% from all rewards");
    EXPECT_EQ(text(ResourceType::hero, 1), "");
}

}
