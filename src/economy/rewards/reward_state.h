#pragma once
#include "base/enum_text.h"

// The state of a reward, like a chest or a day of a calendar.
#define REWARD_STATES(X) X(CLAIMED, 0) X(CAN_CLAIM, 1) X(NOT_AVAILABLE, 2)
DEFINE_ENUM(RewardState, REWARD_STATES)
