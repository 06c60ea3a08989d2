#pragma once
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "player/unlock/player_unlock_feature_collection.h"
#include "player/unlock/unlock_condition.h"
#include "words/tutorial_types.h"

// A feature was unlocked. The message can come again for features that are already unlocked.
struct UnlockNewFeatureMessage {
    ::FeatureType FeatureType;
};
// Asks to show how the icon of a feature flies to its button.
struct FeatureFlyMessage {
    FeatureType featureType;
    bool isBlockRaycast = true;
    std::function<void()> callback;
};
// The flight has ended.
struct AnimUnlockNewFeatureMessage {
    ::FeatureType FeatureType;
};

// Watches the conditions of one feature.
class FeatureUnlocker {
public:
    using OnUnlock = std::function<void(FeatureType featureType, bool isShowAnim)>;

    FeatureUnlocker(const UnlockFeatureCsv& row, OnUnlock onUnlock);
    FeatureUnlocker(const FeatureUnlocker&) = delete;

    bool IsUnlock() const { return _conditions.AreAllMet(); }
    const std::vector<std::unique_ptr<BaseUnlockCondition>>& Conditions() const { return _conditions.All(); }

private:
    void CheckUnlock();

    ConditionList<BaseUnlockCondition> _conditions;
    OnUnlock _onUnlock;
    FeatureType _featureType;
    bool _isShowAnim;
};

// Knows which features are unlocked. This is not saved: it follows from what the player has reached.
class UnlockFeatureService : public PlayerServiceOf<UnlockFeatureCollection> {
public:
    Task<> Initialize();
    void ReloadData();

    bool IsUnlocked(FeatureType featureType) const;
    // True if the player has also seen the unlock animation.
    bool IsUnlockedAnim(FeatureType featureType) const;
    void SetDoneAnim(FeatureType featureType);

    // Describes the first missing condition; empty for an unlocked feature.
    std::string GetConditionDescription(FeatureType featureType) const;
    // Describes the first condition, even if it is met.
    std::string ForceGetConditionDescription(FeatureType featureType) const;

    // Throws std::out_of_range for a feature without a row.
    const UnlockFeatureCsv& GetUnlockFeatureByType(FeatureType featureType) const {
        return _configData->unlockFeatureMap.At(featureType);
    }
    static FeatureType GetFeatureTypeByTutorialType(TutorialFeatureType tutorialType);
    // The campaign level that opens the tutorial's feature; -1 for a tutorial without one.
    int GetLevelCampaignTriggerTutorial(TutorialFeatureType tutorialType) const;

private:
    void FillNewCollection() override { SavePlayerCollection(); }
    void CheckDoneShowAnim();
    void OnUnlock(FeatureType featureType, bool isShowAnim);
    const FeatureUnlocker* FindUnlocker(FeatureType featureType) const;

    const UnlockFeatureConfigData* _configData = nullptr;
    std::map<FeatureType, std::unique_ptr<FeatureUnlocker>> _featureUnlocker;
};

namespace PlayerService {
inline ::UnlockFeatureService& UnlockFeatureService() { return Single<::UnlockFeatureService>(); }
}
