#pragma once
#include "base/messenger.h"
#include "growth/relics/player_relic_collection.h"
#include "growth/relics/relic_config_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/resource_types.h"
#include "words/result_code.h"

// Another relic was equipped.
struct RelicEquippedMessage {};

// Manages the relics. They are found in a fixed order, and enhanced with the same currency. All owned relics
// make the hero stronger. One relic of each kind can be equipped, and then has a second effect. If the player
// cannot pay, a window says so.
class RelicService : public PlayerServiceOf<RelicCollection> {
public:
    Task<> Initialize();

    std::vector<EffectData> GetEffectBuff() const;

    // Finds the next relic. Equips it if no other relic of its kind is equipped.
    bool UnlockNewRelic(int& relicId, RelicType& relicType);
    bool GetFindCost(int& cost) const;  // false if all are found
    std::string GetRelicDiscovered() const;

    ResultCode EnhanceRelic(int relicId);
    bool GetEnhanceCost(int relicId, int& enhanceCost) const;  // false at the highest level
    bool CanEnhance(int relicId) const;

    void EquipRelic(RelicType relicType, int relicId);
    int GetRelicIdEquip(RelicType relicType) const;
    bool IsRelicEquipped(RelicType relicType, int relicId) const;

    bool IsOwnedRelic(int relicId) const { return _playerData->RelicOwned.Contains(relicId); }
    bool IsHadRelic() const { return !_playerData->RelicOwned.empty(); }
    bool IsHasRelicByType(RelicType relicType) const;
    int GetRelicLevel(int relicId) const;
    EffectData GetOwnedEffect(int relicId) const;
    EffectData GetEquippedEffect(int relicId) const { return _config->GetRelicEquippedEffect(relicId); }
    std::vector<int> GetConfigRelicByType(RelicType relicType) const {
        return _config->GetAllRelicIdByType(relicType);
    }

    // True if the list of a kind is open, in spite of the name.
    bool IsCollapse(RelicType relicType) const;
    void SetCollapse(RelicType relicType, bool value);

    bool GetNotification() const;

private:
    bool IsKnown(int relicId) const { return _config->relicCommonInfoMap.Find(relicId); }
    int CountFound() const;
    const RelicUnlockCostCsv* FindNext() const;
    void PayAndSave(int cost, SpendSource source, const std::string& sourceId);

    const RelicConfigData* _config = nullptr;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::RelicService& RelicService() { return Single<::RelicService>(); }
}
