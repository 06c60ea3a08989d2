#include "modes/campaign/run/campaign_chest.h"

#include "core/sound/audio_utils.h"

void StageFigure::Show() {
    _fade.Kill();
    GetObject().SetActive(true);
    _skeleton->color.a = 1;
}

void StageFigure::FadeOut() {
    if (!IsShown()) return;
    constexpr float seconds = 1;
    _fade.Kill();
    _fade = TweenValue(Life(), 1.0f, 0.0f, seconds, [this](float alpha) { _skeleton->color.a = alpha; });
    _fade.OnComplete([this] { GetObject().SetActive(false); });
}

void CampaignChest::PlayAnim(std::function<void()> callback) {
    AudioUtils::PlayUISound(AudioClipName::chest_open_campaign).Forget();
    _skeleton->onEvent = [call = std::move(callback)](std::string_view, std::string_view event) {
        if (event == "spawn") call();
    };
    _skeleton->Play(SkeletonView::ACTOR_TRACK, "open", false).OnComplete([this] { FadeOut(); });
}
