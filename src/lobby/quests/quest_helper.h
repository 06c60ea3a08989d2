#pragma once
#include "base/task.h"
#include "lobby/quests/quest_kinds.h"

// The running quests of one owner, in the order of its table.
using Quests = std::vector<std::unique_ptr<BaseQuest>>;

struct QuestHelper {
    static bool IsUnlocked();  // the player has unlocked quests

    // Creates the quests of these rows. Quests that have a record continue, the others begin. The caller must
    // replace its old quests by the returned ones: otherwise everything counts twice.
    static Quests InitQuests(PlayerQuests& playerQuests, const std::vector<std::pair<int, QuestData>>& rows,
                             const BaseQuest::OnQuestUpdate& onQuestUpdate);
    // Returns null if the quest is not running.
    static BaseQuest* Find(const Quests& quests, int questId);
    // Claimable quests come first, claimed quests last.
    static std::vector<BaseQuest*> GetSortedQuests(const Quests& quests);
    static bool CanClaimAny(const Quests& quests);

    static DirectionType GetDirectionTypeFromQuestType(QuestType type) {
        return QuestKind::Get(type).direction;
    }
    // Closes the top window and opens the feature. If the feature is locked, only says what is missing.
    static Task<> GotoFeature(DirectionType directionType, int directionId);
};
