#include "economy/rewards/activity_short_reward.h"
#include "economy/rewards/modal_show_rewards.h"
#include "economy/rewards/show_item_rewards_enhance_scroll.h"
#include "lobby/shop/cards/customize_item_reward.h"
#include "tests/app/played_game.h"
#include "tests/test.h"
#include "words/feature_calls.h"

namespace {

using enum ResourceRarity;

ResourceItem Money(MoneyType type, int amount) { return {ResourceType::money, ToNumber(type), amount}; }

class Rewards : public testing::Test {
public:
    Rewards() { game.PassUntilMainScreen(); }

    // Builds a widget over the main screen, as the reward windows do.
    Object& Build(const std::string& layout) {
        std::string key = fmt::format("built_{}", _built++);
        Single<Templates>().Load(fmt::format(R"({{"{}": {}}})", key, layout), key);
        Object& object =
            Instantiate(*Single<Templates>().Find(key), PlayedGame::Find(UiConstant::ModalNotification));
        game.PassFrame();
        return object;
    }
    static std::vector<ResourceItem> Gems(size_t count) {
        return std::vector<ResourceItem>(count, Money(MoneyType::gem, 4));
    }
    void Open(size_t count, double seconds = 2) {
        UIService::ShowRewards(Gems(count)).Forget();
        game.Pass(seconds);
    }
    static ModalShowRewards* Window() {
        return UIService::GetModal<ModalShowRewards>(ModalType::modal_show_rewards, UiConstant::ModalPreview);
    }
    static size_t CellsIn(const Object& object) {
        if (!object.IsActive()) return 0;
        size_t cells = object.Find<ItemReward>() ? 1 : 0;
        for (const auto& child : object.Children()) cells += CellsIn(*child);
        return cells;
    }
    static constexpr Vector2 BESIDE{540, 200};

