#include "windows/service/ui_service.h"

#include "base/messenger.h"
#include "core/sound/audio_utils.h"
#include "core/text/localize_service.h"
#include "windows/service/activity_stop_touch_screen.h"
#include "windows/service/modal_turn.h"
#include "words/result_code.h"

// ---- screens ----

Task<> UIService::OpenScreenAsync(ScreenType screenType, Args args, ScreenOptions options) {
    StackContainer* screens = UIController::FindStack(UiConstant::Screens);
    if (!screens) co_return;
    co_await screens->Push(ToText(screenType), std::move(args), {.playAnimation = options.playAnimation});
    if (options.isPub) WorldMessenger::Pub(screenType);
}

Task<StackView*> UIService::OpenScreen(ScreenType screenType, Args args, bool playAnimation) {
    co_await OpenScreenAsync(screenType, std::move(args), {.playAnimation = playAnimation});
    StackContainer* screens = UIController::FindStack(UiConstant::Screens);
    co_return screens ? screens->Top() : nullptr;
}

Task<> UIService::CloseScreenAsync(bool playAnimation, Args args) {
    if (StackContainer* screens = UIController::FindStack(UiConstant::Screens)) {
        co_await screens->Pop(playAnimation, std::move(args));
    }
}

void UIService::PubShowMainMenuScreen() { WorldMessenger::Pub(ScreenType::screen_main_menu); }

// ---- modals ----

Task<> UIService::OpenModalAsync(ModalType modalType, Args args, ModalOptions options) {
    StackContainer* layer = UIController::FindStack(options.modalLayer);
    if (!layer || layer->IsInTransition()) co_return;
    {
        std::optional<TouchBlock> block;
        if (!options.canTouchScreen) block.emplace();
        co_await layer->Push(
            ToText(modalType), std::move(args),
            {options.playAnimation, options.closeWhenClickOnBackDrop, options.backDropAlpha});
    }
    WorldMessenger::Pub(modalType);
}

void UIService::PubIfModalsAreClosed(std::string_view closedLayer) {
    if (IsCloseAllModals()) WorldMessenger::Pub(CloseModalMessage{std::string(closedLayer)});
}

void UIService::CloseModal(bool playAnimation) {
    StackContainer* modals = UIController::FindStack(UiConstant::Modals);
    if (!modals) return;
    modals->Pop(playAnimation).Forget();
    PubIfModalsAreClosed(UiConstant::Modals);
}

void UIService::CloseModal(const Object& element, bool playAnimation) {
    auto* layer = element.FindInParents<StackContainer>();
    if (!layer) return;
    layer->Pop(playAnimation).Forget();
    PubIfModalsAreClosed(layer->GetObject().Name());
}

Task<> UIService::CloseModalOf(std::string_view layer, bool playAnimation) {
    StackContainer* modals = UIController::FindStack(layer);
    if (!modals) co_return;
    co_await modals->Pop(playAnimation);
    if (IsCloseAllModals(layer)) WorldMessenger::Pub(CloseModalMessage{std::string(layer)});
}

Task<> UIService::CloseModalAsync(bool playAnimation) {
    return CloseModalOf(UiConstant::Modals, playAnimation);
}

Task<> UIService::CloseModalPreviewAsync(bool playAnimation) {
    return CloseModalOf(UiConstant::ModalPreview, playAnimation);
}

Task<> UIService::CloseAllModalsAsync() {
    if (StackContainer* modals = UIController::FindStack(UiConstant::Modals)) {
        for (size_t left = modals->Entries().size(); left > 0; --left) co_await modals->Pop(false);
    }
    WorldMessenger::Pub(CloseModalMessage{std::string(UiConstant::Modals)});
}

void UIService::CloseAllModals(std::string_view modalLayer) {
    StackContainer* modals = UIController::FindStack(modalLayer);
    for (size_t left = modals ? modals->Entries().size() : 0; left > 0; --left) modals->Pop(false).Forget();
}

bool UIService::IsCloseAllModals(std::string_view modalLayer) {
    const WindowContainer* modals = UIController::FindLayer(modalLayer);
    return !modals || modals->Entries().empty();
}

// ---- activities ----

