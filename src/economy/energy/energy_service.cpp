#include "economy/energy/energy_service.h"

#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/save/player_save_load_service.h"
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

EnergyService::EnergyService()
    : _refill({.currency = MoneyType::energy,
               .cap = [this] { return GetEnergyMax(); },
               .interval = [this] { return TimeSpan::FromSeconds(GetEnergySpeed() * 60); },
               .start = [this]() -> PastTime& { return _playerData->EnergyUpdateTime; },
               .grant =
                   [this](int units) {
                       AddEnergy(units, EarnSource::energy_refill, "", ResourceFromType::normal);
                   },
               .keepsRest = true,
               .onTick = [](TimeSpan remain) { WorldMessenger::Pub(EnergyCooldownMessage{remain}); },
               .onFull = [] { WorldMessenger::Pub(EnergyFullMessage()); }}) {}

Task<> EnergyService::Initialize() {
    _config = &Single<Tables>().Load<EnergyDataConfig>();
    CreateOrLoadPlayerCollection();
    _refill.CatchUp();
    RenewDaily(&PlayerEnergyCollection::TimeRefresh, MessageConstant::FIRST_ORDER);
    // After a sleep over midnight, the refill is due before offers look at the energy.
    _newDayRefill =
        WorldMessenger::Sub<NewDayMessage>([this] { _refill.CatchUp(); }, MessageConstant::LAST_ORDER);
    _rankUp = WorldMessenger::Sub<RankUpMessage>([this] { _refill.CheckUpdateRealTime(); });
    co_return;
}

void EnergyService::FillNewCollection() {
    if (CanAddEnergy()) PlayerService::MoneyService().SetMoney(MoneyType::energy, GetEnergyMax());
    _playerData->TimeRefresh = TimeService::TodayMidnight();
    SavePlayerCollection();
}

void EnergyService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    _refill.CatchUp();
}

const EnergyConfigByRank& EnergyService::CurrentRank() const {
    return _config->GetRank(Single<FeatureCalls>().GetPlayerRank());
}

int EnergyService::GetEnergy() const { return PlayerService::MoneyService().GetMoney(MoneyType::energy); }

void EnergyService::SpendEnergy(SpendSource spendSource, const std::string& sourceId) {
    SpendEnergyOtherSource(GetEnergyCost(), spendSource, sourceId);
}

void EnergyService::SpendEnergyOtherSource(int energy, SpendSource spendSource, const std::string& sourceId) {
    PlayerService::MoneyService().SubMoney(MoneyType::energy, energy, spendSource, sourceId, true);
    _refill.Restart();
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
        constexpr std::array sources = {EarnSource::energy_ad, EarnSource::energy_purchase,
                                        EarnSource::energy_daily};
        auto claimed = ResourceService::Claim(sources.at(static_cast<size_t>(type)), [&] {
            if (gems > 0) {
                PlayerService::MoneyService().SubMoney(MoneyType::gem, gems, SpendSource::shop, "", true);
            }
            SubEnergyCount(type);
            SavePlayerCollection();
            int energy = GetEnergyClaimConfig(type).energyAmount;
            return std::vector{ResourceItem(ResourceType::money, ToNumber(MoneyType::energy), energy)};
        });
        PushNotification();
        UIService::ShowRewards(std::move(claimed)).Forget();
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

void EnergyService::PushNotification() { NotificationService::PushNotification(NotificationType::ENERGY); }

void EnergyService::CheatTimeEnergyOffline(double time) {
    DateTime start = _playerData->EnergyUpdateTime;
    _playerData->EnergyUpdateTime = start.AddSeconds(-time);
    SavePlayerCollection();
}