    TemporaryFolder folder;
    PlayedGame game{folder.path};

private:
    int _built = 0;
};

// ---- cells ----

// Returns what a player can see of the cell.
std::string LookOf(const Object& cell) {
    std::string look;
    for (const char* name : {"none", "common", "uncommon", "rare", "epic", "legendary"}) {
        const Sprite* plate =
            Single<AssetStorage>().FindSprite(fmt::format("spriteatlas-holder/holder_{}", name));
        if (cell.FindObject("holder")->Find<SpriteView>()->sprite == plate) look = name;
    }
    for (const auto& mark : cell.FindObject("holder")->Children()) {
        if (!mark->IsActive()) continue;
        look += " " + mark->Name();
        const auto* picture = mark->Find<SpriteView>();
        if (picture && !picture->sprite) look += " without a picture";
        if (const auto* text = mark->FindInChildren<Label>()) look += " " + text->Text();
    }
    return look;
}

TEST_F(Rewards, ACellKeepsNothingOfItsLastItem) {
    auto& features = Single<FeatureCalls>();
    features.IsGearSpecial = [](int id, GearType type) { return id == 3 && type == GearType::helmet; };
    features.GetRarityPet = [](int) { return GearRarity::uncommon; };
    struct Case {
        ResourceItem item;
        const char* look;
    };
    const std::vector<Case> cases{
        {Money(MoneyType::gem, 25), "epic small_icon quantity 25"},
        {{ResourceType::gear_helmet, 3, 1, epic, 3}, "legendary gear_icon step +3 special"},
        {{ResourceType::gear_armor, 1, 1, rare, 0}, "rare gear_icon"},
        {{ResourceType::hero, 104, 1}, "epic full_icon tier"},
        {{ResourceType::pet, 2, 1}, "uncommon gear_icon"},
        {{ResourceType::pet, 2, 2}, "uncommon gear_icon quantity 2"},
        {{ResourceType::billet_charm, 1, 5, epic, 0}, "legendary full_icon quantity 5"},
        {{ResourceType::weapon, 16, 1}, "epic full_icon"},
        {{ResourceType::money, ToNumber(MoneyType::gem), 3, epic, 0}, "epic small_icon quantity 3"},
        {{ResourceType::lucky_gem_bag, 0, 1}, "rare full_icon"},
        {{ResourceType::bonus_money, ToNumber(MoneyType::gold), 50}, "rare small_icon quantity 50"},
        {Money(MoneyType::gem, 0), "epic small_icon"},
    };
    Object& cell = Build(R"({"extends": "item_cell"})");
    for (const Case& given : cases) {
        ResourceItem item = given.item;
        cell.Find<ItemReward>()->SetData(item, {});
        EXPECT_EQ(LookOf(cell), given.look) << item.ToString();
        EXPECT_NE(item.Rarity, none) << "the reward keeps what the table says";
    }
    ResourceItem gems = Money(MoneyType::gem, 3);
    cell.Find<ItemReward>()->SetData(gems, {.isRarityConfig = false});
    EXPECT_EQ(LookOf(cell), "none small_icon quantity 3") << "no plate stays of the one before";
}

TEST_F(Rewards, ATapOnACellCallsItsOwnerOrPassesThrough) {
    Object& cell = Build(R"({"extends": "item_cell", "Rect": {"position": [0, 600]}})");
    ResourceItem gems = Money(MoneyType::gem, 1);
    Vector2 middle = cell.Find<UiRect>()->WorldBox().Center();
    int taps = 0;
    cell.Find<ItemReward>()->SetData(gems, {.onClick = [&] { ++taps; }});
    game.TapAt(middle);
    EXPECT_EQ(taps, 1);
    EXPECT_TRUE(Single<Touches>().FindTarget(middle)->GetObject().IsInside(cell));
    cell.Find<ItemReward>()->SetData(gems, {.isShowPreview = false});
    const TouchTarget* below = Single<Touches>().FindTarget(middle);
    EXPECT_TRUE(!below || !below->GetObject().IsInside(cell))
        << "a cell without a preview lets touches through";
}

TEST_F(Rewards, ACellToChooseShowsWhetherThePlayerHasChosen) {
    Object& cell = Build(R"({
        "extends": "item_cell", "ItemReward": null,
        "CustomizeItemReward": {
            "holderRarity": "holder", "icon": "small_icon", "iconFull": "full_icon", "iconGear": "gear_icon",
            "holderQuantity": "quantity", "quantityTxt": "quantity",
            "btnCustomEmpty": "empty", "btnCustomSwap": "swap", "selectCustomEmptyObj": "empty", "haveRewardObj": "body"
        },
        "children": [
            {"id": "empty", "Rect": {"anchor": "StretchAll", "isFree": true}, "Button": {}},
            {"id": "swap", "Rect": {"size": [96, 96], "isFree": true}, "Button": {}}
        ]
    })");
    auto look = [&] {
        std::string shown;
        for (const char* part : {"empty", "swap", "body"}) {
            if (cell.FindObject(part)->IsActive()) shown += std::string(part) + " ";
        }
        return shown;
    };
    auto* place = cell.Find<CustomizeItemReward>();
    EXPECT_EQ(place->IdReward(), -1);
    place->SetDataSelect(PackType::GEAR_CUSTOMIZE_PACK, 2, 1, -1, true);
    EXPECT_EQ(look(), "empty ");
    place->ReloadData(3);
    EXPECT_EQ(look(), "swap body ");
    EXPECT_EQ(place->IdReward(), 3);
    place->SetDataSelect(PackType::GEAR_CUSTOMIZE_PACK, 2, 1, -1, false);
    EXPECT_EQ(look(), "body ");
}

// ---- windows ----

