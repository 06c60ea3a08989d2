#include "player/save/firestore_utils.h"

#include "tests/test.h"
#include "words/resource_types.h"

namespace {

TEST(FirestoreUtilsTest, ReadsOnlyTheExactKind) {
    ValueMap data;
    data.Set("whole", 4294967297);
    data.Set("part", 2.5);
    data.Set("list", ValueList{1, 2});
    data.Set("mixed", ValueList{1, "two"});
    data.Set("null", Value());
    EXPECT_EQ(FirestoreUtils::ToInt(data, "whole", 0), 1);
    EXPECT_EQ(FirestoreUtils::ToLong(data, "whole", 0), 4294967297);
    EXPECT_EQ(FirestoreUtils::ToFloat(data, "part", 0), 2.5f);
    EXPECT_EQ(FirestoreUtils::ToFloat(data, "missing", 3), 3.0f);
    EXPECT_EQ(FirestoreUtils::ToString(data, "null"), "");
    EXPECT_EQ(FirestoreUtils::ToListInt(data, "list"), (std::vector{1, 2}));
    EXPECT_TRUE(FirestoreUtils::ToDictionary(data, "missing").empty());
    EXPECT_THROW(FirestoreUtils::ToFloat(data, "whole", 0), std::invalid_argument);
    EXPECT_THROW(FirestoreUtils::ToInt(data, "part", 0), std::invalid_argument);
    EXPECT_THROW(FirestoreUtils::ToInt(data, "null", 0), std::invalid_argument);
    EXPECT_THROW(FirestoreUtils::ToListInt(data, "mixed"), std::invalid_argument);
}

TEST(FirestoreUtilsTest, KeysBecomeTexts) {
    std::map<MoneyType, int> money{{MoneyType::gold, 5}, {MoneyType::gem, 7}};
    EXPECT_EQ(WriteJson(FirestoreUtils::ConvertToDictionary(money)), R"({"gold":5,"gem":7})");
    std::map<int, bool> numbers{{-1, true}, {2, false}, {10, true}};
    EXPECT_EQ(WriteJson(FirestoreUtils::ConvertToSortedDictionary(numbers)),
              R"({"-1":true,"10":true,"2":false})");
    std::vector<std::pair<int, int>> twice{{1, 1}, {1, 2}};
    EXPECT_THROW(FirestoreUtils::ConvertToDictionary(twice), std::invalid_argument);
}

}
