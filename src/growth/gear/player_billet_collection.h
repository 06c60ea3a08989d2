#pragma once
#include "base/record.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/gear_types.h"

// A stack of ingots of one slot and rarity. In a merge, an ingot replaces a piece of gear.
class PlayerBillet {
public:
    PlayerBillet() = default;
    PlayerBillet(GearRarity rarity, ::GearType gearType, int amount)
        : BilletRarity(rarity), GearType(gearType), BilletAmount(amount) {}

    GearRarity BilletRarity = GearRarity::none;
    ::GearType GearType = ::GearType::none;
    int BilletAmount = -1;

    PlayerBillet Clone(int amount) const { return {BilletRarity, GearType, amount}; }
    bool IsSameRarity(GearRarity gearRarity, ::GearType gearType) const {
        return BilletRarity == gearRarity && GearType == gearType;
    }

    template <class F>
    void Fields(F& f) {
        f(BilletRarity, "BilletRarity", "billet_rarity", GearRarity::common);
        f(GearType, "GearType", "billet_type", ::GearType::helmet);
        f(BilletAmount, "BilletAmount", "billet_amount", 0);
    }
};

// The player's ingots, with one stack for each slot and rarity. Empty stacks are removed.
class PlayerBilletCollection : public BasePlayerComponent {
public:
    std::vector<PlayerBillet> BilletOwned;

    // Null if the player has none.
    PlayerBillet* GetBilletByGearTypeAndRarity(GearType gearType, GearRarity rarity) {
        auto isWanted = [&](const PlayerBillet& stack) { return stack.IsSameRarity(rarity, gearType); };
        auto stack = std::ranges::find_if(BilletOwned, isWanted);
        return stack == BilletOwned.end() ? nullptr : &*stack;
    }
    void AddBillet(GearRarity rarity, GearType gearType, int amount) {
        if (PlayerBillet* stack = GetBilletByGearTypeAndRarity(gearType, rarity)) {
            stack->BilletAmount += amount;
        } else {
            BilletOwned.emplace_back(rarity, gearType, amount);
        }
    }
    void RemoveBillet(GearRarity rarity, GearType gearType, int amount) {
        PlayerBillet* stack = GetBilletByGearTypeAndRarity(gearType, rarity);
        if (stack) stack->BilletAmount -= amount;
        std::erase_if(BilletOwned, [](const PlayerBillet& left) { return left.BilletAmount <= 0; });
    }

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(BilletOwned, "BilletOwned", "billet_owned");
    }
};

inline constexpr SaveSlotOf<PlayerBilletCollection> BilletCollection{PlayerCollectionName::PlAYER_BILLET};
