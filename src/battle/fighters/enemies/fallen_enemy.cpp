#include "battle/fighters/enemies/fallen_enemy.h"

#include "battle/fighters/enemies/enemy_bridge.h"
#include "battle/fighters/mode/battle_moments.h"
#include "battle/fighters/mode/gameplay_helper.h"
#include "core/sound/audio_utils.h"

void FallenEnemy::Spawn(const CharacterBridge& enemy, float delay) {
    bool isSlainBoss = delay <= 0 && static_cast<const EnemyBridge&>(enemy).IsBoss();
    auto& fallen =
        PoolService::Spawn<FallenEnemy>(PoolType::VFX, isSlainBoss ? "fallen_boss" : "fallen_enemy",
                                        enemy.Place(), *enemy.GetObject().Parent());
    fallen.Initialize(enemy);
    if (delay > 0) {
        Single<Delays>().After(fallen, delay, [&fallen] { fallen.Fall(); });
    } else {
        fallen.Fall();
    }
}

void FallenEnemy::Initialize(const CharacterBridge& enemy) {
    GetObject().Find<DrawGroup>()->order = enemy.GetObject().Find<DrawGroup>()->order;
    figure->GetObject().SetScale(enemy.CharacterSkeletonBridge->GetObject().Scale());
    figure->SetData(fmt::format("enemy_spine_{}_SkeletonData", enemy.Id));
    figure->flash = 0;
    figure->Play(SkeletonView::ACTOR_TRACK, "idle", true);
}

void FallenEnemy::Fall() {
    constexpr float seconds = 0.26f, bright = 0.08f;
    figure->SetupPose();
    figure->Play(SkeletonView::ACTOR_TRACK, "die", false);
    TweenValue(Life(), 0.0f, seconds, seconds,
               [this](float time) {
                   // Bright at the last hit, and again when the smoke covers the body.
                   figure->flash = time < bright ? 1 : std::clamp(time / bright - 2, 0.0f, 1.0f);
               })
        .SetEase(Ease::linear)
        .OnComplete([this] { PoolService::Despawn(GetObject()); });
    GameplayHelper::SpawnDieVfx(GetObject().WorldPosition(), *GetObject().Parent());
}

void FallenBoss::Fall() {
    constexpr float standing = 0.12f, slow = 0.3f, bright = 0.08f, white = 0.06f;
    BattleMoments::SlowDown(standing, slow, SECONDS - standing);
    figure->Play(SkeletonView::ACTOR_TRACK, "fall", false);
    TweenValue(Life(), 0.0f, SECONDS, SECONDS,
               [this](float time) {
                   float left = SECONDS - time;
                   figure->flash = time < bright || left < white ? 1 : std::max(0.5f - left, 0.0f);
               })
        .SetEase(Ease::linear)
        .SetClock(TimeKind::Real)
        .OnComplete([this] { Burst(); });
}

void FallenBoss::Burst() {
    constexpr float seconds = 4, pixels = 12, jump = 95;
    constexpr int jumps = 3;
    GameplayHelper::SpawnVfx("boss_burst", GetObject().WorldPosition(), *GetObject().Parent(), seconds);
    BattleMoments::Shake(pixels);
    BattleMoments::Hop(jump, jumps);
    AudioUtils::PlaySound(AudioClipName::big_hit).Forget();
    AudioUtils::PlaySound(AudioClipName::show_rewards).Forget();
    PoolService::Despawn(GetObject());
}
