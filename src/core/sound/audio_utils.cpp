#include "core/sound/audio_utils.h"

#include "core/assets/asset_loader_service.h"
#include "engine/audio.h"

Task<> AudioUtils::PlayMusic(AudioClipName name, bool loop) {
    if (name == AudioClipName::none) co_return;
    constexpr float fade = 1;
    co_await AssetLoaderService::LoadSound(ToText(name));
    // If this music is already playing, it continues.
    if (!loop || Single<AudioPlayer>().Music() != ToText(name)) {
        Single<AudioPlayer>().PlayMusic(ToText(name), loop, fade, fade);
    }
    CurrentBgMusic() = name;
}

Task<> AudioUtils::PlaySound(AudioClipName name) {
    if (name == AudioClipName::none) co_return;
    co_await AssetLoaderService::LoadSound(ToText(name));
    Single<AudioPlayer>().PlaySound(ToText(name));
}

Task<> AudioUtils::PlayUISound(AudioClipName name) {
    if (name == AudioClipName::none) co_return;
    co_await AssetLoaderService::LoadSound(ToText(name));
    Single<AudioPlayer>().PlayUiSound(ToText(name));
}
