#include "growth/gear/billet_service.h"
#include "growth/gear/gear_item_ui.h"
#include "growth/power/player_stat_service.h"
#include "tests/app/taps.h"

namespace {

using enum GearRarity;

class GearTaps : public Taps {
public:
    void OpenTab() {
        WorldMessenger::Pub(GoToMainMenuSheetMessage{SheetType::sheet_equipment});
        game.Pass(1.5);
    }
    GearService& Service() { return PlayerService::GearService(); }
};

TEST_F(GearTaps, AHelmetIsPutOnAndRaised) {
    Service().EarnGear(1, common, 0, GearType::helmet);
    PlayerService::MoneyService().SetMoney(MoneyType::enhance_stone, 10000);
    OpenTab();
    TapCell<GearItemUI>("sheet_gear/owned", 0);
    for (int tap = 0; tap < 12 && PlayedGame::Find("modal_gear_detail/upgrade")->IsActive(); ++tap) {
        Tap("modal_gear_detail/upgrade");
    }
    EXPECT_EQ(Service().GetGearLevel(GearType::helmet), 10) << "a common one gives no more";
    EXPECT_EQ(Read("modal_gear_detail/slot_level"), "Lv.10/10");
    Tap("modal_gear_detail/equip");
    EXPECT_TRUE(Service().IsGearEquipped(GearType::helmet));
    EXPECT_FLOAT_EQ(PlayerService::PlayerStatService().GetPlayerStat(StatType::health), 117);
    EXPECT_EQ(Read("sheet_equipment/health"), "117");
}

// The buttons for the next level and for the limit replace each other under the finger.
TEST_F(GearTaps, SteadyTapsBuyOnlyWhatThePlayerHasSeen) {
    Service().EarnGear(1, legendary, 0, GearType::helmet);
    for (MoneyType money : {MoneyType::enhance_stone, MoneyType::blueprint_helmet}) {
        PlayerService::MoneyService().SetMoney(money, 100000);
    }
    OpenTab();
    TapCell<GearItemUI>("sheet_gear/owned", 0);
    Vector2 button = PlaceOf("modal_gear_detail/upgrade");
    auto tap = [&](int times) {
        for (int tap = 0; tap < times; ++tap) {
            game.TapAt(button);
            game.Pass(0.2);
        }
        game.Pass(1);
        return std::pair(Service().GetGearLevel(GearType::helmet), Service().GetLimitBreak(GearType::helmet));
    };
    EXPECT_EQ(tap(9 + 6), std::pair(10, 0));
    EXPECT_EQ(tap(1 + 6), std::pair(10, 10));
    EXPECT_EQ(tap(2), std::pair(12, 10)) << "levels are bought as fast as the player taps";
}

TEST_F(GearTaps, PiecesAreCombinedByHandAndAllAtOnce) {
    for (int piece = 0; piece < 7; ++piece) Service().EarnGear(1, common, 0, GearType::helmet);
    OpenTab();
    Tap("sheet_gear/combine");
    TapCell<GearItemUI>("modal_gear_combine/owned", 0);
    TapCell<GearItemUI>("modal_gear_combine/owned", 1);
    EXPECT_FALSE(PlayedGame::Find("modal_gear_combine/combine")->IsActive());
    TapCell<GearItemUI>("modal_gear_combine/owned", 2);
    Tap("modal_gear_combine/combine", 0.2);
    EXPECT_EQ(Service().GetOwnedGears().size(), 5u);
    game.PressBack();  // does not skip the result
    game.Pass(2);      // the animation of the smith
    EXPECT_TRUE(PlayedGame::Find("modal_show_rewards"));
    game.PressBack();
    game.Pass(1);
    EXPECT_FALSE(PlayedGame::Find("modal_gear_combine/result/icon")->Find<SpriteView>()->sprite)
        << "the next piece is not chosen yet";
    Tap("modal_gear_combine/quick");
    EXPECT_EQ(Service().GetOwnedGears().size(), 3u) << "two new ones, and one is left";
}

TEST_F(GearTaps, ARecycledPieceLeavesTheList) {
    Service().EarnGear(1, mythic, 0, GearType::helmet);
    OpenTab();
    TapCell<GearItemUI>("sheet_gear/owned", 0);
    Tap("modal_gear_detail/recycle");
    Tap("modal_gear_recycle/recycle_now");
    game.PressBack();
    game.Pass(1);
    TapCell<GearItemUI>("sheet_gear/owned", 0);
    EXPECT_EQ(Read("modal_gear_detail/rarity"), "LEGENDARY") << "what is left of it";
}

TEST_F(GearTaps, IngotsReplaceMissingPiecesAndCanBeTakenBack) {
    Service().EarnGear(1, legendary, 0, GearType::helmet);
    PlayerService::BilletService().EarnBillet(legendary, GearType::helmet, 2);
    OpenTab();
    Tap("sheet_gear/combine");
    TapCell<GearItemUI>("modal_gear_combine/owned", 0);
    auto tapStack = [&] {
        Object& row = *PlayedGame::Find("modal_gear_combine/stacks");
        auto shown = std::ranges::find_if(row.Children(), [](const auto& cell) { return cell->IsActive(); });
        game.TapAt((*shown)->Find<UiRect>()->WorldBox().Center());
        game.Pass(0.8);
    };
    tapStack();
    EXPECT_TRUE(PlayedGame::Find("modal_gear_combine/combine")->IsActive());
    tapStack();
    EXPECT_FALSE(PlayedGame::Find("modal_gear_combine/combine")->IsActive());
    tapStack();
    Tap("modal_gear_combine/combine");
    EXPECT_EQ(Service().GetOwnedGears().front()->GearRarityValue, 1);
    EXPECT_EQ(PlayerService::BilletService().GetAmount(GearType::helmet, legendary), 1);
}

}
