#pragma once
#include "base/enum_text.h"
#include "base/ordered_map.h"
#include "base/record.h"

// The type of a product. It decides which feature grants the product.
#define IAP_PRODUCT_TYPES(X) \
    X(undefined, -1) \
    X(remove_ads, 0) \
    X(hero, 1) \
    X(gem, 2) \
    X(level_pack, 3) \
    X(gear_pack, 4) \
    X(dungeon_pack, 5) \
    X(starter_pack, 6) \
    X(trait_pack, 7) \
    X(relic_pack, 8) \
    X(x2_pack, 9) \
    X(x3_pack, 10) \
    X(funding_pack_campaign, 11) \
    X(funding_pack_relic, 12) \
    X(funding_pack_trait, 13) \
    X(monthly_vip_card_pack, 14) \
    X(lifetime_vip_card_pack, 15) \
    X(endless_sale_pack, 16) \
    X(energy_pack, 17) \
    X(x3_pack_discount, 18) \
    X(customize_gear_pack, 19) \
    X(supplies_pack, 20) \
    X(pet_duration_pack, 21) \
    X(pet_pack, 22) \
    X(seven_days_carnival, 23) \
    X(mine_vip_card_pack, 26)
DEFINE_ENUM(IAPProductType, IAP_PRODUCT_TYPES)

// A product that is sold for real money. Its contents are in a table of the feature that grants it, under the
// same id.
struct IAPProductCsv {
    std::string gameProductId;
    std::string googlePlayId;
    float googlePlayPrice = 0;  // US dollars
    std::string appleAppStoreId;
    float appleAppStorePrice = 0;
    IAPProductType gameProductType = IAPProductType::remove_ads;

    const std::string& GetStoreId() const { return googlePlayId; }
    float GetStorePrice() const { return googlePlayPrice; }

    FIELDS(gameProductId, googlePlayId, googlePlayPrice, appleAppStoreId, appleAppStorePrice, gameProductType)
};

// Everything that is sold for real money.
struct IAPProductsData {
    static constexpr std::string_view Key = "IAP.IAPProductsData";
    OrderedMap<std::string, IAPProductCsv> products;

    // Null if there is no such product.
    const IAPProductCsv* TryGetProductData(const std::string& gameProductId) const {
        return products.Find(gameProductId);
    }
    const IAPProductCsv* FindByStoreId(const std::string& storeId) const;
    void Loaded();

    FIELDS(_needConvertData)

private:
    std::vector<IAPProductCsv> _needConvertData;
};
