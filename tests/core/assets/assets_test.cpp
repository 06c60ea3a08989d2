#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/assets/path_service.h"
#include "core/time/time_sync_service.h"
#include "engine/folders.h"
#include "tests/captured_log.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"

namespace {

TEST(PathServiceTest, BuildsKeys) {
    EXPECT_EQ(PathService::GetSpriteInventory(1001, 0), "1001_1");
    EXPECT_EQ(PathService::GetSpriteBullet(1001, 2), "1001_bullet_3");
    EXPECT_EQ(PathService::GetWeaponEffectPath(WeaponEffectType::PUSH_BACK), "weapon_effect_push_back");
    EXPECT_EQ(PathService::GetEffectAoePath(WeaponEffectType::BLAST), "effect_aoe_blast");
    EXPECT_EQ(PathService::GetGearIconPath(GearType::spell_book), "spriteatlas-icon_gear_spell_book");
    EXPECT_EQ(PathService::GetSpellProjectile(3), "spell_3_projectile");
}

// Atlases with a few pictures of one pixel each.
class AssetsTest : public EngineTest {
protected:
    AssetsTest() {
        Single<Folders>().content = folder.path;
        Single<Folders>().assets = folder.path;
        std::string index = "page 0 page.png 8 8\n";
        for (const auto& [atlas, names] : ATLASES) {
            index += fmt::format("atlas spriteatlas-{}\n", atlas);
            for (const char* name : names)
                index += fmt::format("sprite {} 0 0 0 1 1 0 0 1 1 0 0 0 0\n", name);
        }
        folder.Write("atlas/full.txt", index);
    }
    static inline const std::map<std::string, std::vector<const char*>> ATLASES{
        {"icon_currency", {"gem", "blueprint_random"}},
        {"icon_gear_helmet", {"5-3", "-1"}},
        {"holder", {"holder_legendary"}},
    };
    TemporaryFolder folder;
};

TEST_F(AssetsTest, PicturesAreFoundByTypeAndId) {
    const Atlas& currency = LoadSpriteService::LoadSpriteAtlas("spriteatlas-icon_currency");
    const Sprite* gem = currency.Find("gem");
    ASSERT_NE(gem, nullptr);
    EXPECT_EQ(LoadSpriteService::LoadMoneySprite(MoneyType::gem), gem);
    EXPECT_EQ(LoadSpriteService::LoadResourceIcon(ResourceType::money, 1), gem);
    EXPECT_EQ(LoadSpriteService::LoadResourceIcon(ResourceType::blue_print_random, 7),
              currency.Find("blueprint_random"));
    EXPECT_EQ(LoadSpriteService::LoadResourceIcon(ResourceType::gear_helmet, 1), nullptr);
    const Atlas& helmets = LoadSpriteService::LoadSpriteAtlas("spriteatlas-icon_gear_helmet");
    EXPECT_EQ(LoadSpriteService::LoadGearIcon(5, GearRarity::legendary, GearType::helmet),
              helmets.Find("5-3"));
    EXPECT_EQ(LoadSpriteService::LoadGearIcon(0, GearRarity::legendary, GearType::helmet),
              helmets.Find("-1"));
    EXPECT_NE(LoadSpriteService::LoadHolderRarity(GearRarity::legendary), nullptr);
    EXPECT_EQ(LoadSpriteService::LoadHolderRarity(GearRarity::legendary),
              LoadSpriteService::LoadHolderRarity(ResourceRarity::legendary));
}

TEST_F(AssetsTest, AMissingPictureIsLoggedOnceAndAMissingAtlasIsAnError) {
    CapturedLog log;
    EXPECT_EQ(LoadSpriteService::LoadMoneySprite(MoneyType::egg), nullptr);
    EXPECT_EQ(LoadSpriteService::LoadMoneySprite(MoneyType::egg), nullptr);
    EXPECT_EQ(log.Text(), "There is no picture spriteatlas-icon_currency/egg");
    EXPECT_THROW(LoadSpriteService::LoadPetIcon(1), std::runtime_error);
}

TEST_F(AssetsTest, MissingAssetsAreNullOrFailTheTask) {
    CapturedLog log;
    EXPECT_EQ(AssetLoaderService::Load<TemplateNode>("nobody"), nullptr);
    EXPECT_EQ(AssetLoaderService::LoadCsv<ApiUtilsConfig>(), nullptr);
    EXPECT_EQ(log.lines.size(), 2u);
    EXPECT_THROW(AssetLoaderService::LoadObject("nobody").Result(), std::runtime_error);
    EXPECT_THROW(AssetLoaderService::LoadCsvAsync<ApiUtilsConfig>().Result(), std::runtime_error);
    EXPECT_THROW(AssetLoaderService::LoadSound("silence").Result(), std::runtime_error);
    EXPECT_EQ(AssetLoaderService::LoadSprite("spriteatlas-icon_currency", "egg").Result(), nullptr);

    folder.Write("tables/TimeManager.ApiUtilsConfig.json", R"({"rows": [{"apiPort": 7}]})");
    EXPECT_EQ(AssetLoaderService::LoadCsvAsync<ApiUtilsConfig>().Result()->config.apiPort, 7);
    auto first = AssetLoaderService::LoadAsync<Atlas>("spriteatlas-holder").Result();
    auto second = AssetLoaderService::LoadAsync<Atlas>("spriteatlas-holder").Result();
    EXPECT_EQ(first.status, AssetLoadStatus::Success);
    EXPECT_NE(first.handleId, second.handleId);
}

}
