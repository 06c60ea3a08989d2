#include "player/unlock/ui_unlock_feature.h"

#include "windows/service/ui_service.h"

void UIUnlockFeature::Created() {
    if (lockBtn) {
        lockBtn->onClick.Listen(*this, [this] { UIService::ShowToastNotification(_localizedUnlockString); });
    }
    WorldMessenger::Listen<UnlockNewFeatureMessage>(*this, [this](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == featureType && GetObject().IsActive()) Unlock();
    });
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
