#pragma once
#include "modes/speed/player_x2_speed_collection.h"
#include "player/save/player_service_base.h"
#include "words/campaign_types.h"

struct EarnX2Message {};  // the player has got a battle speed

// The speed of battles in all modes. The player chooses among the owned speeds. While the player packs, shops
// or decides about a revive, the game runs at normal speed; the choice applies again in the next fight.
class X2SpeedService : public PlayerServiceOf<X2SpeedCollection> {
public:
    static constexpr float SPEED_X2 = 1.5f;
    static constexpr float SPEED_X3 = 2.3f;
    static constexpr int LEVEL_UNLOCK_TUT_X2 = 2;  // the last level that offers the free X2

    Task<> Initialize();
    void CreateOrLoadPlayerCollection() override;
    void UpdatePlayerCollection() override;

    // ---- the steps of a battle ----
    // Selects the fastest speed that the player owns. A continued battle keeps its free X2.
    void SetTimeScaleStartGame(bool isOldGame = false);
    void SetTimeToDefault();  // normal speed, until ResumeGamePlay()
    void ResumeGamePlay();
    static void SetTimeEndGame();

    // ---- the player's choice ----
    ::TypeSpeed TypeSpeed() const { return _typeSpeed; }
    void SetTimeScale(::TypeSpeed speed);
    // Selects the next speed that the player owns; without any it offers some. Returns true if the speed has
    // changed.
    bool ChangeStateSpeed();

    // ---- owned speeds ----
    void OnAddSpeed(::TypeSpeed type);
    void OnAddSpeedFree();  // X2 for this battle only
    bool IsDoneTut() const { return !CanActiveX2Free() || IsBoughtX2() || IsBoughtX3(); }
    bool CanActiveX2Free() const { return !_playerData->X2SpeedFree; }
    bool IsBoughtX2() const { return _playerData->ActiveX2Speed; }
    bool IsBoughtX3() const { return _playerData->ActiveX3Speed; }

private:
    bool HasX2() const { return _playerData->X2SpeedFreeNow || IsBoughtX2(); }
    bool HasFasterSpeed() const { return HasX2() || IsBoughtX3(); }
    ::TypeSpeed NextSpeed() const;
    void EndOffer();

    ::TypeSpeed _typeSpeed = ::TypeSpeed::X1;
    bool _isCancelSetTime = false;  // normal speed until ResumeGamePlay()
};

namespace PlayerService {
inline ::X2SpeedService& X2SpeedService() { return Single<::X2SpeedService>(); }
}
