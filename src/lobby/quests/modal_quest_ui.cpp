#include "lobby/quests/modal_quest_ui.h"

#include "core/assets/load_sprite_service.h"
#include "economy/ads/ads_service.h"
#include "player/direction/direction_service.h"
#include "ui/late_taps.h"
#include "windows/service/ui_service.h"

// ---- a quest ----

void QuestInfoUI::Created() {
    btnClaimQuest->onClick.Listen(*this, [this] {
        if (_quest) onClaimQuest.Raise(_quest->QuestId());
    });
    adBtn->onClick.Listen(*this, [this] {
        if (_quest) onWatchAd.Raise(_quest->QuestId());
    });
    directionBtn->onClick.Listen(*this, [this] {
        if (_quest) onGo.Raise(_quest->QuestId());
    });
    btnCheatDone->onClick.Listen(*this, [this] { CheatDoneQuest(); });
}

void QuestInfoUI::FillData(BaseQuest& quest, const QuestDataConfig& row) {
    _quest = quest;
    _row = &row;
    quantityTxt->SetText(fmt::format("+{}", row.reward.rewardQuantity));
    txtDesQuest->SetText(quest.GetDescription());
    UpdateQuestState();
}

void QuestInfoUI::UpdateQuestState() const {
    QuestState state = _quest->QuestState();
    bool isDoing = state == QuestState::doing;
    progressValueQuestText->SetText(_quest->GetProgressText());
    progressValueQuest->SetValue(isDoing ? _quest->GetQuestProgress() : 1);
    for (const auto& object : claimableObj) object->SetActive(state == QuestState::done_not_claim);
    for (const auto& object : claimedObj) object->SetActive(state == QuestState::done);
    btnClaimQuest->GetObject().SetActive(state == QuestState::done_not_claim);
    adBtn->GetObject().SetActive(isDoing && _row->IsQuestAd());
    directionBtn->GetObject().SetActive(isDoing && !_row->IsQuestAd() &&
                                        DirectionService::Exists(_row->directionType));
}

void QuestInfoUI::CheatDoneQuest() const {
    if (!_quest) return;
    _quest->SetDoneQuest();
    UpdateQuestState();
}

// ---- the window ----

Task<> ModalQuestUI::Initialize(const Args&) {
    questContainer->SetDelegate(*this);
    ShowChests(*dailyBonusRewardUI, QuestResetType::daily);
    ShowChests(*weeklyBonusRewardUI, QuestResetType::weekly);
    timeRemainUI->SetData(TimeService::GetTimeRemainEndOfDay(), {}, false, false);
    ShowDailyQuests();
    WorldMessenger::Listen<NewDayMessage>(
        *this, [] { UIService::CloseAllModals(); }, MessageConstant::FIRST_ORDER);
    co_return;
}

void ModalQuestUI::ShowChests(BonusQuestRewardUI& bar, QuestResetType period) {
    auto& service = PlayerService::DailyQuestService();
    ScoreRewards chests;
    for (const BonusRewardCsv& row : service.BonusRewardConfigs(period)) {
        chests.rewards.emplace_back(row.scoreClaim, row.reward.ToResource());
    }
    auto scoreAt = [&service, period](size_t place) {
        return std::next(service.BonusRewardConfigs(period).begin(), static_cast<std::ptrdiff_t>(place))
            ->scoreClaim;
    };
    chests.GetCurrentScore = [&service, period] { return service.GetScore(period); };
    chests.GetRewardState = [=, &service](size_t place) {
        return service.BonusRewardState(period, scoreAt(place));
    };
    chests.ClaimReward = [=, &service](size_t place) {
        return service.ClaimBonusReward(period, scoreAt(place));
    };
    bar.InitData(std::move(chests));
    bar.onClaimAllRewards.Listen(*this, [&service, &bar, period] {
        UIService::ShowRewards(service.ClaimAllRewards(period)).Forget();
        bar.OnUpdateScore();
    });
}

void ModalQuestUI::ShowDailyQuests() {
    _quests.clear();
    for (const BaseQuest* quest : PlayerService::DailyQuestService().GetDailyQuests()) {
        _quests.push_back(quest->QuestId());
    }
    questContainer->Reload(questContainer->ScrollPosition());
}

void ModalQuestUI::GetCellView(Object& row, int dataIndex) {
    auto& service = PlayerService::DailyQuestService();
    int questId = _quests[static_cast<size_t>(dataIndex)];
    BaseQuest* quest = service.GetQuest(questId);
    if (!quest) return;
    auto& info = *row.Find<QuestInfoUI>();
    info.FillData(*quest, service.GetQuestDataConfig(questId));
    info.onClaimQuest.Listen(*this,
                             [this, &info](int id) { OnClaimQuest(id, info.iconRect->WorldPosition()); });
    info.onWatchAd.Listen(*this, [this](int id) { OnWatchAd(id); });
    info.onGo.Listen(*this, [this](int id) { OnGo(id); });
}

// ---- what the player does ----

void ModalQuestUI::OnClaimQuest(int questId, Vector2 iconPosition) {
    ResultCode result = PlayerService::DailyQuestService().ClaimOneQuest(questId);
    if (result.LogicCode == LogicCode::SUCCESS) ShowFlyItem(iconPosition);
    ShowDailyQuests();
}

// The bars grow when the icon arrives.
void ModalQuestUI::ShowFlyItem(Vector2 startPosition) {
    ItemFlyMessage flight{.icon = LoadSpriteService::LoadCurrencySprite("daily_quest_score"),
                          .startPos = startPosition,
                          .endPos = targetFly->WorldPosition()};
    flight.callback = [window = Handle(this)] {
        if (!window) return;
        window->dailyBonusRewardUI->OnUpdateScore();
        window->weeklyBonusRewardUI->OnUpdateScore();
    };
    flight.spreadRadius = 150;
    flight.content = "EXP";
    WorldMessenger::Pub(flight);
}

void ModalQuestUI::OnGo(int questId) const {
    if (Single<LateTaps>().IsTapLate()) return;
    const QuestDataConfig& row = PlayerService::DailyQuestService().GetQuestDataConfig(questId);
    QuestHelper::GotoFeature(row.directionType, row.directionId).Forget();
}

void ModalQuestUI::OnWatchAd(int questId) {
    if (Single<LateTaps>().IsTapLate()) return;
    PlayerService::AdsService().ShowAd(
        [window = Handle(this), questId](bool isWatched) {
            if (!isWatched) return;
            WorldMessenger::Pub(WatchAdDailyQuestMessage{questId});
            if (window) window->ShowDailyQuests();
        },
        AdPlacementType::daily_quest);
}
