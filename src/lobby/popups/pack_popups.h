#pragma once
#include "base/messenger.h"

// The question for a rating, and offers. When the player returns to the home screen, one of them opens by
// itself; the others stay due. The timed packs for gear and pets are also checked when the campaign tab
// opens.
class PackPopups {
public:
    void Listen();
    // Returns true if something has opened.
    bool ShowNext();

private:
    enum class RemoveAd { Idle, Armed, Shown };  // a watched video arms it; it opens once

    bool ShowRemoveAdPack();

    bool _isBack = true;  // nothing has been checked since the player returned
    bool _isBackFromBattle = true;
    RemoveAd _removeAd = RemoveAd::Idle;
    Subscriptions _subscriptions;
};
