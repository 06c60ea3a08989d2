#pragma once
#include "base/task.h"

// What the player has to hear when his save in the cloud cannot be read, however often it is tried. Without
// windows nobody answers.
class CloudQuestions {
public:
    // True when what is damaged may go. The rest is offered to him then.
    static Task<bool> AskToRepair();
    static Task<> TellOfNewerSave();
};
