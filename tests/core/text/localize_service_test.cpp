#include "core/text/localize_service.h"

#include "battle/fighters/enemy_config_data.h"
#include "battle/weapons/weapon_config_data.h"
#include "core/text/enum_utils.h"
#include "engine/device.h"
#include "engine/folders.h"
#include "engine/preferences.h"
#include "growth/pets/pet_config_data.h"
#include "lobby/quests/weekly_quest_data_config.h"
#include "lobby/seven_days_carnival/seven_days_carnival_config_data.h"
#include "tests/battle/battle_tables.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"
#include "words/dungeon_types.h"
#include "words/result_code.h"

namespace {

class LocalizeServiceTest : public EngineTest {
protected:
    LocalizeServiceTest() {
        Single<Folders>().assets = folder.path;
        Single<Folders>().data = folder.path + "/data";
        Write(
            "en",
            R"("PopUp": {"ask": "Sure?"}, "Game": {"ask": "Other", "hit": "{1} hits {0}", "money_gem": "Gem"})");
        Write("fr", R"("PopUp": {"ask": "Certain ?"}, "Game": {"hit": "{1} frappe {0}"})");
        Write("zh-Hans", R"("Game": {"ask": "?"})");
    }
    void Write(const std::string& code, const std::string& tables) {
        folder.Write("text/" + code + ".json",
                     fmt::format(R"({{"name": "{}", "tables": {{{}}}}})", code, tables));
    }
    // Returns the language of a game that starts on this device with this saved choice.
    std::string Start(const char* culture, const char* saved = "") {
        Game start;
        Single<Folders>().assets = folder.path;
        Single<Folders>().data = folder.path + "/data";
        Single<Device>().culture = culture;
        Single<Preferences>().Set(LocalizeTag::LANGUAGE_SELECTED, saved);
        Single<LocalizeService>().Initialize().Forget();
        return LocalizeService::GetSelectedLocale().code;
    }
    TemporaryFolder folder;
};

TEST_F(LocalizeServiceTest, TheSavedChoiceWinsOverTheDevice) {
    EXPECT_EQ(Start("fr-CA"), "fr");
    EXPECT_EQ(Start("fr-CA", "en"), "en");
    EXPECT_EQ(Start("de-DE"), "en");
    EXPECT_EQ(Start("de-DE", "xx-nowhere"), "en");
    EXPECT_EQ(Start("zh-CN"), "en");
    EXPECT_EQ(Start("zh-Hans"), "zh-Hans");
}

TEST_F(LocalizeServiceTest, FindsAndFillsTexts) {
    EXPECT_EQ(LocalizeService::GetLocalizedString("ask"), "#ask");  // no texts are loaded yet
    Single<LocalizeService>().Initialize().Forget();
    EXPECT_EQ(LocalizeService::GetLocalizedString("ask"), "Sure?");
    EXPECT_EQ(LocalizeService::GetLocalizedString("hit", 5, "Rat"), "Rat hits 5");
    EXPECT_EQ(LocalizeService::GetLocalizeQuest(true, "hit", {"5", "Rat"}), "Rat hits 5");
    EXPECT_EQ(LocalizeService::GetLocalizedString("hit"), "{1} hits {0}");
    EXPECT_THROW(LocalizeService::GetLocalizedString("hit", 5), fmt::format_error);
    EXPECT_EQ(LocalizeService::GetLocalizedString("nothing", 5), "#nothing");
    EXPECT_EQ(LocalizeService::GetOverrideLocalize("PopUp", "ask", "fr"), "Certain ?");
}

TEST_F(LocalizeServiceTest, AChoiceIsSavedAndShownAtOnce) {
    Single<LocalizeService>().Initialize().Forget();
    Single<LocalizeService>().Initialize().Forget();
    int changes = 0;
    ISubscription subscription = WorldMessenger::Sub<SelectedLocaleChanged>([&] { ++changes; });
    LocalizeService::SelectLocalize(Single<Locales>().Available().at(1));
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(LocalizeService::GetLocalizedString("hit", 5, "Rat"), "Rat frappe 5");
    Game next;
    Single<Folders>().data = folder.path + "/data";
    EXPECT_EQ(LocalizeService::GetLanguageSelected(), "fr");
}

TEST_F(LocalizeServiceTest, NamesRewards) {
    auto name = [](ResourceType type, int id, ResourceRarity rarity = ResourceRarity::none) {
        return LocalizeService::GetLocalizeResourceName(type, id, rarity);
    };
    Single<LocalizeService>().Initialize().Forget();
    EXPECT_EQ(name(ResourceType::money, ToNumber(MoneyType::gem)), "Gem");
    EXPECT_EQ(name(ResourceType::x2_speed, 3), "#x3_speed");
    EXPECT_EQ(name(ResourceType::pet_random, 0, ResourceRarity::epic), "#epic_pet");
    EXPECT_EQ(name(ResourceType::blue_print_random, 7), "#money_blueprint_random");
    EXPECT_EQ(name(ResourceType::hero, 101), "");
}

TEST_F(LocalizeServiceTest, ABrokenLanguageIsLeftOutAndLogged) {
    CapturedLog log;
    folder.Write("text/de.json", R"({"name": "Deutsch", "tables": {"Game": {"ask": 5}}})");
    EXPECT_EQ(Single<Locales>().Available().size(), 3u);
    EXPECT_THAT(log.Text(),
                testing::EndsWith("text/de.json: tables, Game, ask: expected a text, found a whole number"));
}

TEST_F(LocalizeServiceTest, WithoutAnyLanguageTheKeysShow) {
    CapturedLog log;
    folder.Write("text/en.json", "{");
    Single<LocalizeService>().Initialize().Result();
    EXPECT_EQ(LocalizeService::GetLocalizedString("ask"), "#ask");
    EXPECT_EQ(log.lines.size(), 2u);
}

// Reads all texts that ship, by key. Callers fill the placeholders of a text, so each language must have the
// same.
class ShippedTextsTest : public EngineTest {
protected:
    ShippedTextsTest() {
        Single<Folders>().data = folder.path;
        Single<Device>().culture = "en";
    }
    using Texts = std::map<std::string, std::string>;
    static Texts Load(const std::string& code) {
        Texts texts;
        for (const StringTable& table : Locales::LoadTables(code)) {
            for (const auto& [key, text] : table.texts) {
                EXPECT_TRUE(texts.emplace(key, text).second) << key << " stands in two tables";
            }
        }
        return texts;
    }
    static size_t CountRows(const std::string& code) {
        Value file = ParseJson(ReadFile(fmt::format("{}/text/{}.json", Single<Folders>().assets, code)));
        size_t count = 0;
        for (const auto& [name, table] : *file.As<ValueMap>()->Find("tables")->As<ValueMap>()) {
            count += table.As<ValueMap>()->size();
        }
        return count;
    }
    static std::set<char> Placeholders(const std::string& text) {
        std::set<char> found;
        for (size_t place = text.find('{'); place != text.npos; place = text.find('{', place + 1)) {
            found.insert(text.at(place + 1));
            EXPECT_THAT(text.at(place + 2), testing::AnyOf('}', ':')) << text;
        }
        return found;
    }
    TemporaryFolder folder;
};

TEST_F(ShippedTextsTest, EveryLanguageSaysTheSame) {
    Texts english = Load("en");
    ASSERT_GE(Single<Locales>().Available().size(), 2u);
    for (const Locale& locale : Single<Locales>().Available()) {
        Texts texts = Load(locale.code);
        EXPECT_EQ(texts.size(), english.size()) << locale.code;
        EXPECT_EQ(texts.size(), CountRows(locale.code)) << locale.code << " has two texts for a key";
        for (const auto& [key, text] : english) {
            ASSERT_TRUE(texts.contains(key)) << locale.code << " lacks " << key;
            EXPECT_NE(texts[key], "") << key;
            bool isChoice = key == "date_and_time";  // has the hour twice, for clocks of 12 and 24 hours
            if (!isChoice)
                EXPECT_EQ(Placeholders(texts[key]), Placeholders(text)) << locale.code << ", " << key;
        }
    }
}

TEST_F(ShippedTextsTest, EveryRowThatIsShownHasItsTexts) {
    RegisterFeatures();
    Texts texts = Load("en");
    auto expect = [&](const std::string& key) { EXPECT_TRUE(texts.contains(key)) << key; };
    for (const WeaponConfig& weapon : Table<WeaponConfigData>().weaponConfigs) {
        expect(fmt::format("name_weapon_{}", weapon.id));
    }
    for (const EnemyPreview& enemy : Table<EnemyConfigData>().enemiesPreview) {
        expect(fmt::format("enemy_name_{}", enemy.enemyId));
    }
    for (const PetCommonConfig& pet : Table<PetConfigData>().petsCommonConfig) {
        expect(fmt::format("pet_name_{}", pet.petId));
        expect(fmt::format("pet_skill_name_{}", pet.petId));
    }
    for (const auto& quest : Table<DailyQuestDataConfig>().dailyQuests) expect(quest.questData.LocalizeKey());
    for (const auto& quest : Table<WeeklyQuestDataConfig>().weeklyQuests)
        expect(quest.questData.LocalizeKey());
    for (const QuestEventDataConfig& event : Table<SevenDaysCarnivalConfigData>().eventQuests) {
        for (const QuestEventItemConfig& quest : event.quests) expect(quest.questData.LocalizeKey());
    }
}

TEST_F(ShippedTextsTest, EveryValueThatIsShownHasAText) {
    Texts texts = Load("en");
    auto expect = [&]<class E>(E, std::string_view pattern, auto word) {
        for (const auto& [value, name] : EnumList<E>::items) {
            if (ToNumber(value) < 0) continue;
            std::string key = fmt::format(fmt::runtime(pattern), word(value));
            EXPECT_TRUE(texts.contains(key)) << key;
        }
    };
    auto name = [](auto value) { return ToText(value); };
    expect(LogicCode(), "logic_code_{}", [](LogicCode code) { return ToNumber(code); });
    expect(StatType(), "{}", name);
    expect(MoneyType(), "not_enough_{}", name);
    expect(MoneyType(), "preview_money_{}", name);
    expect(MoneyType(), "money_{}", name);
    expect(ResourceRarity(), "{}_pet", name);
    expect(TypeDungeon(), "{}", name);
    Single<LocalizeService>().Initialize().Forget();
    for (const auto& [rank, rankName] : EnumList<PlayerRank>::items) {
        EXPECT_THAT(EnumUtils::GetPlayerRankTextByRank(rank), testing::Not(testing::StartsWith("#")));
    }
    EXPECT_EQ(EnumUtils::GetPlayerRankTextByRank(PlayerRank::veteran_2), "Veteran 2");
    EXPECT_EQ(EnumUtils::GetSkillDetailText(StatType::attack), "Attack +");
}

}
