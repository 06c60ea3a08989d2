#pragma once
#include "base/enum_text.h"
#include "base/task.h"

// Why there is no video. Reports use these numbers.
#define REWARDED_AD_ERRORS(X) X(NoNetwork, -1009) X(NotReady, -24) X(Refused, -1)
DEFINE_ENUM(RewardedAdError, REWARDED_AD_ERRORS)

struct AdInfo {
    std::string NetworkName;
    std::string AdUnitIdentifier;
    std::string AdFormat;
    std::string Placement;
    double Revenue = 0;  // US dollars
    std::string CountryCode;
};

// Videos that players watch to the end for a reward, one at a time. All calls return at once; events tell
// what happens, in this order: initialized; loaded or loadFailed; then displayFailed, or displayed,
// [revenuePaid, receivedReward,] hidden. On a desktop a countdown replaces the video.
class RewardedAds : public Mortal {
public:
    static constexpr double LOAD_SECONDS = 0.5;
    static constexpr double VIDEO_SECONDS = 5;

    using Error = RewardedAdError;
    struct Events {
        std::function<void()> initialized;
        std::function<void()> loaded;
        std::function<void(Error)> loadFailed;
        std::function<void(Error)> displayFailed;
        std::function<void()> displayed;
        std::function<void()> clicked;
        std::function<void()> hidden;
        std::function<void()> receivedReward;
        std::function<void(const AdInfo&)> revenuePaid;
    };
    struct Options {
        std::string adUnitId;
        bool isLogDisabled = true;
        bool hasUserConsent = false;
        bool isSaleForbidden = false;
    };

    virtual ~RewardedAds() = default;
    virtual void Initialize(Options options, Events events);
    virtual void Load();
    virtual bool IsReady() const { return _state == State::Ready; }
    virtual void Show(const std::string& placement);

    // How the player took the video of the desktop. `watch` is set by the window that shows the countdown.
    // Without it the time only passes, and the preference "rewarded_video" gives the answer: "watched" (also
    // when empty) or "closed". With "failed" no video shows at all, with or without the window.
    enum class Answer { Watched, Closed, Failed };
    std::function<Task<Answer>(double seconds)> watch;

private:
    enum class State { Empty, Loading, Ready, Showing };

    Task<> FinishInitialize();
    Task<> FinishLoad();
    Task<> Play(std::string placement);
    Task<Answer> Watch();

    Options _options;
    Events _events;
    State _state = State::Empty;
};
