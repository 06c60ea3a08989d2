#pragma once
#include "core/time/game_speed.h"
#include "engine/skeleton_view.h"
#include "ui/navigation/window_view.h"

// Hero against boss. The fight waits until it is over; then the boss's bar and his music come.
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
