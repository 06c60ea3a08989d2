#include "modes/campaign/run/campaign_chest.h"

#include "core/sound/audio_utils.h"

void StageFigure::Show() {
    _fade.Kill();
    GetObject().SetActive(true);
    SetAlpha(1);
}

void StageFigure::FadeOut(float seconds) {
    if (!IsShown()) return;
    _fade.Kill();
    _fade = TweenValue(Life(), 1.0f, 0.0f, seconds, [this](float alpha) { SetAlpha(alpha); });
    _fade.OnComplete([this] { GetObject().SetActive(false); });
}

void CampaignChest::PlayAnim(std::function<void()> callback) {
    AudioUtils::PlayUISound(AudioClipName::chest_open_campaign).Forget();
    _skeleton->onEvent = [this, call = std::move(callback)](std::string_view, std::string_view event) {
        if (event != "spawn") return;
        _light->GetObject().SetActive(true);
        call();
    };
    _skeleton->Play(SkeletonView::ACTOR_TRACK, "open", false).OnComplete([this] {
        _skeleton->Play(SkeletonView::ACTOR_TRACK, "open_loop", true);
    });
}
