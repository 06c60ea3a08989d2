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
struct UpgradeGearMessage {};  // also after limit breaks
struct MergeGearMessage {};
struct RecycleGearMessage {};

#define TYPE_SOURCE_USES(X) X(gear, 0)
DEFINE_ENUM(TypeSourceUse, TYPE_SOURCE_USES)
// The player cannot pay for the next upgrade or limit break.
struct ShopNotEnoughResourceMessage {
    TypeSourceUse typeSourceUse = TypeSourceUse::gear;
    ::ResourceType resourceType = ResourceType::money;
    int resourceId = 0;
    int resourceValue = 0;  // the price
};

// The kind of upgrade, for analytics.
#define GEAR_UPGRADES(X) X(upgrade, 0) X(advance, 1) X(rarity, 2)
DEFINE_ENUM(GearUpgrade, GEAR_UPGRADES)

// What a merge consumes: a piece of gear, or ingots of one kind, as many as `BilletAmount`.
using MergeableComponent = std::variant<OwnedGear, PlayerBillet>;
struct MergeGroup {
    OwnedGear source;  // the piece that is raised
    std::vector<MergeableComponent> mergeableComponents;
};

// Manages the player's gear: what is owned and equipped, the levels of the slots, merging and recycling. Each
// change checks again whether it is possible, since two taps can arrive in one frame. Impossible changes are
// ignored. Pieces that this version of the game does not know stay in the save, but are not returned.
class GearService : public PlayerServiceOf<GearCollection> {
public:
    using Gears = std::vector<OwnedGear>;
    using Callback = std::function<void(bool isDone)>;

    Task<> Initialize();
    void CreateOrLoadPlayerCollection() override;
    void UpdatePlayerCollection() override;

    // ---- what the player has ----

    Gears GetOwnedGears(GearType gearType) const;
    Gears GetOwnedGears() const;  // of all slots, one slot after the other
    bool HadGear() const { return !GetOwnedGears().empty(); }
    OwnedGear GetEquippedGear(GearType gearType) const;  // null if the slot is empty
    bool IsGearEquipped(GearType gearType) const { return GetEquippedGear(gearType) != nullptr; }
    bool WearsGear() const;  // in any slot
    int GetGearLevel(GearType gearType) const { return _playerData->GetGearLevel(gearType); }
    int GetLimitBreak(GearType gearType) const { return _playerData->GetLimitBreak(gearType); }

    bool CanEquip(GearType gearType) const;
    // Returns the best known piece of the slot, or null. Of equally good pieces it is the last one. Sorts the
    // owned pieces of the slot by their score.
    OwnedGear GetGearHighest(GearType gearType) const;
    bool CanEquipItemHighest() const;
    bool CanCastSpells() const;
    // The id of the spell book that was equipped last. It stays when the player takes the book off.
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
    // True if the slot has reached the highest level for gear of this rarity.
    bool IsGearCap(const GearRarityInfo& rarityInfo, GearType gearType) const {
        return GetGearLevel(gearType) >= _config->GetCapLevel(rarityInfo);
    }
    bool IsMaxAllGearEnhance() const;
    // True if the slot needs a limit break, paid with blueprints, before its next level.
    bool IsLimitBreak(GearType gearType) const;
    bool CanUpgradeGear(const OwnedGear& gear, GearType gearType) const;  // also checks the price
    // Returns the stat of the slot in percent, with gear of this rarity in it.
    int CalculateGearStat(const GearRarityInfo& rarityInfo, GearType gearType) const {
        return _config->CalculateGearStat(rarityInfo, GetGearLevel(gearType), GetLimitBreak(gearType));
    }
    // If the player cannot pay, a window shows where to get more. Then UpgradeGear() does not call
    // `callback`, but LimitBreak() calls it with `false`.
    void UpgradeGear(GearType gearType, const Callback& callback = {});
    void LimitBreak(GearType gearType, const Callback& callback = {});
    // Publish ShopNotEnoughResourceMessage if the player cannot pay for the next upgrade or limit break.
    void CheckCanUpgradeGear(GearType gearType) const;
    void CheckCanLimitBreak(GearType gearType) const;

    // ---- pieces ----

    void EquipGear(const OwnedGear& playerGear);
    void UnEquipGear(GearType gearType);
    bool QuickEquip();  // equips the best piece of each slot; false if nothing has changed
    void EarnGear(int gearId, GearRarity gearRarity, int gearRarityValue, GearType gearType);

    // ---- merging and recycling ----

    // Returns the result of the piece's next merge, which the player does not own yet. Null if no merge is
    // left.
    OwnedGear GetNextRarityGear(const PlayerGear& playerGear) const;
    const GearMergeCsv* GetMergeCsv(const GearRarityInfo& rarityInfo) const {
        return _config->GetMergeCsv(rarityInfo);
    }
    // True if the player owns everything that the next merge of this piece needs.
    bool IsGearMergeable(const OwnedGear& playerGear) const;
    bool IsGearMergeable() const { return !MergeableGears().empty(); }
    // Returns as many groups of three equal pieces as there are. Legendary and better gear is left out.
    static std::vector<MergeGroup> FindMergeableGroups(const Gears& gears);
    // Merges the groups and returns the new pieces. A new piece is equipped if a piece of its group was.
    // Groups with missing pieces or ingots are skipped.
    Gears MergeGear(const std::vector<MergeGroup>& groups);

    // All amounts are 0 if such gear cannot be recycled.
    GearRecycleCsv GetRecycleCsv(const GearRarityInfo& rarityInfo) const {
        return _config->GetGearRecycleData(rarityInfo);
    }
    // Recycles a piece and returns what remains of it: lower pieces, one item each, and ingots. Returns
    // nothing if the piece cannot be recycled.
    std::vector<ResourceItem> DowngradeGear(const OwnedGear& gear);

private:
    bool IsKnown(const PlayerGear& gear) const;
    void RegisterEvent();
    void ReloadGearEquipEffects();
    void AddEffectsOf(const PlayerGear& gear);
    void TellHero();  // reloads the effects and announces them
    static void PushNotification();

    const GearMergeCsv* FindNextMerge(const PlayerGear& playerGear) const;
    const Gears& MergeableGears() const;
    bool HasAll(const MergeGroup& mergeGroup) const;
    bool Merge(const MergeGroup& mergeGroup, const OwnedGear& target);  // true if any piece was equipped
    bool Take(const OwnedGear& gear);                                   // true if it was equipped

    const GearConfigData* _config = nullptr;
    std::vector<EffectData> _equippedEffects;
    int _equippedSpellId = GearConstant::EQUIP_NONE;
    mutable std::optional<Gears> _mergeableGears;  // empty until it is calculated again
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::GearService& GearService() { return Single<::GearService>(); }
}
