#include "player/badges/notification_observer.h"

#include "tests/player/player_fixture.h"
#include "tests/windows/widget_fixture.h"

namespace {

using enum NotificationType;

class Badges : public WidgetTest {
public:
    // Returns the messages of a push, in their order.
    std::string Push(NotificationType type) {
        std::string told;
        ISubscription subscription =
            WorldMessenger::Sub<NotificationMessage>([&](const NotificationMessage& message) {
                told += ToText(message.NotificationType) + (message.IsShow ? "! " : " ");
            });
        NotificationService::PushNotification(type);
        return told;
    }
    void Answer(NotificationType type, bool isShown) {
        NotificationService::Join(type, [isShown] { return isShown; });
    }
    bool HasDot(std::string_view id) const { return Find(id).FindObject("dot")->IsActive(); }
};

TEST_F(Badges, APushAnnouncesTheWholeBranchFromItsRoot) {
    struct Case {
        NotificationType pushed;
        std::string told;
    };
    const std::string equipment =
        "EQUIPMENT GEAR GEAR_ARMOR_SLOT GEAR_CHARM_SLOT GEAR_HELMET_SLOT GEAR_SPELL_BOOK_SLOT RELIC PET "
        "PET_LIST PET_SUMMON ";
    const std::string campaign =
        "CAMPAIGN QUEST DAILY_QUEST WEEKLY_QUEST VIP_CARD VIP_CARD_DAILY VIP_CARD_MONTHLY VIP_CARD_MINE "
        "VIP_CARD_LIFETIME COLLECTION COLLECTION_WEAPON ENERGY ENERGY_ADS ENERGY_DAILY AFK_REWARD FUNDING "
        "FUNDING_CAMPAIGN FUNDING_TRAIT FUNDING_RELIC FIRST_REWARD ENDLESS_SALE SEVEN_DAYS_CARNIVAL "
        "CHALLENGE MINE LUCKY_CART TOWER DAILY_QUEST ";
    for (const Case& c : {Case{LUCKY_CART, campaign},
                          {WEEKLY_QUEST, campaign},
                          {GEAR_CHARM_SLOT, equipment},
                          {PET, equipment},
                          {ENERGY_ADS, "ENERGY ENERGY_ADS ENERGY_DAILY "},
                          {SPECIAL_CHEST, "SHOP SHOP_CHEST SPECIAL_CHEST SHOP_CURRENCY "},
                          {COMMUNITY, "MENU SETTING COMMUNITY DAILY_REWARD "},
                          {DUNGEON, "DUNGEON DUNGEON_RELIC DUNGEON_DEATH_COIN DUNGEON_PET "},
                          {AFK_REWARD, "AFK_REWARD "},
                          {TRAIT, "TRAIT "},
                          {NONE, ""}}) {
        EXPECT_EQ(Push(c.pushed), c.told) << ToText(c.pushed);
    }
}

TEST_F(Badges, ParentsShowOnlyTheBadgesThatTheyAskFor) {
    Answer(WEEKLY_QUEST, true);
    Answer(LUCKY_CART, true);
    EXPECT_FALSE(NotificationService::GetShowNotification(CAMPAIGN)) << "it does not ask these";
    Answer(TOWER, true);
    EXPECT_TRUE(NotificationService::GetShowNotification(CAMPAIGN));
    EXPECT_TRUE(NotificationService::GetShowNotification(CHALLENGE));
    Answer(DAILY_REWARD, true);
    EXPECT_EQ(Push(DAILY_REWARD), "MENU! SETTING COMMUNITY DAILY_REWARD! ");
}

class BadgesOfAPlayer : public PlayerTest {};

TEST_F(BadgesOfAPlayer, LockedFeaturesHaveNoBadge) {
    RegisterBadges();
    NotificationService::Join(RELIC, [] { return true; });
    EXPECT_TRUE(NotificationService::GetShowNotification(EQUIPMENT));
    Start();
    ASSERT_FALSE(PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::gear));
    EXPECT_FALSE(NotificationService::GetShowNotification(EQUIPMENT));
}

TEST_F(Badges, ADotFollowsItsBadgeAlsoWhileItIsHidden) {
    Answer(SHOP, true);
    Show(R"({"id": "shop", "extends": "red_dot", "with": {"kind": "SHOP"}},
            {"id": "late", "extends": "red_dot", "with": {"kind": "SHOP"}, "NotificationObserver": {"isLateAwake": true}})");
    EXPECT_TRUE(HasDot("shop"));
    EXPECT_FALSE(HasDot("late")) << "its owner starts it";

    Find("shop").SetActive(false);
    Answer(SHOP, false);
    NotificationService::PushNotification(SHOP);
    Find("shop").SetActive(true);
    EXPECT_FALSE(HasDot("shop"));

    auto& late = Find<NotificationObserver>("late");
    late.SetNotificationType(HERO);
    Answer(HERO, true);
    late.LateAwake();
    late.LateAwake();
    EXPECT_TRUE(HasDot("late"));
    Find("late").Destroy();
    NotificationService::PushNotification(HERO);
}

TEST_F(Badges, ALockedFeatureShowsItsDotWhenItOpens) {
    Single<ComponentTypes>().Register<UIUnlockFeature>();
    Answer(HERO, true);
    Show(R"({"id": "button", "children": [
                {"id": "badge", "extends": "red_dot", "with": {"kind": "HERO"}, "NotificationObserver": {"uiUnlockFeature": "lock"}},
                {"id": "lock", "UIUnlockFeature": {"featureType": "coming_soon"}}]},
            {"id": "open_button", "children": [
                {"id": "open_badge", "extends": "red_dot", "with": {"kind": "HERO"}, "NotificationObserver": {"uiUnlockFeature": "open_lock"}},
                {"id": "open_lock", "active": false, "UIUnlockFeature": {}}]})");
    EXPECT_TRUE(HasDot("open_badge")) << "nothing locks it";
    EXPECT_FALSE(HasDot("badge"));
    WorldMessenger::Pub(UnlockNewFeatureMessage{FeatureType::coming_soon});
    EXPECT_FALSE(Find("lock").IsActive());
    EXPECT_TRUE(HasDot("badge"));
}

}
