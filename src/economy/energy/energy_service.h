#pragma once
#include "base/messenger.h"
#include "economy/energy/energy_data_config.h"
#include "economy/energy/player_energy_collection.h"
#include "economy/money/money_refill.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/resource_types.h"

struct EnergyCooldownMessage {
    TimeSpan timeRemain;  // until the next unit
};
struct EnergyFullMessage {};

// Refills the energy up to the cap of the player's rank, also for the time when the game was closed. Grants
// the daily claims, which can go above the cap. Spending always succeeds, so ask CanSpendEnergy() first.
class EnergyService : public PlayerServiceOf<EnergyCollection> {
public:
    EnergyService();
    Task<> Initialize();

    int GetEnergyMax() const { return CurrentRank().energyMax; }
    int GetEnergySpeed() const { return CurrentRank().refillSpeed; }
    const EnergyConfigByRank& GetEnergyConfigByRank(PlayerRank rank) const { return _config->GetRank(rank); }
    int GetEnergyCost() const { return _config->energyPerWave; }
    bool CanSpendEnergy() const { return GetEnergy() >= GetEnergyCost(); }
    bool CanAddEnergy() const { return GetEnergy() < GetEnergyMax(); }

    void SpendEnergy(SpendSource spendSource, const std::string& sourceId);
    void SpendEnergyOtherSource(int energy, SpendSource spendSource, const std::string& sourceId);
    void AddEnergy(int energy, EarnSource earnSource, const std::string& earnSourceId,
                   ResourceFromType fromType);

    const EnergyClaimConfig& GetEnergyClaimConfig(EnergyClaimType type) const {
        return _config->GetClaim(type);
    }
    int GetEnergyCount(EnergyClaimType type) const;
    int GetClaimsLeft(EnergyClaimType type) const;
    bool CanClaimEnergy(EnergyClaimType type) const { return GetClaimsLeft(type) > 0; }
    int GetEnergyGemCost() const;
    // Shows the video or takes the gems first. If the player cannot pay, nothing is claimed. Calls
    // `onClaimed` after the claim.
    void ClaimEnergy(EnergyClaimType type, std::function<void()> onClaimed = {});
    // Counts a claim without saving it.
    void SubEnergyCount(EnergyClaimType type);

    // Adds the energy for the time when the game was closed.
    void AddEnergyOffline() { _refill.CatchUp(); }
    void PushNotification();

    // Developer tool: the next tick finds that this much more time has passed.
    void CheatTimeEnergyOffline(double time);

    void UpdatePlayerCollection() override;

private:
    const EnergyConfigByRank& CurrentRank() const;
    int GetEnergy() const;
    int* FindCount(EnergyClaimType type) const;
    void FillNewCollection() override;
    void OnNewDay(bool pushNotification) override;

    const EnergyDataConfig* _config = nullptr;
    MoneyRefill _refill;
    ISubscription _newDayRefill, _rankUp;
};

namespace PlayerService {
inline ::EnergyService& EnergyService() { return Single<::EnergyService>(); }
}
