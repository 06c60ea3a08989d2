#include "modes/speed/x2_speed_service.h"

#include "base/messenger.h"
#include "core/time/game_speed.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

// ---- the save ----

Task<> X2SpeedService::Initialize() {
    _isCancelSetTime = false;
    CreateOrLoadPlayerCollection();
    co_return;
}

void X2SpeedService::CreateOrLoadPlayerCollection() {
    PlayerServiceOf::CreateOrLoadPlayerCollection();
    EndOffer();
    SavePlayerCollection();
}

void X2SpeedService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    EndOffer();
}

void X2SpeedService::EndOffer() {
    int next = Single<FeatureCalls>().GetCampaignProgress().LevelPassMax + 1;
    if (next > LEVEL_UNLOCK_TUT_X2) _playerData->X2SpeedFree = true;
}

// ---- the steps of a battle ----

void X2SpeedService::SetTimeScaleStartGame(bool isOldGame) {
    using enum ::TypeSpeed;
    _isCancelSetTime = false;
    if (!isOldGame && std::exchange(_playerData->X2SpeedFreeNow, false)) SavePlayerCollection();
    bool isUnlocked = PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::x2_speed);
    SetTimeScale(isUnlocked && IsBoughtX3() ? X3 : isUnlocked && HasX2() ? X2 : X1);
}

void X2SpeedService::SetTimeToDefault() {
    _isCancelSetTime = true;
    GameSpeed::SetTimeScale(1);
}

void X2SpeedService::ResumeGamePlay() {
    _isCancelSetTime = false;
    SetTimeScale(_typeSpeed);
}

void X2SpeedService::SetTimeEndGame() { GameSpeed::SetTimeScale(1); }

// ---- the player's choice ----

void X2SpeedService::SetTimeScale(::TypeSpeed speed) {
    using enum ::TypeSpeed;
    _typeSpeed = speed;
    GameSpeed::SetTimeScale(_isCancelSetTime || speed == X1 ? 1 : speed == X2 ? SPEED_X2 : SPEED_X3);
}

bool X2SpeedService::ChangeStateSpeed() {
    const UnlockFeatureService& features = PlayerService::UnlockFeatureService();
    if (!features.IsUnlocked(FeatureType::x2_speed)) {
        UIService::ShowToastNotification(features.GetConditionDescription(FeatureType::x2_speed));
        return false;
    }
    if (!HasFasterSpeed()) {
        UIService::OpenModalAsync(ModalType::modal_x2_pack).Forget();
        return false;
    }
    SetTimeScale(NextSpeed());
    return true;
}

TypeSpeed X2SpeedService::NextSpeed() const {
    using enum ::TypeSpeed;
    if (_typeSpeed == X1 && HasX2()) return X2;
    return _typeSpeed != X3 && IsBoughtX3() ? X3 : X1;
}

// ---- owned speeds ----

void X2SpeedService::OnAddSpeed(::TypeSpeed type) {
    using enum ::TypeSpeed;
    if (type == X3) {
        _playerData->SetActiveX3();
        _typeSpeed = X3;
    } else if (type == X2) {
        _playerData->SetActiveX2();
        if (_typeSpeed != X3) _typeSpeed = X2;
    }
    SavePlayerCollection();
    if (type != X1) WorldMessenger::Pub(EarnX2Message());
}

void X2SpeedService::OnAddSpeedFree() {
    if (!CanActiveX2Free()) return;
    _playerData->X2SpeedFree = _playerData->X2SpeedFreeNow = true;
    SetTimeScale(::TypeSpeed::X2);
    SavePlayerCollection();
    WorldMessenger::Pub(EarnX2Message());
}
