#pragma once
#include "economy/store/iap_products_data.h"

// Who grants the products of a type. He joins with what the counter has to ask him:
//
//   IAPConfirmService::Join(IAPProductType::gem, {.CanBuy = …, .Grant = …, .GetName = …});
struct ProductOwner {
    // Limit, ownership and unlock, as his card tests them. Nothing is taken from a player whom he refuses.
    std::function<bool(const std::string& gameProductId)> CanBuy = [](const auto&) { return true; };
    // Grants what was paid for, whatever CanBuy says by now. He tests all that can fail first, and answers
    // false when nothing was granted.
    std::function<bool(const std::string& gameProductId)> Grant;
    // What the player is asked to pay for.
    std::function<std::string(const std::string& gameProductId)> GetName;
};

// Leads each product to the one who grants it.
class IAPConfirmService {
public:
    static void Join(IAPProductType type, ProductOwner owner);
    // Nobody has joined: what cannot be granted must not be offered.
    static bool IsSold(IAPProductType type) { return Find(type); }

    static bool CanBuy(const IAPProductCsv& productData);
    static std::string GetName(const IAPProductCsv& productData);
    // False when nothing was granted.
    static bool OnPurchaseSuccessAction(const IAPProductCsv& productData);

private:
    static const ProductOwner* Find(IAPProductType type);
};