Task<> UIService::OpenActivity(ActivityType activityType, Args args, ActivityOptions options) {
    bool isPack = std::ranges::find(activityTypesPackage, activityType) != activityTypesPackage.end();
    if (isPack && !canShowActivityPack()) co_return;
    ActivityContainer* layer = UIController::FindActivities(options.layer);
    if (!layer) co_return;
    std::optional<TouchBlock> block;
    if (!options.canTouchScreen) block.emplace();
    co_await layer->Show(ToText(activityType), std::move(args), options.playAnimation);
    SetCanTouchScreen(true);
}

Task<> UIService::HideActivity(ActivityType activityType, bool playAnimation, std::string_view layer) {
    if (ActivityContainer* activities = UIController::FindActivities(layer)) {
        co_await activities->Hide(ToText(activityType), playAnimation);
    }
}

Task<> UIService::CloseAllActivitiesAsync(std::string_view layer) {
    ActivityContainer* activities = UIController::FindActivities(layer);
    if (!activities) co_return;
    std::vector<std::string> keys;
    for (const auto& entry : activities->Entries()) keys.push_back(entry.key);
    for (const std::string& key : keys) co_await activities->Hide(key, false);
}

Task<> UIService::HideAllActivitiesPack() {
    for (ActivityType type : activityTypesPackage) co_await HideActivity(type, false);
}

void UIService::OpenLoadingActivity() {
    if (ActivityContainer* layer = UIController::FindActivities(UiConstant::ActivitiesNotification)) {
        layer->Show(ToText(ActivityType::activity_loading), {}, false).Forget();
    }
}

void UIService::CloseLoadingActivity() {
    HideActivity(ActivityType::activity_loading, false, UiConstant::ActivitiesNotification).Forget();
}

void UIService::SetCanTouchScreen(bool canTouch) {
    auto* blocker = GetActivity<ActivityStopTouchScreen>(ActivityType::activity_stop_touch_screen,
                                                         UiConstant::ActivityStopTouchScreen);
    if (blocker) blocker->SetCanTouchScreen(canTouch);
}

// ---- dialogs, toasts, rewards ----

namespace {

Task<> PushPopup(std::string_view layer, ModalType popup, ModalConfirmData data, bool playAnimation) {
    StackContainer* modals = UIController::FindStack(layer);
    if (!modals) co_return;
    TouchBlock block;  // a second tap on the same button would ask again
    co_await modals->Push(ToText(popup), Args(std::move(data)), {.playAnimation = playAnimation});
}

}

Task<> UIService::OpenModalPopupConfirm(std::function<void()> onClickYes, std::string content,
                                        ConfirmOptions options) {
    ModalConfirmData data{
        .title = Localized(LocalizeConstant::NOTICE),
        .content = std::move(content),
        .onYesClick = std::move(onClickYes),
        .onNoClick = std::move(options.onClickNo),
        .textYes = options.textYes.empty() ? Localized(LocalizeConstant::CONFIRM) : options.textYes,
        .textNo = options.textNo.empty() ? Localized(LocalizeConstant::NO) : options.textNo,
        .haveNoButton = options.haveNoButton,
        .reverseButton = options.reverseButton};
    return PushPopup(options.layerModal, ModalType::modal_pop_up_confirm, std::move(data),
                     options.playAnimation);
}

Task<bool> UIService::AskPopupConfirm(std::string content, ConfirmOptions options) {
    if (!UIController::FindLayer(options.layerModal)) co_return false;
    Completion<bool> answer;
    options.onClickNo = [answer] { answer.Set(false); };
    co_await OpenModalPopupConfirm([answer] { answer.Set(true); }, std::move(content), options);
    bool isYes = co_await answer.Result();
    co_return isYes;
}

Task<> UIService::OpenModalPopupWarning(std::function<void()> onClickYes, std::string content,
                                        ConfirmOptions options) {
    ModalConfirmData data{.title = Localized(LocalizeConstant::WARNING),
                          .content = std::move(content),
                          .onYesClick = std::move(onClickYes),
                          .onNoClick = std::move(options.onClickNo),
                          .textYes = Localized(LocalizeConstant::CONFIRM),
                          .textNo = Localized(LocalizeConstant::CANCEL),
                          .haveNoButton = options.haveNoButton,
                          .reverseButton = options.reverseButton};
    return PushPopup(UiConstant::ModalPreview, ModalType::modal_pop_up_warning, std::move(data),
                     options.playAnimation);
}

