#pragma once
#include "base/messenger.h"

// What the player must have reached before something opens: a feature, a pack, a sale, a lesson. Each of them
// has a table whose rows name the kind of a condition, and a base class over such a row:
//
//   struct ShopUnlockConditionCsv {
//       ShopUnlockConditionType Kind() const { return conditionType; }
//   };
//   class BaseShopUnlockCondition : public Condition<ShopUnlockConditionCsv> {
//   public:
//       static std::unique_ptr<BaseShopUnlockCondition> Make(ShopUnlockConditionType kind);
//   };
//
// A kind says when it is met, and which message may have changed that:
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
    // Starts to listen, and calls back whenever the condition may have come true.
    virtual void RegisterEvent() {}

    void InitializeData(const Row& row, std::function<void()> onUnlock) {
        data = row;
        callback = std::move(onUnlock);
        RegisterEvent();
    }

protected:
    // After each such message with which it is met.
    template <class Message>
    void Report() {
        subscription = WorldMessenger::Sub<Message>([this] {
            if (IsMeetCondition()) callback();
        });
    }
    // After the first one: what has been reached once stays so.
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

// All conditions of one thing, in the order of its rows. It hears whenever one of them reports, and then asks
// whether all are met, or any.
template <class Base>
class ConditionList {
public:
    ConditionList(const std::vector<typename Base::Row>& rows, const std::function<void()>& onReport) {
        for (const auto& row : rows) {
            std::unique_ptr<Base> condition = Base::Make(row.Kind());
            if (!condition) continue;  // of no kind
            condition->InitializeData(row, onReport);
            _conditions.push_back(std::move(condition));
        }
    }

    bool AreAllMet() const { return std::ranges::all_of(_conditions, IsMet); }
    bool IsAnyMet() const { return std::ranges::any_of(_conditions, IsMet); }
    const std::vector<std::unique_ptr<Base>>& All() const { return _conditions; }

private:
    static bool IsMet(const std::unique_ptr<Base>& condition) { return condition->IsMeetCondition(); }

    std::vector<std::unique_ptr<Base>> _conditions;
};
