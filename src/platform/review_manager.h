#pragma once
#include "base/enum_text.h"
#include "base/task.h"

#define REVIEW_ERRORS(X) X(NoError, 0) X(NotAvailable, 1)
DEFINE_ENUM(ReviewErrorCode, REVIEW_ERRORS)

// What the store knows of the player before it asks him.
struct PlayReviewInfo {
    int stars = 0;  // that he gave the last time
};

// Lets the store ask the player how many stars he gives the game. Whether he answered is the store's secret.
// On a desktop a window of the game asks, and his answer stays on the device.
class ReviewManager {
public:
    static constexpr int MOST_STARS = 5;

    // None when the store does not want to ask.
    Task<std::optional<PlayReviewInfo>> RequestReviewFlow();
    Task<ReviewErrorCode> LaunchReviewFlow(PlayReviewInfo info);

    // The window with the stars joins here, and gives 0 for a player who does not want to. Without it nobody
    // is asked; nor when the preference "store_review" says "refuse". When it says "fail" the store breaks
    // off.
    std::function<Task<int>(int stars)> ask;
};
