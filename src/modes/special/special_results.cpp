#include "modes/special/special_results.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/preview_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/heroes/hero_service.h"
#include "modes/special/manager_mode_special.h"
#include "modes/waves/result_music.h"
#include "player/direction/direction_service.h"
#include "windows/overlays/fly_reward_service.h"
#include "windows/service/ui_service.h"

Task<> ActivityResultSpecial::Initialize(const Args&) {
    PreviewService::ForceClosePreview();
    if (IsMusicOver()) {
        PlayResultMusic(*this, Sound());
    } else {
        AudioUtils::PlayUISound(Sound()).Forget();
    }
    iconHero->sprite =
        LoadSpriteService::LoadHeroIconCampaign(PlayerService::HeroService().GetHeroEquipped());
    LeadToList(*btnBg);
    co_return;
}

bool ActivityResultSpecial::GoBack() {
    if (btnBg->IsInteractable()) btnBg->onClick.Raise();
    return true;
}

// ---- the ways out ----

void ActivityResultSpecial::Lead(BaseButtonUI& button, std::function<void()> way) {
    _buttons.push_back(&button);
    button.onClick.Listen(*this, [this, way = std::move(way)] {
        SetButtons(false);
        way();
    });
}

void ActivityResultSpecial::SetButtons(bool canPress) const {
    for (BaseButtonUI* button : _buttons) button->SetInteractable(canPress, false);
}

void ActivityResultSpecial::LeadToList(BaseButtonUI& button) {
    Lead(button, [this] { LeaveToList().Forget(); });
}

void ActivityResultSpecial::LeadTo(BaseButtonUI& button, DirectionType direction) {
    Lead(button, [this, direction] {
        if (!DirectionService::IsUnlockDirection(direction)) return SetButtons(true);
        CloseBattle();
        DirectionService::GoToFeature(direction, -1);
    });
}

Task<> ActivityResultSpecial::LeaveToList() {
    Handle<ActivityResultSpecial> window(this);
    try {
        co_await UIService::CloseAllModalsAsync();
        co_await OpenList();
    } catch (const std::exception&) {
        if (window) SetButtons(true);
        throw;
    }
    if (window) CloseBattle();
}

void ActivityResultSpecial::CloseBattle() {
    UIService::HideActivity(*ParseEnum<ActivityType>(Key())).Forget();
    // An exploration, which runs in a window, must go on.
    if (dynamic_cast<ManagerModeSpecial*>(ManagerModeBase::instance())) {
        Single<GameplayModeController>().CloseGameplayMode(false);
    }
    AudioUtils::PlayMusic(AudioClipName::bgm, true).Forget();
}

// ---- victory ----

void ActivityWinSpecial::ShowRewards(const std::vector<ResourceItem>& rewards) {
    _rewardItems.Fill(rewards, *itemRewardTemplate, *itemRewardHolder,
                      [](RewardItemUI& view, const ResourceItem& reward) {
                          view.FillData(reward.ResourceType, reward.Id, reward.Quantity);
                          view.GetObject().Find<SpriteView>()->sprite = LoadSpriteService::LoadHolderRarity(
                              ResourceService::GetRarity(reward.ResourceType, reward.Id));
                      });
    if (rewards.empty()) return;
    for (const auto& spark : sparks) spark->sprite = _rewardItems[0].iconReward->sprite;
}

void ActivityWinSpecial::DidExit(const Args& args) {
    constexpr int icons = 10, asShown = -1;
    for (const RewardItemUI* reward : _rewardItems.All()) {
        int before = reward->Type() == ResourceType::money
                         ? PlayerService::MoneyService().GetMoney(static_cast<MoneyType>(reward->Id())) -
                               reward->Value()
                         : asShown;
        FlyRewardService::ShowFlyRewardAnim(reward->Type(), reward->Id(), reward->GetObject().WorldPosition(),
                                            icons, before);
    }
    ActivityResultSpecial::DidExit(args);
}

// ---- defeat ----

Task<> ActivityLoseSpecial::Initialize(const Args& args) {
    co_await ActivityResultSpecial::Initialize(args);
    Way way = GetProgress();
    progressTxt->SetText(Localized("progress_x", way.done, way.all));
    progress->SetValue(static_cast<float>(way.done) / static_cast<float>(way.all));
    LeadTo(*btnGear, DirectionType::equipment);
    LeadTo(*btnStat, DirectionType::skill);
}
