#pragma once
#include "base/task.h"
#include "words/result_code.h"

// The account was linked; the player may be another one now.
struct BindingSuccessMessage {};

// What the account window does: links the account, or deletes it. One thing at a time: a press while
// something runs answers nothing. Uploads rest meanwhile, and go on whatever the end.
class AccountService {
public:
    using Answer = std::optional<ResultCode>;

    bool IsBusy() const { return _isBusy; }

    // With an AuthMethod. SUCCESS; DATA_CONFLICTED when the player now has to choose between two saves; else
    // why it was not possible.
    Task<Answer> Bind(int authMethod);
    // After a success the game has to quit: nothing is saved or uploaded any more.
    Task<Answer> DeleteAccount();

private:
    class BusyTime;

    bool _isBusy = false;
};
