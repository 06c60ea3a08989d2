#pragma once
#include "base/ordered_map.h"
#include "base/record.h"
#include "words/gear_types.h"
#include "words/resource_rows.h"
#include "words/shop_messages.h"
#include "words/shop_types.h"

// When the number of purchases of a pack starts again at 0.
#define PACK_RESET_TYPES(X) X(none, 0) X(daily, 1) X(weekly, 2)
DEFINE_ENUM(PackResetType, PACK_RESET_TYPES)

// What the player can claim for free or for a video, a few times a day.
#define PACK_AD_TYPES(X) X(none, -1) X(death_coin, 0) X(sliver_chest, 1) X(gold_chest, 2)
DEFINE_ENUM(PackAdType, PACK_AD_TYPES)

// The conditions that can unlock a pack.
#define SHOP_UNLOCK_CONDITION_TYPES(X) \
    X(CAMPAIGN, 0) X(DUNGEON, 1) X(FEATURE, 2) X(ENERGY, 3) X(GEAR_RESOURCE, 4) X(FAIL_CAMPAIGN, 5)
DEFINE_ENUM(ShopUnlockConditionType, SHOP_UNLOCK_CONDITION_TYPES)

// ---- for real money ----

struct BundlePackCsv {
    std::string gameProductId;
    ResourceRows resourceItems;
    int limitedBuy = 0;  // purchases until the next reset
    PackType packType = PackType::REMOVE_AD_NORMAL;
    PackResetType packResetType = PackResetType::none;
    int bonusReward = 0;  // percent, only shown

    std::vector<ResourceItem> GetRewards() const { return ToResourceItems(resourceItems); }
    FIELDS(gameProductId, resourceItems, limitedBuy, packType, packResetType, bonusReward)
};

struct BundlePackDurationCsv {
    BundlePackCsv bundlePack;
    float packDuration = 0;  // seconds on offer

    FIELDS(bundlePack, packDuration)
};

// Also the message that this pack was bought.
struct ShopBuyGemCsv {
    std::string gameProductId;
    int gemQuantity = 0;
    std::string background;

    FIELDS(gameProductId, gemQuantity, background)
};

struct LevelPackCsv {
    std::string gameProductId;
    ResourceRows resourceItems;
    int limitedBuy = 0;
    int levelUnlock = 0;

    ResourceRows GetRewardRows() const;
    std::vector<ResourceItem> GetRewards() const { return ToResourceItems(GetRewardRows()); }
    FIELDS(gameProductId, resourceItems, limitedBuy, levelUnlock)
};

struct GearPackCsv {
    std::string gameProductId;
    ResourceRows resourceItems;
    std::string bonusValue;

    std::vector<ResourceItem> GetRewards() const { return ToResourceItems(resourceItems); }
    FIELDS(gameProductId, resourceItems, bonusValue)
};

struct DungeonPackCsv {
    std::string gameProductId;
    ResourceRows resourceItems;

    std::vector<ResourceItem> GetRewards() const { return ToResourceItems(resourceItems); }
    FIELDS(gameProductId, resourceItems)
};

// A list of rewards. The player chooses one of them for a place in a pack.
struct CustomizeRewards {
    int id = 0;
    ResourceRows rewards;

    FIELDS(id, rewards)
};

struct ShopUnlockConditionCsv {
    ShopUnlockConditionType conditionType = ShopUnlockConditionType::CAMPAIGN;
    int targetId = 0;
    int value = 0;

    ShopUnlockConditionType Kind() const { return conditionType; }
    FIELDS(conditionType, targetId, value)
};

struct ShopUnlockFeatureCsv {
    PackType packType = PackType::REMOVE_AD_NORMAL;
    std::vector<ShopUnlockConditionCsv> unlockConditions;

    FIELDS(packType, unlockConditions)
};

// ---- for currencies, videos and free ----

struct ShopSpendResourceCsv {
    std::string gameProductId;
    ResourceType earnType = ResourceType::money;
    int earnId = 0;
    int earnQuantity = 0;
    ResourceType spendType = ResourceType::money;
    int spendId = 0;
    int spendQuantity = 0;
    std::string background;
    PackAdType packAdType = PackAdType::none;

