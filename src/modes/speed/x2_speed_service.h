#pragma once
#include "modes/speed/player_x2_speed_collection.h"
#include "player/save/player_service_base.h"
#include "words/campaign_types.h"

struct EarnX2Message {};  // a battle speed can be used

// How fast battles run, in every mode. The player chooses among the speeds that he owns. The choice rests
// while he packs, shops or thinks about a revival, and counts again when the fight goes on.
class X2SpeedService : public PlayerServiceOf<X2SpeedCollection> {
public:
    static constexpr float SPEED_X2 = 1.5f;
    static constexpr float SPEED_X3 = 2.3f;
    static constexpr int LEVEL_UNLOCK_TUT_X2 = 2;  // the last level in which the gift is offered

    Task<> Initialize();
    void CreateOrLoadPlayerCollection() override;
    void UpdatePlayerCollection() override;

    // ---- the steps of a battle ----
    // As fast as the player can. A battle that goes on has kept its gift.
    void SetTimeScaleStartGame(bool isOldGame = false);
    void SetTimeToDefault();  // a rest
    void ResumeGamePlay();
    static void SetTimeEndGame();

    // ---- the player's choice ----
    ::TypeSpeed TypeSpeed() const { return _typeSpeed; }
    void SetTimeScale(::TypeSpeed speed);
    // The next one that he owns; offers some when there is none. True when it has changed.
    bool ChangeStateSpeed();

    // ---- what he owns ----
    void OnAddSpeed(::TypeSpeed type);
    void OnAddSpeedFree();  // x2, for this battle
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
    bool _isCancelSetTime = false;  // a rest
};

namespace PlayerService {
inline ::X2SpeedService& X2SpeedService() { return Single<::X2SpeedService>(); }
}
