#pragma once
#include "base/record.h"
#include "lobby/quests/quest_messages.h"

#define QUEST_STATES(X) X(doing, 1) X(done_not_claim, 2) X(done, 3)
DEFINE_ENUM(QuestState, QUEST_STATES)

// What a quest asks for, as written in the tables.
struct QuestData {
    QuestType questType = QuestType::buy_shop_campaign;
    QuestTarget questTarget = QuestTarget::none;  // chooses the text
    int targetId = -1;  // restricts what counts, for example to one currency; below 0: no restriction
    int requireNumber = 1;

    // The key of its text, which contains the required number.
    std::string LocalizeKey() const {
        return questTarget == QuestTarget::none
                   ? ToText(questType)
                   : fmt::format("{}_{}", ToText(questType), ToText(questTarget));
    }
    FIELDS(questType, questTarget, targetId, requireNumber)
};

// The player's progress in a quest.
struct PlayerQuestBase {
    int QuestId = 0;
    int QuestProgress = 0;
    ::QuestState QuestState = ::QuestState::doing;

    int Key() const { return QuestId; }

    template <class F>
    void Fields(F& f) {
        f(QuestId, "QuestId", "quest_id", 0);
        f(QuestProgress, "QuestProgress", "quest_progress", 0);
        f(QuestState, "QuestState", "quest_state", ::QuestState::doing);
    }
};
using PlayerQuests = OrderedMap<int, PlayerQuestBase>;
