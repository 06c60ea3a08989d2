#pragma once
#include "base/record.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/trait_types.h"

struct TraitConstant {
    static constexpr int TRAIT_SLOT_MAX = 5;
    static constexpr int TRAIT_COST = 5;
    static constexpr int TRAIT_COST_PER_LOCK = 5;
};

struct PlayerTrait {
    int Slot = 0;  // from 1
    int ID = 0;
    bool TraitLocked = false;  // stays when the others are drawn again
    ::TraitRarity TraitRarity = ::TraitRarity::SS;
    ::TraitSynergy TraitSynergy = ::TraitSynergy::Dwarf;

    bool operator==(const PlayerTrait&) const = default;
    template <class F>
    void Fields(F& f) {
        f(Slot, "Slot", "slot");
        f(ID, "ID", "trait_id");
        f(TraitLocked, "TraitLocked", "trait_locked", true);
        f(TraitRarity, "TraitRarity", "trait_rarity");
        f(TraitSynergy, "TraitSynergy", "trait_synergy");
    }
};

class PlayerTraitCollection : public BasePlayerComponent {
public:
    PlayerTraitCollection() {
        for (int slot = 1; slot <= TraitConstant::TRAIT_SLOT_MAX; ++slot) TraitSlots[slot] = std::nullopt;
    }

    OrderedMap<int, std::optional<PlayerTrait>> TraitSlots;  // empty slots have no value
    bool TraitCompensate = false;                            // true after the check for old traits
    TraitRarity TraitRarityAutoChange = TraitRarity::SS;     // what the automatic draw last looked for

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(TraitSlots, "TraitSlots", "trait_slot");
        f(TraitCompensate, "TraitCompensate", "trait_compensate");
        f(TraitRarityAutoChange, "TraitRarityAutoChange", "trait_select_auto_change_rarity");
    }
};

inline constexpr SaveSlotOf<PlayerTraitCollection> TraitCollection{PlayerCollectionName::PLAYER_TRAITS};
