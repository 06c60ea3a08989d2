#pragma once
#include "base/task.h"
#include "words/result_code.h"

// The account was linked. The player id can be another one now.
struct BindingSuccessMessage {};

// Links or deletes the player's account. Only one operation runs at a time: a call during another one returns
// an empty answer. Uploads are paused during an operation, and continue however it ends.
class AccountService {
public:
    using Answer = std::optional<ResultCode>;

    bool IsBusy() const { return _isBusy; }
    // True while another save can replace this one: during an operation, while the player chooses between two
    // saves, and until the services hold the chosen one. What is granted now could be lost.
    bool IsSaveInQuestion() const;

    // Links the account with one of AuthMethod. Returns SUCCESS, DATA_CONFLICTED if the player must now
    // choose between two saves, or the reason for the failure.
    Task<Answer> Bind(int authMethod);
    // After a success, the game must quit: nothing is saved or uploaded any more.
    Task<Answer> DeleteAccount();

private:
    class BusyTime;

    bool _isBusy = false;
    bool _hasConflict = false;  // the last link asked the player to choose
};
