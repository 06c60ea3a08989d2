#pragma once
#include "base/record.h"
#include "words/resource_types.h"

// One reward or cost: what it is and how much of it.
class ResourceItem {
public:
    ResourceItem() = default;
    ResourceItem(::ResourceType type, int id, int quantity)
        : ResourceType(type), Id(id), Quantity(quantity) {}
    ResourceItem(::ResourceType type, int id, int quantity, ResourceRarity rarity, int rarityValue)
        : ResourceType(type), Id(id), Quantity(quantity), Rarity(rarity), RarityValue(rarityValue) {}
    // Reads a cloud document, in which a missing rarity means common.
    explicit ResourceItem(const ValueMap& data) { Deserialize(data); }
    void Deserialize(const ValueMap& data);

    ResourceItem Clone() const { return *this; }
    // Items with equal keys can be added up.
    std::string GetKeyCheckSame() const;
    std::string ToString() const;
    // Compares only type and id, not the quantity.
    bool operator==(const ResourceItem& other) const {
        return ResourceType == other.ResourceType && Id == other.Id;
    }

    ::ResourceType ResourceType = ::ResourceType::money;
    int Id = 0;  // a MoneyType for money, otherwise id of the hero, gear, pet or speed
    int Quantity = 0;
    ResourceRarity Rarity = ResourceRarity::none;
    int RarityValue = 0;  // step within the rarity, only for gear

    template <class F>
    void Fields(F& f) {
        f(ResourceType, "ResourceType", "resource_type", ::ResourceType::money);
        f(Id, "Id", "resource_id", 0);
        f(Quantity, "Quantity", "resource_value", 0);
        f(Rarity, "Rarity", "resource_rarity", ResourceRarity::common);
        f(RarityValue, "RarityValue", "resource_rarity_value", 0);
    }
};
template <>
struct std::hash<ResourceItem> {
    size_t operator()(const ResourceItem& item) const noexcept {
        return static_cast<size_t>(ToNumber(item.ResourceType)) * 31 + static_cast<size_t>(item.Id);
    }
};

// A reward as it is written in tables.
struct ResourceItemCsv {
    ResourceType resourceType = ResourceType::none;
    int resourceId = 0;
    int resourceValue = 0;
    ResourceRarity resourceRarity = ResourceRarity::none;
    int resourceRarityValue = 0;

    ResourceItem ToResourceItem() const {
        return {resourceType, resourceId, resourceValue, resourceRarity, resourceRarityValue};
    }
    static ResourceItem ToResourceItem(ResourceType newResourceType, int newResourceId,
                                       int newResourceValue) {
        return {newResourceType, newResourceId, newResourceValue};
    }

    FIELDS(resourceType, resourceId, resourceValue, resourceRarity, resourceRarityValue)
};

// Another form of rewards in tables. The rarity only counts for gear.
struct RewardDataConfig {
    ResourceType resourceType = ResourceType::none;
    int resourceId = 0;
    int rewardQuantity = 0;
    ResourceRarity resourceRarity = ResourceRarity::none;
    int resourceRarityValue = 0;

    ResourceItem ToResource() const;

    FIELDS(resourceType, resourceId, rewardQuantity, resourceRarity, resourceRarityValue)
};

// For hash maps whose keys are lists of currencies.
struct ArrayMoneyTypeEqualityComparer {
    static bool Equals(const std::vector<MoneyType>* a, const std::vector<MoneyType>* b) {
        return a && b && *a == *b;
    }
    static int GetHashCode(const std::vector<MoneyType>& types);

    bool operator()(const std::vector<MoneyType>& a, const std::vector<MoneyType>& b) const { return a == b; }
    size_t operator()(const std::vector<MoneyType>& types) const {
        return static_cast<size_t>(GetHashCode(types));
    }
};
