#include "growth/gear/billet_service.h"

#include "growth/gear/gear_config_data.h"

Task<> BilletService::Initialize() {
    CreateOrLoadPlayerCollection();
    co_return;
}

int BilletService::GetAmount(GearType gearType, GearRarity rarity) const {
    const PlayerBillet* stack = GetBilletByGearTypeAndRarity(gearType, rarity);
    return stack ? stack->BilletAmount : 0;
}

void BilletService::EarnBillet(GearRarity rarity, GearType gearType, int amount) {
    bool isKnown = std::ranges::count(GearConfigData::Slots, gearType) && rarity > GearRarity::none &&
                   rarity <= GearRarity::immortal;
    if (!isKnown || amount <= 0) {
        LogHelper::LogErrorFormat("There are no {} {} {} ingots", amount, ToText(rarity), ToText(gearType));
        return;
    }
    _playerData->AddBillet(rarity, gearType, amount);
    SavePlayerCollection();
}

void BilletService::RemoveBillet(GearRarity rarity, GearType gearType, int amount) {
    _playerData->RemoveBillet(rarity, gearType, amount);
    SavePlayerCollection();
}
