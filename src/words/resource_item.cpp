#include "words/resource_item.h"

void ResourceItem::Deserialize(const ValueMap& data) {
    RecordReader(RecordForm::Cloud).Read(Value(data), *this);
}

std::string ResourceItem::GetKeyCheckSame() const { return fmt::format("{}_{}", ToText(ResourceType), Id); }

std::string ResourceItem::ToString() const {
    return fmt::format("ResourceItem, {}, {}, {}, {}, {}", ToText(ResourceType), Id, Quantity, ToText(Rarity),
                       RarityValue);
}

ResourceItem RewardDataConfig::ToResource() const {
    if (!IsGear(resourceType)) return {resourceType, resourceId, rewardQuantity};
    return {resourceType, resourceId, rewardQuantity, resourceRarity, resourceRarityValue};
}

int ArrayMoneyTypeEqualityComparer::GetHashCode(const std::vector<MoneyType>& types) {
    uint32_t hash = 17;  // may overflow
    for (MoneyType type : types) hash = hash * 31 + static_cast<uint32_t>(ToNumber(type));
    return static_cast<int>(hash);
}
