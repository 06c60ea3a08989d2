#include "lobby/daily_reward/modal_daily_reward.h"

#include "core/text/localize_service.h"
#include "core/time/time_update_service.h"
#include "windows/service/ui_service.h"

void DailyRewardItem::SetData(const DailyRewardCsv& day, RewardState state) const {
    dayText->SetText(Localized("day_x", day.day));
    showItemRewards->ShowData(day.rewards);
    normalState->SetActive(state == RewardState::NOT_AVAILABLE);
    claimedState->SetActive(state == RewardState::CLAIMED);
    for (Object* shown : {&*claimableState, &*fxObj, &claimBtn->GetObject()}) {
        shown->SetActive(state == RewardState::CAN_CLAIM);
    }
}

Task<> ModalDailyReward::Initialize(const Args&) {
    for (const auto& day : dailyRewardItems) {
        day->claimBtn->onClick.Listen(*this, [this] {
            UIService::ShowRewards(PlayerService::DailyRewardService().ClaimReward()).Forget();
            ShowData();
        });
    }
    ShowData();
    PlayerService::DailyRewardService().SetFirstShowToday();
    WorldMessenger::Listen<NewDayMessage>(*this, [this] { ShowData(); }, MessageConstant::FIRST_ORDER);
    co_return;
}

void ModalDailyReward::ShowData() const {
    const DailyRewardService& service = PlayerService::DailyRewardService();
    auto day = service.GetDailyRewardData().begin();
    for (const auto& item : dailyRewardItems) {
        bool isShown = day != service.GetDailyRewardData().end();
        item->GetObject().SetActive(isShown);
        if (!isShown) continue;
        item->SetData(*day, service.GetDailyRewardState(day->day));
        ++day;
    }
}
