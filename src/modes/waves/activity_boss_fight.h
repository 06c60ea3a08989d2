#pragma once
#include "core/time/game_speed.h"
#include "engine/skeleton_view.h"
#include "ui/navigation/window_view.h"

// Announces a boss: the hero and the boss slide in while the fight is paused. Then the boss's health bar
// appears and its music starts.
//
//   UIService::OpenActivity(ActivityType::activity_boss_fight, Args(enemyId))
class ActivityBossFight : public ActivityView {
public:
    Part<SkeletonView> heroSkeleton;
    Part<SkeletonView> bossSkeleton;
    Part<SkeletonView> backgroundSkeleton;
    Part<SkeletonView> foregroundSkeleton;
    std::string backgroundAnim = "appear";
    std::string foregroundAnim = "appear";

    Task<> Initialize(const Args& args) override;

    FIELDS(heroSkeleton, bossSkeleton, backgroundSkeleton, foregroundSkeleton, backgroundAnim, foregroundAnim)

private:
    void BeginFight();

    std::optional<GameSpeed::Hold> _hold;
};
