#include "modes/tower/activity_tower.h"

#include "battle/fighters/enemy_config_data.h"
#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/rewards/preview_service.h"
#include "growth/heroes/hero_service.h"
#include "modes/tower/modal_challenge.h"
#include "ui/late_taps.h"
#include "windows/service/ui_service.h"

Task<> ActivityTower::Initialize(const Args& args) {
    if (!args.empty()) {
        btnStart->SetInteractable(false, false);
        WorldMessenger::Listen<ModalType>(*this, [this](ModalType modal) {
            if (modal != ModalType::modal_challenge) return;
            Single<LateTaps>().Begin();
            btnStart->SetInteractable(true, false);
        });
    }
    heroIcon->sprite = LoadSpriteService::LoadHeroIcon(PlayerService::HeroService().GetHeroEquipped());
    posChangeFloor->GetObject().Find<SpriteView>()->sprite = heroIcon->sprite;
    BindButtons();
    FillDataTower();
    SetDataRewards();
    SetAnimEnemy();
    if (_towerService.CanClaimRewardPassLevel()) {
        uiOpenChestTower->FillData([this] { ShowAnimOpenChestDone(); });
    }
    co_return;
}

void ActivityTower::DidEnter(const Args& args) {
    ActivityView::DidEnter(args);
    CheckShowAnimPass();
}

bool ActivityTower::GoBack() {
    if (!uiOpenChestTower->GoBack()) UIService::HideActivity(ActivityType::activity_tower).Forget();
    return true;
}

void ActivityTower::BindButtons() {
    auto open = [this](BaseButtonUI& button, ModalType modal) {
        button.onClick.Listen(*this, [modal] {
            UIService::OpenModalAsync(modal, {}, {.modalLayer = UiConstant::ModalPreview}).Forget();
        });
    };
    open(*btnSetting, ModalType::modal_setting);
    open(*btnInfo, ModalType::modal_stat);
    btnStart->onClick.Listen(*this, [this] { OnStartClicked(); });
    btnShowRewardsPassLevel->onClick.Listen(*this, [this] { OnShowRewardsPassLevelClicked().Forget(); });
    // Closes while clouds cover the screen.
    WorldMessenger::Listen<ScreenType>(*this, [](ScreenType screen) {
        if (screen == ScreenType::screen_tower) {
            UIService::HideActivity(ActivityType::activity_tower, false).Forget();
        }
    });
}

// ---- what it shows ----

void ActivityTower::ShowNames() {
    txtTower->SetText(fmt::format("{} {}", Localized("tower"), _towerService.CurrentLevel()));
    txtFloor->SetText(fmt::format("{} {}", Localized("floor"), _towerService.CurrentFloor()));
}

void ActivityTower::FillDataTower() {
    ShowNames();
    int done = _towerService.CurrentFloor() - 1, all = _towerService.NumberFloor();
    txtProgress->SetText(fmt::format("{}/{}", done, all));
    progressLevel->SetValue(static_cast<float>(done) / static_cast<float>(all));
    posInfoProgress->position.y += widthProgress * static_cast<float>(done);
}

void ActivityTower::SetDataRewards() {
    _rewards.Fill(_towerService.GetRewardsFloor(), *rewardTemplate, *rewardParent,
                  [](ItemReward& cell, ResourceItem& reward) { cell.SetData(reward, {}); });
    std::vector<ResourceItem> chest = _towerService.GetRewardsLevel();
    rewardPassLevel->SetData(chest.front(), {});
}

// Enemies stand by turns in the back row and in the front row. A single enemy is larger and in the middle.
void ActivityTower::SetAnimEnemy() const {
    constexpr float width = 350, widest = 170, depth = 96;
    constexpr float alone = 2.2f, near = 1.1f, far = 0.95f;
    const auto& previews = Single<Tables>().Load<EnemyConfigData>().enemiesPreview;
    const std::vector<int>& ids = _towerService.GetIdEnemiesSpawn();
    for (const auto& preview : enemyPreviews) preview->GetObject().SetActive(false);
    size_t count = std::min(ids.size(), enemyPreviews.size()), behind = count > 1 ? (count + 1) / 2 : 0;
    float step = std::min(widest, width / static_cast<float>(std::max<size_t>(count, 2) - 1));
    for (size_t index = 0; index < count; ++index) {
        bool isBehind = behind > 0 && index % 2 == 0;
        SkeletonView& preview = *enemyPreviews[isBehind ? index / 2 : behind + index / 2];
        float scale =
            AssetLoaderService::LoadSkeletonDataAssetEnemy(previews.GetOrFirst(ids[index]), preview);
        float place = static_cast<float>(index) - static_cast<float>(count - 1) / 2;
        preview.GetObject().SetPosition({place * step, isBehind ? depth : 0});
        preview.GetObject().SetScale(scale * (count == 1 ? alone : isBehind ? far : near));
        preview.GetObject().SetActive(true);
    }
}

// ---- the battle ----

void ActivityTower::OnStartClicked() {
    if (Single<LateTaps>().IsTapLate()) return;
    if (!_towerService.CanSpendTicket()) {
        return UIService::OpenActivity(ActivityType::activity_purchase_ticket_tower).Forget();
    }
    // Keeps both windows open until clouds cover the screen.
    if (auto* challenge = UIService::GetModal<ModalChallenge>(ModalType::modal_challenge)) {
        challenge->OnClose = nullptr;
    }
    _towerService.OpenGamePlayModeTower().Forget();
}

// ---- the chest of the level ----

Task<> ActivityTower::OnShowRewardsPassLevelClicked() {
    constexpr float seconds = 0.75f, shown = 1.5f;
    if (std::exchange(_isShowRewardPassLevel, true)) co_return;
    Object& panel = rewardPassLevelTrans->GetObject();
    auto widen = [&](float from, float to) {
        _panel = TweenValue(Life(), from, to, seconds,
                            [this](float width) { rewardPassLevelTrans->size.x = width; });
    };
    rewardPassLevelTrans->size.x = 1;
    panel.SetActive(true);
    widen(1, widthRewardPass);
    co_await Seconds(seconds + shown, Life());
    PreviewService::ForceClosePreview();
    widen(widthRewardPass, 1);
    co_await Seconds(seconds, Life());
    panel.SetActive(false);
    _isShowRewardPassLevel = false;
}

void ActivityTower::CheckShowAnimPass() {
    if (_towerService.IsShowAnimChangeFloor()) ShowChangeFloor(_towerService.IsLevelJustPassed());
}

void ActivityTower::ShowAnimOpenChestDone() {
    ShowNames();
    ShowChangeFloor(false);
}

void ActivityTower::ShowChangeFloor(bool isChest) {
    constexpr float appear = 0.5f;
    posEnemies->SetScale(0);
    animChangeFloor->SetActive(true);
    passLevelObj->SetActive(isChest);
    _climb.Kill();
    _climb = TweenValue(Life(), posStart->position.y, posEnd->position.y, timeShowChangeFloor,
                        [this](float y) { posChangeFloor->position.y = y; });
    _climb.OnComplete([this] {
        animChangeFloor->SetActive(false);
        _towerService.ShowDoneAnim();
        TweenScale(*posEnemies, {1, 1}, appear);
    });
}
