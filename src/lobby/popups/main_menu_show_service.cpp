#include "lobby/popups/main_menu_show_service.h"

#include "engine/tables.h"
#include "lobby/daily_reward/daily_reward_service.h"
#include "lobby/endless_sale/endless_sale_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

Task<> MainMenuShowService::Initialize() {
    _config = &Single<Tables>().Load<MainMenuShowDataConfig>();
    CreateOrLoadPlayerCollection();
    LoadData();
    RenewDaily(&PlayerMainMenuShowCollection::TimeRefresh);
    WorldMessenger::Sub<UnlockNewFeatureMessage>([this](const UnlockNewFeatureMessage& message) {
        Arm(message.FeatureType);
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<EndlessStartMessage>([this](const EndlessStartMessage& message) {
        SetShowFeatureEndless(FeatureType::endless_sale, true, message.packType);
    }).AddTo(_subscriptions);
    co_return;
}

void MainMenuShowService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    _endlessTypeShows.clear();
    LoadData();
}

// ---- what is due ----

void MainMenuShowService::LoadData() {
    for (const MainMenuShowConfig& row : _config->mainMenuShowConfigs) {
        if (PlayerService::UnlockFeatureService().IsUnlocked(row.featureType)) Arm(row.featureType);
    }
}

// Makes a window due, unless it has been due before. The window for chains of offers becomes due when a chain
// opens.
void MainMenuShowService::Arm(FeatureType featureType) {
    bool isNew = _config->mainMenuShowConfigs.Find(featureType) && featureType != FeatureType::endless_sale &&
                 !_playerData->FeatureShows.Contains(featureType);
    if (isNew) SetShowFeature(featureType, true);
}

void MainMenuShowService::OnNewDay(bool) {
    for (auto& [feature, isShow] : _playerData->FeatureShows) {
        const MainMenuShowConfig* row = _config->mainMenuShowConfigs.Find(feature);
        if (row && row->isDaily) isShow = true;
    }
}

bool MainMenuShowService::IsShow(FeatureType featureType) const {
    const bool* isShow = _playerData->FeatureShows.Find(featureType);
    return isShow && *isShow;
}

bool MainMenuShowService::IsShowEndless(EndlessType type) const {
    return std::ranges::count(_endlessTypeShows, type) && IsShow(FeatureType::endless_sale);
}

void MainMenuShowService::SetShowFeature(FeatureType featureType, bool isShow) {
    _playerData->FeatureShows[featureType] = isShow;
    SavePlayerCollection();
}

void MainMenuShowService::SetShowFeatureEndless(FeatureType featureType, bool isShow, EndlessType type) {
    if (!std::ranges::count(_endlessTypeShows, type)) _endlessTypeShows.push_back(type);
    SetShowFeature(featureType, isShow);
}

// ---- showing it ----

bool MainMenuShowService::CanOpen(const MainMenuShowConfig& row) const {
    if (!UIService::Exists(row.targetShow)) return false;
    switch (row.featureType) {
        case FeatureType::quest: return false;
        // After a restart it is not known which chain was due. The window waits until another chain opens.
        case FeatureType::endless_sale:
            return !_endlessTypeShows.empty() && PlayerService::EndlessSaleService().HaveEndlessPack();
        case FeatureType::daily_reward: return PlayerService::DailyRewardService().CanClaim();
        default: return true;
    }
}

bool MainMenuShowService::ShowMainMenu() {
    for (const auto& [feature, isShow] : _playerData->FeatureShows) {
        const MainMenuShowConfig* row = _config->mainMenuShowConfigs.Find(feature);
        if (!isShow || !row || !CanOpen(*row)) continue;
        SetShowFeature(feature, false);
        Args args;
        if (row->target >= 0) args = Args(row->target);
        if (feature == FeatureType::endless_sale) args = Args(_endlessTypeShows.back());
        UIService::OpenModalAsync(row->targetShow, std::move(args), {.modalLayer = row->layerUi}).Forget();
        return true;
    }
    return false;
}
