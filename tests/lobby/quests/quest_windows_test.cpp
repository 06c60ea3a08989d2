#include "economy/ads/ads_service.h"
#include "lobby/quests/modal_quest_ui.h"
#include "lobby/seven_days_carnival/modal_seven_days_carnival.h"
#include "platform/store.h"
#include "tests/app/taps.h"
#include "tests/captured_log.h"
#include "tests/economy/ads/watched_videos.h"

namespace {

// A player with quests and a carnival who taps each button several times.
class QuestWindows : public Taps {
public:
    QuestWindows() : Taps(30) {}

    void Open(ModalType window) {
        UIService::OpenModalAsync(window).Forget();
        game.Pass(1);
    }
    // Finds only active objects, because rows and windows may be hidden.
    static Object* FindShown(const Object& within, std::string_view name) {
        for (const auto& child : within.Children()) {
            if (!child->IsActive()) continue;
            if (child->Name() == name) return child.get();
            if (Object* found = FindShown(*child, name)) return found;
        }
        return nullptr;
    }
    void TapInAHurry(std::string_view place, std::string_view button) {
        const Object* object = FindShown(*PlayedGame::Find(place), button);
        ASSERT_TRUE(object) << place << " has no " << button;
        TapHastily(object->Find<UiRect>()->WorldBox().Center());
    }