TEST_F(Rewards, ATapBesideTheRewardsClosesTheWindowAndTheyFlyOff) {
    for (size_t count : {1, 5, 11}) {
        SCOPED_TRACE(count);
        std::vector<int> flights;
        ISubscription seen = WorldMessenger::Sub<ItemFlyMessage>(
            [&](const ItemFlyMessage& message) { flights.push_back(message.valueItem); });
        std::vector<ResourceItem> rewards = Gems(count);
        rewards.front().Quantity = 25;
        UIService::ShowRewards(rewards).Forget();
        game.Pass(2);
        bool isCleanedUp = false;
        Window()->OnCleanUp = [&] { isCleanedUp = true; };
        EXPECT_EQ(CellsIn(Window()->GetObject()), count);
        game.TapAt(BESIDE);
        game.Pass(0.5);
        EXPECT_FALSE(Window());
        EXPECT_TRUE(isCleanedUp);
        std::vector<int> expected(count, 4);
        expected.front() = 10;
        EXPECT_EQ(flights, expected);
        game.Pass(2);
    }
}

TEST_F(Rewards, FlyOffAlsoIfTheWindowClosesBeforeTheyAppear) {
    for (int count : {2, 11}) {
        int flights = 0;
        ISubscription seen = WorldMessenger::Sub<ItemFlyMessage>([&] { ++flights; });
        Open(static_cast<size_t>(count), 0.1);
        game.PressBack();
        game.Pass(2);
        EXPECT_FALSE(Window());
        EXPECT_EQ(flights, count);
    }
}

TEST_F(Rewards, EachRewardFliesOnceAlsoFromBelowAnotherWindow) {
    Open(2);
    Open(3);
    int flights = 0;
    ISubscription seen = WorldMessenger::Sub<ItemFlyMessage>([&] { ++flights; });
    while (Window() && flights < 20) {
        game.TapAt(BESIDE);
        game.Pass(3);
    }
    EXPECT_EQ(flights, 5);
}

TEST_F(Rewards, ATapOnTheOnlyRewardClosesTheWindowToo) {
    Open(1);
    game.TapAt(PlayedGame::Find("modal_show_rewards/one/cards")->WorldPosition());
    game.Pass(0.5);
    EXPECT_FALSE(Window());
}

TEST_F(Rewards, AWindowWithFewerRewardsHidesTheOldOnes) {
    Open(10);
    ModalShowRewards& window = *Window();
    float twoRows = window.contentShort->Height();
    Args fewer(Gems(3), std::string("Well done"));
    window.Initialize(fewer).Forget();
    game.Pass(1.5);
    EXPECT_EQ(CellsIn(window.GetObject()), 3u);
    EXPECT_EQ(window.contentShort->Height(), twoRows - window.spacingAdd);
    EXPECT_EQ(window.txtTitle->Text(), "Well done");
    window.Initialize(Args(Gems(6))).Forget();
    game.Pass(0.1);
    EXPECT_EQ(window.contentShort->Height(), twoRows);
}

// The player may buy something during a fight.
TEST_F(Rewards, AreShownOverAPausedBattle) {
    Single<FrameLoop>().SetTimeScale(0);
    WorldMessenger::Pub(ShowToastRewardMessage{Money(MoneyType::gem, 5)});
    Open(5);
    EXPECT_EQ(CellsIn(Window()->GetObject()), 5u);
    EXPECT_FALSE(Window()->blockObj->IsActive());
    game.Pass(1);
    EXPECT_EQ(CellsIn(*PlayedGame::Find("activity_short_reward")), 0u);
}

TEST_F(Rewards, ATapSkipsALongReveal) {
    Open(40, 0.5);
    EXPECT_LT(CellsIn(Window()->GetObject()), 40u);
    game.TapAt(BESIDE);
    game.PassFrame();
    EXPECT_EQ(CellsIn(Window()->GetObject()), 40u);
    EXPECT_TRUE(Window()->blockObj->IsActive());
    game.Pass(0.4);
    EXPECT_FALSE(Window()->blockObj->IsActive());
    EXPECT_EQ(Window()->showItemRewardsScroll->scrollRect->VerticalPosition(), 0) << "the end of the list";
}

