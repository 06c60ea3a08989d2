#pragma once
#include "economy/store/iap_products_data.h"

// The feature that grants the products of one type. It joins with the functions that the store needs:
//
//   IAPConfirmService::Join(IAPProductType::gem, {.CanBuy = …, .Grant = …, .GetName = …});
struct ProductOwner {
    // Checks the limit, the ownership and the unlocking, like the product's card in the shop. If it returns
    // false, the player does not pay.
    std::function<bool(const std::string& gameProductId)> CanBuy = [](const auto&) { return true; };
    // Grants what was paid for, even if `CanBuy` would return false by now. It must first check everything
    // that can fail, and return false if nothing was granted.
    std::function<bool(const std::string& gameProductId)> Grant;
    // Returns the name of the product for the question to the player.
    std::function<std::string(const std::string& gameProductId)> GetName;
};

// Passes each product to the feature that grants it.
class IAPConfirmService {
public:
    static void Join(IAPProductType type, ProductOwner owner);
    // False if no feature grants this type. Such products must not be offered.
    static bool IsSold(IAPProductType type) { return Find(type); }

    static bool CanBuy(const IAPProductCsv& productData);
    static std::string GetName(const IAPProductCsv& productData);
    // Returns false if nothing was granted.
    static bool OnPurchaseSuccessAction(const IAPProductCsv& productData);

private:
    static const ProductOwner* Find(IAPProductType type);
};
