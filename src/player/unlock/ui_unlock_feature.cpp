#include "player/unlock/ui_unlock_feature.h"

#include "windows/service/ui_service.h"

void UIUnlockFeature::Created() {
    if (lockBtn) {
        lockBtn->onClick.Listen(*this, [this] { SayWhy(); });
    }
    WorldMessenger::Listen<UnlockNewFeatureMessage>(*this, [this](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == featureType && GetObject().IsActive()) Unlock();
    });
}

void UIUnlockFeature::SayWhy() {
    constexpr float degrees = 9, seconds = 0.4f;
    constexpr int swings = 10;
    Object& lock = lockBtn->GetObject();
    _wobble.Kill(true);
    _wobble = TweenShakeRotation(lock, degrees, swings, seconds).SetClock(TimeKind::Real);
    UIService::ShowToastNotification(_localizedUnlockString, lock.Find<UiRect>());
}

void UIUnlockFeature::LoadFeatureUnlock() {
    const UnlockFeatureService& features = PlayerService::UnlockFeatureService();
    if (features.IsUnlocked(featureType)) {
        Unlock();
        return;
    }
    if (hideObj) hideObj->SetActive(false);
    if (hideWhenUnlockedObj) hideWhenUnlockedObj->SetActive(true);
    _localizedUnlockString = features.GetConditionDescription(featureType);
    if (localizedUnlockTxt) localizedUnlockTxt->SetText(_localizedUnlockString);
}

void UIUnlockFeature::Unlock() {
    GetObject().SetActive(false);
    onUnlock.Raise();
    if (hideObj) hideObj->SetActive(true);
    if (hideWhenUnlockedObj) hideWhenUnlockedObj->SetActive(false);
}
