#pragma once
#include "base/messenger.h"
#include "growth/gear/gear_config_data.h"
#include "growth/gear/player_billet_collection.h"
#include "growth/gear/player_gear_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"

struct EarnGearMessage {};
struct EquipGearMessage {};
struct UnequipGearMessage {};
struct UpgradeGearMessage {};  // after limit breaks, too
struct MergeGearMessage {};
struct RecycleGearMessage {};

#define TYPE_SOURCE_USES(X) X(gear, 0)
DEFINE_ENUM(TypeSourceUse, TYPE_SOURCE_USES)
// The player cannot pay for what he would like to do next.
struct ShopNotEnoughResourceMessage {
    TypeSourceUse typeSourceUse = TypeSourceUse::gear;
    ::ResourceType resourceType = ResourceType::money;
    int resourceId = 0;
    int resourceValue = 0;  // the price
};

// What was done to gear, in reports.
#define GEAR_UPGRADES(X) X(upgrade, 0) X(advance, 1) X(rarity, 2)
DEFINE_ENUM(GearUpgrade, GEAR_UPGRADES)

// What a merge takes: a piece, or as many ingots of one kind as the stack says.
using MergeableComponent = std::variant<OwnedGear, PlayerBillet>;
struct MergeGroup {
    OwnedGear source;  // the piece that rises
    std::vector<MergeableComponent> mergeableComponents;
};

// Keeps the player's gear: what he wears, how far its slots have come, and what he makes of the rest. Each
// change tests again whether it is possible, since two taps can fall into one frame; what is not, changes
// nothing. Pieces that this version of the game does not know stay in the save and are not given out.
class GearService : public PlayerServiceOf<GearCollection> {
public:
    using Gears = std::vector<OwnedGear>;
    using Callback = std::function<void(bool isDone)>;

    Task<> Initialize();
    void CreateOrLoadPlayerCollection() override;
    void UpdatePlayerCollection() override;

    // ---- what the player has ----

    Gears GetOwnedGears(GearType gearType) const;
    Gears GetOwnedGears() const;  // slots in their order
    bool HadGear() const { return !GetOwnedGears().empty(); }
    OwnedGear GetEquippedGear(GearType gearType) const;  // null for none
    bool IsGearEquipped(GearType gearType) const { return GetEquippedGear(gearType) != nullptr; }
    bool WearsGear() const;  // any piece
    int GetGearLevel(GearType gearType) const { return _playerData->GetGearLevel(gearType); }
    int GetLimitBreak(GearType gearType) const { return _playerData->GetLimitBreak(gearType); }

    bool CanEquip(GearType gearType) const;
    // The last one of the best; sorts the pieces of the slot for that.
    OwnedGear GetGearHighest(GearType gearType) const;
    bool CanEquipItemHighest() const;
    bool CanCastSpells() const;
    // Of the spell book that was worn last.
    int EquippedSpellId() const { return _equippedSpellId; }
    const std::vector<EffectData>& GetEquippedEffect() const { return _equippedEffects; }
    bool GetNotification() const;

    // ---- what the tables say ----

    StatType GetStatType(GearType gearType) const { return _config->GetStatType(gearType); }
    int GetRarityCap(GearRarity gearRarity) const { return _config->GetGearRarityCap(gearRarity); }
    bool IsGearSpecial(int id, GearType gearType) const { return _config->IsGearSpecial(id, gearType); }
    const std::vector<GearRarityEffectCsv>& GetGearDetailsById(int id, GearType gearType) const {
        return _config->GetGearDetailsById(id, gearType);
    }
    const std::vector<GearSpecialEffectCsv>& GetGearSpecialDetailsById(int id, GearType gearType) const {
        return _config->GetGearSpecialDetailsById(id, gearType);
    }
    std::vector<GearData> GetAllGears() const { return _config->GetAllGears(); }
    std::vector<int> GetIdsGear(GearType gearType, bool isSpecial) const {
        return _config->GetIdsGear(gearType, isSpecial);
    }
    GearData GetRandomGearByRarity(GearRarity rarity, bool isSpecial) const;
    GearData GetRandomGearByRarityAndType(GearRarity rarity, GearType gearType, bool isSpecial) const;

