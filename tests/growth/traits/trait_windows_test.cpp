#include "engine/tables.h"
#include "growth/traits/trait_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

TEST(TraitWindows, PayForFormerTraitsIsShownAndCollected) {
    TemporaryFolder folder;
    CapturedLog log;
    PlayedGame game(folder.path);
    ASSERT_TRUE(game.PassUntilMainScreen());
    game.Pass(1);  // the home has checked that there is nothing to pay
    const auto& features = Single<Tables>().Load<UnlockFeatureConfigData>();
    const_cast<UnlockFeatureConfigData&>(features)
        .unlockFeatureMap[FeatureType::trait_old]
        .conditions.clear();
    PlayerService::UnlockFeatureService().ReloadData();
    PlayerService::TraitService().SavePlayerCollection();
    Single<PlayerSaveLoadService>()[TraitCollection].GetSnapshot()->TraitCompensate = false;
    PlayerService::TraitService().CheckCompensateTrait();
    game.Pass(1);
    ASSERT_TRUE(game.Tap("modal_compensate_trait/claim"));
    game.Pass(1);
    EXPECT_FALSE(PlayedGame::Find("modal_compensate_trait"));
    EXPECT_TRUE(PlayedGame::Find("modal_show_rewards"));
    EXPECT_EQ(log.Text(), "");
}

}
