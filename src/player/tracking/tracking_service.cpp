#include "player/tracking/tracking_service.h"

#include "player/save/player_save_load_service.h"
#include "player/save/player_service_base.h"

TrackingService& PlayerService::TrackingService() { return Single<::TrackingService>(); }

void RegisterTracking() { PlayerService::Join("TrackingService", PlayerServiceSteps::Of<TrackingService>()); }

Task<> TrackingService::Initialize() {
    UpdatePlayerCollection();
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    co_return;
}

void TrackingService::UpdatePlayerCollection() {
    _playerData = LoadedOrNewCollection(Single<PlayerSaveLoadService>().TrackingCollection);
}

void TrackingService::Save() { Single<PlayerSaveLoadService>().TrackingCollection.SaveData(_playerData); }

void TrackingService::IncreaseIAP() {
    ++_playerData->IAPCount;
    Save();
}

void TrackingService::IncreaseIaa() {
    ++_playerData->IaaCount;
    Save();
}

void TrackingService::UpdateRealTime(float dt) {
    _playerData->UpdateOnlineTime(dt);
    _currentTime += dt;
    if (_currentTime < TIME_SAVE_INTERVAL) return;
    Save();
    _currentTime = 0;
}
