#pragma once
#include "base/record.h"
#include "core/text/enum_utils.h"

// The ways to claim energy.
#define ENERGY_CLAIM_TYPES(X) X(ads, 0) X(gem, 1) X(daily, 2)
DEFINE_ENUM(EnergyClaimType, ENERGY_CLAIM_TYPES)

struct EnergyClaimConfig {
    EnergyClaimType energyClaimType = EnergyClaimType::ads;
    int claimChance = 0;  // claims a day
    int energyAmount = 0;

    FIELDS(energyClaimType, claimChance, energyAmount)
};

struct EnergyConfigByRank {
    PlayerRank playerRank = PlayerRank::beginner;
    int energyMax = 0;
    int refillSpeed = 0;  // minutes for one unit

    FIELDS(playerRank, energyMax, refillSpeed)
};

struct EnergyDataConfig {
    static constexpr std::string_view Key = "Energy.Model.DataCsv.EnergyDataConfig";
    int energyPerWave = 0;           // what a campaign stage costs
    std::vector<int> energyGemCost;  // price of each claim of a day; the last one stays
    std::vector<EnergyClaimConfig> energyClaimConfig;
    std::vector<EnergyConfigByRank> energyConfigByRanks;

    const EnergyClaimConfig& GetClaim(EnergyClaimType type) const { return _claims.at(type); }
    const EnergyConfigByRank& GetRank(PlayerRank rank) const { return _ranks.at(rank); }
    void Loaded();

    FIELDS(energyPerWave, energyGemCost, energyClaimConfig, energyConfigByRanks)

private:
    std::map<EnergyClaimType, EnergyClaimConfig> _claims;
    std::map<PlayerRank, EnergyConfigByRank> _ranks;
};
