#pragma once
#include "engine/skeleton_view.h"
#include "growth/skills/skill_gains.h"
#include "ui/navigation/window_view.h"

// A level of a skill that a milestone has given. Argument: (StatType skill).
class ModalMilestoneReachUI : public ModalView {
public:
    Part<SkillGainUI> skill;

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(skill)
};

// The player's new rank. Arguments: (PlayerRank before, PlayerRank now, int weaponId, StatType skillId). The
// rank gives either the weapon or the skill.
class ModalRankUpUI : public ModalView {
public:
    Part<SkeletonView> hero;
    Part<RankUI> oldRank;
    Part<RankUI> newRank;
    Part<RankEnergyUI> energy;
    Part<SkillGainUI> skill;
    Part<WeaponGainUI> weapon;

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(hero, oldRank, newRank, energy, skill, weapon)
};
