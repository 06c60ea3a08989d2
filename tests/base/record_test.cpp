#include "base/record.h"

#define COLOURS(X) X(none, -1) X(red, 0) X(default_, 3)
DEFINE_ENUM(Colour, COLOURS)

namespace {

struct Coin {
    Colour colour = Colour::none;
    float weight = 1;
    template <class F>
    void Fields(F& f) {
        f(colour, "Colour", "colour", Colour::red);
        f(weight, "Weight", "weight");
    }
    bool operator==(const Coin&) const = default;
};

struct Purse {
    OrderedMap<Colour, Coin> coins;
    std::vector<int> numbers;
    DateTime time;
    bool isOpen = true;
    template <class F>
    void Fields(F& f) {
        f(coins, "Coins", "coins");
        f(numbers, "Numbers", "numbers");
        f(time, "Time", "time");
        f(isOpen, "IsOpen");
    }
    bool operator==(const Purse&) const = default;
};

Purse SamplePurse() {
    Purse purse;
    purse.coins[Colour::default_] = {Colour::default_, 0.1f};
    purse.numbers = {3, -1};
    purse.time = DateTime::FromDate(2026, 12, 22, 10);
    purse.isOpen = false;
    return purse;
}

TEST(Record, LocalFormSurvivesAJsonFile) {
    std::string text = WriteJson(WriteRecord(SamplePurse(), RecordForm::Local));
    EXPECT_EQ(ReadRecord<Purse>(ParseJson(text), RecordForm::Local), SamplePurse());
    EXPECT_NE(text.find("\"default\""), std::string::npos) << text;
}

TEST(Record, CloudFormLeavesOutLocalFields) {
    Value cloud = WriteRecord(SamplePurse(), RecordForm::Cloud);
    EXPECT_EQ(cloud.As<ValueMap>()->size(), 3u);
    Purse read = ReadRecord<Purse>(cloud, RecordForm::Cloud);
    EXPECT_TRUE(read.isOpen);
    read.isOpen = false;
    EXPECT_EQ(read, SamplePurse());
}

TEST(Record, AMissingKeyMayHaveAnotherValueThanANewRecord) {
    EXPECT_EQ(ReadRecord<Coin>(ValueMap(), RecordForm::Cloud).colour, Colour::red);
}

TEST(Record, UnknownFieldsAndValuesAreListed) {
    Value save = ParseJson(
        R"({"Coins": {"ultraviolet": {"Weight": 2.0}, "red": {"Weight": 3.0, "Shine": 1}}, "Gems": 7, "Old": {}})");
    Purse purse;
    RecordReader reader(RecordForm::Local);
    reader.Read(save, purse);
    EXPECT_EQ(purse.coins.size(), 1u);
    EXPECT_EQ(purse.coins[Colour::red].weight, 3);
    EXPECT_THAT(reader.unknown, testing::ElementsAre("Coins, ultraviolet", "Coins, red, Shine", "Gems"));
    Coin coin;
    reader.Read(ParseJson(R"({"Colour": 9})"), coin);
    EXPECT_EQ(reader.unknown.back(), "Colour, Colour") << "a number that no colour has";
    EXPECT_EQ(reader.unknown.size(), 4u);
}

TEST(Record, EmptyOptionalsAreNull) {
    using Slots = std::vector<std::optional<Coin>>;
    Slots slots{Coin{Colour::red, 2}, {}, Coin{}};
    for (RecordForm form : {RecordForm::Local, RecordForm::Cloud}) {
        Value written = WriteRecord(slots, form);
        EXPECT_TRUE(written.As<ValueList>()->at(1).IsNull());
        EXPECT_EQ(ReadRecord<Slots>(written, form), slots);
    }
}

TEST(Record, ErrorsNameTheField) {
    struct Case {
        const char* json;
        const char* problem;
    };
    for (const Case& wrong : {
             Case{R"({"Coins": {"red": {"Weight": "heavy"}}})",
                  "Coins, red, Weight: expected a number, found a text"},
             Case{R"({"Coins": {"red": {"Colour": "blue"}}})", "Coins, red, Colour: \"blue\" is no Colour"},
             Case{R"({"Numbers": [1, 2.5]})", "Numbers, 1: expected a whole number, found a number"},
             Case{R"({"Numbers": [5000000000]})", "Numbers, 0: 5000000000 is out of range"},
             Case{R"({"Numbers": [18446744073709551615]})",
                  "Numbers, 0: expected a whole number, found a number"},
             Case{R"({"Coins": {"red": {"Hue": 1}}})", "Coins, red: \"Hue\" is no field here"},
         }) {
        try {
            ReadRecord<Purse>(ParseJson(wrong.json), RecordForm::Table);
            ADD_FAILURE() << "accepted " << wrong.json;
        } catch (const RecordError& error) {
            EXPECT_STREQ(error.what(), wrong.problem);
        }
    }
}

TEST(Json, TooDeepNestingIsAnError) {
    auto nested = [](size_t depth) { return std::string(depth, '[') + std::string(depth, ']'); };
    EXPECT_EQ(WriteJson(ParseJson(nested(200))), nested(200));
    for (size_t depth : {201u, 1'000'000u}) EXPECT_THROW(ParseJson(nested(depth)), std::runtime_error);
}

// Each new field is compared with the others. A careless search takes an hour here.
TEST(Json, LargeMapsAreReadQuickly) {
    std::string text = R"({"a": 0)";
    for (int field = 0; field < 500'000; ++field) text += fmt::format(R"(,"{}":{})", field / 2, field);
    Value map = ParseJson(text + R"(,"a":7})");
    const ValueMap& fields = *map.As<ValueMap>();
    EXPECT_EQ(fields.size(), 250'001u);
    EXPECT_EQ(*fields.begin(), ValueMap::Entry("a", 7)) << "the last one counts";
    EXPECT_EQ(*(fields.end() - 1), ValueMap::Entry("249999", 499'999));
}

TEST(Record, TheCloudKeepsWholeNumbersAndFractionsApart) {
    ValueMap fields;
    fields.Set("weight", 7);
    EXPECT_THROW(ReadRecord<Coin>(fields, RecordForm::Cloud), RecordError);
    fields.Set("weight", 7.0);
    EXPECT_EQ(ReadRecord<Coin>(ParseJson(WriteJson(fields)), RecordForm::Cloud).weight, 7);
}

}
