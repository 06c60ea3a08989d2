#include "lobby/seven_days_carnival/modal_seven_days_carnival.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/store/iap_service.h"
#include "player/direction/direction_service.h"
#include "ui/late_taps.h"
#include "windows/service/ui_service.h"
#include "words/resource_rows.h"

const Sprite* IconActivityPointUI::Icon() const { return LoadSpriteService::LoadIconCarnivalActivityPoint(); }

// ---- a day ----

void EventDayToggleUI::Created() {
    btnLock->onClick.Listen(*this, [this] {
        UIService::ShowToastNotification(Localized("unlock_at_day_x", _day), GetObject().Find<UiRect>());
    });
}

void EventDayToggleUI::InitToggle(int day, bool isLock) {
    _day = day;
    txtDes->SetText(Localized("x_days", day));
    btnLock->GetObject().SetActive(isLock);
    ShowNotify();
}

void EventDayToggleUI::ShowNotify() {
    const SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    bool isLock = btnLock->GetObject().IsActiveSelf();
    goNotify->SetActive(!isLock && (carnival.CanClaimQuestByDay(_day) || carnival.CanClaimPackByDay(_day)));
}

// ---- a quest ----

void EventQuestUI::Created() {
    btnClaim->onClick.Listen(*this, [this] {
        if (!_quest) return;
        UIService::ShowRewards(PlayerService::SevenDaysCarnivalService().ClaimQuestRewards(_quest->QuestId()))
            .Forget();
    });
    btnGo->onClick.Listen(*this, [this] {
        if (!_quest || Single<LateTaps>().IsTapLate()) return;
        const QuestKind& kind = QuestKind::Get(_quest->QuestData().questType);
        QuestHelper::GotoFeature(kind.direction, kind.directionId).Forget();
    });
    btnCheatDone->onClick.Listen(*this, [this] {
        if (!_quest) return;
        _quest->SetDoneQuest();
        InitQuest(*_quest);
    });
}

void EventQuestUI::InitQuest(BaseQuest& quest) {
    _quest = quest;
    QuestState state = quest.QuestState();
    bool isDoing = state == QuestState::doing;
    txtQuestDes->SetText(quest.GetDescription());
    txtProgress->SetText(fmt::format("({})", quest.GetProgressText()));
    progress->SetValue(isDoing ? quest.GetQuestProgress() : 1);
    for (const auto& object : claimableObj) object->SetActive(state == QuestState::done_not_claim);
    for (const auto& object : goClaimed) object->SetActive(state == QuestState::done);
    btnClaim->GetObject().SetActive(state == QuestState::done_not_claim);
    btnGo->GetObject().SetActive(
        isDoing &&
        DirectionService::Exists(QuestHelper::GetDirectionTypeFromQuestType(quest.QuestData().questType)));
    std::vector<ResourceItem> rewards =
        PlayerService::SevenDaysCarnivalService().GetQuestRewards(quest.QuestId());
    itemRewards->ShowData(rewards, false, false);
}

// ---- a pack ----

void EventPackUI::Created() {
    btnClaim->onClick.Listen(*this, [this] {
        UIService::ShowRewards(PlayerService::SevenDaysCarnivalService().ClaimFreePack(_packId)).Forget();
    });
    btnBuy->onClick.Listen(*this, [this] { Single<IAPService>().Purchase(_packId); });
}

void EventPackUI::InitPack(const EventPackConfig& pack) {
    _packId = pack.packId;
    bool isClaimed = PlayerService::SevenDaysCarnivalService().IsPackClaimed(_packId);
    txtPackDes->SetText(Localized(pack.localizeKey, pack.localizeParam));
    freeObj->SetActive(pack.isFree);
    goClaimed->SetActive(isClaimed);
    btnClaim->GetObject().SetActive(pack.isFree && !isClaimed);
    btnBuy->GetObject().SetActive(!pack.isFree && !isClaimed);
    if (!pack.isFree) btnBuy->SetButtonName(IAPHelper::GetPrice(_packId));
    std::vector<ResourceItem> rewards = ToResourceItems(pack.rewards);
    itemRewards->ShowData(rewards, false, false);
}

// ---- the window ----

