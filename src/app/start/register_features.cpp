#include "app/start/register_features.h"

#include "windows/service/register_windows.h"

void RegisterFeatures() {
    RegisterWindows();
    RegisterBattle();
    RegisterBattleTables();
    // Whose collections are in the save joins before anybody asks for it.
    RegisterPlayerSave();
    RegisterTracking();
    RegisterUnlock();
    RegisterBadges();
    RegisterSettings();
    RegisterAccount();
    RegisterMoney();
    RegisterRewards();
    RegisterAds();
    RegisterStore();
    RegisterVipCard();
    RegisterEnergy();
    RegisterGiftCode();
    RegisterHeroes();
    RegisterRelics();
    RegisterTraits();
    RegisterCollection();
    RegisterGear();
    RegisterSkills();
    RegisterPower();
    RegisterSpells();
    RegisterPets();
    RegisterPetBattle();
    RegisterBag();
    RegisterSpeed();
    RegisterWaves();
    RegisterCampaign();
    RegisterDungeon();
    RegisterExplore();
    RegisterTower();
    RegisterShop();
    RegisterFunding();
    RegisterLuckyCart();
    RegisterEndlessSale();
    RegisterTutorial();
    RegisterAfkReward();
    RegisterDailyReward();
    RegisterCommunity();
    RegisterMine();
    RegisterPopups();
    RegisterQuests();
    RegisterSevenDaysCarnival();
    RegisterStart();
    RegisterMainMenu();
    RegisterLessons();
    RegisterDeveloper();
}
