#pragma once
#include "player/unlock/condition.h"
#include "player/unlock/unlock_feature_config_data.h"

// A condition that unlocks a feature. The folder that can check it derives a class from this one, and joins
// it:
//
//   UnlockConditionHelper::Join<PetSummonUnlockCondition>();
class BaseUnlockCondition : public Condition<UnlockConditionCsv> {
public:
    virtual ::UnlockConditionType UnlockConditionType() const = 0;
    virtual std::string GetConditionDescription() const;
    // See UnlockConditionHelper.
    static std::unique_ptr<BaseUnlockCondition> Make(::UnlockConditionType type);
};

// `conditionValue` is the next level to play: 3 means that the player must win level 2.
class CampaignUnlockCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override { return ::UnlockConditionType::campaign; }
    void RegisterEvent() override;  // only once: a level can be won again
    bool IsMeetCondition() const override;
};

class ClosedUnlockCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override { return ::UnlockConditionType::closed; }
    bool IsMeetCondition() const override { return false; }
};

class UnlockConditionHelper {
public:
    using Maker = std::function<std::unique_ptr<BaseUnlockCondition>()>;

    template <class Condition>
    static void Join() {
        Single<UnlockConditionHelper>()._makers[Condition().UnlockConditionType()] = [] {
            return std::make_unique<Condition>();
        };
    }
    // Returns a condition that is never met if no feature has joined this type. Returns null for an invalid
    // type.
    static std::unique_ptr<BaseUnlockCondition> GetUnlockCondition(UnlockConditionType type);

private:
    std::map<UnlockConditionType, Maker> _makers;
};