TEST_F(Rewards, ASpecialChestShowsAsManyAsItHasPlacesFor) {
    for (auto [count, shown] : {std::pair(4, 4), {12, 12}, {25, 20}}) {
        UIService::ShowRewardsSpecial(Gems(count)).Forget();
        game.Pass(4);
        EXPECT_EQ(CellsIn(*PlayedGame::Find("modal_show_rewards_special")), static_cast<size_t>(shown));
        game.TapAt({540, 30});
        game.Pass(0.5);
        EXPECT_FALSE(PlayedGame::Find("modal_show_rewards_special"));
    }
}

TEST_F(Rewards, ShortRewardsAppearAtOnceAndTheirCardsAreUsedAgain) {
    const Object& overlay = *PlayedGame::Find("activity_short_reward");
    auto show = [&] { WorldMessenger::Pub(ShowToastRewardMessage{Money(MoneyType::gem, 5)}); };
    show();
    show();
    game.Pass(0.5);
    EXPECT_EQ(CellsIn(overlay), 2u);
    size_t cards = overlay.Children().size();
    game.Pass(2);
    EXPECT_EQ(CellsIn(overlay), 0u);
    show();
    EXPECT_EQ(CellsIn(overlay), 1u);
    EXPECT_EQ(overlay.Children().size(), cards);
}

// ---- long lists ----

class RewardRows : public Rewards {
public:
    // Three rows of two cards are visible.
    RewardRows()
        : list(*Build(R"({
            "Rect": {"size": [400, 600]}, "ShowItemRewardsAnimEnhanceScroll": {"listView": "list"},
            "children": [{"id": "list", "Rect": {"anchor": "StretchAll"}, "DrawGroup": {"clips": true}, "ListView": {"content": "rows", "row": "row"}, "children": [
                {"id": "rows", "Rect": {"anchor": "TopLeft", "size": [400, 0]}, "children": [
                    {"id": "row", "active": false, "Rect": {"size": [400, 200]}, "Row": {}, "RewardRowItem": {"specialRewards": ["left", "right"]}, "children": [
                        {"id": "left", "extends": "reward_card"}, {"id": "right", "extends": "reward_card"}
                    ]}
                ]}
            ]}]
        })")
                    .Find<ShowItemRewardsAnimEnhanceScroll>()) {}

    void Show(size_t count) {
        list.ShowRewards(Gems(count), [this] { ++completed; });
    }
    size_t Cells() const { return CellsIn(list.GetObject()); }

    ShowItemRewardsAnimEnhanceScroll& list;
    int completed = 0;
};

TEST_F(RewardRows, AreRevealedInOrderAndFollowed) {
    for (auto [rewards, rows] : {std::pair(0, 1), {1, 1}, {2, 1}, {3, 2}}) {
        Show(rewards);
        EXPECT_EQ(list.NumberOfRow(), rows);
    }
    Show(13);
    game.Pass(0.25);
    EXPECT_EQ(Cells(), 0u);
    EXPECT_FALSE(list.listView->canScroll);
    ASSERT_TRUE(game.PassUntil([&] { return completed == 1; }, 10));
    EXPECT_TRUE(list.listView->canScroll);
    EXPECT_EQ(list.listView->ScrollPosition(), 1);
    EXPECT_EQ(Cells(), 5u) << "the last three rows";
    list.listView->SetScrollPosition(0);
    game.Pass(0.1);
    EXPECT_EQ(Cells(), 6u) << "those above are still there";
}

TEST_F(RewardRows, CanBeSkippedOnceAtAnyTime) {
    Show(13);
    game.Pass(0.1);
    list.Skip();
    list.Skip();
    game.Pass(2);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(Cells(), 5u);
    EXPECT_TRUE(list.listView->canScroll);
}

}
