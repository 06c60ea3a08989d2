#pragma once
#include "base/enum_text.h"
#include "base/task.h"

#define REVIEW_ERRORS(X) X(NoError, 0) X(NotAvailable, 1)
DEFINE_ENUM(ReviewErrorCode, REVIEW_ERRORS)

// What the store knows about the player before it asks.
struct PlayReviewInfo {
    int stars = 0;  // given the last time; 0 for none
};

// Lets the store ask players how many stars they give the game. The game never learns whether they answered.
// On a desktop a window of the game asks, and the answer stays on the device.
class ReviewManager {
public:
    static constexpr int MOST_STARS = 5;

    // Returns nothing if the store does not want to ask.
    Task<std::optional<PlayReviewInfo>> RequestReviewFlow();
    Task<ReviewErrorCode> LaunchReviewFlow(PlayReviewInfo info);

    // Set by the window with the stars. It returns 0 for a player who does not want to rate. Without it no
    // player is asked. The preference "store_review" can say "refuse" (never asks) or "fail" (the store
    // reports an error).
    std::function<Task<int>(int stars)> ask;
};
