#pragma once
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "player/unlock/player_unlock_feature_collection.h"
#include "player/unlock/unlock_condition.h"
#include "words/tutorial_types.h"

// A feature has opened. Comes again for features that are already open.
struct UnlockNewFeatureMessage {
    ::FeatureType FeatureType;
};
// Asks for the flight of a feature's icon to its button.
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

// Answers which features are open. That is never stored: it follows from what the player has reached.
class UnlockFeatureService : public PlayerServiceOf<UnlockFeatureCollection> {
public:
    Task<> Initialize();
    void ReloadData();

    bool IsUnlocked(FeatureType featureType) const;
    // Whether the player has also seen it open.
    bool IsUnlockedAnim(FeatureType featureType) const;
    void SetDoneAnim(FeatureType featureType);

    // What is still missing; empty for an open feature.
    std::string GetConditionDescription(FeatureType featureType) const;
    // The first condition, met or not.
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
