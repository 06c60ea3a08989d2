#pragma once
#include "base/messenger.h"
#include "growth/traits/player_trait_collection.h"
#include "growth/traits/trait_config_data.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "words/result_code.h"

// Manages the player's five traits. They are drawn all at once. A locked trait stays, but makes each draw
// more expensive. Several traits of one people have an additional effect.
class TraitService : public PlayerServiceOf<TraitCollection> {
public:
    Task<> Initialize();

    int GetTraitCost(int& numberTraitLocked) const;
    ResultCode CanChangeTrait(int& cost) const;
    ResultCode ChangeTrait();
    // Draws once a frame until a trait of this rarity or a better one appears, the player cannot pay, or
    // `AutoChange` is false. Calls `onChange` after each draw, and `onChangeFinished` one frame after the
    // last draw.
    Task<> AutoChangeTrait(std::function<void()> onChange, std::function<void()> onChangeFinished,
                           TraitRarity traitRarity, LifeHandle owner);
    bool AutoChange = false;
    // True if the next draw would replace a trait of this rarity or a better one. Only works for S and SS:
    // for any other rarity, all unlocked traits count.
    bool HasTraitTierSUnlocked(TraitRarity rarity) const;
    void ChangeLockTraitStatus(int slot);

    const PlayerTrait* GetTraitInSlot(int slot) const;  // null if the slot is empty
    const auto& GetAllTraits() const { return _playerData->TraitSlots; }
    bool IsEmptyTrait() const { return Traits().empty(); }
    OrderedMap<TraitSynergy, int> GetActiveTraitSynergy() const;
    EffectData GetTraitEffectData(int slot) const;
    std::vector<EffectData> GetAllActiveTraitEffects() const;

    const TableRows<TraitBuffCsv>& GetTraitBuffCsv() const { return _config->traitBuffMap; }
    const TableRows<TraitSynergyBuffCsv>& GetTraitSynergyBuffCsv() const {
        return _config->traitSynergyBuffMap;
    }
    float GetRate(TraitRarity traitRarity) const;  // -1 if it is never drawn

    TraitRarity GetTraitRarityAutoChange() const { return _playerData->TraitRarityAutoChange; }
    void ChangeRarityAutoChange(TraitRarity traitRarity);

    bool GetNotification() const;
    // Pays players once for their old traits. The two functions below tell what the player has bought with
    // real money. Returns true if a window about it opens.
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
