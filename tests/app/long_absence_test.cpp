#include "economy/energy/energy_service.h"
#include "economy/money/money_service.h"
#include "lobby/mine/mine_service.h"
#include "modes/explore/explore_service.h"
#include "modes/tower/tower_service.h"
#include "tests/app/game_copies.h"
#include "tests/app/played_game.h"
#include "tests/captured_log.h"
#include "tests/test.h"

namespace {

// What the player has spent. Everything that refills belongs in the second row.
const std::vector<std::pair<std::string, std::function<void()>>> SPEND = {
    {"nothing", [] {}},
    {"a little",
     [] {
         PlayerService::EnergyService().SpendEnergyOtherSource(5, SpendSource::campaign, "");
         PlayerService::TowerService().SpendTicket(1, SpendSource::start_tower, "");
         PlayerService::MineService().OnClickWeb({0, 0});
         PlayerService::ExploreService().StartExplore(1);
     }},
    {"everything",
     [] {
         for (const auto& [money, name] : EnumList<MoneyType>::items) {
             if (money != MoneyType::none) PlayerService::MoneyService().SetMoney(money, 0);
         }
     }},
};

// The game starts after each absence, whatever the player has spent before.
TEST(LongAbsence, NeverStopsTheGameFromStarting) {
    constexpr double day = 24;
    for (const auto& [name, spend] : SPEND) {
        GameCopies copies;
        {
            PlayedGame game(GameCopies::FOLDER);
            ASSERT_TRUE(game.PassUntilMainScreen());
            constexpr int everythingIsOpen = 30;
            PlayerService::CampaignService().CheatLevelMaxCampaign(everythingIsOpen);
            game.Pass(1);
            spend();
            game.Pass(1);
        }
        for (double hours : {0.02, 1.0, 4.1, 12.0, 25.0, 8 * day, 31 * day, 400 * day}) {
            std::string fault = copies.Try([hours] {
                constexpr double hour = 3600;
                CapturedLog log;
                PlayedGame game(GameCopies::FOLDER);
                Single<DeviceClock>().Advance(hours * hour);
                if (!game.PassUntilMainScreen()) return std::string("no home");
                game.Pass(2);
                return log.Text();
            });
            EXPECT_EQ(fault, "") << "spent " << name << ", and came back after " << hours << " hours";
        }
    }
}

}
