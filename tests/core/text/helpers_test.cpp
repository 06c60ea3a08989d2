#include "base/class_registry.h"
#include "base/collection_extension.h"
#include "core/text/color_utils.h"
#include "core/text/enum_utils.h"
#include "core/text/gear_utils.h"
#include "core/text/stat_utils.h"
#include "core/text/tween_extension.h"
#include "core/text/utility_game.h"
#include "engine/device_type_checker.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "ui/camera_helper.h"
#include "ui/extension.h"

namespace {

TEST(UtilityGameTest, ShortensAmounts) {
    struct Case {
        int value;
        const char* shown;
        const char* brief;
    };
    for (const Case& c :
         {Case{999, "999", "999"}, Case{1000, "1.00K", "1K"}, Case{1005, "1.01K", "1K"},
          Case{1999, "2.00K", "1K"}, Case{12345, "12.35K", "12K"}, Case{999'995, "1000.00K", "999K"},
          Case{1'000'000, "1.00M", "1M"}, Case{std::numeric_limits<int>::max(), "2.15B", "2B"},
          Case{-5000, "-5000", "-5000"}}) {
        EXPECT_EQ(UtilityGame::ToSuffixString(c.value, true), c.shown);
        EXPECT_EQ(UtilityGame::ToSuffixString(c.value, false), c.brief);
    }
    EXPECT_EQ(UtilityGame::ToSuffixString(999.5f), "1000");
    EXPECT_EQ(UtilityGame::ToSuffixString(1500.0f), "1.50K");
    EXPECT_EQ(UtilityGame::ToStatString(0.125f), "12.50%");
}

TEST(UtilityGameTest, RoundsHalvesToEvenWithinTheRange) {
    std::vector<std::pair<float, int>> cases{{0.5f, 0},
                                             {1.5f, 2},
                                             {2.5f, 2},
                                             {-1.5f, -2},
                                             {2.6f, 3},
                                             {1e20f, std::numeric_limits<int>::max()},
                                             {-INFINITY, std::numeric_limits<int>::min()},
                                             {NAN, 0}};
    for (auto [value, whole] : cases) EXPECT_EQ(UtilityGame::ToInt(value), whole) << value;
}

TEST(UtilityGameTest, ReadsVersions) {
    EXPECT_EQ(UtilityGame::GetBundleCode(""), -1);
    EXPECT_EQ(UtilityGame::GetBundleCode("1.2.3"), 12030);
    EXPECT_EQ(UtilityGame::GetBundleCode("0.0.00"), 0);
    EXPECT_EQ(UtilityGame::GetBundleCode("1.10.0.77"), UtilityGame::GetBundleCode("2.0.0"));
    for (const char* wrong : {"1.2", "1.2.", "a.b.c", "1.2.3b", "999999999.0.0", "1..2"}) {
        EXPECT_THROW(UtilityGame::GetBundleCode(wrong), std::invalid_argument) << wrong;
    }
}

TEST(UtilityGameTest, MilestonesAreEvenlySpacedOnTheBar) {
    std::vector<int> milestones{10, 20, 40};
    for (auto [current, part] :
         {std::pair{5, 1 / 6.0f}, {10, 1 / 3.0f}, {30, 5 / 6.0f}, {40, 1.0f}, {80, 2.0f}}) {
        EXPECT_FLOAT_EQ(UtilityGame::GetProgressPercent(current, milestones), part) << current;
    }
}

TEST(EnumUtilsTest, StepsThroughEnums) {
    EXPECT_EQ(EnumUtils::GetNextEnum(PlayerRank::legendary), PlayerRank::beginner);
    EXPECT_EQ(EnumUtils::GetPreviousEnum(PlayerRank::beginner), PlayerRank::legendary);
    EXPECT_EQ(EnumUtils::GetNextEnum(GearRarity::immortal), GearRarity::none);
    EXPECT_TRUE(EnumUtils::IsMaxValue(GearRarity::immortal));
    EXPECT_FALSE(EnumUtils::IsMaxValue(GearRarity::none));
}

TEST(EnumUtilsTest, RanksFollowMilestones) {
    using enum PlayerRank;
    for (auto [milestone, rank] : {std::pair{0, rookie_1},
                                   {4, rookie_1},
                                   {5, rookie_2},
                                   {55, grand_master_3},
                                   {56, legendary},
                                   {1000, legendary}}) {
        EXPECT_EQ(EnumUtils::GetPlayerRankByMilestone(milestone), rank) << milestone;
    }
    EXPECT_EQ(EnumUtils::GetColorByPlayerRank(grand_master_1), Color::Parse("#DF6565"));
    EXPECT_EQ(EnumUtils::GetColorByPlayerRank(rookie_3), Color::Parse("#ADC6A5"));
    EXPECT_THROW(EnumUtils::GetColorByPlayerRank(static_cast<PlayerRank>(20)), std::out_of_range);
}

TEST(GearUtilsTest, ConvertsBetweenGearAndRewardTypes) {
    for (const auto& [rarity, name] : EnumList<GearRarity>::items) {
        EXPECT_EQ(GearUtils::GetGearRarityByResourceRarity(GearUtils::GetResourceRarityByGearRarity(rarity)),
                  rarity);
        if (rarity != GearRarity::none) {
            EXPECT_EQ(ToText(GearUtils::GetResourceRarityByGearRarity(rarity)), name);
        }
    }
    EXPECT_EQ(GearUtils::GetGearRarityByResourceRarity(ResourceRarity::epic), GearRarity::legendary);
    EXPECT_EQ(GearUtils::GetTraitRarityByGearRarity(GearRarity::immortal), TraitRarity::SSS);
    EXPECT_EQ(GearUtils::GetMoneyTypeByGearType(GearType::spell_book), MoneyType::blueprint_spell_book);
    EXPECT_EQ(GearUtils::GetResourceTypeByBilletType(GearType::armor), ResourceType::billet_armor);
    EXPECT_EQ(GearUtils::GetGearTypeByResourceType(ResourceType::billet_charm), GearType::charm);
    EXPECT_EQ(GearUtils::GetGearTypeByResourceType(ResourceType::x2_speed), GearType::none);
    EXPECT_THROW(GearUtils::GetResourceTypeByGearType(GearType::none), std::invalid_argument);
}

TEST(GearUtilsTest, TheNextRarityFollowsTheLastStep) {
    using enum GearRarity;
    EXPECT_EQ(GearUtils::GetNextGearRarityInfo({rare, 0}, 0), (GearRarityInfo{legendary, 0}));
    EXPECT_EQ(GearUtils::GetNextGearRarityInfo({legendary, 0}, 2), (GearRarityInfo{legendary, 1}));
    EXPECT_EQ(GearUtils::GetNextGearRarityInfo({legendary, 2}, 2), (GearRarityInfo{mythic, 0}));
    EXPECT_EQ(GearUtils::GetPreviousGearRarityInfo({legendary, 0}), (GearRarityInfo{rare, 0}));
    EXPECT_FALSE(GearUtils::IsGearRarityMax({immortal, 2}, 3));
    EXPECT_TRUE(GearUtils::IsGearRarityMax({immortal, 3}, 3));
}

TEST(StatUtilsTest, OnlyStatsWithBonusesHaveNamesAndSuffixes) {
    EXPECT_EQ(StatUtils::GetLocalizeConstantByStatType(StatType::blast_loot), "blast_loot");
    EXPECT_EQ(StatUtils::GetSuffixStatType(StatType::backpack_slot), "");
    EXPECT_EQ(StatUtils::GetSuffixStatType(StatType::attack), "%");
    EXPECT_EQ(StatUtils::GetSuffixStatType(StatType::pet_dmg), "");
    EXPECT_EQ(StatUtils::GetAdditiveCalculationTypeByStatType(StatType::health),
              CalculationType::multiply_add);
    EXPECT_EQ(StatUtils::GetAdditiveCalculationTypeByStatType(StatType::pet_dmg), CalculationType::none);
}

TEST(ColorUtilsTest, APriceThatThePlayerCannotPayIsRed) {
    EXPECT_EQ(TextExtension::PriceText(1500, 2000), "<color=#ff7c7c>1.50K</color>/2.00K");
    EXPECT_EQ(TextExtension::PriceText(2500, 2000), "2.50K/2000");
    EXPECT_EQ(ColorUtils::GetHexColor(static_cast<ColorType>(9)), "#ffffff");
}

TEST(DeviceTypeCheckerTest, PhonesAreSmallOrNarrow) {
    EXPECT_EQ(DeviceTypeChecker::GetDeviceType(1080, 2400, 0), DeviceTypeUtil::Phone);
    EXPECT_EQ(DeviceTypeChecker::GetDeviceType(1080, 1920, 400), DeviceTypeUtil::Phone);
    EXPECT_EQ(DeviceTypeChecker::GetDeviceType(1536, 2048, 264), DeviceTypeUtil::Tablet);
    EXPECT_EQ(DeviceTypeChecker::GetDeviceType(1080, 1920, 0), DeviceTypeUtil::Tablet);
}

TEST(ExtensionTest, MovesWithinAList) {
    std::vector<int> list{1, 2, 3, 4};
    Extension::Move(list, 0, 2);
    EXPECT_THAT(list, testing::ElementsAre(2, 3, 1, 4));
    Extension::Move(list, 3, 0);
    EXPECT_THAT(list, testing::ElementsAre(4, 2, 3, 1));
    Extension::MoveElement(list, 9, 0);
    Extension::MoveElement(list, 3, 3);
    EXPECT_THAT(list, testing::ElementsAre(4, 2, 1, 3));
}

class ObjectHelpersTest : public EngineTest {
protected:
    Object& object = Single<Scene>().Create("box");
    TextView& text = object.Add<TextView>();
};

TEST_F(ObjectHelpersTest, DelayedCallsNeedALivingObject) {
    CapturedLog captured;
    LogHelper::ShowLog = true;
    Extension::StartDelayMethodByFrame(text, 0, [&] { log += "now "; });
    Extension::StartDelayMethod(text, 0.5f, [&] { log += "later "; });
    Extension::StartDelayMethodRealTime(text, 0.5f, nullptr);
    Pass(0.6);
    Extension::StartDelayMethod(text, 0.5f, [&] { log += "never"; });
    Extension::Hide(&text);
    Extension::StartDelayMethod(text, 0.5f, [&] { log += "never"; });
    Extension::Hide(static_cast<Object*>(nullptr));
    Pass(0.6);
    LogHelper::ShowLog = false;
    EXPECT_EQ(log, "now later ");
    EXPECT_EQ(captured.Text(), "Call back is destroyed");
}

TEST_F(ObjectHelpersTest, AmountsCountUp) {
    TweenExtension::DOUpdateCurrency(text, 0, 2000);
    Pass(0.1);
    EXPECT_NE(text.Text(), "");
    EXPECT_NE(text.Text(), "2.00K");
    Pass(0.5);
    EXPECT_EQ(text.Text(), "2.00K");
    Extension::Hide(&object);
    TweenExtension::DOShow(object, 0.2f, 0.5f, 1);
    EXPECT_TRUE(object.IsActive());
    EXPECT_EQ(object.Scale(), (Vector2{0.5f, 0.5f}));
}

TEST_F(ObjectHelpersTest, ListEntriesAreUsedAgain) {
    Single<ComponentTypes>().Register<TextView>("Text");
    Single<Templates>().Load(R"({"list": {"children": [{"id": "cell", "Text": {}}]}})", "test");
    Object& list = Instantiate(*Single<Templates>().Find("list"));
    TextView& sample = *list.FindObject("cell")->Find<TextView>();
    WidgetList<TextView> cells;
    TextView& first = GearUtils::GetItemUI(cells, sample, list);
    EXPECT_NE(&first, &sample);
    EXPECT_NE(&GearUtils::GetItemUI(cells, sample, list), &first);
    GearUtils::ResetItemUI(cells);
    EXPECT_EQ(&GearUtils::GetItemUI(cells, sample, list), &first);
    EXPECT_FALSE(first.GetObject().IsActive());
    EXPECT_EQ(cells.All().size(), 2u);
}

TEST_F(ObjectHelpersTest, TheGameCameraTellsWhichPointsAreVisible) {
    EXPECT_THROW(CameraHelper::GameCamera(), std::logic_error);
    Camera& camera = Single<Scene>().Create("camera").Add<Camera>();
    CameraHelper::SetOrthographicSize(5);
    EXPECT_EQ(&CameraHelper::GameCamera(), &camera);
    EXPECT_TRUE(CameraHelper::IsVisible({0, 4.9f}));
    EXPECT_FALSE(CameraHelper::IsVisible({0, 5.1f}));
    EXPECT_NEAR(CameraHelper::RightUpWorldPoint().y, 5, 0.01f);
    EXPECT_NEAR(CameraHelper::LeftBottomWorldPoint().y, -5, 0.01f);
}

TEST(ClassRegistryTest, CreatesTheFirstClassOfAValue) {
    struct Base {
        virtual ~Base() = default;
        virtual int Number() const = 0;
    };
    struct One : Base {
        int Number() const override { return 1; }
    };
    struct Two : Base {
        int Number() const override { return 2; }
    };
    ClassRegistry<StatType, Base> registry;
    registry.Register<One>(StatType::attack);
    registry.Register<Two>(StatType::attack);
    EXPECT_EQ(registry.Create(StatType::attack)->Number(), 1);
    EXPECT_EQ(registry.Create(StatType::health), nullptr);
}

TEST(CollectionExtensionTest, DrawsEveryItem) {
    Game game;
    EXPECT_EQ(CollectionExtension::GetRandomItem(std::vector<int>()), 0);
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) drawn.insert(CollectionExtension::GetRandomItem(std::vector{4, 5, 6}));
    EXPECT_THAT(drawn, testing::ElementsAre(4, 5, 6));
}

}
