#pragma once
#include "core/time/time_update_service.h"
#include "player/save/raw_player_collection.h"
#include "player/save/save_load_service.h"
#include "words/result_code.h"

struct PlayerDocument;

// The player's whole save: one slot for each collection. Loads it at start, lets the player choose between
// the copy of this device and the one in the cloud, and keeps the cloud up to date.
//
// A feature puts its own type in the place of RawPlayerCollection here and includes it in the .cpp.
class PlayerSaveLoadService final : public IUpdateRealTime {
    std::vector<SaveSlot*> _slots;  // in the order below; filled by the slots

public:
    PlayerSaveLoadService();
    ~PlayerSaveLoadService();

    SaveLoadService<class PlayerAuthCollection> AuthCollection;
    SaveLoadService<class PlayerMoneyCollection> MoneyCollection;
    SaveLoadService<RawPlayerCollection> SkillCollection;
    SaveLoadService<RawPlayerCollection> CampaignCollection;
    SaveLoadService<RawPlayerCollection> DungeonCollection;
    SaveLoadService<RawPlayerCollection> GearCollection;
    SaveLoadService<RawPlayerCollection> TraitCollection;
    SaveLoadService<RawPlayerCollection> PlayerHeroCollection;
    SaveLoadService<RawPlayerCollection> RelicCollection;
    SaveLoadService<class PlayerSettingCollection> SettingCollection;
    SaveLoadService<RawPlayerCollection> ShopCollection;
    SaveLoadService<RawPlayerCollection> CollectionData;
    SaveLoadService<RawPlayerCollection> AdsCollection;
    SaveLoadService<class PlayerTrackingCollection> TrackingCollection;
    SaveLoadService<RawPlayerCollection> TutorialCollection;
    SaveLoadService<RawPlayerCollection> RateUsCollection;
    SaveLoadService<RawPlayerCollection> X2SpeedCollection;
    SaveLoadService<RawPlayerCollection> QuestCollection;
    SaveLoadService<class PlayerUnlockFeatureCollection> UnlockFeatureCollection;
    SaveLoadService<class PlayerEnergyCollection> EnergyCollection;
    SaveLoadService<RawPlayerCollection> ExploreCollection;
    SaveLoadService<RawPlayerCollection> AfkRewardCollection;
    SaveLoadService<RawPlayerCollection> FundingCollection;
    SaveLoadService<RawPlayerCollection> VipCardCollection;
    SaveLoadService<RawPlayerCollection> EndlessSaleCollection;
    SaveLoadService<RawPlayerCollection> MainMenuShowCollection;
    SaveLoadService<RawPlayerCollection> CommunityCollection;
    SaveLoadService<RawPlayerCollection> BilletCollection;
    SaveLoadService<RawPlayerCollection> TowerCollection;
    SaveLoadService<RawPlayerCollection> PetCollection;
    SaveLoadService<RawPlayerCollection> DailyRewardCollection;
    SaveLoadService<RawPlayerCollection> MineCollection;
    SaveLoadService<RawPlayerCollection> SevenDaysCarnivalCollection;
    SaveLoadService<RawPlayerCollection> PlayerLuckyCartCollection;

    const std::vector<SaveSlot*>& Slots() const { return _slots; }

    // Lets the uploads of every minute run: from a start without a conflict on, except while an account is
    // being linked.
    bool IsStart = false;

    // At start: SUCCESS, or DATA_CONFLICTED when the player has to choose a side first.
    Task<ResultCode> LoadDataPlayer(std::function<void(bool)> onLoadSuccess = {});
    // After an account was linked: the same two, or another code when its cloud save cannot be read. Then the
    // game goes on with the device's save, nothing is uploaded, and the next start asks.
    Task<ResultCode> LoadDataAfterBinding();
    // Keeps the device's or the cloud's side of every collection.
    void SelectSnapshotAndSave(bool selectLocal, const std::function<void()>& callback = {});

    void UpdateRealTime(float dt) override;
    // Writes and uploads everything now; a purchase must not get lost.
    void ForceSaveAll(bool ignoreIsCheating);
    // Deletes the save in the cloud and then here. After a success nothing is saved until the game quits;
    // after a failure everything is as before.
    Task<ResultCode> DeletePlayerAsync();

    // Tools of the developer panel.
    void CheatSaveDataToFireStore();
    Task<ResultCode> CheatLoadData(std::string playerId);
    Task<> BindDataToSave(std::string documentName);
    Task<> LoadDataFromServerAdmin(std::string documentName, std::function<void(bool)> callback);

private:
    Task<ResultCode> OnOnlineLoadData();
    Task<ResultCode> OnOfflineLoadData();
    Task<ResultCode> OnConflict(std::string playerId);
    Task<> LoadOfflineDataPlayer(std::string playerId);
    Task<bool> LoadOnlineDataPlayer(std::string playerId, std::vector<SaveSlot*> slots);
    Task<> RestoreLostCollections(std::string playerId, CloudAnswer cloud);
    void DropCloudCopies();
    bool IsNewAccount() const;
    bool IsConflicted() const;
    void CreateNewAccount(CloudAnswer cloud);
    void MarkChoice(bool isMade);
    void TrySaveData();
    Task<> AskForLastDevice();
    void ReadDocument(const PlayerDocument& document);

    bool _isAsking = false;
};

// Called by start-up, before anybody asks for the network.
void RegisterPlayerSave();
