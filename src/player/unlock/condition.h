#pragma once
#include "base/messenger.h"

// What the player must have reached before something is unlocked: a feature, a pack, a sale or a lesson. Each
// of these has a table whose rows name the type of a condition, and a base class for such a row:
//
//   struct ShopUnlockConditionCsv {
//       ShopUnlockConditionType Kind() const { return conditionType; }
//   };
//   class BaseShopUnlockCondition : public Condition<ShopUnlockConditionCsv> {
//   public:
//       static std::unique_ptr<BaseShopUnlockCondition> Make(ShopUnlockConditionType kind);
//   };
//
// Each condition says when it is met, and after which message this can change:
//
//   class ShopCampaignUnlockCondition : public BaseShopUnlockCondition {
//       void RegisterEvent() override { ReportOnce<PassCampaignMessage>(); }
//       bool IsMeetCondition() const override { return LevelPassMax() >= data.value; }
//   };
template <class ConditionRow>
class Condition {
public:
    using Row = ConditionRow;

    virtual ~Condition() = default;
    virtual bool IsMeetCondition() const = 0;
    // Starts to listen, and calls `callback` each time the condition may have become true.
    virtual void RegisterEvent() {}

    void InitializeData(const Row& row, std::function<void()> onUnlock) {
        data = row;
        callback = std::move(onUnlock);
        RegisterEvent();
    }

protected:
    // Calls back after every message of this type, if the condition is met.
    template <class Message>
    void Report() {
        subscription = WorldMessenger::Sub<Message>([this] {
            if (IsMeetCondition()) callback();
        });
    }
    // Calls back only once: for conditions that stay met.
    template <class Message>
    void ReportOnce() {
        subscription = WorldMessenger::Sub<Message>([this] {
            if (!IsMeetCondition()) return;
            subscription.Unsubscribe();
            callback();
        });
    }

    Row data;
    std::function<void()> callback;
    ISubscription subscription;
};

// All conditions of one feature, pack, sale or lesson, in the order of its rows. onReport is called when one
// of them reports. It can then ask whether all or any are met.
template <class Base>
class ConditionList {
public:
    ConditionList(const std::vector<typename Base::Row>& rows, const std::function<void()>& onReport) {
        for (const auto& row : rows) {
            std::unique_ptr<Base> condition = Base::Make(row.Kind());
            if (!condition) continue;  // of an unknown type
            condition->InitializeData(row, onReport);
            _conditions.push_back(std::move(condition));
        }
    }

    bool AreAllMet() const { return std::ranges::all_of(_conditions, &Base::IsMeetCondition); }
    const std::vector<std::unique_ptr<Base>>& All() const { return _conditions; }

private:
    std::vector<std::unique_ptr<Base>> _conditions;
};
