#pragma once
#include "base/messenger.h"
#include "player/unlock/unlock_feature_config_data.h"

// One thing that the player must have reached. The feature that knows about it derives its conditions from
// this and joins them:
//
//   UnlockConditionHelper::Join<PetSummonUnlockCondition>();
class BaseUnlockCondition {
public:
    virtual ~BaseUnlockCondition() = default;
    virtual ::UnlockConditionType UnlockConditionType() const = 0;
    // Starts to listen, and calls back whenever the condition may have come true.
    virtual void RegisterEvent() {}
    virtual bool IsMeetCondition() const = 0;

    void InitializeData(const UnlockConditionCsv& unlockConditionCsv, std::function<void()> onUnlock);
    virtual std::string GetConditionDescription() const;

protected:
    UnlockConditionCsv data;
    std::function<void()> callback;
    ISubscription subscription;
};

// The value is the level that comes next, so that 3 asks for a win in level 2.
class CampaignUnlockCondition : public BaseUnlockCondition {
public:
    ::UnlockConditionType UnlockConditionType() const override { return ::UnlockConditionType::campaign; }
    void RegisterEvent() override;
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
