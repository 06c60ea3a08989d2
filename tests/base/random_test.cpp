#include "base/random.h"

#include "tests/test.h"

namespace {

struct Prize {
    int id = 0;
    int often = 0;
    float rate = 0;
};

// Each row is drawn as often as its weight says, and weights may be fractions. Rows without a weight are
// never drawn, whatever their place in the list.
TEST(RandomTest, RowsAreDrawnByTheirWeight) {
    constexpr int draws = 20'000;
    const std::vector<Prize> prizes = {{0, 0, 0},    {1, 1, 0.1f}, {2, -5, -1},
                                       {3, 3, 0.3f}, {4, 6, 0.6f}, {5, 0, 0}};
    Random random(7);
    auto count = [&](auto weight) {
        std::array<double, 6> counts{};
        for (int draw = 0; draw < draws; ++draw)
            counts[random.DrawByWeight(prizes, weight)->id] += 10.0 / draws;
        return counts;
    };
    auto near = [](double part) { return testing::DoubleNear(part, 0.15); };
    for (const auto& counts : {count(&Prize::often), count(&Prize::rate)}) {
        EXPECT_THAT(counts, testing::ElementsAre(0, near(1), 0, near(3), near(6), 0));
    }
    // Small weights are exact, too: the first row does not come more often.
    const std::vector<Prize> coin = {{0, 1}, {1, 1}};
    int heads = 0;
    for (int draw = 0; draw < draws; ++draw) heads += random.DrawByWeight(coin, &Prize::often)->id;
    EXPECT_NEAR(heads, draws / 2, draws / 50);
    EXPECT_EQ(random.DrawByWeight(std::vector<Prize>{{1, 0}}, &Prize::often), nullptr);
    EXPECT_EQ(random.DrawByWeight(std::vector<Prize>(), &Prize::rate), nullptr);
}

}
