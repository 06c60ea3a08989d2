#pragma once
#include "base/handle.h"
#include "lobby/quests/quest_data.h"

// A quest that runs: hears what the player does, and moves the record that its owner keeps.
//
// Who shows one holds a Handle: midnight, a reload or the end of an event may take it away.
class BaseQuest final : public Mortal {
public:
    using OnQuestUpdate = std::function<void(int questId)>;

    // The records outlive it. It makes its own if there is none yet.
    BaseQuest(PlayerQuests& records, int questId, const QuestData& data, OnQuestUpdate onQuestUpdate);

    int QuestId() const { return _questId; }
    const ::QuestData& QuestData() const { return _data; }
    ::QuestState QuestState() const { return PlayerQuest().QuestState; }
    int QuestProgress() const { return PlayerQuest().QuestProgress; }

    float GetQuestProgress() const;  // 0 to 1
    std::string GetDescription(bool showProgress = false) const;
    std::string GetProgressText() const;  // "3/5"

    // Adds the number, or sets it. What can be claimed stays so, also when the number falls again.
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
