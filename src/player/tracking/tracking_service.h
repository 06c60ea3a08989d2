#pragma once
#include "core/time/time_update_service.h"
#include "player/save/player_service.h"
#include "player/tracking/player_tracking_collection.h"

// Counts the time that the game runs, purchases and watched videos.
class TrackingService final : public IUpdateRealTime {
public:
    static constexpr float TIME_SAVE_INTERVAL = 2;

    Task<> Initialize();
    void UpdatePlayerCollection();

    int64_t GetOnlineTime() const { return static_cast<int64_t>(_playerData->OnlineTime); }
    int GetIapCount() const { return _playerData->IAPCount; }
    int GetIaaCount() const { return _playerData->IaaCount; }
    void IncreaseIAP();
    void IncreaseIaa();

    void UpdateRealTime(float dt) override;

private:
    void Save();

    std::shared_ptr<PlayerTrackingCollection> _playerData;
    float _currentTime = 0;  // since the last save
};

void RegisterTracking();
