#include "economy/energy/currency_energy_ui.h"
#include "economy/energy/energy_service.h"
#include "economy/energy/modal_energy.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"

void RegisterEnergy() {
    Single<Tables>().Register<EnergyDataConfig>();
    PlayerSaveLoadService::Join(EnergyCollection);
    PlayerService::Join("EnergyService", PlayerServiceSteps::Of<EnergyService>());

    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<CurrencyEnergyUI, ModalEnergy, EnergyGroupUI, EnergyGemGroupUI, EnergyCooldownUI,
                   CheatTimeEnergyOffline>();

    auto canClaim = [](EnergyClaimType type) {
        return [type] { return PlayerService::EnergyService().CanClaimEnergy(type); };
    };
    NotificationService::Join(NotificationType::ENERGY_ADS, canClaim(EnergyClaimType::ads));
    NotificationService::Join(NotificationType::ENERGY_DAILY, canClaim(EnergyClaimType::daily));
    NotificationService::Join(NotificationType::ENERGY, [] {
        return NotificationService::GetChildNotification(NotificationType::ENERGY);
    });
}
