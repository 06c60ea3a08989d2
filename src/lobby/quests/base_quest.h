#pragma once
#include "base/handle.h"
#include "lobby/quests/quest_data.h"

// A running quest. It listens to what the player does, and updates its record, which its owner keeps.
//
// Widgets must hold a Handle to it: midnight, loading another save or the end of an event can destroy it.
class BaseQuest final : public Mortal {
public:
    using OnQuestUpdate = std::function<void(int questId)>;

    // `records` must outlive the quest. If it has no record for this quest, one is created.
    BaseQuest(PlayerQuests& records, int questId, const QuestData& data, OnQuestUpdate onQuestUpdate);

    int QuestId() const { return _questId; }
    const ::QuestData& QuestData() const { return _data; }
    ::QuestState QuestState() const { return PlayerQuest().QuestState; }
    int QuestProgress() const { return PlayerQuest().QuestProgress; }

    float GetQuestProgress() const;  // 0 to 1
    std::string GetDescription(bool showProgress = false) const;
    std::string GetProgressText() const;  // "3/5"

    // Adds `number` to the progress, or replaces the progress if isOverride is true. A quest that can be
    // claimed stays so, even if its progress falls again.
    void UpdateProgress(int64_t number, bool notify, bool isOverride);
    void ToQuestState(::QuestState state);
    void SetDoneQuest();  // for developers

private:
    PlayerQuestBase& PlayerQuest() const { return _records[_questId]; }
    void CheatUpdateQuest(const CheatQuestMessage& message);
    void Notify();

    PlayerQuests& _records;
    int _questId;
    ::QuestData _data;
    OnQuestUpdate _onQuestUpdate;
};
