#pragma once

// Lets every feature take part in the game; a new one adds its line.
void RegisterFeatures();

// Each is defined in the room of its feature, in a file of its own.
void RegisterAccount();
void RegisterAds();
void RegisterAfkReward();
void RegisterBadges();
void RegisterBag();
void RegisterBattle();
void RegisterBattleTables();
void RegisterCampaign();
void RegisterCollection();
void RegisterCommunity();
void RegisterDailyReward();
void RegisterDeveloper();
void RegisterDungeon();
void RegisterEndlessSale();
void RegisterExplore();
void RegisterEnergy();
void RegisterFunding();
void RegisterGear();
void RegisterGiftCode();
void RegisterHeroes();
void RegisterLuckyCart();
void RegisterMainMenu();
void RegisterMoney();
void RegisterPetBattle();
void RegisterPets();
void RegisterPlayerSave();
void RegisterPower();
void RegisterRelics();
void RegisterRewards();
void RegisterSettings();
void RegisterShop();
void RegisterSkills();
void RegisterSpeed();
void RegisterSpells();
void RegisterStart();
void RegisterStore();
void RegisterTower();
void RegisterTracking();
void RegisterTraits();
void RegisterUnlock();
void RegisterVipCard();
void RegisterWaves();