Task<> ModalSevenDaysCarnival::Initialize(const Args&) {
    const SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    btnDetail->onClick.Listen(
        *this, [] { UIService::OpenModalAsync(ModalType::modal_seven_days_carnival_rule).Forget(); });
    txtTitle->SetText(Localized("seven_days_carnival_x_title", carnival.ActiveEvent()));
    timeRemain->SetData(carnival.GetEventTimeRemain(), {}, true, true);
    goToggleSheetGroup->SetActive(carnival.HasEventSale());
    for (BaseToggleUI* tab : {&*tgQuest, &*tgPack}) {
        tab->onValueChanged.Listen(*this, [this](bool isOn) {
            if (isOn) ShowRows();
        });
    }
    ShowPrizes();
    _day = carnival.GetNumberOfOpenDay();
    ShowDays();
    ShowRows();

    auto redraw = [this] { ShowRows(); };
    WorldMessenger::Listen<ClaimEventQuestRewardMessage>(*this, redraw);
    WorldMessenger::Listen<PurchaseEventPackMessage>(*this, redraw);
    WorldMessenger::Listen<NewEventDayMessage>(*this, [this] { ShowDays(); });
    WorldMessenger::Listen<UpdateActivityPointMessage>(*this, [this] { progress->OnUpdateScore(); });
    WorldMessenger::Listen<ChangeEventMessage>(*this, [] { UIService::CloseAllModals(); });
    co_return;
}

void ModalSevenDaysCarnival::DidPushEnter(const Args&) {
    if (!PlayerService::SevenDaysCarnivalService().IsRunningEvent()) UIService::CloseModal(GetObject());
}

void ModalSevenDaysCarnival::ShowPrizes() {
    auto& carnival = PlayerService::SevenDaysCarnivalService();
    ScoreRewards prizes;
    std::vector<const BigRewardItemConfig*> prizeRows;
    for (const BigRewardItemConfig& row : carnival.GetCurrentBigReward()) {
        prizeRows.push_back(&row);
        prizes.rewards.emplace_back(row.activityPointRequired,
                                    row.rewards.empty() ? ResourceItem() : row.rewards.front().ToResource());
    }
    prizes.GetCurrentScore = [&carnival] { return carnival.GetCurrentActivityPoint(); };
    prizes.GetRewardState = [&carnival, prizeRows](size_t place) {
        return carnival.GetBigRewardState(*prizeRows[place]);
    };
    prizes.ClaimReward = [&carnival, prizeRows](size_t place) {
        return carnival.ClaimBigReward(prizeRows[place]->rewardId);
    };
    progress->InitData(std::move(prizes));
}

void ModalSevenDaysCarnival::ShowDays() {
    const SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    int number = 0;
    for (EventDayToggleUI* toggle :
         _days.Show(static_cast<size_t>(carnival.NumberOfQuestDay()), *day, *days)) {
        ++number;
        toggle->InitToggle(number, number > carnival.GetNumberOfOpenDay());
        toggle->toggle->SetOnOff(number == _day);
        toggle->toggle->onValueChanged.Listen(*this, [this, number](bool isOn) {
            if (isOn) ShowDay(number);
        });
    }
}

void ModalSevenDaysCarnival::ShowDay(int number) {
    _day = number;
    ShowRows();
}

void ModalSevenDaysCarnival::ShowRows() {
    SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    _quests.HideAll();
    _packs.HideAll();
    if (tgPack->IsOn()) {
        std::vector<const EventPackConfig*> packs;
        for (bool isClaimed : {false, true}) {
            for (const EventPackConfig& row : carnival.GetEventPacksByDay(_day)) {
                if (carnival.IsPackClaimed(row.packId) == isClaimed) packs.push_back(&row);
            }
        }
        _packs.Fill(packs, *pack, *rows,
                    [](EventPackUI& row, const EventPackConfig* data) { row.InitPack(*data); });
    } else {
        _quests.Fill(carnival.GetQuestsByDay(_day), *quest, *rows,
                     [](EventQuestUI& row, BaseQuest* data) { row.InitQuest(*data); });
    }
    ShowDots();
}

void ModalSevenDaysCarnival::ShowDots() const {
    const SevenDaysCarnivalService& carnival = PlayerService::SevenDaysCarnivalService();
    notiQuest->SetActive(carnival.CanClaimQuestByDay(_day));
    notiPack->SetActive(carnival.CanClaimPackByDay(_day));
    for (EventDayToggleUI* toggle : _days.All()) toggle->ShowNotify();
}
