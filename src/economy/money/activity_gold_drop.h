#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "words/money_drop_message.h"

// A coin that leaps out of where it dropped and flies to its counter. The player has its money already; who
// counts it hears of it when it arrives, or when it is taken away before.
class GoldDropFly : public Component {
public:
    void InitData(int goldEarn, Vector2 firstTarget, Vector2 target, MoneyType type);
    // The same out of somebody's body: high up, and once more from the ground.
    void Throw(int goldEarn, Vector2 landing, Vector2 target, MoneyType type, float delay);

    void Disabled() override;

private:
    void FlyTo(Sequence& way, Vector2 target);

    int _goldContain = 0;
    MoneyType _moneyType = MoneyType::none;
};

// Lets the money that drops in a battle fly to the counters of the battle's screen. The layout of that screen
// hangs it in and names its counters.
class UIActivityGoldDrop : public ActivityView {
public:
    Part<GoldDropFly> goldDrop;  // hidden, like the others: copied as often as coins fly at the same time
    Part<GoldDropFly> chipDrop;
    Part<GoldDropFly> deathCoinDrop;
    Part<Object> targetGold;
    Part<Object> targetChip;
    Part<Object> targetDeathCoin;

    void Created() override;

    // Shares the money out among minRan to maxRan - 1 coins.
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
