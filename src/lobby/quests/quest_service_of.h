#pragma once
#include "base/task.h"
#include "lobby/quests/quest_helper.h"
#include "player/save/player_service_base.h"
#include "player/save/save_files.h"

// A service that has quests in its collection. Many quests can change in the same frame, so they are saved
// once a frame at most; but what a price or a victory counts for them is saved together with it.
template <const auto& Collection>
class QuestServiceOf : public PlayerServiceOf<Collection> {
public:
    BaseQuest* GetQuest(int questId) const { return QuestHelper::Find(_quests, questId); }  // null: none runs

protected:
    using Rows = std::vector<std::pair<int, QuestData>>;

    void InitQuests(PlayerQuests& playerQuests, const Rows& rows) {
        _quests = QuestHelper::InitQuests(playerQuests, rows,
                                          [this](int questId) { HandleOnQuestUpdate(questId); });
    }
    virtual void PushNotification() = 0;

    Quests _quests;

private:
    void HandleOnQuestUpdate(int questId) {
        if (Single<SaveFiles>().IsWritingTogether()) {
            this->SavePlayerCollection();
        } else if (!std::exchange(_isSaveDue, true)) {
            SaveSoon().Forget();
        }
        if (GetQuest(questId)->QuestState() == QuestState::done_not_claim) PushNotification();
    }
    Task<> SaveSoon() {
        co_await NextFrame();
        _isSaveDue = false;
        this->SavePlayerCollection();
    }

    bool _isSaveDue = false;
};
