#include "lobby/quests/daily_quest_service.h"

#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"

Task<> DailyQuestService::Initialize() {
    _configData = &Single<Tables>().Load<DailyQuestDataConfig>();
    CreateOrLoadPlayerCollection();
    // The message can come again although quests are already unlocked. Then the running quests stay.
    _unlock = WorldMessenger::Sub<UnlockNewFeatureMessage>([this](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == FeatureType::quest && _quests.empty()) InitDailyQuests();
    });
    RenewDaily(&PlayerNewQuestCollection::TimeRefreshDailyQuest, MessageConstant::AFTER_DEFAULT_ORDER);
    if (_quests.empty()) InitDailyQuests();
    co_return;
}

void DailyQuestService::UpdatePlayerCollection() {
    _quests.clear();
    QuestServiceOf::UpdatePlayerCollection();
    if (_quests.empty()) InitDailyQuests();
}

// ---- days and weeks ----

bool DailyQuestService::IsLastDay(DateTime day) const {
    return _playerData->LastDay.TimeRefreshDailyQuest == day;
}

void DailyQuestService::OnNewDay(bool pushNotification) {
    _quests.clear();
    PlayerQuestDay &day = *_playerData, &last = _playerData->LastDay;
    bool isKnown = IsLastDay(TimeService::TodayMidnight());
    std::swap(day, last);
    if (!isKnown) day = {};
    if (!isKnown || day.Weekly.Score <= last.Weekly.Score) {
        day.Weekly = last.Weekly;
        day.TimeRefreshWeeklyQuest = last.TimeRefreshWeeklyQuest;
    }
    InitDailyQuests();
    CheckNewWeekRefresh();
    if (pushNotification) PushNotification();
}

void DailyQuestService::InitDailyQuests() {
    if (!QuestHelper::IsUnlocked()) return;
    Rows rows;
    for (const QuestDataConfig& row : _configData->dailyQuests) rows.emplace_back(row.id, row.questData);
    InitQuests(_playerData->DailyQuests, rows);
}

// A new week starts seven days after the last one, on any day of the week. If the clock was wrong, the end
// can be too far away: it is then set to seven days from today.
void DailyQuestService::CheckNewWeekRefresh() {
    DateTime& end = _playerData->TimeRefreshWeeklyQuest;
    DateTime latest = TimeService::GetMidNightOfWeek();
    if (end > TimeService::TodayMidnight() && end <= latest) return;
    if (end <= TimeService::TodayMidnight()) _playerData->Weekly = {};
    end = latest;
    SavePlayerCollection();
}

// ---- quests ----

std::vector<BaseQuest*> DailyQuestService::GetDailyQuests() {
    if (_quests.empty()) InitDailyQuests();
    return QuestHelper::GetSortedQuests(_quests);
}

ResultCode DailyQuestService::ClaimOneQuest(int questId) {
    BaseQuest* quest = GetQuest(questId);
    if (!quest) return LogicCode::DAILY_QUEST_NOT_HAVE_DATA;
    if (quest->QuestState() != QuestState::done_not_claim) return LogicCode::DAILY_QUEST_NOT_CLAIMABLE;
    ResourceService::Claim(
        EarnSource::daily_quest,
        [&] {
            quest->ToQuestState(QuestState::done);
            SavePlayerCollection();
            return std::vector{GetQuestDataConfig(questId).reward.ToResource()};
        },
        std::to_string(questId));
    WorldMessenger::Pub(ClaimDailyQuest{questId});
    PushNotification();
    return LogicCode::SUCCESS;
}

void DailyQuestService::AddScore(int score) {
    _playerData->Daily.Score += score;
    _playerData->Weekly.Score += score;
    SavePlayerCollection();
    PushNotification();
}

// ---- chests ----

int DailyQuestService::GetTotalScore(QuestResetType period) const {
    const TableRows<BonusRewardCsv>& chests = BonusRewardConfigs(period);
    return chests.empty() ? 0 : std::prev(chests.end())->scoreClaim;
}

RewardState DailyQuestService::BonusRewardState(QuestResetType period, int score) const {
    const QuestScore& reached = Of(period);
    if (reached.Score < score) return RewardState::NOT_AVAILABLE;
    return std::ranges::count(reached.BonusRewardClaimed, score) ? RewardState::CLAIMED
                                                                 : RewardState::CAN_CLAIM;
}

std::vector<ResourceItem> DailyQuestService::ClaimBonusReward(QuestResetType period, int score) {
    const BonusRewardCsv* chest = BonusRewardConfigs(period).Find(score);
    if (!chest || BonusRewardState(period, score) != RewardState::CAN_CLAIM) return {};
    bool isDaily = period == QuestResetType::daily;
    std::vector<ResourceItem> rewards = ResourceService::Claim(
        isDaily ? EarnSource::daily_reward_bonus : EarnSource::weekly_reward_bonus,
        [&] {
            Of(period).BonusRewardClaimed.push_back(score);
            SavePlayerCollection();
            return std::vector{chest->reward.ToResource()};
        },
        std::to_string(score));
    PushNotification();
    return rewards;
}

std::vector<ResourceItem> DailyQuestService::ClaimAllRewards(QuestResetType period) {
    std::vector<ResourceItem> rewards;
    Single<SaveFiles>().WriteTogether([&] {
        for (const BonusRewardCsv& chest : BonusRewardConfigs(period)) {
            std::ranges::move(ClaimBonusReward(period, chest.scoreClaim), std::back_inserter(rewards));
        }
    });
    return rewards;
}

// ---- the badge ----

bool DailyQuestService::CanClaimAnyChest(QuestResetType period) const {
    return std::ranges::any_of(BonusRewardConfigs(period), [&](const BonusRewardCsv& chest) {
        return BonusRewardState(period, chest.scoreClaim) == RewardState::CAN_CLAIM;
    });
}

bool DailyQuestService::IsHaveClaimableQuest() const {
    if (!_playerData || !QuestHelper::IsUnlocked()) return false;
    return QuestHelper::CanClaimAny(_quests) || CanClaimAnyChest(QuestResetType::daily) ||
           CanClaimAnyChest(QuestResetType::weekly);
}

void DailyQuestService::PushNotification() {
    NotificationService::PushNotification(NotificationType::DAILY_QUEST);
}