Task<> UIService::OpenActivityNotiConfirm(std::string title, std::function<void(bool)> onConfirm,
                                          bool isShowClose, bool playAnim, bool isBackNo) {
    return OpenActivity(ActivityType::activity_confirm_noti,
                        Args(std::move(title), std::move(onConfirm), isShowClose, isBackNo),
                        {.playAnimation = playAnim});
}

void UIService::ShowToastNotification(std::string content, const UiRect* beside) {
    WorldMessenger::Pub(ShowToastMessage{std::move(content), beside});
}

void UIService::ShowRefusal(std::string content, const UiRect* beside) {
    ShowToastNotification(std::move(content), beside);
    AudioUtils::PlayUISound(AudioClipName::refuse).Forget();
}

void UIService::ShowLogicCodePopup(int logicCode) {
    std::string content = Localized(fmt::format("logic_code_{}", logicCode));
    logicCode == ToNumber(LogicCode::SUCCESS) ? ShowToastNotification(std::move(content))
                                              : ShowRefusal(std::move(content));
}

void UIService::ShowToastPowerChange(float power) { WorldMessenger::Pub(ShowPowerMessage{power}); }

namespace {

// Waits for its turn, since the window must not be left out: the counters expect its icons.
Task<> OpenRewards(ModalType window, std::vector<ResourceItem> rewards, float backDropAlpha) {
    if (rewards.empty()) co_return;
    co_await OpenModalInTurn(
        window, Args(std::move(rewards)),
        {.modalLayer = UiConstant::ModalPreview, .playAnimation = false, .backDropAlpha = backDropAlpha});
}

}

Task<> UIService::ShowRewards(std::vector<ResourceItem> rewards) {
    return OpenRewards(ModalType::modal_show_rewards, std::move(rewards), 0.7f);
}

Task<> UIService::ShowRewardsSpecial(std::vector<ResourceItem> rewards) {
    return OpenRewards(ModalType::modal_show_rewards_special, std::move(rewards), 0);
}

void UIService::ShowReward(const ResourceItem& reward) { ShowRewards({reward}).Forget(); }

void UIService::OpenActivityNotEnoughResource(MoneyType moneyType) {
    OpenActivity(ActivityType::activity_not_enough_resource, Args(moneyType), {.playAnimation = false})
        .Forget();
}

void UIService::OpenActivityNotEnoughResource(std::vector<MoneyType> moneyTypes) {
    OpenActivity(ActivityType::activity_not_enough_resource, Args(std::move(moneyTypes)),
                 {.playAnimation = false})
        .Forget();
}

Task<> UIService::OpenModalNotEnoughResourceAsync(NotEnoughResourceData data, bool playAnim) {
    return OpenModalAsync(ModalType::modal_not_enough_resource, Args(std::move(data)),
                          {.playAnimation = playAnim});
}

void UIService::ShowNotEnoughResource(MoneyType currency, int needValue,
                                      std::function<void(bool, const NotEnoughResourceData&)> onConfirm,
                                      std::function<void(bool)> callBack) {
    WorldMessenger::Pub(
        NotEnoughResourceMessage{currency, needValue, std::move(onConfirm), std::move(callBack)});
}

Task<> UIService::ShowActivityOpenChestShop(int idChest, std::function<void()> callback) {
    return OpenActivity(ActivityType::activity_open_chest, Args(idChest, std::move(callback)));
}

Task<> UIService::OpenModalReviveHero(ReviveHeroData data, bool playAnim) {
    return OpenModalAsync(ModalType::modal_revive_hero, Args(std::move(data)), {.playAnimation = playAnim});
}

Task<> UIService::OpenModalRewardAdCampaign(AdCampaignReward data, bool playAnim) {
    return OpenModalAsync(ModalType::modal_reward_ads_campaign, Args(std::move(data)),
                          {.playAnimation = playAnim});
}
