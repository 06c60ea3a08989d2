#include "economy/energy/energy_service.h"

#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/save/player_save_load_service.h"
#include "player/save/save_files.h"
#include "windows/overlays/fly_reward_service.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

void EnergyDataConfig::Loaded() {
    if (energyGemCost.empty()) throw RecordError("energyGemCost needs at least one price");
    for (const EnergyClaimConfig& row : energyClaimConfig) _claims.emplace(row.energyClaimType, row);
    for (const EnergyConfigByRank& row : energyConfigByRanks) {
        if (row.refillSpeed < 1) throw RecordError(ToText(row.playerRank) + " needs a refillSpeed");
        _ranks.emplace(row.playerRank, row);
    }
    if (_claims.size() < EnumList<EnergyClaimType>::items.size() ||
        _ranks.size() < EnumList<PlayerRank>::items.size()) {
        throw RecordError("every rank and every kind of claim needs a row");
    }
}

Task<> EnergyService::Initialize() {
    _config = &Single<Tables>().Load<EnergyDataConfig>();
    CreateOrLoadPlayerCollection();
    AddEnergyOffline();
    CheckUpdateRealTime();
    RenewDaily(&PlayerEnergyCollection::TimeRefresh, MessageConstant::FIRST_ORDER);
    _rankUp = WorldMessenger::Sub<RankUpMessage>(this, &EnergyService::OnRankUp);
    co_return;
}

void EnergyService::FillNewCollection() {
    if (CanAddEnergy()) PlayerService::MoneyService().SetMoney(MoneyType::energy, GetEnergyMax());
    _playerData->TimeRefresh = TimeService::TodayMidnight();
    SavePlayerCollection();
}

void EnergyService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    AddEnergyOffline();
    CheckUpdateRealTime();
}

const EnergyConfigByRank& EnergyService::CurrentRank() const {
    return _config->GetRank(Single<FeatureCalls>().GetPlayerRank());
}

int EnergyService::GetEnergy() const { return PlayerService::MoneyService().GetMoney(MoneyType::energy); }

void EnergyService::CheckUpdateRealTime() {
    if (!CanAddEnergy()) {
        if (std::exchange(_isRegistered, false)) Single<TimeUpdateService>().RemoveUpdateRealTime(*this);
        WorldMessenger::Pub(EnergyFullMessage());
    } else if (!std::exchange(_isRegistered, true)) {
        Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    }
}

int EnergyService::Refill(TimeSpan elapsed) {
    int64_t units = std::min<int64_t>(elapsed.ticks / RefillInterval().ticks, GetEnergyMax() - GetEnergy());
    AddEnergy(static_cast<int>(units), EarnSource::energy_refill, "", ResourceFromType::normal);
    return static_cast<int>(units);
}

void EnergyService::UpdateRealTime(float) {
    CheckUpdateRealTime();
    if (!_isRegistered) return;
    TimeSpan elapsed = _playerData->EnergyUpdateTime.Elapsed();
    WorldMessenger::Pub(EnergyCooldownMessage{RefillInterval() - elapsed});
    if (elapsed < RefillInterval()) return;
    Refill(elapsed);
    _playerData->EnergyUpdateTime = TimeService::CurrentTime();
    SavePlayerCollection();
}

void EnergyService::AddEnergyOffline() {
    if (!CanAddEnergy()) return;
    TimeSpan elapsed = _playerData->EnergyUpdateTime.Elapsed();
    if (elapsed < RefillInterval()) return;
    TimeSpan used = RefillInterval() * Refill(elapsed);
    // Below the cap the interval that has begun goes on.
    DateTime now = TimeService::CurrentTime();
    _playerData->EnergyUpdateTime = CanAddEnergy() ? now - elapsed + used : now;
    SavePlayerCollection();
}

void EnergyService::SpendEnergy(SpendSource spendSource, const std::string& sourceId) {
    SpendEnergyOtherSource(GetEnergyCost(), spendSource, sourceId);
}

