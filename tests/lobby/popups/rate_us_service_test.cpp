#include "lobby/popups/rate_us_service.h"

#include "tests/lobby/popups/popups_fixture.h"
#include "windows/service/ui_service.h"

namespace {

class RateUsTest : public PopupsTest {
public:
    static void Win(int level) { PlayerService::CampaignService().CheatLevelMaxCampaign(level + 1); }
    // The player returns to the home. Returns whether the game asks for a rating.
    bool Asks() {
        bool isAsking = rating.ShowPopup();
        PassFrame();
        if (isAsking) rating.OnPopupOpened();
        return isAsking;
    }

    SeenWindows windows{{"activity_rate_us"}};
    RateUsService& rating = PlayerService::RateUsService();
};

TEST_F(RateUsTest, AsksOnceAfterTheFourthChapter) {
    Win(3);
    EXPECT_FALSE(Asks());
    Win(4);
    Win(5);
    UIService::canShowActivityPack() = false;
    EXPECT_FALSE(Asks());
    UIService::canShowActivityPack() = true;
    EXPECT_TRUE(Asks());
    Win(6);
    EXPECT_FALSE(Asks());
    rating.UpdatePlayerCollection();
    Win(7);
    EXPECT_FALSE(Asks()) << "the save knows it";
}

TEST_F(RateUsTest, PlayersWhoHaveRatedAreNotAskedAgain) {
    rating.RateGame();
    rating.UpdatePlayerCollection();
    Win(4);
    EXPECT_FALSE(Asks());
}

}
