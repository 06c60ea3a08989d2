#pragma once
#include "lobby/tutorial/tutorial_data_config.h"
#include "player/unlock/condition.h"

// A condition that must be met before a lesson starts.
class TutorialUnlocker : public Condition<TutorialUnlockConditionValueCsv> {
public:
    static std::unique_ptr<TutorialUnlocker> Make(TutorialUnlockType kind);
};