    CapturedLog log;
    DailyQuestService& quests = PlayerService::DailyQuestService();
    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
};

TEST_F(QuestWindows, EachClaimPaysOnceHoweverFastTheFinger) {
    for (int quest : {2, 3, 4}) quests.GetQuest(quest)->SetDoneQuest();
    Open(ModalType::modal_quest);
    for (int round = 0; round < 4; ++round) {  // the quest to log in is complete, too
        TapInAHurry("modal_quest/quests", "claim");
        game.Pass(2);
    }
    EXPECT_EQ(quests.GetScore(QuestResetType::daily), 40);
    int coins = Money(MoneyType::death_coin);
    TapInAHurry("modal_quest/daily", "claim_all");
    game.Pass(2);
    game.LeaveWindows();
    EXPECT_EQ(Money(MoneyType::death_coin) - coins, 100);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(QuestWindows, EachPrizeAndPackComesOnce) {
    Single<Store>().ask = nullptr;  // payments succeed at once
    quests.AddScore(150);
    Open(ModalType::modal_quest);
    int stones = Money(MoneyType::enhance_stone);
    TapInAHurry("modal_quest/weekly", "chest");
    game.Pass(1);
    game.LeaveWindows();
    EXPECT_EQ(Money(MoneyType::enhance_stone) - stones, 100);

    carnival.AddActivityPoint(60);
    Open(ModalType::modal_seven_days_carnival);
    int keys = Money(MoneyType::silver_key), gems = Money(MoneyType::gem);
    auto tap = [&](std::string_view place, std::string_view button) {
        TapInAHurry(place, button);
        game.Pass(2);
        while (PlayedGame::Find("modal_show_rewards")) {
            game.PressBack();
            game.Pass(1);
        }
    };
    tap("modal_seven_days_carnival/prize_row", "prize");
    EXPECT_EQ(Money(MoneyType::silver_key) - keys, 3);
    EXPECT_TRUE(game.Tap("modal_seven_days_carnival/packs_tab"));
    tap("modal_seven_days_carnival/rows", "claim");
    EXPECT_EQ(Money(MoneyType::silver_key) - keys, 3 + 1);
    tap("modal_seven_days_carnival/rows", "buy");
    EXPECT_EQ(Money(MoneyType::gem) - gems, 150);
    EXPECT_EQ(log.Text(), "");
}

TEST_F(QuestWindows, VideosCountForTheirQuest) {
    WatchedVideos videos;
    auto& ads = PlayerService::AdsService();
    constexpr int quest = 12;
    for (int other = 1; other < quest; ++other) {
        quests.GetQuest(other)->SetDoneQuest();
        quests.ClaimOneQuest(other);
    }
    Open(ModalType::modal_quest);
    for (int video = 0; video < 2; ++video) {
        TapInAHurry("modal_quest/quests", "video");
        game.Pass(3);
    }
    EXPECT_NE(quests.GetQuest(quest)->QuestState(), QuestState::doing);
    EXPECT_EQ(videos.count, 2);

    PassMidnight();
    ads.OnAddNewRemoveAd(30);  // without ads, each video ends at once
    for (int other = 1; other < quest; ++other) {
        quests.GetQuest(other)->SetDoneQuest();
        quests.ClaimOneQuest(other);
    }
    Open(ModalType::modal_quest);
    TapInAHurry("modal_quest/quests", "video");
    game.Pass(1);
    EXPECT_EQ(quests.GetQuest(quest)->QuestProgress(), 2) << "and is not claimed by the third tap";
    EXPECT_EQ(videos.count, 2);
}

TEST_F(QuestWindows, TheGoButtonOpensItsFeatureOnce) {
    for (int quest : {1, 2, 3, 4, 5, 6, 7, 8, 9}) {
        quests.GetQuest(quest)->SetDoneQuest();
        quests.ClaimOneQuest(quest);
    }
    quests.GetQuest(11)->SetDoneQuest();
    Open(ModalType::modal_quest);
    for (const char* button : {"claim", "go"}) {
        TapInAHurry("modal_quest/quests", button);
        game.Pass(1.1);
        EXPECT_TRUE(PlayedGame::Find("modal_quest")) << "the player is still tapping for claims";
    }
    TapInAHurry("modal_quest/quests", "go");  // leads to the dungeons
    game.Pass(2);
    EXPECT_FALSE(PlayedGame::Find("modal_quest"));
    ASSERT_TRUE(game.OpenWindow());
    EXPECT_EQ(game.OpenWindow()->Key(), "modal_dungeon");

    game.LeaveWindows();
    PassMidnight();
    for (int quest : {201, 202, 203, 204}) {
        carnival.GetQuest(quest)->SetDoneQuest();
        carnival.ClaimQuestRewards(quest);
    }
    Open(ModalType::modal_seven_days_carnival);
    TapInAHurry("modal_seven_days_carnival/rows", "go");
    game.Pass(2);
    EXPECT_FALSE(PlayedGame::Find("modal_seven_days_carnival"));
    EXPECT_TRUE(PlayedGame::Find("sheet_shop_chest")) << "where chests are opened";
}

TEST_F(QuestWindows, MidnightRemovesTheQuestsOfYesterday) {
    quests.GetQuest(3)->SetDoneQuest();
    Open(ModalType::modal_quest);
    TapInAHurry("modal_quest/quests", "claim");  // the icons still fly at midnight
    PassMidnight();
    EXPECT_FALSE(PlayedGame::Find("modal_quest"));
    EXPECT_EQ(quests.GetScore(QuestResetType::daily), 0);

    Open(ModalType::modal_seven_days_carnival);
    carnival.GetQuest(301)->SetDoneQuest();
    PassMidnight();
    EXPECT_EQ(carnival.GetNumberOfOpenDay(), 3);
    ASSERT_TRUE(PlayedGame::Find("modal_seven_days_carnival"));
    EXPECT_EQ(log.Text(), "");
}

TEST_F(QuestWindows, TheCarnivalClosesWithItsEvent) {
    for (int quest : {101, 102}) carnival.GetQuest(quest)->SetDoneQuest();
    Open(ModalType::modal_seven_days_carnival);
    int gems = Money(MoneyType::gem);
    for (int round = 0; round < 2; ++round) {
        TapInAHurry("modal_seven_days_carnival/rows", "claim");
        game.Pass(3);
        while (PlayedGame::Find("modal_show_rewards")) {
            game.TapAt({540, 1600});
            game.Pass(1);
        }
    }
    const auto* points = PlayedGame::Find("modal_seven_days_carnival/points_now")->Find<Label>();
    EXPECT_TRUE(game.PassUntil([&] { return points->Text() == "20"; }));  // the last point is still flying
    TapInAHurry("modal_seven_days_carnival/rows", "go");                  // the player expects one more claim
    game.Pass(2);
    EXPECT_TRUE(PlayedGame::Find("modal_seven_days_carnival"));
    EXPECT_EQ(Money(MoneyType::gem) - gems, 10);
    EXPECT_EQ(carnival.GetCurrentActivityPoint(), 20);
    Single<DeviceClock>().Advance(8 * 24 * 3600.0);
    game.Pass(3);
    EXPECT_FALSE(PlayedGame::Find("modal_seven_days_carnival"));
    EXPECT_FALSE(PlayedGame::Find("sheet_campaign/carnival")->IsActive());
    EXPECT_EQ(log.Text(), "");
}

}
