#pragma once
#include "windows/service/dialog_data.h"
#include "windows/service/ui_controller.h"
#include "windows/service/ui_messages.h"
#include "words/resource_item.h"

// Options for opening a window. The defaults fit most windows.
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

// Every feature opens and closes its windows here, by the name of the window and its layer. Errors are thrown
// to the caller. Before the layers exist, nothing opens.
class UIService {
public:
    // False if the game does not have this window or sheet. Then nothing should lead there.
    template <class Type>
    static bool Exists(Type window) {
        return Single<Templates>().Find(ToText(window));
    }

    // ---- screens ----

    static Task<> OpenScreenAsync(ScreenType screenType, Args args = {}, ScreenOptions options = {});
    // Opens a screen, and returns the one that is on top afterwards.
    static Task<StackView*> OpenScreen(ScreenType screenType, Args args = {}, bool playAnimation = false);
    static Task<> CloseScreenAsync(bool playAnimation, Args args = {});
    // Publishes the message of an opened main menu, so that everything that listens to it updates.
    static void PubShowMainMenuScreen();
    template <class T>
    static T* GetScreen(ScreenType type) {
        return FindView<T>(UiConstant::Screens, ToText(type));
    }

    // ---- modals ----

    // Does nothing while the layer is opening or closing another window, so await that first.
    static Task<> OpenModalAsync(ModalType modalType, Args args = {}, ModalOptions options = {});
    // Only publishes CloseModalMessage if the layer "Modals" is empty at once. If the last window closes with
    // an animation, there is no message.
    static void CloseModal(bool playAnimation = true);
    // Closes the top window of the layer that contains `element`.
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
    // Makes the player wait until it is closed.
    static void OpenLoadingActivity();
    static void CloseLoadingActivity();
    template <class T>
    static T* GetActivity(ActivityType type, std::string_view layer = UiConstant::Activities) {
        return FindView<T>(layer, ToText(type));
    }

    // While this is false, the popups that offer packs do not open.
    static bool& canShowActivityPack() { return Single<State>().canShowActivityPack; }
    static constexpr std::array activityTypesPackage = {
        ActivityType::activity_show_starter_pack, ActivityType::activity_show_level_pack,
        ActivityType::activity_show_hero_ads, ActivityType::activity_rate_us};

    // The last call decides: calls are not counted.
    static void SetCanTouchScreen(bool canTouch);

    // ---- dialogs, toasts, rewards ----

    static Task<> OpenModalPopupConfirm(std::function<void()> onClickYes, std::string content,
                                        ConfirmOptions options = {});
    // Opens the same window and waits for the answer: true for its first button, false if it closes in any
    // other way or if the layer does not exist.
    static Task<bool> AskPopupConfirm(std::string content, ConfirmOptions options = {});
    static Task<> OpenModalPopupWarning(std::function<void()> onClickYes, std::string content,
                                        ConfirmOptions options = {});
    // `isShowClose` adds a button for "no". The back key also means "no", unless `isBackNo` is false: for
    // questions where a "no" costs something.
    static Task<> OpenActivityNotiConfirm(std::string title, std::function<void(bool isConfirmed)> onConfirm,
                                          bool isShowClose = false, bool playAnim = true,
                                          bool isBackNo = true);

    // Shows the text beside the tapped widget, or in the middle of the screen.
    static void ShowToastNotification(std::string content, const UiRect* beside = nullptr);
    // Tells the player why something is not possible, with a sound.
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
    // Offers gems for the missing amount. If the currency is not for sale, a toast says that it is missing,
    // and `callBack` gets `false`.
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

// Blocks all touches as long as it exists.
class TouchBlock {
public:
    TouchBlock() { UIService::SetCanTouchScreen(false); }
    ~TouchBlock() { UIService::SetCanTouchScreen(true); }
    TouchBlock(const TouchBlock&) = delete;
};
