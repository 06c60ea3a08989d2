#pragma once
#include "lobby/endless_sale/endless_sale_config_data.h"
#include "player/unlock/condition.h"

// Counts an action of the player from the start of the program. Once the number is reached, every further
// action reports again.
class BaseEndlessUnlockCondition : public Condition<EndlessUnlockConditionCsv> {
public:
    static std::unique_ptr<BaseEndlessUnlockCondition> Make(EndlessUnlockConditionType kind);

    bool IsMeetCondition() const override { return _count >= data.value; }

protected:
    int _count = 0;
};
