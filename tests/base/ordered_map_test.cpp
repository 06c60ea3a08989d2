#include "base/ordered_map.h"

#include "tests/test.h"

namespace {

std::string KeysOf(const OrderedMap<char, int>& map) {
    std::string keys;
    for (const auto& [key, value] : map) keys += key;
    return keys;
}

TEST(OrderedMapTest, ANewKeyTakesThePlaceOfTheLastRemovedKey) {
    OrderedMap<char, int> map;
    for (char key : std::string("abcd")) map[key] = key;
    EXPECT_TRUE(map.Remove('c'));
    EXPECT_TRUE(map.Remove('b'));
    EXPECT_FALSE(map.Remove('b'));
    EXPECT_EQ(KeysOf(map), "ad");
    map['x'] = 1;
    EXPECT_EQ(KeysOf(map), "axd");
    EXPECT_TRUE(map.Add('y', 2));
    map['z'] = 3;
    EXPECT_EQ(KeysOf(map), "axydz");
    EXPECT_EQ(map.At('y'), 2);
    map.clear();
    map['q'] = 1;
    map['p'] = 1;
    EXPECT_EQ(KeysOf(map), "qp");
}

}
