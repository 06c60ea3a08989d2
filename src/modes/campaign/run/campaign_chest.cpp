#include "modes/campaign/run/campaign_chest.h"

#include "core/sound/audio_utils.h"
#include "engine/tween.h"

void CampaignChest::PlayAnim(std::function<void()> callback) {
    AudioUtils::PlayUISound(AudioClipName::chest_open_campaign).Forget();
    _skeleton->color.a = 1;
    _skeleton->onEvent = [call = std::move(callback)](std::string_view, std::string_view event) {
        if (event == "spawn") call();
    };
    _skeleton->Play(SkeletonView::ACTOR_TRACK, "open", false).OnComplete([this] {
        constexpr float fade = 1;
        TweenValue(Life(), 1.0f, 0.0f, fade, [this](float alpha) {
            _skeleton->color.a = alpha;
        }).OnComplete([this] { GetObject().SetActive(false); });
    });
}
