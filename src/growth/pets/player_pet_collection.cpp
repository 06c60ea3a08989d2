#include "growth/pets/player_pet_collection.h"

#include "core/text/gear_utils.h"

std::string PlayerPetTrait::ToString() const {
    return fmt::format("PlayerPetTrait, slot: {}, traitId: {}, statValue: {}", Slot, StatId, StatValue);
}

void PlayerPet::SetNewTraits(const std::vector<PlayerPetTrait>& traits) {
    NewTraits.clear();
    for (const PlayerPetTrait& trait : traits) {
        const PlayerPetTrait* current = CurrentTraits.Find(trait.Slot);
        if (!current || !current->IsTraitLocked) NewTraits[trait.Slot] = trait;
    }
}

// A trait may have been locked since the roll.
PlayerPet::Traits PlayerPet::GetTraitsWithNew() const {
    Traits traits = CurrentTraits;
    for (const auto& [slot, trait] : NewTraits) {
        const PlayerPetTrait* current = CurrentTraits.Find(slot);
        if (!current || !current->IsTraitLocked) traits[slot] = trait;
    }
    return traits;
}

void PlayerPet::UpdateTrait() {
    CurrentTraits = GetTraitsWithNew();
    NewTraits.clear();
}

std::string PlayerPet::GetTraitLogFirebase(bool isNew, int numberOfBuildSlot) const {
    const Traits& traits = isNew ? NewTraits : CurrentTraits;
    std::string text;
    for (int slot = 0; slot < numberOfBuildSlot; ++slot) {
        const PlayerPetTrait* trait = traits.Find(slot);
        if (!trait) continue;
        text +=
            std::to_string(trait->StatId) + ToText(GearUtils::GetTraitRarityByGearRarity(trait->TraitRarity));
        if (slot < numberOfBuildSlot - 1) text += ",";
    }
    return text;
}

void PlayerPetCollection::AddPet(int petId, int value) {
    if (PlayerPet* owned = GetPetOwned(petId)) {
        owned->Number += value;
    } else {
        PetOwned[petId] = {.PetId = petId, .Number = std::max(value - 1, 0)};
    }
}

void PlayerPetCollection::SetLevelPet(int petId, int level) {
    if (PlayerPet* owned = GetPetOwned(petId)) {
        owned->PetLevel = level;
    } else {
        PetOwned[petId] = {.PetId = petId, .PetLevel = level, .Number = 1};
    }
}
