#pragma once
#include "economy/rewards/show_item_rewards.h"
#include "lobby/quests/bonus_quest_reward_ui.h"
#include "lobby/seven_days_carnival/seven_days_carnival_service.h"
#include "ui/navigation/window_view.h"
#include "windows/overlays/fly_reward_service.h"
#include "windows/widgets/base_toggle_ui.h"
#include "windows/widgets/time_remain_ui.h"

// The icon of an activity point has arrived.
struct UpdateActivityPointMessage {};

// The place to which icons of activity points fly.
class IconActivityPointUI : public Component, public IFlyReward {
public:
    void Enabled() override { FlyRewardService::RegisterRewardType(*this); }
    void Disabled() override { FlyRewardService::UnRegisterRewardType(*this); }

    ::ResourceType ResourceType() const override { return ::ResourceType::carnival_activity_point; }
    int TargetId() const override { return -1; }
    const Sprite* Icon() const override;
    Vector2 EndPos() const override { return GetObject().WorldPosition(); }
    Vector2 IconSize() const override { return GetObject().Find<UiRect>()->size; }
    float ScaleEnd() const override { return 1.2f; }
    void SetupFly() override {}
    void OnStartFly(int) override {}
    void OnReachTarget() override { WorldMessenger::Pub(UpdateActivityPointMessage()); }
    const Mortal* HandleOwner() const override { return Component::HandleOwner(); }
};

// The button of a day.
class EventDayToggleUI : public Component {
public:
    Part<BaseToggleUI> toggle;
    Part<BaseButtonUI> btnLock;  // covers a day that is not open yet
    Part<Label> txtDes;
    Part<Object> goNotify;

    void Created() override;
    void InitToggle(int day, bool isLock);
    void ShowNotify();

    FIELDS(toggle, btnLock, txtDes, goNotify)

private:
    int _day = 1;
};

class EventQuestUI : public Component {
public:
    Part<Label> txtQuestDes, txtProgress;
    Part<ProgressBar> progress;
    Part<BaseButtonUI> btnClaim, btnGo, btnCheatDone;
    Part<ShowItemRewards> itemRewards;
    std::vector<Part<Object>> claimableObj, goClaimed;  // shown only in this state

    void Created() override;
    void InitQuest(BaseQuest& quest);

    FIELDS(txtQuestDes, txtProgress, progress, btnClaim, btnGo, btnCheatDone, itemRewards, claimableObj,
           goClaimed)

private:
    Handle<BaseQuest> _quest;
};

class EventPackUI : public Component {
public:
    Part<Label> txtPackDes;
    Part<BaseButtonUI> btnClaim, btnBuy;
    Part<ShowItemRewards> itemRewards;
    Part<Object> freeObj;  // background of a free pack
    Part<Object> goClaimed;

    void Created() override;
    void InitPack(const EventPackConfig& pack);

    FIELDS(txtPackDes, btnClaim, btnBuy, itemRewards, freeObj, goClaimed)

private:
    std::string _packId;
};

// Shows the prizes of the event, and the quests or packs of one day. Closes when the event ends.
class ModalSevenDaysCarnival : public ModalView {
public:
    Part<Label> txtTitle;
    Part<TimeRemainUI> timeRemain;
    Part<BaseButtonUI> btnDetail;
    Part<BonusQuestRewardUI> progress;
    Part<EventDayToggleUI> day;  // hidden templates for days, quests and packs
    Part<EventQuestUI> quest;
    Part<EventPackUI> pack;
    Part<Object> days, rows;
    Part<Object> goToggleSheetGroup;  // the tabs for quests and packs
    Part<BaseToggleUI> tgQuest, tgPack;
    Part<Object> notiQuest, notiPack;

    Task<> Initialize(const Args& args) override;
    void DidPushEnter(const Args& args) override;

    FIELDS(txtTitle, timeRemain, btnDetail, progress, day, quest, pack, days, rows, goToggleSheetGroup,
           tgQuest, tgPack, notiQuest, notiPack)

private:
    void ShowPrizes();
    void ShowDays();
    void ShowDay(int day);
    void ShowRows();
    void ShowDots() const;

    int _day = 1;
    WidgetList<EventDayToggleUI> _days;
    WidgetList<EventQuestUI> _quests;
    WidgetList<EventPackUI> _packs;
};
