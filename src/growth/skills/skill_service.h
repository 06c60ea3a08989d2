#pragma once
#include "base/messenger.h"
#include "growth/skills/player_skill_collection.h"
#include "growth/skills/skill_config_data.h"
#include "growth/skills/skill_messages.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

// The skills that make the hero permanently stronger. Each rank of the player offers three of them, which can
// be bought a few times each. When all three are complete, the next rank offers others. Every few purchases,
// a milestone gives one more level. The first ranks also unlock a weapon each.
class SkillService : public PlayerServiceOf<SkillCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    // Buys a skill and gives everything that comes with it. Checks again whether it is possible, since two
    // taps can arrive in one frame. Returns false if the slot is complete or now offers another skill. Also
    // returns false if the player cannot pay; then a window says so.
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

// A short form for the windows of the skills.
inline SkillService& Skills() { return PlayerService::SkillService(); }
