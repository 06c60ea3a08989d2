#include "player/tracking/tracking_service.h"

Task<> TrackingService::Initialize() {
    CreateOrLoadPlayerCollection();
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    co_return;
}

void TrackingService::IncreaseIAP() {
    ++_playerData->IAPCount;
    SavePlayerCollection();
}

bool TrackingService::HasGranted(const std::string& saleId) const {
    return std::ranges::count(_playerData->GrantedSales, saleId) > 0;
}

void TrackingService::AddSale(const std::string& saleId) {
    _playerData->GrantedSales.push_back(saleId);
    IncreaseIAP();
}

void TrackingService::ForgetSale(const std::string& saleId) {
    std::erase(_playerData->GrantedSales, saleId);
    SavePlayerCollection();
}

void TrackingService::IncreaseIaa() {
    ++_playerData->IaaCount;
    SavePlayerCollection();
}

void TrackingService::UpdateRealTime(float dt) {
    _playerData->UpdateOnlineTime(dt);
    _currentTime += dt;
    if (_currentTime < TIME_SAVE_INTERVAL) return;
    SavePlayerCollection();
    _currentTime = 0;
}