    // ---- levels of the slots ----

    MoneyType GetMoneyTypeUpgrade() const { return _config->GetMoneyType(); }
    int GetUpgradeCostByGearType(GearType gearType) const;
    int CalculateBlueprintRequiredAmountByGearType(GearType gearType) const {
        return _config->GetBlueprintCost(GetGearLevel(gearType));
    }
    // The slot has no more levels to give to such a piece.
    bool IsGearCap(const GearRarityInfo& rarityInfo, GearType gearType) const {
        return GetGearLevel(gearType) >= _config->GetCapLevel(rarityInfo);
    }
    bool IsMaxAllGearEnhance() const;
    // The next level waits for blueprints.
    bool IsLimitBreak(GearType gearType) const;
    bool CanUpgradeGear(const OwnedGear& gear, GearType gearType) const;  // and pay for it
    // The stat of the slot in percent, while such a piece is in it.
    int CalculateGearStat(const GearRarityInfo& rarityInfo, GearType gearType) const {
        return _config->CalculateGearStat(rarityInfo, GetGearLevel(gearType), GetLimitBreak(gearType));
    }
    // Who cannot pay hears where to get more; then upgrades don't call back, and limit breaks with false.
    void UpgradeGear(GearType gearType, const Callback& callback = {});
    void LimitBreak(GearType gearType, const Callback& callback = {});
    // Tell the shop when the player cannot pay for the next one.
    void CheckCanUpgradeGear(GearType gearType) const;
    void CheckCanLimitBreak(GearType gearType) const;

    // ---- pieces ----

    void EquipGear(const OwnedGear& playerGear);
    void UnEquipGear(GearType gearType);
    bool QuickEquip();  // the best of each slot; false when he wears it
    void EarnGear(int gearId, GearRarity gearRarity, int gearRarityValue, GearType gearType);

    // ---- merging and recycling ----

    // What the piece becomes, not owned yet; null when it cannot rise any more.
    OwnedGear GetNextRarityGear(const PlayerGear& playerGear) const;
    const GearMergeCsv* GetMergeCsv(const GearRarityInfo& rarityInfo) const {
        return _config->GetMergeCsv(rarityInfo);
    }
    // There is all that it needs to rise.
    bool IsGearMergeable(const OwnedGear& playerGear) const;
    bool IsGearMergeable() const { return !MergeableGears().empty(); }
    // Three equal pieces below legendary each, as often as there are three.
    static std::vector<MergeGroup> FindMergeableGroups(const Gears& gears);
    // Consumes the groups and gives what their sources have become, worn if something of a group was. A group
    // of which anything is missing is left alone.
    Gears MergeGear(const std::vector<MergeGroup>& groups);

    // All amounts are 0 for what cannot be recycled.
    GearRecycleCsv GetRecycleCsv(const GearRarityInfo& rarityInfo) const {
        return _config->GetGearRecycleData(rarityInfo);
    }
    // Takes a piece apart and gives what is left of it: lower pieces, each a thing of its own, and ingots.
    std::vector<ResourceItem> DowngradeGear(const OwnedGear& gear);

private:
    bool IsKnown(const PlayerGear& gear) const;
    void RegisterEvent();
    void ReloadGearEquipEffects();
    void AddEffectsOf(const PlayerGear& gear);
    void TellHero();  // that his effects have changed
    static void PushNotification();

    const GearMergeCsv* FindNextMerge(const PlayerGear& playerGear) const;
    const Gears& MergeableGears() const;
    bool HasAll(const MergeGroup& mergeGroup) const;
    bool Merge(const MergeGroup& mergeGroup, const OwnedGear& target);  // true when something of it was worn
    bool Take(const OwnedGear& gear);                                   // the same

    const GearConfigData* _config = nullptr;
    std::vector<EffectData> _equippedEffects;
    int _equippedSpellId = GearConstant::EQUIP_NONE;
    mutable std::optional<Gears> _mergeableGears;  // until gear or ingots change
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::GearService& GearService() { return Single<::GearService>(); }
}
