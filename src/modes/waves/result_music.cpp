#include "modes/waves/result_music.h"

#include "engine/audio.h"
#include "engine/delay.h"

void PlayResultMusic(Component& window, AudioClipName jingle) {
    constexpr float silence = 0.25f, untilOver = 3.6f;
    Single<AudioPlayer>().StopMusic(silence);
    AudioUtils::PlayUISound(jingle).Forget();
    Single<Delays>().After(
        window, untilOver, [] { AudioUtils::PlayMusic(AudioClipName::bgm, true).Forget(); }, TimeKind::Real);
}
