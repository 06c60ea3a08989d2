#include "platform/rewarded_ads.h"

#include "engine/device.h"
#include "engine/preferences.h"

namespace {

template <class... Args>
void Raise(const std::function<void(Args...)>& event, const std::type_identity_t<Args>&... args) {
    if (event) Guarded([&] { event(args...); });
}

}

void RewardedAds::Initialize(Options options, Events events) {
    _options = std::move(options);
    _events = std::move(events);
    FinishInitialize().Forget();
}

Task<> RewardedAds::FinishInitialize() {
    co_await NextFrame(LifeHandle(this));
    Raise(_events.initialized);
}

void RewardedAds::Load() {
    if (_state != State::Empty) return;
    _state = State::Loading;
    FinishLoad().Forget();
}

Task<> RewardedAds::FinishLoad() {
    co_await RealSeconds(LOAD_SECONDS, LifeHandle(this));
    bool isReachable = Single<Device>().isNetworkReachable;
    _state = isReachable ? State::Ready : State::Empty;
    if (isReachable) {
        Raise(_events.loaded);
    } else {
        Raise(_events.loadFailed, Error::NoNetwork);
    }
}

void RewardedAds::Show(const std::string& placement) {
    if (_state == State::Ready) {
        _state = State::Showing;
        Play(placement).Forget();
    } else {
        Raise(_events.displayFailed, Error::NotReady);
    }
}

Task<> RewardedAds::Play(std::string placement) {
    co_await NextFrame(LifeHandle(this));
    Answer answer = co_await Watch();
    _state = State::Empty;
    if (answer == Answer::Failed) {
        Raise(_events.displayFailed, Error::Refused);
        co_return;
    }
    if (answer == Answer::Watched) {
        Raise(_events.revenuePaid, AdInfo{"desktop", _options.adUnitId, "REWARDED", placement, 0, ""});
        Raise(_events.receivedReward);
    }
    Raise(_events.hidden);
}

Task<RewardedAds::Answer> RewardedAds::Watch() {
    std::string setting = Single<Preferences>().Get("rewarded_video");
    if (setting == "failed") co_return Answer::Failed;
    Raise(_events.displayed);
    LifeHandle life(this);
    if (watch) {
        try {
            Answer answer = co_await watch(VIDEO_SECONDS);
            co_return answer;
        } catch (...) {
            if (life.Ended()) throw;
            // The window is gone or broken, and the game must not wait for it.
            LogHelper::LogException(std::current_exception());
            co_return Answer::Closed;
        }
    }
    bool isClosed = setting == "closed";
    co_await RealSeconds(isClosed ? VIDEO_SECONDS / 2 : VIDEO_SECONDS, life);
    co_return isClosed ? Answer::Closed : Answer::Watched;
}
