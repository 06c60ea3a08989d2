#pragma once
#include "base/record.h"
#include "lobby/quests/quest_messages.h"

#define QUEST_STATES(X) X(doing, 1) X(done_not_claim, 2) X(done, 3)
DEFINE_ENUM(QuestState, QUEST_STATES)

// What a quest asks for, as tables write it.
struct QuestData {
    QuestType questType = QuestType::buy_shop_campaign;
    QuestTarget questTarget = QuestTarget::none;  // chooses the text
    int targetId = -1;  // what counts more narrowly, like a currency; below 0 anything does
    int requireNumber = 1;

    // Of its text, which takes the number.
    std::string LocalizeKey() const {
        return questTarget == QuestTarget::none
                   ? ToText(questType)
                   : fmt::format("{}_{}", ToText(questType), ToText(questTarget));
    }
    FIELDS(questType, questTarget, targetId, requireNumber)
};

// How far the player has come with a quest.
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
