#pragma once
#include "base/task.h"

// Messages for players whose save in the cloud cannot be read, even after several attempts. Without windows,
// the answer is always "no".
class CloudQuestions {
public:
    // Returns true if the damaged parts may be deleted. The player is offered the rest then.
    static Task<bool> AskToRepair();
    static Task<> TellOfNewerSave();
};
