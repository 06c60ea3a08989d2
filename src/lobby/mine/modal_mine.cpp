#include "lobby/mine/modal_mine.h"

#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "core/time/time_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/modal_show_rewards.h"
#include "economy/vip_card/vip_card_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

Task<> ModalMine::Initialize(const Args&) {
    txtNumberAxeAd->SetText(fmt::format("{} x{}", Localized("pick_axe"), _service.GetAxeAdRewards()));
    InitData();
    BindButtons();
    _gameplayMinigame->InitMatrix({.onClickReward = [this] { HandleOnClickReward(); },
                                   .onClickChest = [this] { HandleOnClickChest(); },
                                   .onClickGate = [this] { HandleOnClickGate().Forget(); }});
    // Only now a full stock begins to refill. MoneyChange comes before.
    _gameplayMinigame->onOpen.Listen(*this, [this] { ReloadBtnUI(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::mine_axe) ReloadBtnUI();
    });
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    co_return;
}

void ModalMine::BindButtons() {
    auto open = [this](BaseButtonUI& button, ModalType modal) {
        button.GetObject().SetActive(UIService::Exists(modal));
        button.onClick.Listen(*this, [modal] { UIService::OpenModalAsync(modal).Forget(); });
    };
    open(*btnInstruction, ModalType::modal_mine_instruction);
    open(*btnKartGame, ModalType::modal_lucky_cart);
    btnClose->onClick.Listen(*this, [] { UIService::CloseModal(); });
    btnAdsAxe->onClick.Listen(*this, [this] { _service.WatchAdToClaimAxe(); });
    _autoBtn->onClick.Listen(*this, [this] { OnClickedAutoBtn(); });
    closeAutoMode->onClick.Listen(*this, [this] {
        _service.StopAutoMode();
        closeAutoMode->SetInteractable(false);
    });
}

void ModalMine::InitData() {
    txtLevel->SetText(fmt::format("{} {}", Localized("floor"), _service.GetCurrentFloor()));
    ReloadBtnUI();
}

void ModalMine::ReloadBtnUI() {
    bool canWatchAd = _service.CanWatchAdToClaim();
    btnAdsAxe->GetObject().SetActive(canWatchAd);
    infoAxe->SetActive(!canWatchAd);
    txtIndexCollectAd->SetText(_service.GetIndexAdString());
    txtNumberAxe->SetText(fmt::format("{}/{}", UtilityGame::ToSuffixString(_service.GetNumberAxe(), true),
                                      _service.GetMaxAxe()));
    cooldownInfo->SetActive(_service.IsRegenKey());
    TimeSpan remain = std::max(_service.GetRemainTimeToRegenKey(), TimeSpan());
    infoTxtTimeRegenAxe->SetText(TimeExtension::ToStringForDisplay(remain, false, false));
}

// ---- rewards ----

void ModalMine::HandleOnClickReward() {
    UIService::ShowRewards(_service.ClaimAllRewardsOpened()).Forget();
    _gameplayMinigame->ShowData();
}

void ModalMine::HandleOnClickChest() {
    // For chests that are one, two or three cells wide.
    constexpr std::array kinds = {"silver", "gold", "violet"};
    const MineFloorChestConfig& chest = _service.GetChestConfig();
    std::string kind = kinds[static_cast<size_t>(std::clamp(chest.chestSizeX, 1, 3) - 1)];
    _openChestUI->InitData(_service.GenerateRandomBool(), chest.chestStartGrade,
                           "chest_spine_" + kind + "_SkeletonData", [this] { HandleOnClaimChestReward(); });
}

void ModalMine::HandleOnClaimChestReward() {
    UIService::ShowRewards(_service.ClaimChestReward()).Forget();
    _gameplayMinigame->ShowData();
}

// ---- the next floor ----

// Claims the rewards that are still uncovered, and shows them before the floor changes. A pickaxe that still
// swings can uncover another one in the meantime.
Task<> ModalMine::HandleOnClickGate() {
    std::vector<ResourceItem> rewards = _service.ClaimAllRewardsOpened();
    _gameplayMinigame->ShowData();
    _gameplayMinigame->gateButton->SetInteractable(false, false);
    bool isShown = !rewards.empty();
    Handle<ModalMine> self(this);
    co_await UIService::ShowRewards(std::move(rewards));
    if (!self) co_return;
    auto* window = isShown ? UIService::GetModal<ModalShowRewards>(ModalType::modal_show_rewards,
                                                                   UiConstant::ModalPreview)
                           : nullptr;
    if (!window) co_return OnUnlockNewRoom();
    window->OnCleanUp = [self] {
        if (self) self->HandleOnClickGate().Forget();
    };
}

void ModalMine::OnUnlockNewRoom() {
    constexpr float byHand = 0.75f, byItself = 0.25f;
    _service.UnlockNewRoom();
    InitData();
    // Auto mode goes on behind other windows, for example behind the lucky carts. No clouds pass over those.
    if (UIController::FindStack(UiConstant::Modals)->Top() != this) return _gameplayMinigame->ShowData();
    _blockClick->SetActive(true);
    float seconds = _service.IsAuto() ? byItself : byHand;
    _gameplayMinigame->ReloadData(seconds);
    WorldMessenger::Pub(
        TransitionMessageSetUpTime{seconds, seconds, seconds, seconds, [self = Handle<ModalMine>(this)] {
                                       if (self) self->_blockClick->SetActive(false);
                                   }});
}

// ---- auto mode ----

void ModalMine::OnClickedAutoBtn() {
    const UnlockFeatureService& features = PlayerService::UnlockFeatureService();
    if (!features.IsUnlocked(FeatureType::vip_card)) {
        UIService::ShowToastNotification(features.GetConditionDescription(FeatureType::vip_card));
    } else if (PlayerService::VipCardService().IsHaveVipCard(VipCardType::mine)) {
        PlayAutoTower();
    } else {
        UIService::OpenModalAsync(ModalType::modal_vip_card, Args(true)).Forget();
    }
}

void ModalMine::PlayAutoTower() {
    if (!_service.CanAuto()) return UIService::ShowLogicCodePopup(ToNumber(LogicCode::NOT_ENOUGH_RESOURCES));
    ShowAuto(true);
    _service
        .AutoOpen(
            Component::Life(), [this] { OnUnlockNewRoom(); }, [this] { OnAutoCompleted(); },
            [this](const std::vector<Array2DIndex>& indexes) { _gameplayMinigame->OpenIndexes(indexes); })
        .Forget();
}

void ModalMine::OnAutoCompleted() {
    ShowAuto(false);
    UIService::ShowRewards(_service.TakeAutoRewards()).Forget();
    InitData();
    _gameplayMinigame->ShowData();
}

// Auto mode ends with the window, but the player still sees what it has earned.
void ModalMine::WillPopExit(const Args&) {
    _service.StopAutoMode();
    UIService::ShowRewards(_service.TakeAutoRewards()).Forget();
}

void ModalMine::ShowAuto(bool isOn) {
    autoModeButton->SetActive(isOn);
    closeAutoMode->SetInteractable(true);
    _autoBtn->GetObject().SetActive(!isOn);
}
