#pragma once
#include "base/collection_extension.h"
#include "ui/widget_list.h"
#include "words/gear_types.h"
#include "words/resource_types.h"
#include "words/trait_types.h"

// Converts between the enums for gear, rewards, currencies and traits. Values that have no equivalent become
// `none`.
class GearUtils {
public:
    static MoneyType GetMoneyTypeByGearType(GearType type);
    // These two throw std::invalid_argument for all but the four slots.
    static ResourceType GetResourceTypeByGearType(GearType type);
    static ResourceType GetResourceTypeByBilletType(GearType type);
    static GearType GetGearTypeByResourceType(ResourceType type);

    // Gear has no epic rarity: an epic reward becomes legendary gear.
    static ResourceRarity GetResourceRarityByGearRarity(GearRarity rarity);
    static GearRarity GetGearRarityByResourceRarity(ResourceRarity rarity);
    static TraitRarity GetTraitRarityByGearRarity(GearRarity rarity);
    static int GetRarity(int resourceRarity) {
        return resourceRarity > 2 ? resourceRarity + 1 : resourceRarity;
    }

    static std::string_view GetLocalizeCostantByGearType(GearType type);  // "helmet_name_{0}"
    static std::string_view GetLocalizeBlueprintByGearType(GearType type);

    // Return the next or previous step. `rarityCap` is the last step within the rarity of `info`.
    static GearRarityInfo GetNextGearRarityInfo(GearRarityInfo info, int rarityCap);
    static GearRarityInfo GetPreviousGearRarityInfo(GearRarityInfo info);
    static bool IsGearRarityMax(GearRarityInfo info, int rarityCap);

    // Sorts owned gear by rarity, then slot, then id.
    template <class Gear>
    static void SortGearByRarity(std::vector<Gear>& gears) {
        CollectionExtension::SortBy(gears, [](const Gear& gear) {
            int rarity = static_cast<int>(gear.GearRarity);
            return std::tuple(rarity > 10 ? rarity / 10 : rarity, static_cast<int>(gear.GearType),
                              gear.GearId);
        });
    }

    // Returns the first unused entry, which is still hidden, or a new copy of the sample.
    template <class T>
    static T& GetItemUI(WidgetList<T>& list, const T& sample, Object& parent) {
        return list.Lend(sample, parent);
    }
    template <class T>
    static void ResetItemUI(const WidgetList<T>& list) {
        list.HideAll();
    }
};
