#include "game/windows/ui_service.h"

#include "base/messenger.h"
#include "game/core/localize_service.h"

namespace {

template <class... Args>
void Call(const std::function<void(Args...)>& joined, const std::type_identity_t<Args>&... args) {
    if (joined) joined(args...);
}

}

void UIService::ShowToastNotification(std::string content) {
    WorldMessenger::Pub(ShowToastMessage{std::move(content)});
}

void UIService::ShowLogicCodePopup(int logicCode) {
    ShowToastNotification(LocalizeService::GetLocalizedString(fmt::format("logic_code_{}", logicCode)));
}

Task<> UIService::ShowRewards(std::vector<ResourceItem> rewards) {
    const auto& show = Single<WindowCalls>().ShowRewards;
    if (show) co_await show(rewards);
}

void UIService::ShowReward(const ResourceItem& reward) { ShowRewards({reward}).Forget(); }

void UIService::OpenActivityNotEnoughResource(MoneyType moneyType) {
    Call(Single<WindowCalls>().OpenActivityNotEnoughResource, moneyType);
}

void UIService::ShowToastPowerChange(float power) { Call(Single<WindowCalls>().ShowToastPowerChange, power); }

Task<> UIService::OpenLogViewer() {
    const auto& open = Single<WindowCalls>().OpenLogViewer;
    if (open) co_await open();
}

void NotificationService::PushNotification(NotificationType notificationType) {
    Call(Single<WindowCalls>().PushNotification, notificationType);
}

void FlyRewardService::SetupFlyReward(ResourceType type, int targetId) {
    Call(Single<WindowCalls>().SetupFlyReward, type, targetId);
}
