#include "economy/ads/rewarded_video.h"

#include "engine/frame_loop.h"
#include "windows/service/ui_controller.h"
#include "windows/service/window_types.h"

Task<RewardedAds::Answer> RewardedVideo::Watch(double seconds) {
    constexpr const char* key = "rewarded_video";
    ActivityContainer* layer = UIController::FindActivities(UiConstant::ActivityLoading);
    if (!layer) throw std::runtime_error("There is no screen for a video");
    Completion<RewardedAds::Answer> answer;
    co_await layer->Show(key, Args(seconds, answer), true);
    RewardedAds::Answer given = co_await answer.Result();
    co_await layer->Hide(key, true);
    co_return given;
}

Task<> RewardedVideo::Initialize(const Args& args) {
    std::tie(_length, _answer) = args.Read<double, Completion<RewardedAds::Answer>>();
    closeBtn->onClick.Listen(*this, [this] { GoBack(); });
    Update(0);
    co_return;
}

// Uses real time, because the game is paused.
void RewardedVideo::Update(float) {
    _passed += Single<FrameLoop>().RealDeltaTime();
    secondsTxt->SetText(fmt::format("{:.0f}", std::ceil(std::max(_length - _passed, 0.0))));
    slider->SetValue(static_cast<float>(std::min(_passed / _length, 1.0)));
    if (_passed >= _length) _answer.Set(RewardedAds::Answer::Watched);
}

bool RewardedVideo::GoBack() {
    _answer.Set(RewardedAds::Answer::Closed);
    return true;
}
