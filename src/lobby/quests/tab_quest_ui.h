#pragma once
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/time_remain_ui.h"

// A tab for the quests of the day.
class TabQuestDailyUI : public Component {
public:
    Part<TimeRemainUI> timeRemainUI;
    Part<BaseButtonUI> btnAd;  // disappears after a video was watched

    void Created() override;
    static void ClaimedQuestDaily(int id);

    FIELDS(timeRemainUI, btnAd)
};

// A tab for the quests of the week.
class TabQuestWeeklyUI : public Component {
public:
    Part<TimeRemainUI> timeRemainUI;
    Part<Label> txtContent;       // number of finished quests
    Part<BaseButtonUI> btnCheat;  // for developers: draws another quest

    void Created() override;
    void ClaimedQuestWeekly(int id) const;

    FIELDS(timeRemainUI, txtContent, btnCheat)
};
