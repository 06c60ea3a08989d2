#include "lobby/shop/chests/activity_open_chest.h"

#include "economy/rewards/item_reward.h"
#include "windows/service/ui_service.h"

Task<> ActivityOpenChest::Initialize(const Args& args) {
    if (const int* idChest = args.Find<int>(0)) _idChest = static_cast<size_t>(*idChest);
    if (const auto* callback = args.Find<std::function<void()>>(1)) _callback = *callback;
    for (size_t index = 0; index < animChests.size(); ++index) {
        animChests[index]->GetObject().SetActive(index == _idChest);
    }
    hurryBtn->onClick.Listen(*this, [this] { GoBack(); });
    co_return;
}

void ActivityOpenChest::DidEnter(const Args&) {
    auto close = [] { UIService::HideActivity(ActivityType::activity_open_chest).Forget(); };
    if (!_callback) return close();
    WorldMessenger::Listen<WillCloseModalShowRewardsMessage>(*this, close);
    SkeletonView& chest = *animChests.at(_idChest);
    chest.onEvent = [this](std::string_view, std::string_view event) {
        if (event == eventOpen) Burst();
    };
    chest.Play(SkeletonView::ACTOR_TRACK, animOpen, false).OnComplete([this, close] {
        constexpr ModalType content = ModalType::modal_show_rewards_special;
        if (!UIService::GetModal<ModalView>(content, UiConstant::ModalPreview)) return close();
        animChests.at(_idChest)->Play(SkeletonView::ACTOR_TRACK, animOpened, true);
    });
}

void ActivityOpenChest::Burst() {
    auto callback = std::exchange(_callback, nullptr);
    if (!callback) return;
    burst->Play();
    light->Play();
    callback();
}

bool ActivityOpenChest::GoBack() {
    constexpr float fast = 4;
    animChests.at(_idChest)->timeScale = fast;
    return true;
}
