#pragma once
#include "base/record.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/player_rank.h"
#include "words/stat_types.h"

struct SkillConstant {
    static constexpr int SKILL_SLOT_TOTAL = 3;
};

struct PlayerSkill {
    StatType SkillId = StatType::attack_speed;
    int Level = 0;

    int Key() const { return ToNumber(SkillId); }

    template <class F>
    void Fields(F& f) {
        f(SkillId, "SkillId", "skill_id");
        f(Level, "Level", "level");
    }
};

// The player's skills, bought and won, and the progress to the next rank.
class PlayerSkillCollection : public BasePlayerComponent {
public:
    static constexpr int IS_REFUNDED = -1;

    int IndexUpgrade = IS_REFUNDED;           // purchases of the old skills that must still be refunded
    OrderedMap<int, PlayerSkill> SkillOwned;  // by the number of the stat
    ::PlayerRank PlayerRank = ::PlayerRank::beginner;
    std::array<int, SkillConstant::SKILL_SLOT_TOTAL> SkillSlots{};  // purchases during this rank
    int SkillExp = 0;                                               // all purchases
    int MileStone = 0;                                              // index of the next one

    int GetSkillLevel(StatType skill) const {
        const PlayerSkill* owned = SkillOwned.Find(ToNumber(skill));
        return owned ? owned->Level : 0;
    }
    void OnEnhanceOneSkill(StatType skill) { CheatSkill(skill, GetSkillLevel(skill) + 1); }
    void CheatSkill(StatType skill, int level) { SkillOwned[ToNumber(skill)] = {skill, level}; }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(IndexUpgrade, "IndexUpgrade", "index_upgrade");
        f(SkillOwned, "SkillOwned", "skill_owned");
        f(PlayerRank, "PlayerRank", "player_rank");
        f(SkillSlots, "SkillSlots", "skill_slot");
        f(SkillExp, "SkillExp", "skill_exp");
        f(MileStone, "MileStone", "mile_stone");
    }
};

inline constexpr SaveSlotOf<PlayerSkillCollection> SkillCollection{PlayerCollectionName::PLAYER_SKILLS};
