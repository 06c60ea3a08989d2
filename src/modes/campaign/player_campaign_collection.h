#pragma once
#include "battle/weapons/weapon_records.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/resource_item.h"

// An item that the player has bought from the campaign's merchant, or can buy.
struct ShopCampaignData {
    int ShopId = 0;
    int Level = 0;
    int Wave = 0;             // in which the player bought it
    bool isLevelMax = false;  // only in offers: there is no further level

    int Key() const { return ShopId; }
    template <class F>
    void Fields(F& f) {
        f(ShopId, "ShopId", "shop_id");
        f(Level, "Level", "shop_level");
        f(Wave, "Wave", "shop_wave_buy");
    }
};

// A run that has not ended, as saved after its last step. After a restart of the game it continues from here.
struct PlayerCampaign {
    static constexpr int NONE = -1;  // no chest, no booster, no item

    int idLevel = 0;
    int numberWavePass = 0;
    int numberCoin = 0;
    int currentReroll = 0;  // only paid ones; they raise the price
    int currentRerollFree = 0;
    int numberRevive = 0;       // used up
    bool isMoveToShop = false;  // the merchant before this wave is done
    bool isOpenChest = false;   // the chest before this wave has been emptied
    bool isBattle = false;
    bool isWaitRevive = false;  // the hero is dead, and the player has not answered yet
    int boostersActive = NONE;
    int bonusSlotAd = 0;
    std::vector<DataWeaponSpawnToFirestore> weaponsInGridOldToFirestore;
    std::vector<DataWeaponSpawnToFirestore> weaponsInWaitOldToFirestore;
    float percentHpPlayer = 1;
    OrderedMap<MoneyType, int> loot;          // that enemies of this wave have paid already
    std::vector<ShopCampaignData> shopOffer;  // goods of the merchant at the present stop
    bool isShopVideoUsed = false;             // for a new offer at this stop
    int rerollWeaponAds = 0;                  // since the last fight
    int idChest = NONE;                       // the hero is on the way to it
    bool unlockSaveSlot = false;
    DataWeaponSpawnToFirestore weaponSaveSlotToFireStore{NONE, 0, {}, false};

    // Before that, not even the hero's own weapon is in the bag.
    bool HasBegun() const {
        return numberWavePass > 0 || isOpenChest || !weaponsInGridOldToFirestore.empty();
    }

    template <class F>
    void Fields(F& f) {
        f(idLevel, "idLevel", "idLevel");
        f(numberWavePass, "numberWavePass", "numberWavePass");
        f(numberCoin, "numberCoin", "numberCoin");
        f(currentReroll, "currentReroll", "currentReroll");
        f(currentRerollFree, "currentRerollFree", "currentRerollFree");
        f(numberRevive, "numberRevive", "numberRevive");
        f(isMoveToShop, "isMoveToShop", "isMoveToShop");
        f(isOpenChest, "isOpenChest", "isOpenChest");
        f(isBattle, "isBattle", "isBattle");
        f(isWaitRevive, "isWaitRevive", "isWaitRevive");
        f(boostersActive, "boostersActive", "boostersActive");
        f(bonusSlotAd, "bonusSlotAd", "bonusSlotAd");
        f(weaponsInGridOldToFirestore, "weaponsInGridOldToFirestore", "weapons_in_gird");
        f(weaponsInWaitOldToFirestore, "weaponsInWaitOldToFirestore", "weapons_in_wait");
        f(percentHpPlayer, "percentHpPlayer", "percentHpPlayer");
        f(loot, "loot", "loot");
        f(shopOffer, "shopOffer", "shop_offer");
        f(isShopVideoUsed, "isShopVideoUsed", "isShopVideoUsed");
        f(rerollWeaponAds, "rerollWeaponAds", "rerollWeaponAds");
        f(idChest, "idChest", "idChest");
        f(unlockSaveSlot, "unlockSaveSlot", "unlockSaveSlot");
        f(weaponSaveSlotToFireStore, "weaponSaveSlotToFireStore", "weapon_save_slot");
    }
};

// The player's progress in the campaign, and the present run. Only CampaignService changes it.
class PlayerCampaignCollection : public BasePlayerComponent {
public:
    int CampaignGamePlayId = -1;    // variant of the levels; below 0 until it is chosen
    int CampaginLevelPassMax = -1;  // the highest level won
    int CampaignWavePassMax = -1;   // the highest wave won since that win, in any level
    int IndexWavePass = 0;          // the same, but only in the next level
    int PlayCount = 0;              // runs that began since that win
    std::vector<int> ItemsUnlock;   // weapons
    std::optional<PlayerCampaign> CampaginPlayCurrent;
    bool TutorialCampaign = false;  // done
    // Rewards for the first win of a level: earned wave by wave, and not claimed yet.
    std::vector<ResourceItem> UnclaimedRewards;
    std::vector<int> TrackUnclaimedWaves;
    int UnclaimedWave = 0;                                // up to this wave they were added
    int WaveInfo = -1;                                    // shown on the main screen; -1: `UnclaimedWave`
    OrderedMap<int, ShopCampaignData> ShopCampaignsData;  // of the current run

    int GetCampaignLevelNext() const { return CampaginLevelPassMax + 1; }
    // Does nothing if the level was won before.
    void SetLevelMaxCampagin(int levelNext);
    void CheatLevelMaxCampagin(int levelNext);
    void SetWavePass(int level, int wave);
    void SetNewCampaign(int level, int rerollFree);

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(CampaignGamePlayId, "CampaignGamePlayId", "campaign_game_play_id");
        f(CampaginLevelPassMax, "CampaginLevelPassMax", "campaign_level_pass_max");
        f(CampaignWavePassMax, "CampaignWavePassMax", "campaign_wave_pass_max");
        f(IndexWavePass, "IndexWavePass", "index_wave_pass");
        f(PlayCount, "PlayCount", "play_count");
        f(ItemsUnlock, "ItemsUnlock", "items_unlock");
        RunFields(f);
        f(TutorialCampaign, "TutorialCampaign", "tutorial_campaign");
        f(UnclaimedRewards, "UnclaimedRewards", "unclaimed_rewards");
        f(TrackUnclaimedWaves, "TrackUnclaimedWaves", "track_unclaimed_waves");
        f(UnclaimedWave, "UnclaimedWave", "unclaimed_wave");
        f(WaveInfo, "WaveInfo", "WAVE_INFO");
        f(ShopCampaignsData, "ShopCampaignsData", "shop_campaigns_data");
    }

private:
    // The save has this field only during a run.
    template <class F>
    void RunFields(F& f) {
        constexpr std::string_view name = "CampaginPlayCurrent", cloudName = "campaign_play_current";
        if constexpr (requires { f.fields; }) {
            if (CampaginPlayCurrent) f(*CampaginPlayCurrent, name, cloudName);
        } else {
            PlayerCampaign run{.idLevel = PlayerCampaign::NONE};
            f(run, name, cloudName);
            if (run.idLevel != PlayerCampaign::NONE) CampaginPlayCurrent = std::move(run);
        }
    }
};

inline constexpr SaveSlotOf<PlayerCampaignCollection> CampaignCollection{
    PlayerCollectionName::PLAYER_CAMPAIGN};
