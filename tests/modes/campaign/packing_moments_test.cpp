#include "modes/campaign/campaign_messages.h"
#include "tests/app/moment_pictures.h"
#include "tests/economy/ads/watched_videos.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/modes/campaign/stage_robot.h"

namespace {

constexpr int SWORD = 1, CLEAVER = 2, AXE = 3, HONEY = 9, FROST = 18;

class PackingMoments : public PlayedStage {
public:
    static float Angle(const InventoryItem& item) { return item.Look().GetObject().Rotation(); }
    // Stops when the panel comes up and the weapons fly out of the chest.
    void PlayUntilChestIsOpen() {
        Single<CampaignService>().SetTutDone();
        game.Pass(1);
        ASSERT_TRUE(game.Tap("screen_main_menu/play"));
        ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/battle"); }));
    }
};

TEST_F(PackingMoments, WeaponsFlyOutOfTheChestAndATapLandsThem) {
    PlayUntilChestIsOpen();
    game.Pass(0.1);
    std::vector<InventoryItem*> items = Bag().GetWeaponUnused();
    ASSERT_GT(items.size(), 1);
    auto isFlying = [](const InventoryItem* item) { return item->Look().GetObject().Scale().x != 1; };
    EXPECT_TRUE(std::ranges::any_of(items, isFlying));
    game.TapAt({540, 1500});
    EXPECT_FALSE(std::ranges::any_of(items, isFlying));
    ExpectOrder();
    EXPECT_EQ(log.Text(), "");
}

TEST_F(PackingMoments, OnlyRareWeaponsHaveAPulsingOutline) {
    PlayUntilPacking();
    for (int id : {FROST, AXE}) {
        Bag().Reroll({{.id = id}});
        const SpriteView& outline = *Bag().GetWeaponUnused().front()->Look()._outline;
        game.Pass(0.5);
        float alpha = outline.color.a;
        game.Pass(0.3);
        EXPECT_EQ(outline.GetObject().IsActive() && outline.color.a > alpha, id == FROST);
    }
}

TEST_F(PackingMoments, AnItemCanBeDraggedRightAfterItsMerge) {
    PlayUntilPacking();
    Bag().Reroll({{.id = AXE}, {.id = AXE}});
    game.Pass(0.5);
    std::vector<InventoryItem*> items = Bag().GetWeaponUnused();
    items[1]->MergeItem(*items[0]);
    ASSERT_EQ(items[1]->level, 1);
    Vector2 press = items[1]->PosToCheckInGrid();
    game.Touch(InputEvent::Kind::PointerDown, press);
    game.PassFrame();
    game.Touch(InputEvent::Kind::PointerMove, press + Vector2{0, 60});
    game.PassFrame();
    EXPECT_TRUE(items[1]->IsDragging());
    game.Pass(0.2);
    EXPECT_TRUE(items[1]->Look()._rim->GetObject().IsActive()) << "its new level";
    game.Touch(InputEvent::Kind::PointerUp, press);
    game.PassFrame();
    ExpectOrder();
}

TEST_F(PackingMoments, ANewCellTakesWeaponsBeforeItsLockIsOff) {
    PlayUntilPacking();
    auto& campaign = Single<CampaignService>();
    std::vector<GridCell> locked;
    campaign.GetDataGrid(locked);
    campaign.AddNewSlotBonus(true);
    Bag().Reroll({{.id = HONEY}});
    InventoryItem& honey = *Bag().GetWeaponUnused().front();
    game.Pass(0.1);
    Vector2 place{static_cast<float>(locked.front().x) - 2.5f, 1.5f - static_cast<float>(locked.front().y)};
    Drag(honey.GetObject().WorldPosition(), Bag()._rootSpawnItem->World().Apply(place * InventoryItem::CELL));
    EXPECT_TRUE(honey.isInGrid);
    game.Pass(1);
    ExpectOrder();
    EXPECT_EQ(log.Text(), "");
}

// ---- pictures to look at ----

// PICTURE=packing_merge MOMENTS=0,100,190 ./test PackingLooks draws build/pictures/packing_merge_100.png and
// so on, one picture for each of these milliseconds.
TEST(PackingLooks, Pictures) {
    std::string wish = std::getenv("PICTURE") ? std::getenv("PICTURE") : "", prefix = "packing_";
    if (!wish.starts_with(prefix)) GTEST_SKIP();
    TemporaryFolder folder;
    PlayedGame game(folder.path, 540, 960);
    ASSERT_TRUE(game.PassUntilMainScreen());
    StageRobot::Campaign().SetTutDone();
    game.isWatched = true;
    std::string kind = wish.substr(prefix.size());
    StageRobot robot(game);
    robot.Begin(3, 1);
    ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/battle"); }));
    ItemGridCampaign& bag = PlayedStage::Bag();
    auto offer = [&](const std::vector<ShortDataWeapon>& weapons) {
        bag.Reroll(weapons);
        game.Pass(0.5);
        return bag.GetWeaponUnused();
    };
    if (kind != "chest") game.Pass(2);
    if (kind == "sold" || kind == "dear") {
        for (int wave = 1; wave <= 3; ++wave) {
            ASSERT_TRUE(robot.PassUntilPacking());
            ManagerModeBase::instance()->CheatWinWave();
        }
        ASSERT_TRUE(game.PassUntil(StageRobot::IsAtShop));
        PlayerService::MoneyService().SetMoney(MoneyType::gold, kind == "sold" ? 64 : 20);
        game.Pass(1);
        game.Tap("screen_campaign/card_1/buy");
    }
    if (kind == "merge") {
        auto items = offer({{.id = AXE}, {.id = AXE}, {.id = HONEY}});
        if (items[0]->ID() != AXE) std::swap(items[0], items[2]);
        items[0]->MergeItem(*(items[1]->ID() == AXE ? items[1] : items[2]));
    } else if (kind == "levels") {
        offer({{.id = AXE, .level = 2}, {.id = FROST, .level = 1}, {.id = CLEAVER, .level = 2}});
    } else if (kind == "cells") {
        StageRobot::Campaign().AddNewSlotBonus(true);
        StageRobot::Campaign().AddNewSlotBonus(true);
    } else if (kind == "push") {
        // A long weapon is kept, and a weak one held over its better twin.
        InventoryItem& own = *bag.WeaponsInBag().front();
        own.SetLevelItem(1);
        auto items = offer({{.id = own.ID()}, {.id = SWORD}, {.id = AXE}});
        InventoryItem& sword = **std::ranges::find(items, SWORD, &InventoryItem::ID);
        StageRobot::Campaign().SetIsUnlockSaveSlot(true);
        bag._saveSlotCampaign->InitCampaign();
        bag._saveSlotCampaign->content->SetActive(true);
        WorldMessenger::Pub(GrabItemMessage{&sword});
        bag._saveSlotCampaign->AddItem(sword);
        game.Pass(0.5);
        game.Touch(InputEvent::Kind::PointerDown,
                   (*std::ranges::find(items, own.ID(), &InventoryItem::ID))->GetObject().WorldPosition());
        game.PassFrame();
        game.Touch(InputEvent::Kind::PointerMove, own.GetObject().WorldPosition() + Vector2{20, 30});
        game.PassFrame();
        game.PassFrame();
    } else if (kind == "chest") {
        bag.EnterWay({.itemSpawn = {{.id = AXE}, {.id = FROST}, {.id = HONEY}, {.id = CLEAVER}}},
                     StageRobot::Screen().chestsOpen->WorldPosition());
    }
    SaveMoments(game, wish);
}

}