    FIELDS(gameProductId, earnType, earnId, earnQuantity, spendType, spendId, spendQuantity, background,
           packAdType)
};

struct ShopAdFreeCsv {
    std::string gameProductId;  // key under which today's claims are counted
    PackAdType packAdType = PackAdType::none;
    int numberWatchAd = 0;
    int numberFree = 0;
    ResourceRows resourceItemsAd;
    ResourceRows resourceItemsFree;

    std::vector<ResourceItem> GetRewardsAd() const { return ToResourceItems(resourceItemsAd); }
    std::vector<ResourceItem> GetRewardsFree() const { return ToResourceItems(resourceItemsFree); }
    FIELDS(gameProductId, packAdType, numberWatchAd, numberFree, resourceItemsAd, resourceItemsFree)
};

// ---- chests ----

// A possible content of a chest. `gear_helmet` stands for gear of any slot.
struct RarityRateCsv {
    ResourceType resourceType = ResourceType::money;
    int id = 0;
    int quantity = 0;
    ResourceRarity resourceRarity = ResourceRarity::none;
    int rarityValue = 0;
    float rate = 0;      // as shown
    float realRate = 0;  // as drawn

    bool IsGear() const { return resourceType == ResourceType::gear_helmet; }
    ResourceItemCsv ToResourceItemCsv() const {
        return {resourceType, id, quantity, resourceRarity, rarityValue};
    }
    FIELDS(resourceType, id, quantity, resourceRarity, rarityValue, rate, realRate)
};

struct ChestConfigCsv {
    int numberWatchAd = 0;
    ChestType chestType = ChestType::SILVER;
    std::vector<RarityRateCsv> chestRates;

    float GetTotalRate() const;
    FIELDS(numberWatchAd, chestType, chestRates)
};

struct ChestSpecialConfigCsv {
    int gemSpendOpen1 = 0;
    int gemSpendOpen10 = 0;
    int pityLegend = 0;   // after this many openings, a legendary piece is certain
    int pitySpecial = 0;  // the same for a special piece
    int guaranteeSpecial = 0;
    float specialRate = 0;

    FIELDS(gemSpendOpen1, gemSpendOpen10, pityLegend, pitySpecial, guaranteeSpecial, specialRate)
};

struct ChestSpecialRarityRateCsv {
    GearType gearType = GearType::none;
    std::vector<GearRarity> gearRarity;
    std::vector<float> rate;  // for each rarity
    OrderedMap<GearRarity, float> gearRarityRate;

    void InitData();
    FIELDS(gearType, gearRarity, rate)
};

// A possible content of a chest, and its probability.
struct ChestRate {
    ResourceItemCsv item;
    float rate = 0;
};
using ChestRates = OrderedMap<ResourceRarity, std::vector<ChestRate>>;

struct GearRate {
    GearType gearType = GearType::none;
    GearRarity gearRarity = GearRarity::none;
    float rate = 0;
};

// Everything that the shop sells and gives away. Lookups by type of pack or chest throw std::out_of_range if
// there is no row. Lookups by product id return null instead: the id can come from a purchase in another
// version.
class ShopConfigData {
public:
    static constexpr std::string_view Key = "Shop.Model.DataCsv.ShopConfigData";

    LevelPackCsv levelPackConfig;
    GearPackCsv gearPackConfig;
    DungeonPackCsv dungeonPackConfig;
    ChestSpecialConfigCsv chestSpecialConfig;
    OrderedMap<int, CustomizeRewards> customizeRewards;
    OrderedMap<GearType, ChestSpecialRarityRateCsv> chestSpecialRarityRateConfig;

