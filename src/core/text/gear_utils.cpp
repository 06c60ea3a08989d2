#include "core/text/gear_utils.h"

#include "core/text/localize_constant.h"

namespace {

bool IsSlot(GearType type) { return type >= GearType::helmet && type <= GearType::spell_book; }

// In every enum the values for the four slots follow each other.
template <class E>
E InOrderFrom(E first, GearType type) {
    return static_cast<E>(ToNumber(first) + ToNumber(type));
}

ResourceType ResourceFrom(ResourceType first, GearType type) {
    if (!IsSlot(type)) throw std::invalid_argument(ToText(type) + " is no slot");
    return InOrderFrom(first, type);
}

GearRarity Next(GearRarity rarity, int steps) { return static_cast<GearRarity>(ToNumber(rarity) + steps); }

}

MoneyType GearUtils::GetMoneyTypeByGearType(GearType type) {
    return IsSlot(type) ? InOrderFrom(MoneyType::blueprint_helmet, type) : MoneyType::none;
}

ResourceType GearUtils::GetResourceTypeByGearType(GearType type) {
    return ResourceFrom(ResourceType::gear_helmet, type);
}

ResourceType GearUtils::GetResourceTypeByBilletType(GearType type) {
    return ResourceFrom(ResourceType::billet_helmet, type);
}

GearType GearUtils::GetGearTypeByResourceType(ResourceType type) {
    for (ResourceType first : {ResourceType::gear_helmet, ResourceType::billet_helmet}) {
        auto slot = static_cast<GearType>(ToNumber(type) - ToNumber(first));
        if (IsSlot(slot)) return slot;
    }
    return GearType::none;
}

ResourceRarity GearUtils::GetResourceRarityByGearRarity(GearRarity rarity) {
    if (rarity < GearRarity::common || rarity > GearRarity::immortal) return ResourceRarity::none;
    return static_cast<ResourceRarity>(ToNumber(rarity) + (rarity >= GearRarity::legendary ? 1 : 0));
}

GearRarity GearUtils::GetGearRarityByResourceRarity(ResourceRarity rarity) {
    if (rarity < ResourceRarity::common || rarity > ResourceRarity::immortal) return GearRarity::none;
    return static_cast<GearRarity>(ToNumber(rarity) - (rarity >= ResourceRarity::legendary ? 1 : 0));
}

TraitRarity GearUtils::GetTraitRarityByGearRarity(GearRarity rarity) {
    if (rarity < GearRarity::common || rarity > GearRarity::immortal) return TraitRarity::none;
    return static_cast<TraitRarity>(5 - ToNumber(rarity));
}

std::string_view GearUtils::GetLocalizeCostantByGearType(GearType type) {
    switch (type) {
        case GearType::helmet: return LocalizeConstant::HELMET_NAME;
        case GearType::armor: return LocalizeConstant::ARMOR_NAME;
        case GearType::charm: return LocalizeConstant::CHARM_NAME;
        case GearType::spell_book: return LocalizeConstant::SPELL_BOOK_NAME;
        default: return "";
    }
}

std::string_view GearUtils::GetLocalizeBlueprintByGearType(GearType type) {
    switch (type) {
        case GearType::helmet: return LocalizeConstant::HELMET_BLUEPRINTS;
        case GearType::armor: return LocalizeConstant::ARMOR_BLUEPRINTS;
        case GearType::charm: return LocalizeConstant::CHARM_BLUEPRINTS;
        case GearType::spell_book: return LocalizeConstant::SPELL_BOOK_BLUEPRINTS;
        default: return "";
    }
}

GearRarityInfo GearUtils::GetNextGearRarityInfo(GearRarityInfo info, int rarityCap) {
    bool hasStep = info.gearRarity >= GearRarity::legendary && info.gearRarityValue < rarityCap;
    if (hasStep) return {info.gearRarity, info.gearRarityValue + 1};
    return {Next(info.gearRarity, 1), 0};
}

GearRarityInfo GearUtils::GetPreviousGearRarityInfo(GearRarityInfo info) {
    bool hasStep = info.gearRarity >= GearRarity::legendary && info.gearRarityValue > 0;
    if (hasStep) return {info.gearRarity, info.gearRarityValue - 1};
    return {Next(info.gearRarity, -1), 0};
}

bool GearUtils::IsGearRarityMax(GearRarityInfo info, int rarityCap) {
    return info.gearRarity == GearRarity::immortal && info.gearRarityValue >= rarityCap;
}
