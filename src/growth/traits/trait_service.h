#pragma once
#include "base/messenger.h"
#include "growth/traits/player_trait_collection.h"
#include "growth/traits/trait_config_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/result_code.h"

// Five traits, drawn all at once. A locked one stays, and makes each draw dearer. Traits of one people are a
// set, which gives something of its own.
class TraitService : public PlayerServiceOf<TraitCollection> {
public:
    Task<> Initialize();

    int GetTraitCost(int& numberTraitLocked) const;
    ResultCode CanChangeTrait(int& cost) const;
    ResultCode ChangeTrait();
    // Draws once a frame until a trait of this rarity or a better one comes up, the money is gone or
    // AutoChange is cleared. onChange comes after each draw, onChangeFinished in the frame after the last.
    Task<> AutoChangeTrait(std::function<void()> onChange, std::function<void()> onChangeFinished,
                           TraitRarity traitRarity, LifeHandle owner);
    bool AutoChange = false;
    // An unlocked one that the next draw would take away. Rarities below S are no loss.
    bool HasTraitTierSUnlocked(TraitRarity rarity) const;
    void ChangeLockTraitStatus(int slot);

    const PlayerTrait* GetTraitInSlot(int slot) const;  // null for an empty one
    const auto& GetAllTraits() const { return _playerData->TraitSlots; }
    bool IsEmptyTrait() const { return Traits().empty(); }
    OrderedMap<TraitSynergy, int> GetActiveTraitSynergy() const;
    EffectData GetTraitEffectData(int slot) const;
    std::vector<EffectData> GetAllActiveTraitEffects() const;

    const TableRows<TraitBuffCsv>& GetTraitBuffCsv() const { return _config->traitBuffMap; }
    const TableRows<TraitSynergyBuffCsv>& GetTraitSynergyBuffCsv() const {
        return _config->traitSynergyBuffMap;
    }
    float GetRate(TraitRarity traitRarity) const;  // -1 for one that is never drawn

    TraitRarity GetTraitRarityAutoChange() const { return _playerData->TraitRarityAutoChange; }
    void ChangeRarityAutoChange(TraitRarity traitRarity);

    bool GetNotification() const;
    // Once, players who had traits of the former kind are paid for them. What they bought with money the shop
    // and the funds know. True when a window tells him.
    bool CheckCompensateTrait();
    std::function<int(const std::string& packId)> GetNumberBought = [](const std::string&) { return 0; };
    std::function<bool()> IsPackTraitPurchased = [] { return false; };

private:
    std::vector<ResourceItem> GetCompensation() const;
    std::vector<const PlayerTrait*> Traits() const;
    PlayerTrait GetRandomTrait(int slot) const;
    EffectData EffectOf(const PlayerTrait& trait) const;

    const TraitConfigData* _config = nullptr;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::TraitService& TraitService() { return Single<::TraitService>(); }
}