    const BundlePackCsv& GetBundlePackCsvByType(PackType type) const { return _bundlePacksByType.At(type); }
    const BundlePackDurationCsv& GetBundlePackDurationCsvByType(PackType type) const {
        return _bundlePacksDurationByType.At(type);
    }
    const BundlePackCsv* TryGetBundlePackCsv(const std::string& id) const {
        return _bundlePacksById.Find(id);
    }
    const ShopBuyGemCsv* TryGetShopBuyGem(const std::string& id) const { return _shopBuyGem.Find(id); }
    const std::vector<ShopBuyGemCsv>& GetShopBuyGem() const { return _needConvertShopGem; }
    const std::vector<ShopSpendResourceCsv>& GetShopDeathCoin() const { return _needConvertShopDeathCoin; }
    const std::vector<ShopSpendResourceCsv>& GetShopBlackMarket() const {
        return _needConvertShopBlackMarket;
    }
    const std::vector<ShopUnlockFeatureCsv>& GetShopUnlockPack() const {
        return _needConvertShopUnlockFeature;
    }
    // Returns a row without claims if there is none for this type.
    const ShopAdFreeCsv& GetShopAd(PackAdType type) const;
    bool IsPackDuration(PackType type) const { return _bundlePacksDurationByType.Contains(type); }
    // All packs that are sold for a limited time.
    const OrderedMap<PackType, BundlePackDurationCsv>& GetBundlePacksDuration() const {
        return _bundlePacksDurationByType;
    }
    static bool IsPackCustomize(PackType type) { return type == PackType::GEAR_CUSTOMIZE_PACK; }
    // Returns entry `idInPack` of the list of choices `id`, or the first entry if there is no such entry.
    ResourceItem GetCustomizeReward(int idInPack, int id) const;

    const ChestConfigCsv& GetChestConfig(ChestType type) const { return _chestConfigs.At(type); }
    // The probabilities that the player can see before opening a chest.
    ChestRates GetWeightedList(ChestType chestType) const;
    ChestRates GetWeightedListSpecial() const;

    std::vector<GearRate> GetWeightedList() const;  // of the special chest, in percent
    GearRate GetRandomGear() const;
    GearType GetGearTypeByRarity(GearRarity rarity) const;

    void Loaded();
    FIELDS(_needConvertData, _needConvertDurationPackData, _needConvertShopGem, _needConvertShopDeathCoin,
           _needConvertShopBlackMarket, _needConvertChestConfig, _needConvertLevelPackConfig,
           _needConvertGearPackConfig, _needConvertDungeonPackConfig, _needConvertShopUnlockFeature,
           _needConvertChestSpecialConfig, _needConvertChestSpecialRateConfig, _needConvertShopAdFree,
           _needConvertCustomizeRewards)

private:
    void ConvertPacks();
    void ConvertChests();

    OrderedMap<std::string, BundlePackCsv> _bundlePacksById;  // timed packs too
    OrderedMap<PackType, BundlePackCsv> _bundlePacksByType;
    OrderedMap<PackType, BundlePackDurationCsv> _bundlePacksDurationByType;
    OrderedMap<std::string, ShopBuyGemCsv> _shopBuyGem;
    OrderedMap<PackAdType, ShopAdFreeCsv> _shopAdFree;
    OrderedMap<ChestType, ChestConfigCsv> _chestConfigs;

    std::vector<BundlePackCsv> _needConvertData;
    std::vector<BundlePackDurationCsv> _needConvertDurationPackData;
    std::vector<ShopBuyGemCsv> _needConvertShopGem;
    std::vector<ShopSpendResourceCsv> _needConvertShopDeathCoin;
    std::vector<ShopSpendResourceCsv> _needConvertShopBlackMarket;
    std::vector<ChestConfigCsv> _needConvertChestConfig;
    std::vector<LevelPackCsv> _needConvertLevelPackConfig;
    std::vector<GearPackCsv> _needConvertGearPackConfig;
    std::vector<DungeonPackCsv> _needConvertDungeonPackConfig;
    std::vector<ShopUnlockFeatureCsv> _needConvertShopUnlockFeature;
    std::vector<ChestSpecialConfigCsv> _needConvertChestSpecialConfig;
    std::vector<ChestSpecialRarityRateCsv> _needConvertChestSpecialRateConfig;
    std::vector<ShopAdFreeCsv> _needConvertShopAdFree;
    std::vector<CustomizeRewards> _needConvertCustomizeRewards;
};
