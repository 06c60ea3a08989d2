#pragma once
#include "engine/skeleton_view.h"
#include "growth/skills/skill_gains.h"
#include "ui/navigation/window_view.h"

// A skill that the player did not have to buy: (StatType skill).
class ModalMilestoneReachUI : public ModalView {
public:
    Part<SkillGainUI> skill;

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(skill)
};

// The player's new rank: (PlayerRank before, PlayerRank now, int weaponId, StatType skillId), where it gives
// either a weapon or a skill.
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
