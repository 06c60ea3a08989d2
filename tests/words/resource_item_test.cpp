#include "words/resource_item.h"

#include "tests/test.h"

namespace {

TEST(ResourceItemTest, AreEqualByKindAndId) {
    ResourceItem ten(ResourceType::money, ToNumber(MoneyType::gem), 10);
    ResourceItem more(ResourceType::money, ToNumber(MoneyType::gem), 25, ResourceRarity::rare, 2);
    EXPECT_EQ(ten, more);
    EXPECT_EQ(ten.GetKeyCheckSame(), "money_1");
    EXPECT_NE(ten, ResourceItem(ResourceType::money, ToNumber(MoneyType::gold), 10));
    EXPECT_EQ(more.ToString(), "ResourceItem, money, 1, 25, rare, 2");
}

TEST(ResourceItemTest, TheCloudFormReadsBack) {
    ResourceItem item(ResourceType::gear_armor, 3, 1, ResourceRarity::mythic, 2);
    Value written = WriteRecord(item, RecordForm::Cloud);
    EXPECT_EQ(WriteJson(written),
              R"({"resource_type":6,"resource_id":3,"resource_value":1,"resource_rarity":5,)"
              R"("resource_rarity_value":2})");
    EXPECT_EQ(ResourceItem(*written.As<ValueMap>()).ToString(), item.ToString());
    // A new item has no rarity. An item that was stored without one reads as common.
    EXPECT_EQ(ResourceItem().Rarity, ResourceRarity::none);
    item.Deserialize(ValueMap());
    EXPECT_EQ(item.ToString(), "ResourceItem, money, 0, 0, common, 0");
}

TEST(ResourceItemTest, OnlyGearRowsKeepTheirRarity) {
    RewardDataConfig row{ResourceType::hero, 101, 1, ResourceRarity::epic, 1};
    EXPECT_EQ(row.ToResource().Rarity, ResourceRarity::none);
    row.resourceType = ResourceType::gear_armor;
    EXPECT_EQ(row.ToResource().Rarity, ResourceRarity::epic);
    EXPECT_EQ(row.ToResource().RarityValue, 1);
}

TEST(ResourceItemTest, ListsOfCurrenciesCompareInOrder) {
    using Comparer = ArrayMoneyTypeEqualityComparer;
    std::vector<MoneyType> a{MoneyType::gem, MoneyType::gold}, b{MoneyType::gold, MoneyType::gem};
    EXPECT_FALSE(Comparer::Equals(&a, &b));
    EXPECT_FALSE(Comparer::Equals(nullptr, nullptr));
    EXPECT_EQ(Comparer::GetHashCode({}), 17);
    EXPECT_EQ(Comparer::GetHashCode(a), (17 * 31 + 1) * 31);
}

}
