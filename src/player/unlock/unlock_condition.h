#pragma once
#include "player/unlock/condition.h"
#include "player/unlock/unlock_feature_config_data.h"

// One thing that opens a feature. The room that knows about it derives its conditions from this and
// joins them:
//
//   UnlockConditionHelper::Join<PetSummonUnlockCondition>();
class BaseUnlockCondition : public Condition<UnlockConditionCsv> {
public:
    virtual ::UnlockConditionType UnlockConditionType() const = 0;
    virtual std::string GetConditionDescription() const;
    // See UnlockConditionHelper.
    static std::unique_ptr<BaseUnlockCondition> Make(::UnlockConditionType type);
};

// The value is the level that comes next, so that 3 asks for a win in level 2.
class CampaignUnlockCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override { return ::UnlockConditionType::campaign; }
    void RegisterEvent() override;  // a level can be won again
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
    // A kind that no feature joined is never met. Null for what is no kind of condition.
    static std::unique_ptr<BaseUnlockCondition> GetUnlockCondition(UnlockConditionType type);

private:
    std::map<UnlockConditionType, Maker> _makers;
};
