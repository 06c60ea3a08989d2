#pragma once
#include "core/time/time_update_service.h"
#include "economy/rewards/reward_state.h"
#include "lobby/quests/quest_service_of.h"
#include "lobby/seven_days_carnival/player_seven_days_carnival_collection.h"
#include "lobby/seven_days_carnival/seven_days_carnival_config_data.h"

// An event has begun, or is over.
struct ChangeEventMessage {};
// The quests of another day are open.
struct NewEventDayMessage {};
struct ClaimEventQuestRewardMessage {};
struct PurchaseEventPackMessage {};

// An event of some days. Each day opens quests and packs. Quests pay points for a row of prizes. An event
// starts by itself when the player reaches its campaign level, and ends by itself. Rewards that are not
// claimed by then are lost. No event comes twice.
class SevenDaysCarnivalService final : public QuestServiceOf<SevenDaysCarnivalCollection>,
                                       public IUpdateRealTime {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;
    void UpdateRealTime(float dt) override;

    // ---- the event and its days ----

    int ActiveEvent() const { return _playerData ? _playerData->ActiveEvent : -1; }
    bool IsRunningEvent() const { return ActiveEvent() > 0; }
    TimeSpan GetEventTimeRemain() const;
    bool IsEventEnd() const { return IsRunningEvent() && GetEventTimeRemain() <= TimeSpan(); }
    int NumberOfQuestDay() const { return Event().NumberOfQuestDay(); }
    int GetNumberOfEventDay() const;  // 1 on the day when it began
    int GetNumberOfOpenDay() const;   // last day whose quests are open

    // ---- quests ----

    std::vector<BaseQuest*> GetQuestsByDay(int day) const;  // claimable quests first
    std::vector<ResourceItem> GetQuestRewards(int questId) const;
    // All claims return the granted rewards; an empty list if there is nothing to claim.
    std::vector<ResourceItem> ClaimQuestRewards(int questId);

    // ---- points and prizes ----

    int GetCurrentActivityPoint() const { return _playerData->ActivityPoint; }
    void AddActivityPoint(int quantity);
    const TableRows<BigRewardItemConfig>& GetCurrentBigReward() const;
    RewardState GetBigRewardState(const BigRewardItemConfig& reward) const;
    std::vector<ResourceItem> ClaimBigReward(int rewardId);

    // ---- packs ----

    bool HasEventSale() const { return _configData->eventSales.Find(ActiveEvent()); }
    const std::vector<EventPackConfig>& GetEventPacksByDay(int day) const;
    bool IsPackClaimed(const std::string& packId) const;
    bool CanTakePack(const std::string& packId) const;  // its day is open, and it was not claimed yet
    std::vector<ResourceItem> ClaimFreePack(const std::string& packId);
    // Grants a bought pack, even if the event has ended in the meantime. Returns false if no event has this
    // pack.
    bool ClaimPackRewards(const std::string& packId);

    // ---- badges ----

    bool CanClaimQuestByDay(int day) const;
    bool CanClaimPackByDay(int day) const;
    bool GetNotification() const;

private:
    const QuestEventDataConfig& Event() const;
    void InitEvent();
    void EndEvent();
    DateTime EndOf(const PlayerCarnival& event) const;
    void GoOnWithLastEvent();
    void InitQuests();
    void PushNotification() override;
    std::vector<ResourceItem> TakePack(const SevenDaysCarnivalConfigData::Pack& pack);

    const SevenDaysCarnivalConfigData* _configData = nullptr;
    ISubscription _passLevel;
    int _lastOpenDay = 0;
};

namespace PlayerService {
inline ::SevenDaysCarnivalService& SevenDaysCarnivalService() { return Single<::SevenDaysCarnivalService>(); }
}
