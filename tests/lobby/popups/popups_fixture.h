#pragma once
#include "modes/campaign/run/campaign_service.h"
#include "tests/player/player_fixture.h"
#include "tests/windows/seen_windows.h"

// A new player whose home opens windows by itself.
class PopupsTest : public PlayerTest {
public:
    PopupsTest()
        : PlayerTest({RegisterAds, RegisterStore, RegisterHeroes, RegisterGear, RegisterPets, RegisterSpeed,
                      RegisterCampaign, RegisterDungeon, RegisterExplore, RegisterEndlessSale, RegisterShop,
                      RegisterDailyReward, RegisterPopups}) {
        Start();
    }
};
