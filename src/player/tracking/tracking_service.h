#pragma once
#include "core/time/time_update_service.h"
#include "player/save/player_service_base.h"
#include "player/tracking/player_tracking_collection.h"

// Counts the time that the game runs, purchases and watched videos.
class TrackingService final : public PlayerServiceOf<TrackingCollection>, public IUpdateRealTime {
public:
    static constexpr float TIME_SAVE_INTERVAL = 2;

    Task<> Initialize();

    int64_t GetOnlineTime() const { return static_cast<int64_t>(_playerData->OnlineTime); }
    int GetIapCount() const { return _playerData->IAPCount; }
    int GetIaaCount() const { return _playerData->IaaCount; }
    void IncreaseIAP();
    void IncreaseIaa();

    // ---- sales that this save has received ----
    // False from the moment when another save is chosen until the services hold its records.
    bool HoldsCurrentSave() const { return _playerData && _playerData->IsOfCurrentSave(); }
    bool HasGranted(const std::string& saleId) const;
    void AddSale(const std::string& saleId);  // counts as a purchase
    void ForgetSale(const std::string& saleId);

    void UpdateRealTime(float dt) override;

private:
    float _currentTime = 0;  // since the last save
};

namespace PlayerService {
inline ::TrackingService& TrackingService() { return Single<::TrackingService>(); }
}
