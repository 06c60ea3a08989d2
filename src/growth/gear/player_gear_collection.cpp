#include "growth/gear/player_gear_collection.h"

PlayerGearCollection::Slot PlayerGearCollection::Find(GearType gearType) {
    switch (gearType) {
        case GearType::helmet: return {&HelmetOwned, &HelmetEquipped, &HelmetLevel};
        case GearType::armor: return {&ArmorOwned, &ArmorEquipped, &ArmorLevel};
        case GearType::charm: return {&CharmOwned, &CharmEquipped, &CharmLevel};
        case GearType::spell_book: return {&SpellBookOwned, &SpellBookEquipped, &SpellBookLevel};
        default: return {};
    }
}

PlayerGearCollection::Gears& PlayerGearCollection::GetOwnedGears(GearType gearType) {
    static Gears none;
    Gears* owned = Find(gearType).owned;
    return owned ? *owned : none;
}

OwnedGear PlayerGearCollection::GetEquippedGear(GearType gearType) {
    auto* equipped = Find(gearType).equipped;
    return equipped ? equipped->value_or(nullptr) : nullptr;
}

void PlayerGearCollection::EquipGear(const OwnedGear& playerGear) {
    if (auto* equipped = Find(playerGear->GearType).equipped) *equipped = playerGear;
}

void PlayerGearCollection::UnEquipGear(GearType gearType) {
    if (auto* equipped = Find(gearType).equipped) equipped->reset();
}

void PlayerGearCollection::BindEquipped() {
    for (const auto& [gearType, name] : EnumList<GearType>::items) {
        OwnedGear equipped = GetEquippedGear(gearType);
        if (!equipped || Owns(equipped)) continue;
        Gears& owned = GetOwnedGears(gearType);
        auto same =
            std::ranges::find_if(owned, [&](const auto& gear) { return gear->IsDuplicate(*equipped); });
        if (same == owned.end()) {
            owned.push_back(equipped);
        } else {
            EquipGear(*same);
        }
    }
}

int PlayerGearCollection::GetGearLevel(GearType gearType) {
    const int* level = Find(gearType).level;
    return level ? *level : -1;
}

void PlayerGearCollection::SetGearLevel(GearType gearType, int level) {
    if (int* slot = Find(gearType).level) *slot = level;
}

int PlayerGearCollection::GetLimitBreak(GearType gearType) const {
    const LimitBreakData* data = LimitBreak.Find(gearType);
    return data ? data->LimitBreakLevel : 0;
}

bool PlayerGearCollection::AddGear(const OwnedGear& newGear) {
    Gears* owned = Find(newGear->GearType).owned;
    if (owned) owned->push_back(newGear);
    return owned;
}

void PlayerGearCollection::AddGear(const PlayerGear& newGear, int gearAmount) {
    for (int piece = 0; piece < gearAmount; ++piece) AddGear(OwnedGear::Make(newGear));
}

bool PlayerGearCollection::Owns(const OwnedGear& gear) {
    return gear && std::ranges::count(GetOwnedGears(gear->GearType), gear) > 0;
}

bool PlayerGearCollection::RemoveGear(const OwnedGear& gear) {
    if (std::erase(GetOwnedGears(gear->GearType), gear) == 0) return false;
    if (GetEquippedGear(gear->GearType) == gear) UnEquipGear(gear->GearType);
    return true;
}
