#include "lobby/seven_days_carnival/seven_days_carnival_service.h"

#include "core/time/time_sync_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"
#include "words/resource_rows.h"

Task<> SevenDaysCarnivalService::Initialize() {
    _configData = &Single<Tables>().Load<SevenDaysCarnivalConfigData>();
    CreateOrLoadPlayerCollection();
    _passLevel = WorldMessenger::Sub<PassCampaignMessage>([this] {
        InitEvent();
        PushNotification();
    });
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    InitQuests();
    InitEvent();
    LogHelper::Log(fmt::format("active carnival event: {}", ActiveEvent()));
    co_return;
}

void SevenDaysCarnivalService::UpdatePlayerCollection() {
    _quests.clear();
    QuestServiceOf::UpdatePlayerCollection();
    InitQuests();
    InitEvent();
    WorldMessenger::Pub(ChangeEventMessage());
}

// ---- the event and its days ----

// An event that is no longer in the table has no days, so it is over.
const QuestEventDataConfig& SevenDaysCarnivalService::Event() const {
    static const QuestEventDataConfig none;
    const QuestEventDataConfig* event = _configData->eventQuests.Find(ActiveEvent());
    return event ? *event : none;
}

void SevenDaysCarnivalService::InitEvent() {
    if (IsRunningEvent()) return;
    int eventId = _configData->GetActiveEvent(PlayerService::CampaignService().GetLevelPassMax(),
                                              _playerData->DoneEvents);
    if (eventId <= 0) return;
    LogHelper::Log(fmt::format("Start Event: {}", eventId));
    _playerData->ActiveEvent = eventId;
    _playerData->InitEvent();
    InitQuests();
    SavePlayerCollection();
    WorldMessenger::Pub(ChangeEventMessage());
}

void SevenDaysCarnivalService::EndEvent() {
    PlayerCarnival& event = *_playerData;
    std::vector<int>& done = _playerData->DoneEvents;
    auto isDone = [&] { return std::ranges::count(done, event.ActiveEvent) > 0; };
    if (!isDone()) done.push_back(event.ActiveEvent);
    _quests.clear();
    std::swap(event, _playerData->LastEvent);
    // With a fast clock, the next event has begun before. It keeps its points and claims, or they would pay
    // twice.
    if (event.ActiveEvent > 0 && !isDone()) {
        event.TimeFirstDay = event.TimeStartEvent;
        InitQuests();
    } else {
        event = {};
    }
    SavePlayerCollection();
    WorldMessenger::Pub(ChangeEventMessage());
    InitEvent();
    PushNotification();
}

// The event that was begun instead waits until it is its turn again.
void SevenDaysCarnivalService::GoOnWithLastEvent() {
    _quests.clear();
    std::swap<PlayerCarnival>(*_playerData, _playerData->LastEvent);
    InitQuests();
    SavePlayerCollection();
    WorldMessenger::Pub(ChangeEventMessage());
    PushNotification();
}

void SevenDaysCarnivalService::InitQuests() {
    Rows rows;
    for (const QuestEventItemConfig& row : Event().quests) rows.emplace_back(row.questId, row.questData);
    QuestServiceOf::InitQuests(_playerData->EventQuests, rows);
    _lastOpenDay = GetNumberOfOpenDay();
}

// Does nothing while the time server is being asked: the clock may be wrong.
void SevenDaysCarnivalService::UpdateRealTime(float) {
    if (!Single<TimeSyncService>().CanUpdateTime) return;
    auto isNow = [this, now = TimeService::CurrentTime()](const PlayerCarnival& event) {
        return event.TimeStartEvent <= now && now < EndOf(event);
    };
    if (!isNow(*_playerData) && isNow(_playerData->LastEvent)) GoOnWithLastEvent();
    if (!IsRunningEvent()) return;
    int openDay = GetNumberOfOpenDay();
    if (std::exchange(_lastOpenDay, openDay) < openDay) {
        WorldMessenger::Pub(NewEventDayMessage());
        PushNotification();
    }
    if (IsEventEnd()) EndEvent();
}

