#pragma once
#include "lobby/tutorial/tutorial_data_config.h"
#include "player/unlock/condition.h"

// One thing that a lesson waits for before it begins.
class TutorialUnlocker : public Condition<TutorialUnlockConditionValueCsv> {
public:
    static std::unique_ptr<TutorialUnlocker> Make(TutorialUnlockType kind);
};
