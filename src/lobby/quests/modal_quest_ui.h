#pragma once
#include "lobby/quests/bonus_quest_reward_ui.h"
#include "lobby/quests/daily_quest_service.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"
#include "windows/widgets/time_remain_ui.h"

// The row of a quest: its score, its progress, and the buttons to claim it or to work on it.
class QuestInfoUI : public Component {
public:
    Part<Label> quantityTxt, txtDesQuest, progressValueQuestText;
    Part<ProgressBar> progressValueQuest;
    Part<BaseButtonUI> btnClaimQuest;
    Part<BaseButtonUI> adBtn;         // watches a video for the quest
    Part<BaseButtonUI> directionBtn;  // opens the feature where the player can work on it
    Part<BaseButtonUI> btnCheatDone;
    std::vector<Part<Object>> claimableObj, claimedObj;  // shown only in this state
    Part<Object> iconRect;                               // from here, the score flies to the bars

    void Created() override;
    void FillData(BaseQuest& quest, const QuestDataConfig& row);

    Event<int> onClaimQuest;  // its id
    Event<int> onWatchAd;
    Event<int> onGo;

    FIELDS(quantityTxt, txtDesQuest, progressValueQuestText, progressValueQuest, btnClaimQuest, adBtn,
           directionBtn, btnCheatDone, claimableObj, claimedObj, iconRect)

private:
    void UpdateQuestState() const;
    void CheatDoneQuest() const;

    Handle<BaseQuest> _quest;
    const QuestDataConfig* _row = nullptr;
};

// The quests of the day, and the chests of the day and of the week. It closes at midnight.
class ModalQuestUI : public ModalView, public ListViewDelegate {
public:
    Part<BonusQuestRewardUI> dailyBonusRewardUI, weeklyBonusRewardUI;
    Part<Object> targetFly;
    Part<TimeRemainUI> timeRemainUI;
    Part<ListView> questContainer;

    Task<> Initialize(const Args& args) override;

    int GetNumberOfCells() const override { return static_cast<int>(_quests.size()); }
    void GetCellView(Object& row, int dataIndex) override;

    FIELDS(dailyBonusRewardUI, weeklyBonusRewardUI, targetFly, timeRemainUI, questContainer)

private:
    void ShowChests(BonusQuestRewardUI& bar, QuestResetType period);
    void ShowDailyQuests();
    void OnClaimQuest(int questId, Vector2 iconPosition);
    void ShowFlyItem(Vector2 startPosition);
    void OnWatchAd(int questId);
    void OnGo(int questId) const;

    std::vector<int> _quests;  // in the order in which they are shown
};
