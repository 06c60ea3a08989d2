#pragma once
#include "base/record.h"
#include "words/feature_type.h"

#define UNLOCK_CONDITION_TYPES(X) \
    X(coming_soon, -1) \
    X(campaign, 1) \
    X(dungeon_trait, 2) \
    X(dungeon_relic, 3) \
    X(done_tutorial, 4) \
    X(pet_summon, 5) \
    X(pet_build, 6) \
    X(closed, 7)
DEFINE_ENUM(UnlockConditionType, UNLOCK_CONDITION_TYPES)

struct UnlockConditionCsv {
    UnlockConditionType unlockCondition = UnlockConditionType::coming_soon;
    int conditionValue = 0;

    UnlockConditionType Kind() const { return unlockCondition; }
    FIELDS(unlockCondition, conditionValue)
};

struct UnlockFeatureCsv {
    FeatureType featureType = FeatureType::coming_soon;
    bool isShowAnim = false;  // when unlocked, its icon flies to its button
    std::vector<UnlockConditionCsv> conditions;

    FIELDS(featureType, isShowAnim, conditions)
};

// The conditions that unlock each feature. A feature without a row is always unlocked.
struct UnlockFeatureConfigData {
    static constexpr std::string_view Key = "UnlockFeature.Model.UnlockFeatureConfigData";
    std::vector<UnlockFeatureCsv> rows;
    OrderedMap<FeatureType, UnlockFeatureCsv> unlockFeatureMap;

    std::vector<FeatureType> FeaturesShowAnim() const;
    void Loaded() {
        for (const UnlockFeatureCsv& row : rows) unlockFeatureMap.Add(row.featureType, row);
    }

    FIELDS(rows)
};
