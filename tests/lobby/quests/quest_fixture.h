#pragma once
#include "lobby/quests/daily_quest_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "tests/player/player_fixture.h"

// A new player, whose quests are not open yet.
class QuestTest : public PlayerTest {
public:
    explicit QuestTest(void (*more)() = [] {})
        : PlayerTest({RegisterAds, RegisterStore, RegisterHeroes, RegisterRelics, RegisterTraits,
                      RegisterCollection, RegisterGear, RegisterSkills, RegisterPets, RegisterCampaign,
                      RegisterDungeon, RegisterTower, RegisterQuests, more}) {
        Start();
    }

    static void Open() { PlayerService::CampaignService().CheatLevelMaxCampaign(30); }

    DailyQuestService& quests = PlayerService::DailyQuestService();
};
