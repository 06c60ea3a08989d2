#include "player/unlock/condition.h"

#include "tests/engine/engine_fixture.h"
#include "tests/test.h"

namespace {

enum class SaleConditionType { none, opened_chests, summoned_pets };

struct SaleConditionCsv {
    SaleConditionType type = SaleConditionType::none;
    int value = 0;
    SaleConditionType Kind() const { return type; }
};
struct ChestMessage {};
struct PetMessage {};
struct Player {
    int chests = 0;
    int pets = 0;
};

class SaleCondition : public Condition<SaleConditionCsv> {
public:
    static std::unique_ptr<SaleCondition> Make(SaleConditionType kind);
};
class ChestSaleCondition : public SaleCondition {
public:
    bool IsMeetCondition() const override { return Single<Player>().chests >= data.value; }
    void RegisterEvent() override { Report<ChestMessage>(); }
};
class PetSaleCondition : public SaleCondition {
public:
    bool IsMeetCondition() const override { return Single<Player>().pets >= data.value; }
    void RegisterEvent() override { ReportOnce<PetMessage>(); }
};
std::unique_ptr<SaleCondition> SaleCondition::Make(SaleConditionType kind) {
    if (kind == SaleConditionType::opened_chests) return std::make_unique<ChestSaleCondition>();
    if (kind == SaleConditionType::summoned_pets) return std::make_unique<PetSaleCondition>();
    return nullptr;
}

class ConditionTest : public EngineTest {};

TEST_F(ConditionTest, ReportsEachTimeOrOnlyOnce) {
    int reports = 0;
    using enum SaleConditionType;
    ConditionList<SaleCondition> sale({{opened_chests, 2}, {none, 0}, {summoned_pets, 1}},
                                      [&] { ++reports; });
    ASSERT_EQ(sale.All().size(), 2u) << "a row of no kind is left out";
    for (int expected : {0, 1, 2}) {
        ++Single<Player>().chests;
        WorldMessenger::Pub(ChestMessage());
        EXPECT_EQ(reports, expected);
    }
    EXPECT_FALSE(sale.AreAllMet());
    for (int summon = 0; summon < 3; ++summon) {
        ++Single<Player>().pets;
        WorldMessenger::Pub(PetMessage());
    }
    EXPECT_EQ(reports, 3);
    EXPECT_TRUE(sale.AreAllMet());
}

}
