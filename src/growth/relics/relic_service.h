#pragma once
#include "base/messenger.h"
#include "growth/relics/player_relic_collection.h"
#include "growth/relics/relic_config_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/resource_types.h"
#include "words/result_code.h"

// Another relic is equipped.
struct RelicEquippedMessage {};

// Relics are found one after the other, in a fixed order, and raised with the same currency. All of them make
// the hero stronger; one of each kind can be equipped and gives its second effect, too. What fails says why
// to the player.
class RelicService : public PlayerServiceOf<RelicCollection> {
public:
    Task<> Initialize();

    std::vector<EffectData> GetEffectBuff() const;

    // Finds the next one and equips it, if it is the first of its kind.
    bool UnlockNewRelic(int& relicId, RelicType& relicType);
    bool GetFindCost(int& cost) const;  // false when all are found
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

    // Whether the list of a kind is open.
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
