#pragma once
#include "windows/service/dialog_data.h"
#include "windows/service/ui_controller.h"
#include "windows/service/ui_messages.h"
#include "words/resource_item.h"

// How a window opens; the usual way needs no word.
struct ScreenOptions {
    bool playAnimation = false;
    bool isPub = true;  // announces the screen when it is open
};

struct ModalOptions {
    std::string_view modalLayer = UiConstant::Modals;
    bool playAnimation = true;
    bool closeWhenClickOnBackDrop = true;
    float backDropAlpha = 0.7f;
    bool canTouchScreen = false;  // while it opens
};

struct ActivityOptions {
    std::string_view layer = UiConstant::Activities;
    bool playAnimation = true;
    bool canTouchScreen = false;  // while it opens; afterwards touches always go through
};

struct ConfirmOptions {
    std::string textYes;  // empty: "confirm" and "no" in the player's language
    std::string textNo;
    std::function<void()> onClickNo;
    bool playAnimation = true;
    bool haveNoButton = true;
    bool reverseButton = false;
    std::string_view layerModal = UiConstant::Modals;
};

// The one place through which every feature opens and closes its windows, by the name of the window and of
// its layer. Failures reach the caller. Before the layers exist nothing opens.
class UIService {
public:
    // False for a window or sheet that the game does not have yet: nothing should lead there.
    template <class Type>
    static bool Exists(Type window) {
        return Single<Templates>().Find(ToText(window));
    }

    // ---- screens ----

    static Task<> OpenScreenAsync(ScreenType screenType, Args args = {}, ScreenOptions options = {});
    // The same, and gives the screen that is on top then.
    static Task<StackView*> OpenScreen(ScreenType screenType, Args args = {}, bool playAnimation = false);
    static Task<> CloseScreenAsync(bool playAnimation, Args args = {});
    // For who wants everything that waits for the main menu to look again.
    static void PubShowMainMenuScreen();
    template <class T>
    static T* GetScreen(ScreenType type) {
        return FindView<T>(UiConstant::Screens, ToText(type));
    }

    // ---- modals ----

    // Does nothing while the layer is opening or closing another one: await that first.
    static Task<> OpenModalAsync(ModalType modalType, Args args = {}, ModalOptions options = {});
    // Announces the closed layer only if "Modals" is empty right away, so not for an animated last one.
    static void CloseModal(bool playAnimation = true);
    // The layer that the element lies in.
    static void CloseModal(const Object& element, bool playAnimation = true);
    static Task<> CloseModalAsync(bool playAnimation = true);
    static Task<> CloseModalPreviewAsync(bool playAnimation = true);
    static Task<> CloseAllModalsAsync();
    static void CloseAllModals(std::string_view modalLayer = UiConstant::Modals);
    static bool IsCloseAllModals(std::string_view modalLayer = UiConstant::Modals);
    template <class T>
    static T* GetModal(ModalType type, std::string_view modalLayer = UiConstant::Modals) {
        return FindView<T>(modalLayer, ToText(type));
    }

    // ---- activities ----

    static Task<> OpenActivity(ActivityType activityType, Args args = {}, ActivityOptions options = {});
    static Task<> HideActivity(ActivityType activityType, bool playAnimation = true,
                               std::string_view layer = UiConstant::Activities);
    static Task<> CloseAllActivitiesAsync(std::string_view layer = UiConstant::Activities);
    static Task<> HideAllActivitiesPack();
    // Lets the player wait, until it is closed.
    static void OpenLoadingActivity();
    static void CloseLoadingActivity();
    template <class T>
    static T* GetActivity(ActivityType type, std::string_view layer = UiConstant::Activities) {
        return FindView<T>(layer, ToText(type));
    }

    // While false the popups that offer packs stay closed.
    static bool& canShowActivityPack() { return Single<State>().canShowActivityPack; }
    static constexpr std::array activityTypesPackage = {
        ActivityType::activity_show_starter_pack, ActivityType::activity_show_level_pack,
        ActivityType::activity_show_hero_ads, ActivityType::activity_rate_us};

    // A switch, not a counter.
    static void SetCanTouchScreen(bool canTouch);

    // ---- dialogs, toasts, rewards ----

    static Task<> OpenModalPopupConfirm(std::function<void()> onClickYes, std::string content,
                                        ConfirmOptions options = {});
    static Task<> OpenModalPopupWarning(std::function<void()> onClickYes, std::string content,
                                        ConfirmOptions options = {});
    // With isShowClose he can say no; the way back says it too, unless isBackNo is false because it costs
    // him something.
    static Task<> OpenActivityNotiConfirm(std::string title, std::function<void(bool isConfirmed)> onConfirm,
                                          bool isShowClose = false, bool playAnim = true,
                                          bool isBackNo = true);

    // Beside what the player has tapped, or in the middle of the screen.
    static void ShowToastNotification(std::string content, const UiRect* beside = nullptr);
    // Says why something cannot be done.
    static void ShowRefusal(std::string content, const UiRect* beside = nullptr);
    static void ShowLogicCodePopup(int logicCode);
    static void ShowToastPowerChange(float power);

    // Nothing opens for an empty list.
    static Task<> ShowRewards(std::vector<ResourceItem> rewards);
    static Task<> ShowRewardsSpecial(std::vector<ResourceItem> rewards);
    static void ShowReward(const ResourceItem& reward);

    static void OpenActivityNotEnoughResource(MoneyType moneyType);
    static void OpenActivityNotEnoughResource(std::vector<MoneyType> moneyTypes);
    static Task<> OpenModalNotEnoughResourceAsync(NotEnoughResourceData data, bool playAnim = true);
    // Offers gems for what is missing, or says in a toast that it is missing and calls back with false.
    static void ShowNotEnoughResource(
        MoneyType currency, int needValue,
        std::function<void(bool isConfirmed, const NotEnoughResourceData&)> onConfirm,
        std::function<void(bool)> callBack = {});

    static Task<> ShowActivityOpenChestShop(int idChest, std::function<void()> callback);
    static Task<> OpenModalReviveHero(ReviveHeroData data, bool playAnim = true);
    static Task<> OpenModalRewardAdCampaign(AdCampaignReward data, bool playAnim = true);

private:
    struct State {
        bool canShowActivityPack = true;
    };

    template <class T>
    static T* FindView(std::string_view layer, const std::string& key) {
        WindowContainer* container = UIController::FindLayer(layer);
        return container ? container->FindView<T>(key) : nullptr;
    }
    static void PubIfModalsAreClosed(std::string_view closedLayer);
    static Task<> CloseModalOf(std::string_view layer, bool playAnimation);
};

// Keeps the player's fingers from everything until it goes.
class TouchBlock {
public:
    TouchBlock() { UIService::SetCanTouchScreen(false); }
    ~TouchBlock() { UIService::SetCanTouchScreen(true); }
    TouchBlock(const TouchBlock&) = delete;
};
