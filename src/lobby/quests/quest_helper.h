#pragma once
#include "base/task.h"
#include "lobby/quests/quest_kinds.h"

// The quests that an owner has running, in the order of his table.
using Quests = std::vector<std::unique_ptr<BaseQuest>>;

struct QuestHelper {
    static bool IsUnlocked();  // the player has heard of quests

    // Records keep what they hold; quests without one begin. The caller keeps what he gets in the place of
    // what he had, so that each counts once.
    static Quests InitQuests(PlayerQuests& playerQuests, const std::vector<std::pair<int, QuestData>>& rows,
                             const BaseQuest::OnQuestUpdate& onQuestUpdate);
    // Null when it does not run.
    static BaseQuest* Find(const Quests& quests, int questId);
    // What can be claimed comes first, what was claimed last.
    static std::vector<BaseQuest*> GetSortedQuests(const Quests& quests);
    static bool CanClaimAny(const Quests& quests);

    static DirectionType GetDirectionTypeFromQuestType(QuestType type) {
        return QuestKind::Get(type).direction;
    }
    // Closes the window on top and opens the feature; says what is missing for a locked one.
    static Task<> GotoFeature(DirectionType directionType, int directionId);
};
