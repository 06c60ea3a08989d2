#include "modes/waves/activity_boss_fight.h"

#include "base/messenger.h"
#include "battle/fighters/mode/battle_messages.h"
#include "core/sound/audio_utils.h"
#include "growth/heroes/hero_service.h"
#include "windows/service/ui_service.h"

namespace {

constexpr int ACTIONS = 2;  // skeleton track for animations that play once

constexpr float PARTING = 2.2f;  // when the halves of the picture begin to leave, in seconds

// Moves a fighter in together with its half of the picture, and out again at the second `leaves`. `from` is
// the distance in pixels.
void SlideIn(SkeletonView& fighter, float from, float leaves) {
    constexpr float seconds = 0.26f, leaving = 0.2f;
    Object& object = fighter.GetObject();
    float place = object.Position().y;
    object.SetPosition({object.Position().x, place + from});
    Sequence way(fighter.Life());
    way.Append(TweenMoveY(object, place, seconds).SetEase(Ease::out_cubic));
    way.Insert(leaves, TweenMoveY(object, place + from, leaving).SetEase(Ease::in_quad));
    way.Whole().SetClock(TimeKind::Real);
}

}

Task<> ActivityBossFight::Initialize(const Args& args) {
    constexpr float height = 2000, bossLeaves = PARTING - 0.13f;  // earlier: its feet hang below its half
    auto [bossId] = args.Read<int>();
    AudioUtils::PlaySound(AudioClipName::boss_appear).Forget();
    _hold.emplace();
    heroSkeleton->SetData(
        fmt::format("character_spine_{}_SkeletonData", PlayerService::HeroService().GetHeroEquipped()));
    bossSkeleton->SetData(fmt::format("enemy_spine_{}_SkeletonData", bossId));
    SlideIn(*heroSkeleton, -height, PARTING);
    SlideIn(*bossSkeleton, height, bossLeaves);
    backgroundSkeleton->Play(ACTIONS, backgroundAnim, false);
    foregroundSkeleton->Play(ACTIONS, foregroundAnim, false).OnComplete([this] { BeginFight(); });
    co_return;
}

void ActivityBossFight::BeginFight() {
    _hold.reset();
    AudioUtils::PlayMusic(AudioClipName::boss_bgm, true).Forget();
    WorldMessenger::Pub(ShowBossHealthMessage{});
    UIService::HideActivity(ActivityType::activity_boss_fight).Forget();
}
