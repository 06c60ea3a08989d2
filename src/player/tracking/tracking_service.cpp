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