DateTime SevenDaysCarnivalService::EndOf(const PlayerCarnival& event) const {
    const QuestEventDataConfig* row = _configData->eventQuests.Find(event.ActiveEvent);
    double days = row ? static_cast<double>(row->timeFinish) : 0;
    return event.TimeStartEvent.AddSeconds(days * TimeConstant::SECONDS_OF_ONE_DAY);
}

TimeSpan SevenDaysCarnivalService::GetEventTimeRemain() const {
    return EndOf(*_playerData) - TimeService::CurrentTime();
}

int SevenDaysCarnivalService::GetNumberOfEventDay() const {
    TimeSpan passed = TimeService::TodayMidnight() - DateTime(_playerData->TimeFirstDay).Date();
    return static_cast<int>(passed.Days()) + 1;
}

int SevenDaysCarnivalService::GetNumberOfOpenDay() const {
    float daysEach = Event().timeOpenNextQuest;
    int open = daysEach > 0 ? static_cast<int>(static_cast<float>(GetNumberOfEventDay()) / daysEach) : 1;
    return std::max(std::min(open, NumberOfQuestDay()), 1);
}

// ---- quests ----

std::vector<BaseQuest*> SevenDaysCarnivalService::GetQuestsByDay(int day) const {
    std::vector<BaseQuest*> quests = QuestHelper::GetSortedQuests(_quests);
    std::erase_if(quests, [day](const BaseQuest* quest) { return quest->QuestId() / 100 != day; });
    return quests;
}

std::vector<ResourceItem> SevenDaysCarnivalService::GetQuestRewards(int questId) const {
    return ToResourceItems(Event().quests.Get(questId).rewards);
}

std::vector<ResourceItem> SevenDaysCarnivalService::ClaimQuestRewards(int questId) {
    BaseQuest* quest = GetQuest(questId);
    if (!quest || IsEventEnd() || questId / 100 > GetNumberOfOpenDay()) return {};
    if (quest->QuestState() != QuestState::done_not_claim) return {};
    std::vector<ResourceItem> rewards = ResourceService::Claim(
        EarnSource::seven_days_carnival,
        [&] {
            quest->ToQuestState(QuestState::done);
            SavePlayerCollection();
            return GetQuestRewards(questId);
        },
        std::to_string(questId));
    WorldMessenger::Pub(ClaimEventQuestRewardMessage());
    PushNotification();
    return rewards;
}

// ---- points and prizes ----

void SevenDaysCarnivalService::AddActivityPoint(int quantity) {
    _playerData->ActivityPoint += quantity;
    SavePlayerCollection();
}

const TableRows<BigRewardItemConfig>& SevenDaysCarnivalService::GetCurrentBigReward() const {
    static const TableRows<BigRewardItemConfig> none;
    const BigRewardDataConfig* event = _configData->bigRewards.Find(ActiveEvent());
    return event ? event->rewards : none;
}

RewardState SevenDaysCarnivalService::GetBigRewardState(const BigRewardItemConfig& reward) const {
    if (std::ranges::count(_playerData->BigRewardClaimed, reward.rewardId)) return RewardState::CLAIMED;
    return GetCurrentActivityPoint() >= reward.activityPointRequired ? RewardState::CAN_CLAIM
                                                                     : RewardState::NOT_AVAILABLE;
}

std::vector<ResourceItem> SevenDaysCarnivalService::ClaimBigReward(int rewardId) {
    const BigRewardItemConfig* reward = GetCurrentBigReward().Find(rewardId);
    if (!reward || IsEventEnd() || GetBigRewardState(*reward) != RewardState::CAN_CLAIM) return {};
    std::vector<ResourceItem> rewards = ResourceService::Claim(
        EarnSource::seven_days_carnival,
        [&] {
            _playerData->BigRewardClaimed.push_back(rewardId);
            SavePlayerCollection();
            return ToResourceItems(reward->rewards);
        },
        std::to_string(rewardId));
    PushNotification();
    return rewards;
}

