#include "lobby/quests/weekly_quest_service.h"

#include "base/random.h"
#include "core/text/localize_service.h"
#include "core/time/time_update_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/unlock/unlock_feature_service.h"

namespace {
void PushWeeklyNotification() { NotificationService::PushNotification(NotificationType::WEEKLY_QUEST); }
}

WeeklyQuestService::WeeklyQuestService(PlayerQuestCollection& playerData)
    : _configData(&Single<Tables>().Load<WeeklyQuestDataConfig>()), _playerData(playerData) {
    CheckNewWeekRefresh();
    if (_quests.empty()) InitWeeklyQuests();
    WorldMessenger::Sub<UnlockNewFeatureMessage>([this](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == FeatureType::quest && _quests.empty()) InitWeeklyQuests();
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<NewDayMessage>(
        [this] {
            CheckNewWeekRefresh();
            PushWeeklyNotification();
        },
        MessageConstant::AFTER_DEFAULT_ORDER)
        .AddTo(_subscriptions);
}

void WeeklyQuestService::CheckNewWeekRefresh() {
    if (!TimeService::IsOnNewWeek(_playerData.TimeRefreshWeeklyQuest, true)) return;
    _quests.clear();
    _playerData = {.TimeRefreshWeeklyQuest = TimeService::TodayMidnight()};
    InitWeeklyQuests();
}

void WeeklyQuestService::InitWeeklyQuests() {
    if (!QuestHelper::IsUnlocked()) return;
    if (_playerData.WeeklyQuests.empty()) {
        RandomQuestNew(_configData->numberQuestConfig);
    } else {
        RunQuests();
    }
}

void WeeklyQuestService::RandomQuestNew(int numberQuest) {
    std::vector<int> candidates;
    for (const QuestDataConfig& row : _configData->weeklyQuests) {
        if (!_playerData.WeeklyQuests.Contains(row.id)) candidates.push_back(row.id);
    }
    Single<Random>().Shuffle(candidates);
    candidates.resize(std::min(candidates.size(), static_cast<size_t>(std::max(numberQuest, 0))));
    for (int questId : candidates) _playerData.WeeklyQuests[questId].QuestId = questId;
    RunQuests();
}

void WeeklyQuestService::RunQuests() {
    std::vector<std::pair<int, QuestData>> rows;
    for (const QuestDataConfig& row : _configData->weeklyQuests) {
        if (_playerData.WeeklyQuests.Contains(row.id)) rows.emplace_back(row.id, row.questData);
    }
    _quests = QuestHelper::InitQuests(_playerData.WeeklyQuests, rows, [this](int) {
        if (IsHaveClaimableQuest()) PushWeeklyNotification();
    });
}

std::vector<BaseQuest*> WeeklyQuestService::GetWeeklyQuests() {
    if (_quests.empty()) InitWeeklyQuests();
    return QuestHelper::GetSortedQuests(_quests);
}

int WeeklyQuestService::GetNumberQuestDone() const {
    return static_cast<int>(std::ranges::count_if(
        _quests, [](const auto& quest) { return quest->QuestState() != QuestState::doing; }));
}

std::string WeeklyQuestService::GetProgressContentWeekly() const {
    return Localized("weekly_bonus",
                     fmt::format("{}/{}", GetNumberQuestDone(), _configData->numberQuestConfig));
}

bool WeeklyQuestService::IsHaveClaimableQuest() const {
    return QuestHelper::IsUnlocked() && QuestHelper::CanClaimAny(_quests);
}
