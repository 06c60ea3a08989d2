#include "battle/fighters/enemies/fallen_enemy.h"
#include "battle/fighters/mode/battle_moments.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/sound/audio_utils.h"
#include "engine/audio.h"
#include "engine/frame_loop.h"
#include "modes/speed/x2_speed_service.h"
#include "modes/waves/manager_mode_waves.h"
#include "modes/waves/screen_waves.h"
#include "ui/camera_helper.h"

// ---- waiting for an animation ----

void ManagerModeWaves::ShowFor(float seconds) {
    constexpr float shortest = 0.5f;  // ignores taps that were meant for the fight
    double now = Single<FrameLoop>().RealTime();
    _shownUntil = now + seconds;
    _hurriedFrom = now + shortest;
}

Task<> ManagerModeWaves::WhenSeen(std::function<void()> call) {
    co_await Until([this] { return Single<FrameLoop>().RealTime() >= _shownUntil; }, LifeOf(_waits));
    _show.Kill();
    BattleMoments::GoOn();
    if (ScreenWaves* screen = GetScreen()) screen->Brighten();
    call();
}

// ---- falls ----

void ManagerModeWaves::ShowBossFall() {
    constexpr float untilCoinsLie = 2.2f;
    if (GetScreen()) ShowFor(untilCoinsLie);
}

// PlayerDieState throws the hero back. This adds the effects around it.
void ManagerModeWaves::ShowHeroFall() {
    constexpr float standing = 0.1f, slow = 0.4f, down = 0.55f, dark = 0.1f, whole = 1.5f, pixels = 8;
    static constexpr Vector2 middle{-0.3f, 1}, head{-1.9f, 2.6f};
    if (!GetScreen()) return;
    ShowFor(whole);
    BattleMoments::SlowDown(standing, slow, down - standing);
    Sequence show(Life());
    show.AppendInterval(down)
        .AppendCallback([this] {
            GameplayHelper::SpawnVfx("hero_thud", Player->Place() + Vector2{middle.x, 0}, *heroSpawnPoint, 1);
            GameplayHelper::SpawnVfx("dizzy_stars", Player->Place() + head, *heroSpawnPoint, whole);
            BattleMoments::Shake(pixels);
        })
        .AppendInterval(dark)
        .AppendCallback([this] {
            constexpr float silence = 0.4f, shade = 1;
            Single<AudioPlayer>().StopMusic(silence);
            GetScreen()->Darken(CameraHelper::WorldToScreenPoint(Player->Place() + middle), shade);
        });
    _show = show.Whole().SetClock(TimeKind::Real);
}

// ---- revival ----

void ManagerModeWaves::ShowHeroRise() {
    constexpr int track = SkeletonView::ACTOR_TRACK + 1;
    constexpr float dusk = 0.4f, light = 0.75f, landing = 0.95f, whole = 1.3f, shining = 2.6f;
    constexpr float sweeping = 0.03f, shade = 0.45f, pixels = 6;
    constexpr Vector2 middle{0, 1.5f};
    if (!GetScreen()) return;
    ShowFor(whole);
    PlayerService::X2SpeedService().SetTimeToDefault();
    for (const auto& [id, enemy] : enemies) {
        FallenEnemy::Spawn(*enemy, landing + sweeping * Distance(enemy->Place(), Player->Place()));
    }
    CharacterHeathBar& health = *Player->CharacterStatsBridge->characterHeathBar;
    health.GetObject().SetActive(false);
    Single<Delays>().After(*Player, landing, [&health] {
        health.GetObject().SetActive(true);
        health.slider->SetValue(0);
        health.slider->ShowChange(1);
    });
    SkeletonView& figure = Player->CharacterSkeletonBridge->Figure();
    figure.Play(track, "rise", false).OnComplete([&figure] { figure.ClearTrack(track); });
    GameplayHelper::SpawnVfx("hero_rising", Player->Place(), Player->GetObject(), shining).SetSiblingIndex(0);
    AudioUtils::PlaySound(AudioClipName::heal_hit).Forget();
    AudioUtils::PlayMusic(AudioClipName::bgm_combat, true).Forget();
    GetScreen()->Darken(CameraHelper::WorldToScreenPoint(Player->Place() + middle), shade);
    if (UiRect* spotlight = GetScreen()->spotlight.Get()) {  // lies above the darkness
        GameplayHelper::SpawnVfx("light_from_above", CameraHelper::WorldToScreenPoint(Player->Place()),
                                 spotlight->GetObject(), light);
    }
    Sequence show(Life());
    show.AppendInterval(dusk)
        .AppendCallback([this] { GetScreen()->Brighten(); })
        .AppendInterval(landing - dusk)
        .AppendCallback([this] {
            GameplayHelper::SpawnVfx("hero_landing", Player->Place(), *heroSpawnPoint, 1);
            BattleMoments::Shake(pixels);
        });
    _show = show.Whole();
}
