#pragma once
#include "base/ordered_map.h"
#include "words/direction_types.h"
#include "words/resource_rows.h"

// A pack for players who lack currencies, and the features where they can earn more.
struct SuppliesPackCsv {
    std::string moneyType;  // names of currencies, joined by commas
    std::string packName;
    std::string gameProductId;
    float value = 0;  // 0.35 is 35% more for the money
    ResourceRows rewardCsv;
    std::vector<DirectionConfig> directionConfigs;

    std::vector<ResourceItem> GetRewards() const { return ToResourceItems(rewardCsv); }
    FIELDS(moneyType, packName, gameProductId, value, rewardCsv, directionConfigs)
};

class SuppliesPackConfigData {
public:
    static constexpr std::string_view Key = "Shop.Model.DataCsv.SuppliesPackConfigData";

    // Returns the pack for exactly these currencies, in this order; null if there is none.
    const SuppliesPackCsv* TryGetSuppliesPackCsv(const std::vector<MoneyType>& moneyTypes) const;
    const SuppliesPackCsv* TryGetSuppliesPackCsv(const std::string& gameProductId) const {
        return _suppliesPacksByProductIds.Find(gameProductId);
    }

    void Loaded();
    FIELDS(_suppliesPackCsv)

private:
    OrderedMap<std::vector<MoneyType>, SuppliesPackCsv> _suppliesPacksByMoneyType;
    OrderedMap<std::string, SuppliesPackCsv> _suppliesPacksByProductIds;
    std::vector<SuppliesPackCsv> _suppliesPackCsv;
};