void EnergyService::SpendEnergyOtherSource(int energy, SpendSource spendSource, const std::string& sourceId) {
    PlayerService::MoneyService().SubMoney(MoneyType::energy, energy, spendSource, sourceId, true);
    if (CanAddEnergy() && !_isRegistered) _playerData->EnergyUpdateTime = TimeService::CurrentTime();
    CheckUpdateRealTime();
    SavePlayerCollection();
}

void EnergyService::AddEnergy(int energy, EarnSource earnSource, const std::string& earnSourceId,
                              ResourceFromType fromType) {
    ResourceService::AddMoney(MoneyType::energy, energy, earnSource, earnSourceId, fromType);
    SavePlayerCollection();
    PushNotification();
}

void EnergyService::OnNewDay(bool pushNotification) {
    for (const auto& [type, name] : EnumList<EnergyClaimType>::items) *FindCount(type) = 0;
    if (pushNotification) PushNotification();
}

int* EnergyService::FindCount(EnergyClaimType type) const {
    switch (type) {
        case EnergyClaimType::ads: return &_playerData->EnergyAdsCount;
        case EnergyClaimType::gem: return &_playerData->EnergyGemCount;
        case EnergyClaimType::daily: return &_playerData->EnergyDailyCount;
    }
    return nullptr;
}

int EnergyService::GetEnergyCount(EnergyClaimType type) const {
    const int* count = FindCount(type);
    return count ? *count : 0;
}

int EnergyService::GetClaimsLeft(EnergyClaimType type) const {
    return std::max(GetEnergyClaimConfig(type).claimChance - GetEnergyCount(type), 0);
}

void EnergyService::SubEnergyCount(EnergyClaimType type) {
    if (int* count = FindCount(type)) ++*count;
}

int EnergyService::GetEnergyGemCost() const {
    const std::vector<int>& prices = _config->energyGemCost;
    return prices[std::min(static_cast<size_t>(_playerData->EnergyGemCount), prices.size() - 1)];
}

void EnergyService::ClaimEnergy(EnergyClaimType type, std::function<void()> onClaimed) {
    auto claim = [this, type, onClaimed = std::move(onClaimed)](int gems = 0) {
        // Paid and received, or neither.
        Single<SaveFiles>().WriteTogether([&] {
            if (gems > 0) {
                PlayerService::MoneyService().SubMoney(MoneyType::gem, gems, SpendSource::shop, "", true);
            }
            GrantClaim(type);
        });
        if (onClaimed) onClaimed();
    };
    if (type == EnergyClaimType::ads) {
        PlayerService::AdsService().ShowAd(
            [claim](bool isWatched) {
                if (isWatched) claim();
            },
            AdPlacementType::add_energy_group);
        return;
    }
    int price = type == EnergyClaimType::gem ? GetEnergyGemCost() : 0;
    if (PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gem, price)) {
        claim(price);
    } else {
        UIService::OpenActivityNotEnoughResource(MoneyType::gem);
    }
}

void EnergyService::GrantClaim(EnergyClaimType type) {
    constexpr std::array sources = {EarnSource::energy_ad, EarnSource::energy_purchase,
                                    EarnSource::energy_daily};
    SubEnergyCount(type);
    int energy = GetEnergyClaimConfig(type).energyAmount;
    FlyRewardService::SetupFlyReward(ResourceType::money, ToNumber(MoneyType::energy));
    AddEnergy(energy, sources.at(static_cast<size_t>(type)), "", ResourceFromType::normal);
    UIService::ShowReward({ResourceType::money, ToNumber(MoneyType::energy), energy});
}

void EnergyService::PushNotification() { NotificationService::PushNotification(NotificationType::ENERGY); }

void EnergyService::CheatTimeEnergyOffline(double time) {
    DateTime start = _playerData->EnergyUpdateTime;
    _playerData->EnergyUpdateTime = start.AddSeconds(-time);
    SavePlayerCollection();
}
