#include "modes/tower/ui_open_chest_tower.h"

#include "core/text/localize_service.h"
#include "modes/tower/tower_service.h"
#include "windows/service/ui_service.h"

void UIOpenChestTower::Created() {
    btnClaim->onClick.Listen(*this, [this] { ShowAnimOpenChest(); });
    btnClose->onClick.Listen(*this, [this] { OnCloseClicked(); });
}

void UIOpenChestTower::FillData(std::function<void()> chestOpenDone) {
    _openChestDone = std::move(chestOpenDone);
    txtTower->SetText(
        fmt::format("{} {}", Localized("tower"), PlayerService::TowerService().CurrentLevel() - 1));
    for (BaseButtonUI* button : {&*btnClaim, &*btnClose}) button->SetInteractable(true, false);
    GetObject().SetScale(1);
    GetObject().SetActive(true);
}

// The reward is paid before the animation: the player can leave while the chest opens.
void UIOpenChestTower::ShowAnimOpenChest() {
    for (BaseButtonUI* button : {&*btnClaim, &*btnClose}) button->SetInteractable(false, false);
    btnClaim->GetObject().SetActive(false);
    AudioUtils::PlayUISound(AudioClipName::chest_open).Forget();
    std::vector<ResourceItem> rewards = PlayerService::TowerService().ClaimRewardPassLevel();
    skeletonChest->Play(SkeletonView::ACTOR_TRACK, animOpen, false).OnComplete([this, rewards] {
        skeletonChest->Play(SkeletonView::ACTOR_TRACK, animOpenLoop, true);
        GetObject().SetActive(false);
        UIService::ShowRewards(rewards).Forget();
        _openChestDone();
    });
}

void UIOpenChestTower::OnCloseClicked() {
    constexpr float seconds = 0.5f;
    for (BaseButtonUI* button : {&*btnClaim, &*btnClose}) button->SetInteractable(false, false);
    _leave = TweenScale(GetObject(), {}, seconds);
    _leave.SetClock(TimeKind::Real).OnComplete([this] { GetObject().SetActive(false); });
}

bool UIOpenChestTower::GoBack() {
    if (!GetObject().IsActive()) return false;
    if (btnClose->IsInteractable()) OnCloseClicked();
    return true;
}
