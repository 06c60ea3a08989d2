#include "app/start/register_features.h"

#include "windows/service/register_windows.h"

void RegisterFeatures() {
    RegisterWindows();
    RegisterBattle();
    RegisterBattleTables();
    // Features with a save collection must join before the save is first used.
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
