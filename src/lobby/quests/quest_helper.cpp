#include "lobby/quests/quest_helper.h"

#include "player/direction/direction_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

bool QuestHelper::IsUnlocked() {
    return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::quest);
}

Quests QuestHelper::InitQuests(PlayerQuests& playerQuests, const std::vector<std::pair<int, QuestData>>& rows,
                               const BaseQuest::OnQuestUpdate& onQuestUpdate) {
    Quests quests;
    for (const auto& [questId, data] : rows) {
        if (Find(quests, questId)) continue;
        quests.push_back(std::make_unique<BaseQuest>(playerQuests, questId, data, onQuestUpdate));
    }
    return quests;
}

BaseQuest* QuestHelper::Find(const Quests& quests, int questId) {
    auto quest = std::ranges::find(quests, questId, [](const auto& running) { return running->QuestId(); });
    return quest == quests.end() ? nullptr : quest->get();
}

std::vector<BaseQuest*> QuestHelper::GetSortedQuests(const Quests& quests) {
    auto order = [](const BaseQuest* quest) {
        static constexpr std::array states = {QuestState::done_not_claim, QuestState::doing, QuestState::done};
        return std::pair(std::ranges::find(states, quest->QuestState()), quest->QuestId());
    };
    std::vector<BaseQuest*> sorted;
    for (const auto& quest : quests) sorted.push_back(quest.get());
    std::ranges::sort(sorted, {}, order);
    return sorted;
}

bool QuestHelper::CanClaimAny(const Quests& quests) {
    return std::ranges::any_of(
        quests, [](const auto& quest) { return quest->QuestState() == QuestState::done_not_claim; });
}

Task<> QuestHelper::GotoFeature(DirectionType directionType, int directionId) {
    if (!DirectionService::IsUnlockDirection(directionType)) co_return;
    co_await UIService::CloseModalAsync();
    DirectionService::GoToFeature(directionType, directionId);
}
