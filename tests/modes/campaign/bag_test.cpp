#include "base/random.h"
#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "economy/money/money_service.h"
#include "modes/bag/fx_text.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"
#include "words/money_drop_message.h"

namespace {

constexpr int SWORD = 1, CLEAVER = 2, AXE = 3, HONEY = 9;

// Packs the bag of the first stage. Of its 6 x 4 cells, columns 0 to 2 of rows 1 to 3 are open, except one.
class PackBag : public PlayedStage {
public:
    PackBag() { PlayUntilPacking(); }

    std::vector<InventoryItem*> Offer(const std::vector<ShortDataWeapon>& weapons) {
        Bag().Reroll(weapons);
        game.Pass(0.5);
        return Bag().GetWeaponUnused();
    }
    // Drags the item until its upper left cell lies on this cell of the bag.
    void DragTo(const InventoryItem& item, GridCell cell) {
        Vector2 press = item.PosToCheckInGrid();
        Vector2 corner{static_cast<float>(1 - item.Width()) / 2, static_cast<float>(item.Height() - 1) / 2};
        Vector2 target{static_cast<float>(cell.x) - 2.5f, 1.5f - static_cast<float>(cell.y)};
        Vector2 middle = Bag()._rootSpawnItem->World().Apply((target - corner) * InventoryItem::CELL);
        Drag(press, middle + press - item.GetObject().WorldPosition());
    }
    // Drags in two steps: when an item is lifted, the others move together. `isSeenBefore` is a player who
    // aims at the place where the other item lay.
    void DragOnto(const InventoryItem& item, const InventoryItem& other, bool isSeenBefore = false) {
        constexpr Vector2 lift{0, 20};
        Vector2 press = item.PosToCheckInGrid(), before = other.PosToCheckInGrid();
        game.Touch(InputEvent::Kind::PointerDown, press);
        game.PassFrame();
        game.Touch(InputEvent::Kind::PointerMove, press + lift);
        game.Pass(0.4);
        Vector2 target = isSeenBefore ? before : other.PosToCheckInGrid();
        game.Touch(InputEvent::Kind::PointerMove, target);
        game.PassFrame();
        game.Touch(InputEvent::Kind::PointerUp, target);
        game.PassFrame();
    }
    void TapTurn(const InventoryItem& item) {
        game.TapAt(item._turnMark->WorldPosition());
        game.Pass(0.5);
    }
    static InventoryItem* At(GridCell cell) {
        for (InventoryItem* item : Bag().WeaponsInBag()) {
            if (std::ranges::count(item->currentPos, cell)) return item;
        }
        return nullptr;
    }
};

TEST_F(PackBag, TwinsMergeAndOthersPushOff) {
    auto items = Offer({{.id = CLEAVER}, {.id = CLEAVER}, {.id = AXE}, {.id = HONEY}});
    ASSERT_EQ(items.size(), 4);
    auto find = [&](int id) { return *std::ranges::find(items, id, &InventoryItem::ID); };
    InventoryItem *cleaver = find(CLEAVER), *axe = find(AXE), *honey = find(HONEY);
    InventoryItem* twin = *std::find_if(items.begin(), items.end(), [&](InventoryItem* item) {
        return item != cleaver && item->ID() == CLEAVER;
    });
    EXPECT_TRUE(cleaver->Look().mergeableEffect->IsActive());

    DragOnto(*twin, *cleaver);
    EXPECT_EQ(cleaver->level, 1);
    const FxText& told = *PlayedGame::Find("screen_campaign")->FindInChildren<FxText>();
    EXPECT_EQ(told.txt->Text(), "Lv.2");
    EXPECT_LT(told.GetObject().Find<DrawGroup>()->order,
              PlayedGame::Find("ui/Modals")->Find<DrawGroup>()->order)
        << "windows cover it";
    EXPECT_EQ(Bag().GetWeaponUnused().size(), 3);
    ExpectOrder();

    DragTo(*cleaver, {1, 2});
    EXPECT_EQ(At({1, 3}), cleaver);
    DragTo(*axe, {1, 2});
    EXPECT_EQ(At({1, 2}), axe);
    EXPECT_TRUE(cleaver->IsWaiting) << "pushed off";
    DragTo(*honey, {2, 3});
    EXPECT_EQ(At({2, 3}), honey) << "in the notch of the axe";
    EXPECT_EQ(At({2, 2}), axe);
    ExpectOrder();

    game.Pass(0.5);
    DragTo(*cleaver, {4, 0});
    EXPECT_TRUE(cleaver->IsWaiting) << "those cells are locked";
    ExpectOrder();

    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    EXPECT_TRUE(Bag().GetWeaponUnused().empty()) << "sold";
    EXPECT_EQ(log.Text(), "");
}

TEST_F(PackBag, AWaitingTwinMergesEvenIfItHasMovedAside) {
    auto items = Offer({{.id = CLEAVER}, {.id = CLEAVER}, {.id = AXE}});
    Drag(items[0]->GetObject().WorldPosition(), items[1]->GetObject().WorldPosition());
    EXPECT_EQ(items[1]->level, 1);
    EXPECT_EQ(Bag().GetWeaponUnused().size(), 2);

    items = Offer({{.id = HONEY}, {.id = HONEY}, {.id = SWORD}, {.id = SWORD}, {.id = SWORD}});
    DragOnto(*items[0], *items[1], true);
    EXPECT_EQ(items[1]->level, 1);
    ExpectOrder();
}

TEST_F(PackBag, ATwinInTheBagMergesEvenIfTheDropIsNotExact) {
    auto items = Offer({{.id = AXE}, {.id = AXE}});
    DragTo(*items[0], {1, 2});
    game.Pass(0.5);
    constexpr Vector2 beside{0.6f * InventoryItem::CELL, 0};  // nearer to cells that are locked
    Drag(items[1]->PosToCheckInGrid(), items[0]->PosToCheckInGrid() + beside);
    EXPECT_EQ(items[0]->level, 1);
    EXPECT_TRUE(Bag().GetWeaponUnused().empty());
    ExpectOrder();
}

TEST_F(PackBag, TurnedItemFitsWhereItDidNot) {
    auto items = Offer({{.id = SWORD}, {.id = HONEY}});
    InventoryItem &sword = **std::ranges::find(items, SWORD, &InventoryItem::ID), &own = *At({0, 2});
    EXPECT_FALSE(items[&sword == items[0]]->_turnMark->IsActive()) << "honey looks the same";
    TapTurn(sword);
    EXPECT_FALSE(IsShown("modal_info_item"));
    EXPECT_TRUE(sword.IsWaiting);
    DragTo(sword, {0, 1});
    EXPECT_THAT(Bag().WeaponsInBag(), testing::ElementsAre(&own, &sword)) << "above the hero's own";
    ExpectOrder();
    DragTo(own, {1, 1});
    EXPECT_TRUE(sword.IsWaiting) << "pushed off";
    EXPECT_EQ(sword.Width(), 3) << "as the player had turned it";
    ExpectOrder();
}

// The buttons below it would sell or replace all waiting weapons.
TEST_F(PackBag, ATapALittleBelowTheTurningMarkTurnsToo) {
    constexpr float pixel = 2;  // on a window that is 540 pixels wide
    for (float below : {5, 10, 15, 20}) {
        for (int place : {0, 1, 2}) {
            SCOPED_TRACE(fmt::format("{} pixels, place {}", below, place));
            auto items = Offer({{.id = AXE}, {.id = AXE}, {.id = AXE}});
            game.TapAt(items[place]->_turnMark->WorldPosition() - Vector2{0, below * pixel});
            EXPECT_EQ(items[place]->Orientation(), Orientation::Right);
            EXPECT_EQ(Bag().GetWeaponUnused().size(), 3);
            EXPECT_TRUE(Single<GameplayModeController>().CanMerge());
        }
    }
    constexpr int gold = 1000;
    PlayerService::MoneyService().SetMoney(MoneyType::gold, gold);
    ASSERT_TRUE(game.Tap("screen_campaign/reroll_gold"));
    EXPECT_LT(PlayerService::MoneyService().GetMoney(MoneyType::gold), gold);
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    EXPECT_FALSE(Single<GameplayModeController>().CanMerge());
}

// When it is lifted, its twin moves to its place.
TEST_F(PackBag, AWeaponThatIsHeldForAMomentDoesNotMerge) {
    for (bool isOnMark : {false, true}) {
        SCOPED_TRACE(isOnMark);
        auto items = Offer({{.id = AXE}, {.id = AXE}, {.id = AXE}, {.id = AXE}});
        const Object& touched = isOnMark ? *items[0]->_turnMark : items[0]->GetObject();
        Vector2 press = touched.WorldPosition(), trembling = press + Vector2{2, 0};
        game.Touch(InputEvent::Kind::PointerDown, press);
        game.PassFrame();
        game.Touch(InputEvent::Kind::PointerMove, trembling);
        game.Pass(0.3);
        game.Touch(InputEvent::Kind::PointerUp, trembling);
        game.PassFrame();
        EXPECT_EQ(Bag().GetWeaponUnused().size(), 4);
        EXPECT_EQ(items[0]->Orientation(), isOnMark ? Orientation::Right : Orientation::Up);
    }
}

TEST_F(PackBag, SecondFingerTurnsWhatTheFirstOneHolds) {
    InventoryItem& sword = *Offer({{.id = SWORD}}).front();
    Vector2 press = sword.PosToCheckInGrid(), above = press + Vector2{0, 60};
    game.Touch(InputEvent::Kind::PointerDown, press);
    game.PassFrame();
    game.Touch(InputEvent::Kind::PointerMove, above);
    game.PassFrame();
    auto held = [&] { return sword.GetObject().World().Inverse().Apply(above); };
    Vector2 before = held();
    Single<Input>().Add({.kind = InputEvent::Kind::PointerDown, .position = {200, 200}, .pointer = 1});
    game.Pass(0.5);
    EXPECT_EQ(sword.Width(), 3);
    EXPECT_NEAR(held().x, before.y, 1) << "still by the same place, now on its right";
    EXPECT_NEAR(held().y, -before.x, 1);
    game.Touch(InputEvent::Kind::PointerUp, above);
    game.PassFrame();
    ExpectOrder();
}

TEST_F(PackBag, TwinsMergeWhicheverWayTheyAreTurned) {
    InventoryItem& own = *At({0, 2});
    for (int turns : {1, 2, 3}) {
        own.level = 0;
        InventoryItem& twin = *Offer({{.id = CLEAVER}}).front();
        for (int turn = 0; turn < turns; ++turn) TapTurn(twin);
        Drag(twin.GetObject().WorldPosition(), own.GetObject().WorldPosition());
        EXPECT_EQ(own.level, 1) << turns;
        EXPECT_EQ(Bag().WeaponsInBag().size(), 1);
        ExpectOrder();
    }
}

TEST_F(PackBag, TheFightNeedsAWeaponThatAttacks) {
    std::string told;
    ISubscription toast = WorldMessenger::Sub<ShowToastMessage>(
        [&](const ShowToastMessage& message) { told = message.Content; });
    DragTo(*Offer({{.id = HONEY}}).front(), {0, 2});
    ASSERT_EQ(Bag().WeaponsInBag().size(), 1) << "the hero's own weapon was pushed off";
    EXPECT_TRUE(game.Tap("screen_campaign/battle"));
    EXPECT_EQ(told, "First pack a weapon that attacks.");
    EXPECT_TRUE(Single<GameplayModeController>().CanMerge());
}

TEST_F(PackBag, TapDescribesAnItemAndPausesTheGame) {
    game.TapAt(Bag().WeaponsInBag().front()->GetObject().WorldPosition());
    game.Pass(0.5);
    EXPECT_TRUE(IsShown("modal_info_item"));
    EXPECT_EQ(Single<FrameLoop>().TimeScale(), 0);
    game.PressBack();
    game.Pass(0.5);
    EXPECT_FALSE(IsShown("modal_info_item"));
    EXPECT_EQ(Single<FrameLoop>().TimeScale(), 1);
    EXPECT_EQ(Bag().WeaponsInBag().size(), 1) << "it is still there";
    ExpectOrder();
}

TEST_F(PackBag, DragShowsTheChangeOfDamage) {
    InventoryItem& own = *Bag().WeaponsInBag().front();
    InventoryItem& cleaver = *Offer({{.id = CLEAVER}}).front();
    auto change = [] { return Read("screen_campaign/dame_change"); };
    Vector2 press = cleaver.GetObject().WorldPosition(),
            over = Bag()._rootSpawnItem->World().Apply({-60, -60});
    game.Touch(InputEvent::Kind::PointerDown, press);
    game.PassFrame();
    for (Vector2 place : {press + Vector2(0, 30), over, over + Vector2(4, 0)}) {
        game.Touch(InputEvent::Kind::PointerMove, place);
        game.PassFrame();
    }
    EXPECT_TRUE(IsShown("screen_campaign/dame_change"));
    EXPECT_EQ(change(), "+4");
    game.Touch(InputEvent::Kind::PointerMove, own.GetObject().WorldPosition());
    game.PassFrame();
    EXPECT_NE(change(), "+4") << "a merge gains less than a second one";
    game.Touch(InputEvent::Kind::PointerMove, Bag()._rootSpawnItem->World().Apply({300, 180}));
    game.PassFrame();
    EXPECT_FALSE(IsShown("screen_campaign/dame_change")) << "it cannot lie there";
    game.Touch(InputEvent::Kind::PointerMove, own.GetObject().WorldPosition());
    game.PassFrame();
    game.Touch(InputEvent::Kind::PointerUp, own.GetObject().WorldPosition());
    game.PassFrame();
    EXPECT_FALSE(IsShown("screen_campaign/dame_change"));
    EXPECT_EQ(own.level, 1);
    ExpectOrder();
}

TEST_F(PackBag, AWeaponThatWouldBePushedOffGetsARedRim) {
    InventoryItem& own = *At({0, 2});
    own.SetLevelItem(1);
    const InventoryItem& worse = *Offer({{.id = CLEAVER}}).front();
    Vector2 press = worse.GetObject().WorldPosition();
    game.Touch(InputEvent::Kind::PointerDown, press);
    game.PassFrame();
    auto isRed = [&](Vector2 place) {
        game.Touch(InputEvent::Kind::PointerMove, place);
        game.PassFrame();
        game.PassFrame();
        return own.Look()._rim->color.g < 1;
    };
    EXPECT_TRUE(isRed(own.GetObject().WorldPosition()));
    EXPECT_TRUE(IsShown("screen_campaign/dame_change"));
    EXPECT_FALSE(isRed(press));
    game.Touch(InputEvent::Kind::PointerUp, press);
    game.PassFrame();
    ExpectOrder();
}

TEST_F(PackBag, SmallNumbersShowTheirTenths) {
    WorldMessenger::Pub(ChangeStatMessage{{{WeaponEffectType::ATTACK, 12.6f},
                                           {WeaponEffectType::SHIELD, 0.01f},
                                           {WeaponEffectType::HEAL, 1.26f}}});
    game.Pass(0.3);
    EXPECT_EQ(Read("screen_campaign/dame"), "13");
    EXPECT_EQ(Read("screen_campaign/armor"), "0.1");
    EXPECT_EQ(Read("screen_campaign/health"), "1.3");
}

TEST_F(PackBag, PlatesKeepTheirSizeWhenTheirNumbersRiseQuickly) {
    for (float value : {20.0f, 30.0f, 40.0f}) {
        WorldMessenger::Pub(ChangeStatMessage{{{WeaponEffectType::ATTACK, value}}});
        game.Pass(0.1);
    }
    game.Pass(0.5);
    EXPECT_FLOAT_EQ(PlayedGame::Get("screen_campaign/dame").Parent()->Scale().x, 1);
}

TEST_F(PackBag, NarrowItemsAreTakenBesideThemToo) {
    auto items = Offer({{.id = CLEAVER}, {.id = CLEAVER}});
    auto taken = [](const InventoryItem& item, float way) {  // in cells from the middle of the item
        return Single<Touches>().FindTarget(item.GetObject().World().Apply({way * InventoryItem::CELL, 0}));
    };
    EXPECT_EQ(taken(*items[0], 0.7f), items[0]);
    EXPECT_EQ(taken(*items[1], -0.7f), items[1]);
    items = Offer({{.id = CLEAVER}, {.id = HONEY}, {.id = CLEAVER}, {.id = HONEY}, {.id = AXE}, {.id = AXE}});
    for (const InventoryItem* item : items) {
        for (float way : {-0.4f, 0.4f}) EXPECT_EQ(taken(*item, way), item) << "the neighbours leave it alone";
    }
}

TEST_F(PackBag, WaitingItemsFitIntoTheRow) {
    constexpr int sword = 1, bow = 5, trident = 21;
    Rect row = PlayedGame::Find("screen_campaign/row")->Find<UiRect>()->WorldBox();
    for (const std::vector<int>& ids :
         {std::vector{AXE, AXE, AXE, AXE}, {sword, HONEY, bow, trident, AXE, AXE, sword}}) {
        std::vector<ShortDataWeapon> offer;
        for (int id : ids) offer.push_back({.id = id});
        float end = row.x;
        for (const InventoryItem* item : Offer(offer)) {
            Vector2 half = Vector2{static_cast<float>(item->Width()), static_cast<float>(item->Height())} *
                           (InventoryItem::CELL / 2);
            float left = row.Right(), right = row.x;
            for (Vector2 corner : {half, half * -1, Vector2{half.x, -half.y}, {-half.x, half.y}}) {
                Vector2 place = item->GetObject().World().Apply(corner);
                left = std::min(left, place.x), right = std::max(right, place.x);
                EXPECT_TRUE(place.y > row.y && place.y < row.Top());
            }
            EXPECT_GE(left, end);
            end = right;
        }
        EXPECT_LT(end, row.Right());
    }
}

TEST_F(PackBag, ASavedRunContinuesWithItsItems) {
    auto items = Offer({{.id = HONEY}, {.id = AXE, .level = 1}, {.id = CLEAVER, .isExtra = true}});
    auto axe = std::ranges::find(items, AXE, &InventoryItem::ID);
    TapTurn(**axe);
    TapTurn(**std::ranges::find(items, CLEAVER, &InventoryItem::ID));
    DragTo(**axe, {1, 1});
    game.Pass(0.5);
    auto& campaign = Single<CampaignService>();
    auto describe = [] {
        std::vector<std::string> lines;
        for (const InventoryItem* item : Bag().WeaponsInBag()) {
            lines.push_back(fmt::format("{} {} {},{} {}", item->ID(), item->level, item->Position.x,
                                        item->Position.y, ToText(item->Orientation())));
        }
        for (const InventoryItem* item : Bag().GetWeaponUnused()) {
            lines.push_back(fmt::format("{} {} {} {}", item->ID(), item->level, item->IsExtraItem,
                                        ToText(item->Orientation())));
        }
        return lines;
    };
    std::vector<std::string> before = describe();
    EXPECT_EQ(before.size(), 4);
    campaign.SaveOldData();

    // As after a kill. A player who leaves the battle gives up the run.
    PlayerCampaign saved = campaign.Run();
    Single<GameplayModeController>().CloseGameplayMode(false);
    game.Pass(1);
    Single<PlayerSaveLoadService>()[CampaignCollection].GetSnapshot()->CampaginPlayCurrent = saved;
    campaign.IsOldGame = true;
    Single<GameplayModeController>().OpenGameplayMode(GameplayMode::campaign, false).Forget();
    ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/bag"); }));
    game.Pass(0.1);
    EXPECT_EQ(describe(), before);
    ExpectOrder();
}

TEST_F(PackBag, ExtraItemsStayOnlyForAVideo) {
    WatchedVideos videos(false);
    InventoryItem *own = At({0, 2}), *honey = Offer({{.id = HONEY, .isExtra = true}}).front();
    DragTo(*honey, {0, 3});
    game.Pass(1);
    EXPECT_TRUE(honey->IsWaiting && honey->IsExtraItem);
    EXPECT_EQ(At({0, 3}), own) << "pushed off only for a video";
    ExpectOrder();
    videos.isWatched = true;
    DragTo(*honey, {1, 1});
    game.Pass(1);
    EXPECT_TRUE(honey->isInGrid && !honey->IsExtraItem);
    const auto& saved = Single<CampaignService>().Run().weaponsInGridOldToFirestore;
    EXPECT_EQ(std::ranges::count(saved, HONEY, &DataWeaponSpawnToFirestore::id), 1);
    EXPECT_EQ(videos.count, 2);
    ExpectOrder();
}

// In a long frame, a player can drop the item and tap the button before the video appears.
TEST_F(PackBag, NoFightBeginsWithAnExtraItemBeforeItsVideo) {
    WatchedVideos videos(false);
    const InventoryItem& axe = *Offer({{.id = AXE, .isExtra = true}}).front();
    Vector2 press = axe.PosToCheckInGrid();
    Vector2 battle = PlayedGame::Get("screen_campaign/battle").Find<UiRect>()->WorldBox().Center();
    game.Touch(InputEvent::Kind::PointerDown, press);
    game.PassFrame();
    game.Touch(InputEvent::Kind::PointerMove, At({0, 2})->PosToCheckInGrid());
    game.PassFrame();
    game.Touch(InputEvent::Kind::PointerUp, At({0, 2})->PosToCheckInGrid());
    for (auto kind : {InputEvent::Kind::PointerDown, InputEvent::Kind::PointerUp}) game.Touch(kind, battle);
    game.PassFrame();
    EXPECT_TRUE(Single<GameplayModeController>().CanMerge());
    game.Pass(1);
    EXPECT_EQ(videos.count, 1);
    EXPECT_TRUE(axe.IsWaiting);
    game.TapAt(battle);
    EXPECT_FALSE(Single<GameplayModeController>().CanMerge());
}

TEST_F(PackBag, ExtraItemsMergeForAVideo) {
    WatchedVideos videos;
    for (bool isTwinInBag : {false, true}) {
        auto items = Offer({{.id = HONEY}, {.id = HONEY, .isExtra = true}});
        if (items[0]->IsExtraItem) std::swap(items[0], items[1]);
        if (isTwinInBag) DragTo(*items[0], {1, 1});
        game.Pass(0.5);
        for (bool isWatched : {false, true}) {
            SCOPED_TRACE(fmt::format("in bag {}, watched {}", isTwinInBag, isWatched));
            videos.isWatched = isWatched;
            DragOnto(*items[1], *items[0]);
            game.Pass(1);
            EXPECT_EQ(items[0]->level, isWatched ? 1 : 0);
            EXPECT_EQ(Bag().GetWeaponUnused().size(), (isTwinInBag ? 0 : 1) + (isWatched ? 0 : 1));
            ExpectOrder();
        }
    }
    EXPECT_EQ(videos.count, 4);
}

TEST_F(PackBag, ARerollReplacesADraggedItemToo) {
    const InventoryItem& held = *Offer({{.id = AXE}, {.id = HONEY}}).front();
    Vector2 press = held.PosToCheckInGrid(), above = press + Vector2{0, 60};
    game.Touch(InputEvent::Kind::PointerDown, press);
    game.PassFrame();
    game.Touch(InputEvent::Kind::PointerMove, above);
    game.PassFrame();
    ASSERT_TRUE(held.IsDragging());
    EXPECT_EQ(Offer({{.id = CLEAVER}}).size(), 1);
    ExpectOrder();
    game.Touch(InputEvent::Kind::PointerUp, above);
    game.PassFrame();
    EXPECT_EQ(Bag().GetWeaponUnused().size(), 1);
    ExpectOrder();
}

TEST_F(PackBag, ItemsOutsideTheBagAreSoldWithTheHerosGoldBonus) {
    Offer({{.id = HONEY}, {.id = AXE, .level = 1}});
    Single<CampaignService>().currentPlayer->CharacterStatsBridge->AllStats().ReplaceStat(
        StatType::coins_gained, 2);
    int gold = 0;
    ISubscription selling =
        WorldMessenger::Sub<MoneyDropMessage>([&](const MoneyDropMessage& drop) { gold += drop.valueEarn; });
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    EXPECT_EQ(gold, 2 * (6 + 14));
}

TEST_F(PackBag, SaveSlotKeepsOneItem) {
    WatchedVideos videos;
    auto& slot = *Bag()._saveSlotCampaign;
    auto items = Offer({{.id = SWORD}, {.id = SWORD, .level = 1}});
    TapTurn(*items[1]);
    Rect box = slot.GetObject().Find<UiRect>()->WorldBox();
    Drag(items[0]->PosToCheckInGrid(), box.Center());
    game.Pass(0.5);
    EXPECT_FALSE(IsShown("modal_save_slot_ads")) << "beginners do not have it yet";
    slot.content->SetActive(true);
    auto fits = [&](const InventoryItem& item) {
        Rect kept = item.GetObject().Find<UiRect>()->WorldBox();
        return box.Contains({kept.x, kept.y}) && box.Contains({kept.Right(), kept.Top()});
    };
    Vector2 place = box.Center();
    game.TapAt(place + Vector2{0, 42});
    ASSERT_TRUE(game.PassUntil([] { return IsShown("modal_save_slot_ads/confirm"); })) << "by its padlock";
    game.Pass(1);
    game.PressBack();
    game.Pass(1);
    Drag(items[0]->PosToCheckInGrid(), place);
    EXPECT_EQ(Bag().ItemSaveSlot(), nullptr) << "it is locked";
    ASSERT_TRUE(game.PassUntil([] { return IsShown("modal_save_slot_ads/confirm"); }));
    game.Pass(1);
    ASSERT_TRUE(game.Tap("modal_save_slot_ads/confirm"));
    game.Pass(1);
    EXPECT_EQ(Bag().ItemSaveSlot(), items[0]) << "now it takes what was dropped on it";
    EXPECT_TRUE(fits(*items[0]));

    Drag(items[1]->PosToCheckInGrid(), place);
    EXPECT_EQ(Bag().ItemSaveSlot(), items[1]);
    EXPECT_TRUE(items[0]->IsWaiting) << "they change places";
    ExpectOrder();
    game.Pass(0.5);
    EXPECT_TRUE(fits(*items[1])) << "turned";

    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    EXPECT_EQ(Bag().ItemSaveSlot(), items[1]) << "neither sold nor fighting";
    EXPECT_TRUE(Bag().GetWeaponUnused().empty());
    EXPECT_EQ(log.Text(), "");
}

// It is still in view for a moment, while the panel slides down.
TEST_F(PackBag, TheLockedSaveSlotOffersNothingOnceTheFightBegins) {
    auto& slot = *Bag()._saveSlotCampaign;
    slot.content->SetActive(true);
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    game.TapAt(slot.GetObject().Find<UiRect>()->WorldBox().Center());
    game.Pass(0.5);
    EXPECT_FALSE(IsShown("modal_save_slot_ads"));
}

TEST_F(PackBag, SaveSlotKeepsAnExtraItemForAReportedVideo) {
    WatchedVideos videos(false);
    auto& slot = *Bag()._saveSlotCampaign;
    slot.content->SetActive(true);
    WorldMessenger::Pub(UnlockSaveSLot());
    Vector2 place = slot.GetObject().Find<UiRect>()->WorldBox().Center();
    InventoryItem& sword = *Offer({{.id = SWORD}}).front();
    Drag(sword.PosToCheckInGrid(), place);
    InventoryItem& honey = *Offer({{.id = HONEY, .isExtra = true}}).front();
    for (bool isWatched : {false, true}) {
        videos.isWatched = isWatched;
        Drag(honey.PosToCheckInGrid(), place);
        game.Pass(1);
        EXPECT_EQ(honey.IsSaveSlot, isWatched);
        EXPECT_EQ(sword.IsSaveSlot, !isWatched) << "pushed out only for a video";
        EXPECT_EQ(honey.IsExtraItem, !isWatched);
        EXPECT_EQ(honey.GetObject().Scale().x < 1, isWatched) << "small only in the slot";
        ExpectOrder();
    }
    EXPECT_THAT(ReadFile(folder.path + "/analytics.txt"),
                testing::HasSubstr(R"("placement":"save_slot_campaign","placement_detail":"9_0")"));
}

TEST_F(PackBag, ThreeQuickTapsBreakTheIce) {
    InventoryItem& item = *Bag().WeaponsInBag().front();
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    auto tap = [&](int times) {
        for (; times > 0; --times) game.TapAt(item.PosToCheckInGrid());
    };
    for (int ice = 1; ice <= 2; ++ice) {
        bool isFree = false;
        item.FreezeWeapon(true, [&] { isFree = true; });
        tap(2);
        EXPECT_FALSE(isFree) << "ice " << ice;
        game.Pass(1.2);
        tap(1);
        EXPECT_FALSE(isFree) << "too slow";
        tap(2);
        EXPECT_TRUE(isFree);
    }
}

TEST_F(PackBag, AWeaponTappedFreeGoesOnReloading) {
    const InventoryItem& item = *Bag().WeaponsInBag().front();
    auto shade = [&] { return item.Look()._imageFade->fillAmount; };
    ASSERT_TRUE(game.Tap("screen_campaign/battle"));
    ASSERT_TRUE(game.PassUntil([&] { return shade() > 0 && shade() < 0.3f; }));
    ManagerModeBase::instance()->weaponManager.FreezeWeapon();
    EXPECT_EQ(shade(), 0);
    for (int taps = 3; taps > 0; --taps) game.TapAt(item.PosToCheckInGrid());
    EXPECT_GT(shade(), 0);
    EXPECT_LT(shade(), 0.3f) << "as if it had thawed";
}

TEST_F(PackBag, RandomDragsLeaveEachItemInOnePlace) {
    Random random(7);
    for (int drag = 0; drag < 80; ++drag) {
        if (drag % 16 == 0) {
            std::vector<ShortDataWeapon> offer;
            for (int item = 0; item < 4; ++item) offer.push_back({.id = random.Range(1, 7)});
            Offer(offer);
        }
        std::vector<const InventoryItem*> items;
        AddItems(*PlayedGame::Find("screen_campaign"), items);
        const InventoryItem& item = *items[random.Range(0, static_cast<int>(items.size()))];
        if (item._turnMark->IsActive() && random.Range(0, 4) == 0) TapTurn(item);
        if (random.Range(0, 3) == 0) {
            DragOnto(item, *items[random.Range(0, static_cast<int>(items.size()))]);
        } else {
            DragTo(item, {random.Range(-1, 6), random.Range(-1, 5)});
        }
        if (random.Range(0, 2) == 0) game.Pass(0.3);
        ExpectOrder();
    }
    EXPECT_EQ(log.Text(), "");
}

}
