#include "economy/rewards/modal_show_rewards.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "core/sound/audio_utils.h"
#include "ui/late_taps.h"
#include "windows/service/ui_service.h"

Task<> ModalShowRewards::Initialize(const Args& args) {
    if (args.empty()) co_return;
    if (Single<GameplayModeController>().IsFight()) _hold.emplace();
    std::tie(_rewards) = args.Read<std::vector<ResourceItem>>();
    if (const auto* title = args.Find<std::string>(1)) txtTitle->SetText(*title);
    if (skippable) btnSkipAnim->onClick.Listen(*this, [this] { OnClickedSkip(); });
    AudioUtils::PlayUISound(AudioClipName::show_rewards).Forget();
    blockObj->SetActive(true);
    ShowContent();
}

void ModalShowRewards::ShowContent() {
    constexpr size_t inRow = 5, mostRows = 2;
    size_t count = _rewards.size();
    bool isLong = count > inRow * mostRows, isShort = count > 1 && !isLong;
    contentScroll->GetObject().SetActive(isLong);
    contentShort->GetObject().SetActive(isShort);
    contentOneItem->GetObject().SetActive(count <= 1);
    if (isLong) {
        showItemRewardsScroll->ShowRewards(_rewards, [this] { OnShowComplete(); });
    } else if (isShort) {
        contentShort->size.y = _shortHeight + spacingAdd * static_cast<float>((count - 1) / inRow);
        showItemRewardsShort->ShowRewards(_rewards, [this] { OnShowComplete(); });
    } else {
        showItemRewardShort->ShowData(_rewards, false, true);
    }
}

// A single reward has no animation to skip, so a tap on it closes the window, like a tap beside it.
void ModalShowRewards::OnClickedSkip() {
    if (_rewards.size() > 1) {
        showItemRewardsScroll->Skip();
    } else {
        UIService::CloseModal(GetObject());
    }
}

void ModalShowRewards::WillPopExit(const Args&) {
    Single<LateTaps>().Begin();
    WorldMessenger::Pub(WillCloseModalShowRewardsMessage());
}

void ModalShowRewards::Cleanup() {
    if (OnCleanUp) OnCleanUp();
}

Task<> ModalShowUnlockItem::Initialize(const Args& args) {
    if (args.empty()) co_return;
    auto [icon, title] = args.Read<const Sprite*, std::string>();
    iconWeaponUnlock->sprite = icon;
    txtTitle->SetText(title);
}
