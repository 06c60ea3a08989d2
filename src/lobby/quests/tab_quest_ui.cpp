#include "lobby/quests/tab_quest_ui.h"

#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "lobby/quests/daily_quest_service.h"
#include "lobby/quests/quest_service.h"
#include "windows/service/ui_service.h"

namespace {

// Shows the time that is left. At the end, all windows close.
void CountDown(TimeRemainUI& widget, TimeSpan left, bool showDay) {
    widget.SetData(
        left, [] { UIService::CloseAllModals(); }, showDay, false, {}, Localized("time_remaining") + " ");
}

}

void TabQuestDailyUI::Created() {
    CountDown(*timeRemainUI, TimeService::GetTimeRemainEndOfDay(), false);
    btnAd->onClick.Listen(*this, [this] {
        PlayerService::AdsService().ShowAd(
            [tab = Handle(this)](bool isWatched) {
                if (tab && isWatched) tab->btnAd->GetObject().SetActive(false);
            },
            AdPlacementType::add_quest_daily);
    });
}

void TabQuestDailyUI::ClaimedQuestDaily(int id) { PlayerService::DailyQuestService().ClaimOneQuest(id); }

void TabQuestWeeklyUI::Created() {
    CountDown(*timeRemainUI, TimeService::GetTimeRemainEndOfWeek(), true);
    btnCheat->onClick.Listen(*this, [] {
        if (WeeklyQuestService* quests = PlayerService::QuestService().WeeklyQuests())
            quests->RandomQuestNew(1);
    });
}

void TabQuestWeeklyUI::ClaimedQuestWeekly(int id) const {
    WeeklyQuestService* quests = PlayerService::QuestService().WeeklyQuests();
    if (!quests) return;
    WeeklyQuestService::ClaimOneQuest(id);
    txtContent->SetText(quests->GetProgressContentWeekly());
}
