#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "words/money_drop_message.h"

// A coin that jumps out of the place where it dropped, and flies to its counter. The player already has the
// money. The coin publishes the messages about it when it arrives, or when it is hidden before.
class GoldDropFly : public Component {
public:
    void InitData(int goldEarn, Vector2 firstTarget, Vector2 target, MoneyType type);
    // Like InitData(), but for a coin that falls out of a fighter: it jumps high, and bounces once on the
    // ground.
    void Throw(int goldEarn, Vector2 landing, Vector2 target, MoneyType type, float delay);

    void Disabled() override;

private:
    void FlyTo(Sequence& way, Vector2 target);

    int _goldContain = 0;
    MoneyType _moneyType = MoneyType::none;
};

// Lets the money that drops in a battle fly to the counters of the battle's screen. The layout of that screen
// contains this view and names its counters.
class UIActivityGoldDrop : public ActivityView {
public:
    Part<GoldDropFly> goldDrop;  // hidden, like the next two; the flying coins are their copies
    Part<GoldDropFly> chipDrop;
    Part<GoldDropFly> deathCoinDrop;
    Part<Object> targetGold;
    Part<Object> targetChip;
    Part<Object> targetDeathCoin;

    void Created() override;

    // Divides the money between `minRan` and `maxRan` - 1 coins.
    static std::vector<int> GetListValueRandom(int totalValue, int maxRan, int minRan);

    FIELDS(goldDrop, chipDrop, deathCoinDrop, targetGold, targetChip, targetDeathCoin)

private:
    struct Kind {
        const GoldDropFly* coin = nullptr;
        const Object* target = nullptr;
    };
    Kind KindOf(MoneyType type) const;
    GoldDropFly& GetElement(MoneyType type);
    void HandleOnMoneyDrop(const MoneyDropMessage& drop);

    std::map<MoneyType, WidgetList<GoldDropFly>> _allDrops;
};
