#pragma once
#include "lobby/endless_sale/endless_sale_config_data.h"
#include "player/unlock/condition.h"

// Something that the player does, counted since the game began. It reports every time from then on.
class BaseEndlessUnlockCondition : public Condition<EndlessUnlockConditionCsv> {
public:
    static std::unique_ptr<BaseEndlessUnlockCondition> Make(EndlessUnlockConditionType kind);

    bool IsMeetCondition() const override { return _count >= data.value; }

protected:
    int _count = 0;
};
