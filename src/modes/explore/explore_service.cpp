#include "modes/explore/explore_service.h"

#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/energy/energy_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/save/save_files.h"
#include "windows/service/modal_turn.h"

namespace {

int NumberWave() {
    return PlayerService::CampaignService()
        .LevelConfig(ExploreService::CurrentLevelExplore(), false)
        .numberWave;
}

}

// ---- the save ----

void PlayerExploreCollection::InitData(int multiplier, const ResourceItem& reward) {
    IsPlay = true;
    NumberWavePass = 0;
    MultiplierReward = multiplier;
    RewardExplore.clear();
    RewardExploreConfig = reward;
}

void PlayerExploreCollection::SetDoneExplore() {
    IsPlay = false;
    NumberWavePass = 0;
    MultiplierReward = 1;
    RewardExplore.clear();
}

Task<> ExploreService::Initialize() {
    CreateOrLoadPlayerCollection();
    co_return;
}

const ExploreConfigData& ExploreService::Config() { return Single<Tables>().Load<ExploreConfigData>(); }

int ExploreService::CurrentLevelExplore() {
    return std::max(PlayerService::CampaignService().GetLevelPassMax() - 1, 0);
}

std::string ExploreService::BgName() {
    return PlayerService::CampaignService().BgNameCampaign(CurrentLevelExplore());
}

// ---- start ----

bool ExploreService::HaveEnergy(int multiplier) {
    return PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::energy,
                                                           multiplier * ExploreConstant::ENERGY_COST_EXPLORE);
}

bool ExploreService::StartExplore(int multiplier) {
    if (!HaveEnergy(multiplier)) return false;
    Single<SaveFiles>().WriteTogether([&] {
        PlayerService::EnergyService().SpendEnergyOtherSource(
            multiplier * ExploreConstant::ENERGY_COST_EXPLORE, SpendSource::explore,
            fmt::format("x{}", multiplier));
        LoadNewExplore(multiplier);
    });
    return true;
}

void ExploreService::LoadNewExplore(int multiplier) {
    _playerData->InitData(multiplier, GetRewardGeneral(multiplier));
    _currentWave = 0;
    _rewardInWave = 0;
    SavePlayerCollection();
}

// As much as the campaign pays for a run through this level that is lost in the last wave.
ResourceItem ExploreService::GetRewardGeneral(int multiplier) const {
    int waves = NumberWave();
    ResourceItem reward = Single<Tables>().Load<CampaignRewardConfigData>().GetResourceGeneral(
        CurrentLevelExplore(), waves, waves, false);
    int percent = 100 + _playerData->BonusExploreReward +
                  PlayerService::MoneyService().GetValueBonus(static_cast<MoneyType>(reward.Id));
    reward.Quantity = UtilityGame::ToInt(static_cast<float>(percent) / 100 *
                                         static_cast<float>(reward.Quantity * multiplier));
    return reward;
}

// ---- waves ----

void ExploreService::ChangeWaveExplore() {
    ResourceItem earned = GetRewardConfig();
    earned.Quantity = _rewardInWave;
    _playerData->RewardExplore.push_back(earned);
    _playerData->RewardExplore = ResourceService::CombineResources(_playerData->RewardExplore);
    _playerData->NumberWavePass = _currentWave;
    SavePlayerCollection();
    BeginWave();
}

void ExploreService::ResumeExplore() { BeginWave(); }

// Divides the remaining reward by the number of remaining waves. The last waves get what rounding has left
// over.
void ExploreService::BeginWave() {
    _currentWave = _playerData->NumberWavePass + 1;
    int left = GetRewardConfig().Quantity - GetCurrentReward();
    _rewardInWave = left / std::max(NumberWave() - _playerData->NumberWavePass, 1);
}

bool ExploreService::IsDoneExplore() const { return _currentWave >= NumberWave(); }

int ExploreService::GetCurrentReward() const {
    return _playerData->RewardExplore.empty() ? 0 : _playerData->RewardExplore.front().Quantity;
}

std::string ExploreService::GetExploreContent() const {
    return Localized("explore_wave", CurrentLevelExplore(), _currentWave);
}

bool ExploreService::ShowPopUpPlayOldGame() const {
    if (!IsPlayExplore()) return false;
    auto open = [](bool) { OpenModalInTurn(ModalType::modal_explore).Forget(); };
    UIService::OpenActivityNotiConfirm(
        Localized("play_old_explore", CurrentLevelExplore(), _playerData->NumberWavePass + 1), open)
        .Forget();
    return true;
}

// ---- end ----

std::vector<ResourceItem> ExploreService::DoneExplore() {
    return ResourceService::Claim(EarnSource::explore, [this]() -> std::vector<ResourceItem> {
        if (!IsPlayExplore()) return {};
        _playerData->SetDoneExplore();
        SavePlayerCollection();
        _rewardInWave = 0;
        return {GetRewardConfig()};
    });
}

// ---- bonuses of VIP cards ----

void ExploreService::SetSkipExplore(int value) {
    _playerData->CanSkipExplore = value > 0;
    SavePlayerCollection();
}

void ExploreService::SetBonusExploreReward(int value) {
    _playerData->BonusExploreReward = std::max(_playerData->BonusExploreReward + value, 0);
    SavePlayerCollection();
}
