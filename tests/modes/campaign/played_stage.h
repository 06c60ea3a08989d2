#pragma once
#include "modes/campaign/bag/item_grid_campaign.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

// Returns how often a test of chance is repeated: TRIES if it is set, else `otherwise`.
inline int TriesOr(int otherwise) {
    const char* tries = std::getenv("TRIES");
    return tries ? std::atoi(tries) : otherwise;
}

// Plays a stage by taps and drags, and checks what the player sees.
class PlayedStage : public testing::Test {
public:
    PlayedStage() { EXPECT_TRUE(game.PassUntilMainScreen()); }

    static ItemGridCampaign& Bag() {
        return *PlayedGame::Find("screen_campaign/bag")->Find<ItemGridCampaign>();
    }
    // Plays from the menu until the first chest has opened. Only new players get the lessons of the first
    // stage.
    void PlayUntilPacking(bool isNewPlayer = false) {
        if (!isNewPlayer) Single<CampaignService>().SetTutDone();
        game.Pass(1);
        ASSERT_TRUE(game.Tap("screen_main_menu/play"));
        ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/battle"); }));
        game.Pass(1);
    }
    void Drag(Vector2 from, Vector2 to) {
        game.Touch(InputEvent::Kind::PointerDown, from);
        game.PassFrame();
        constexpr int steps = 5;
        for (int step = 1; step <= steps; ++step) {
            game.Touch(InputEvent::Kind::PointerMove, Lerp(from, to, static_cast<float>(step) / steps));
            game.PassFrame();
        }
        game.Touch(InputEvent::Kind::PointerUp, to);
        game.PassFrame();
    }

    static void AddItems(const Object& object, std::vector<const InventoryItem*>& items) {
        if (!object.IsActive()) return;
        if (auto* item = object.Find<InventoryItem>()) items.push_back(item);
        for (const auto& child : object.Children()) AddItems(*child, items);
    }
    // Checks that each visible item lies in one place, and no two in the same.
    static void ExpectOrder() {
        std::vector<const InventoryItem*> seen;
        AddItems(*PlayedGame::Find("screen_campaign"), seen);
        std::vector<const InventoryItem*> listed(Bag().WeaponsInBag().begin(), Bag().WeaponsInBag().end());
        listed.insert(listed.end(), Bag().GetWeaponUnused().begin(), Bag().GetWeaponUnused().end());
        if (Bag().ItemSaveSlot()) listed.push_back(Bag().ItemSaveSlot());
        EXPECT_THAT(listed, testing::UnorderedElementsAreArray(seen));
        std::vector<std::pair<int, int>> cells;
        for (const InventoryItem* item : seen) {
            EXPECT_EQ(item->isInGrid + item->IsWaiting + item->IsSaveSlot, 1);
            EXPECT_EQ(item->currentPos.size(), item->isInGrid ? item->ItemSize() : 0);
            for (GridCell cell : item->currentPos) cells.emplace_back(cell.x, cell.y);
        }
        std::ranges::sort(cells);
        EXPECT_EQ(std::ranges::adjacent_find(cells), cells.end()) << "two items in one cell";
    }

    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game{folder.path};
};
