#pragma once
#include "base/messenger.h"
#include "growth/skills/player_skill_collection.h"
#include "growth/skills/skill_config_data.h"
#include "growth/skills/skill_messages.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// The skills that make the hero stronger for good. Each rank of the player sells three of them, a few times
// each; when all three are full, the next rank sells others. Every few purchases a milestone gives one more,
// and the first ranks open a weapon each.
class SkillService : public PlayerServiceOf<SkillCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // Buys a skill and gives all that comes with it. Two taps can fall into one frame, so everything is
    // tested here: false when the slot is full or sells something else by now, or when the player lacks the
    // money, which he is told.
    bool UpgradeSkill(StatType skillId, int skillSlotId);
    bool CanUpgradeSkillSlot(int slot) const { return GetSkillSlot(slot) < GetUpgradePerStat(); }
    bool CanPlayerRankUp() const;

    PlayerRank GetPlayerRank() const { return _playerData->PlayerRank; }
    int GetSkillExp() const { return _playerData->SkillExp; }
    int GetRawSkillMilestone() const { return std::max(_playerData->MileStone, 0); }
    // The experience at which a milestone is reached.
    int ConvertRawSkillMilestone(int milestone) const { return GetUpgradePerStat() * (milestone + 1); }
    int GetSkillSlot(int slot) const { return _playerData->SkillSlots.at(static_cast<size_t>(slot)); }
    bool IsSkillOwnedEmpty() const { return _playerData->SkillOwned.empty(); }

    int GetUpgradePerStat() const { return _config->skillUpgradeCsv.upgradePerStat; }
    const SkillConfigCsv& GetSkillConfigByRank(PlayerRank rank) const {
        return _config->GetSkillConfigByPlayerRank(rank);
    }
    float GetStatUpPerLevel(StatType stat) const { return _config->GetStatUpPerLevel(stat); }
    const std::vector<SkillMilestoneCsv>& GetSkillMilestones() const { return _config->skillMilestones; }

    const std::vector<EffectData>& GetTotalOwnedEffect() const { return _effects; }
    bool GetNotification() const;

    // ---- for developers ----
    void CheatUpgradeSkill(StatType skillId, int level);
    void CheatRank(PlayerRank rank);

private:
    void FillNewCollection() override { SavePlayerCollection(); }
    void RefundPreviousPatchSkills();
    void ReloadSkillOwnedEffectSummary();
    std::optional<SkillMilestoneCsv> Record(StatType skillId, int slot);
    void Give(const SkillMilestoneCsv& milestone);
    static void PushNotification();

    const SkillConfigData* _config = nullptr;
    std::vector<EffectData> _effects;
    ISubscription _moneyChange;
};

namespace PlayerService {
inline ::SkillService& SkillService() { return Single<::SkillService>(); }
}

// For the skills' own windows.
inline SkillService& Skills() { return PlayerService::SkillService(); }
