#pragma once
#include "base/table_rows.h"
#include "battle/bonuses/effect_data.h"
#include "words/player_rank.h"

// The id of a skill is the stat that it raises.

struct SkillUpgradeCsv {
    int upgradePerStat = 1;  // purchases to complete a slot, and also to reach the next milestone

    FIELDS(upgradePerStat)
};

// The three skills that a player of this rank can buy, and the price of each purchase.
struct SkillConfigCsv {
    PlayerRank playerRank = PlayerRank::beginner;
    int upgradeCost = 0;
    StatType statUpgrade1 = StatType::none;
    StatType statUpgrade2 = StatType::none;
    StatType statUpgrade3 = StatType::none;

    StatType GetStatUpgradeBySkillSlotId(int slot) const {
        return slot == 2 ? statUpgrade3 : slot == 1 ? statUpgrade2 : statUpgrade1;
    }

    PlayerRank Key() const { return playerRank; }
    template <class F>
    void Fields(F& f) {
        FIELD_EACH(playerRank, upgradeCost)
        f(statUpgrade1, "stat_upgrade_1");
        f(statUpgrade2, "stat_upgrade_2");
        f(statUpgrade3, "stat_upgrade_3");
    }
};

struct SkillBuffDetailCsv {
    StatType id = StatType::none;
    float upPerLevel = 0;
    CalculationType skillCalculation = CalculationType::none;
    StatType statSkillBuff = StatType::none;
    int capLevel = 0;  // levels above it add nothing

    EffectData GetEffectData(int level) const {
        return EffectData::Lasting(statSkillBuff, upPerLevel * static_cast<float>(std::min(level, capLevel)),
                                   skillCalculation);
    }

    StatType Key() const { return id; }
    FIELDS(id, upPerLevel, skillCalculation, statSkillBuff, capLevel)
};

// The reward of a milestone: a level of a skill, or a weapon. Only new ranks give weapons.
struct SkillMilestoneCsv {
    int weaponId = -1;
    StatType skillId = StatType::none;

    bool IsWeapon() const { return skillId == StatType::none; }

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(weaponId, skillId)
        f.Refers("Weapon.Csv.WeaponConfigData", "weaponId", weaponId);
    }
};

// The price of one purchase of the old skills, for the refund.
struct SkillRequireDetail {
    int indexUpgrade = 0;
    int valueCost = 0;

    FIELDS(indexUpgrade, valueCost)
};

struct SkillConfigData {
    static constexpr std::string_view Key = "Skill.SkillConfigData";
    SkillUpgradeCsv skillUpgradeCsv;
    TableRows<SkillConfigCsv> skillConfigs;
    TableRows<SkillBuffDetailCsv> skillBuffDetails;
    std::vector<SkillMilestoneCsv> skillMilestones;  // three for each rank
    std::vector<SkillRequireDetail> skillRequireDetails;

    void Loaded();

    const SkillConfigCsv& GetSkillConfigByPlayerRank(PlayerRank rank) const {
        return skillConfigs.GetOrFirst(rank);
    }
    float GetStatUpPerLevel(StatType stat) const { return skillBuffDetails.Get(stat).upPerLevel; }
    // Returns an empty effect if a save has a skill that the table does not have.
    EffectData GetSkillOwnedEffect(StatType skill, int level) const {
        const SkillBuffDetailCsv* buff = skillBuffDetails.Find(skill);
        return buff ? buff->GetEffectData(level) : EffectData();
    }

    FIELDS(skillUpgradeCsv, skillConfigs, skillBuffDetails, skillMilestones, skillRequireDetails)
};