// ---- packs ----

const std::vector<EventPackConfig>& SevenDaysCarnivalService::GetEventPacksByDay(int day) const {
    static const std::vector<EventPackConfig> none;
    const EventSaleDataConfig* event = _configData->eventSales.Find(ActiveEvent());
    const EventSaleItemConfig* sale = event ? event->sales.Find(day) : nullptr;
    return sale ? sale->eventPacks : none;
}

bool SevenDaysCarnivalService::IsPackClaimed(const std::string& packId) const {
    return std::ranges::count(_playerData->PackClaimed, packId) > 0;
}

bool SevenDaysCarnivalService::CanTakePack(const std::string& packId) const {
    SevenDaysCarnivalConfigData::Pack pack = _configData->GetEventPack(packId);
    return pack.row && IsRunningEvent() && pack.eventId == ActiveEvent() && !IsEventEnd() &&
           pack.day <= GetNumberOfEventDay() && !IsPackClaimed(packId);
}

std::vector<ResourceItem> SevenDaysCarnivalService::ClaimFreePack(const std::string& packId) {
    SevenDaysCarnivalConfigData::Pack pack = _configData->GetEventPack(packId);
    if (!CanTakePack(packId) || !pack.row->isFree) return {};
    return TakePack(pack);
}

bool SevenDaysCarnivalService::ClaimPackRewards(const std::string& packId) {
    SevenDaysCarnivalConfigData::Pack pack = _configData->GetEventPack(packId);
    if (!pack.row) return false;
    UIService::ShowRewards(TakePack(pack)).Forget();
    return true;
}

std::vector<ResourceItem> SevenDaysCarnivalService::TakePack(const SevenDaysCarnivalConfigData::Pack& pack) {
    std::vector<ResourceItem> rewards = ToResourceItems(pack.row->rewards);
    rewards = ResourceService::CombineResources(ResourceService::GetRewardConverted(rewards, true));
    Single<SaveFiles>().WriteTogether([&] {
        if (pack.eventId == ActiveEvent() && !IsPackClaimed(pack.row->packId)) {
            _playerData->PackClaimed.push_back(pack.row->packId);
            SavePlayerCollection();
        }
        ResourceService::AddAll(rewards, EarnSource::seven_days_carnival, pack.row->packId,
                                ResourceFromType::iap, true);
    });
    WorldMessenger::Pub(PurchaseEventPackMessage());
    PushNotification();
    return rewards;
}

// ---- badges ----

bool SevenDaysCarnivalService::CanClaimQuestByDay(int day) const {
    return std::ranges::any_of(GetQuestsByDay(day), [](const BaseQuest* quest) {
        return quest->QuestState() == QuestState::done_not_claim;
    });
}

bool SevenDaysCarnivalService::CanClaimPackByDay(int day) const {
    return std::ranges::any_of(GetEventPacksByDay(day), [this](const EventPackConfig& pack) {
        return pack.isFree && CanTakePack(pack.packId);
    });
}

bool SevenDaysCarnivalService::GetNotification() const {
    if (!IsRunningEvent() || IsEventEnd()) return false;
    for (int day = 1; day <= GetNumberOfEventDay(); ++day) {
        if (day <= GetNumberOfOpenDay() && CanClaimQuestByDay(day)) return true;
        if (CanClaimPackByDay(day)) return true;
    }
    return std::ranges::any_of(GetCurrentBigReward(), [this](const BigRewardItemConfig& reward) {
        return GetBigRewardState(reward) == RewardState::CAN_CLAIM;
    });
}

void SevenDaysCarnivalService::PushNotification() {
    NotificationService::PushNotification(NotificationType::SEVEN_DAYS_CARNIVAL);
}
