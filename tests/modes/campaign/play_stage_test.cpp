#include "economy/money/money_service.h"
#include "engine/audio.h"
#include "modes/campaign/run/campaign_chest.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/screen/wave_campaign_ui.h"
#include "tests/modes/campaign/played_stage.h"
#include "tests/stat_effect.h"

namespace {

class PlayStage : public PlayedStage {
public:
    // Tries each place of the bag for each item that waits.
    void PackAll() {
        for (int x = -5; x <= 5; ++x) {
            for (int y = -3; y <= 3; ++y) {
                if (Bag().GetWeaponUnused().empty()) return;
                Vector2 item = Bag().GetWeaponUnused().front()->GetObject().WorldPosition();
                constexpr float half = InventoryItem::CELL / 2;
                Vector2 place{static_cast<float>(x) * half, static_cast<float>(y) * half};
                Drag(item, Bag()._rootSpawnItem->World().Apply(place));
            }
        }
    }
    void ExpectNextWaveFromTheRight() {
        game.Pass(0.2);
        const auto& bar = *PlayedGame::Find("screen_campaign/way")->Find<WaveCampaignUI>();
        EXPECT_GT(bar.nodes[1]->GetObject().Find<UiRect>()->position.x, bar.anchor2ndPos.x);
    }
    // Buys the first item that the merchant offers.
    void BuyFromMerchant() {
        ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/continue"); }));
        game.Pass(1);
        PlayerService::MoneyService().SetMoney(MoneyType::gold, 200);
        ASSERT_TRUE(game.Tap("screen_campaign/card_1/buy"));
        EXPECT_EQ(PlayerService::CampaignService().GetAllOwnedShop().size(), 1);
        game.Pass(1);
        ASSERT_TRUE(game.Tap("screen_campaign/continue"));
        ASSERT_TRUE(game.PassUntil([] { return !IsShown("screen_campaign/battle"); }));
    }
};

TEST_F(PlayStage, AChestShownAgainDuringItsFadeStaysVisible) {
    PlayUntilPacking();
    auto& chest = *PlayedGame::Find("chest_1")->Find<CampaignChest>();
    chest.Show();
    chest.FadeOut();
    game.Pass(0.5);
    chest.Show();
    game.Pass(1);
    EXPECT_TRUE(chest.IsShown());
}

// Plays the first level with a hero that no enemy can stop.
TEST_F(PlayStage, FromTheMenuToVictoryAndBack) {
    GiveEffects(
        {StatEffect(StatType::attack, 50), StatEffect(StatType::health, 50, CalculationType::multiply_add)});
    PlayUntilPacking();
    const CampaignService& campaign = PlayerService::CampaignService();
    int waves = campaign.NumberWave();
    EXPECT_EQ(waves, 6);
    for (int wave = 1; wave <= waves; ++wave) {
        SCOPED_TRACE(wave);
        if (campaign.CanMoveToShop()) BuyFromMerchant();
        ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign/battle"); }));
        game.Pass(1);
        ASSERT_EQ(campaign.CurrentWave(), wave);
        EXPECT_FALSE(Bag().GetWeaponUnused().empty());
        if (wave == 1) PackAll();
        ASSERT_TRUE(game.Tap("screen_campaign/battle"));
        ASSERT_TRUE(game.PassUntil([&] { return campaign.CurrentWave() > wave; }, 120));
        if (wave <= waves - 3) ExpectNextWaveFromTheRight();
    }
    ASSERT_TRUE(game.PassUntil([] { return IsShown("activity_win_campaign/normal"); }));
    EXPECT_EQ(campaign.GetLevelPassMax(), 1);
    EXPECT_FALSE(campaign.HaveOldData());
    EXPECT_GE(PlayerService::MoneyService().GetMoney(MoneyType::death_coin), 85);
    EXPECT_EQ(Single<AudioPlayer>().Music(), "");
    game.Pass(5);
    EXPECT_EQ(Single<AudioPlayer>().Music(), "bgm") << "the jingle has ended";
    ASSERT_TRUE(game.Tap("activity_win_campaign/normal"));
    ASSERT_TRUE(
        game.PassUntil([] { return PlayedGame::CanTouchMainScreen() && IsShown("screen_main_menu"); }));
    game.Pass(1);
    EXPECT_FALSE(PlayedGame::Find("screen_campaign"));
    EXPECT_EQ(log.Text(), "");
}

TEST_F(PlayStage, NoWindowOfASecondFingerStaysOverTheBattle) {
    game.Pass(1);
    PlayedGame::Find("screen_main_menu/play")->Find<Button>()->onClick.Raise();
    UIService::OpenModalAsync(ModalType::modal_energy).Forget();
    ASSERT_TRUE(game.PassUntil([] { return IsShown("screen_campaign"); }));
    game.Pass(1);
    EXPECT_FALSE(IsShown("modal_energy"));
}

}
