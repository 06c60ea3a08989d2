#pragma once
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/time_remain_ui.h"

// A tab for the quests of the day.
class TabQuestDailyUI : public Component {
public:
    Part<TimeRemainUI> timeRemainUI;
    Part<BaseButtonUI> btnAd;  // goes once a video was watched

    void Created() override;
    static void ClaimedQuestDaily(int id);

    FIELDS(timeRemainUI, btnAd)
};

// A tab for those of the week.
class TabQuestWeeklyUI : public Component {
public:
    Part<TimeRemainUI> timeRemainUI;
    Part<Label> txtContent;       // how many are done
    Part<BaseButtonUI> btnCheat;  // draws another one

    void Created() override;
    void ClaimedQuestWeekly(int id) const;

    FIELDS(timeRemainUI, txtContent, btnCheat)
};
