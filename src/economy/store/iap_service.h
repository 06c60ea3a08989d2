#pragma once
#include "core/time/time_update_service.h"
#include "economy/store/iap_products_data.h"
#include "platform/store.h"

// Something was bought for real money, and granted.
struct IAPSuccessMessage {
    std::string gameProductId;
};

// Sells products for real money. A feature that offers a product asks for its price and calls Purchase(). The
// player gets the contents through the IAPConfirmService, exactly once:
//
//   1. The store asks the player and is paid.
//   2. The contents are granted and saved, together with the id of the sale.
//   3. The sale is confirmed to the store.
//
// If the store reports a sale again, its id is already in the save. Then the sale is only confirmed.
class IAPService final : public IUpdateRealTime {
public:
    // Call this when the player's services run. Sales that are left from the last start are granted then.
    void Initialize();

    // Does nothing if the player is just paying, if the last purchase of this product is not granted yet, or
    // if its feature does not sell it now.
    void Purchase(const std::string& gameProductId);
    bool CanBuy(const std::string& gameProductId) const;

    // Returns the price as the store writes it, or else the price of the table.
    std::string GetPriceStringById(const std::string& gameProductId) const;
    std::string GetPriceFromCsv(const std::string& gameProductId) const;
    float GetBasePriceFromCsv(const std::string& gameProductId) const;  // -1 when there is no such product

    // Grants the product that a gift code names. Returns false if nothing was granted.
    bool GiftCodeIAPPack(const std::string& gameProductId) const;

    void UpdateRealTime(float dt) override;

private:
    const IAPProductsData& Catalogue() const;
    void Settle(const StoreSale& sale);
    bool Grant(const StoreSale& sale);
    static bool CanConfirm();
    static bool IsPaid(const IAPProductCsv& product);
    void OnPurchaseFailed(const std::string& storeId, StoreRefusal reason) const;

    std::set<std::string> _ungrantable;  // sales that wait for the next start
    bool _isInitialized = false;
};

struct IAPHelper {
    static std::string GetPrice(const std::string& gameProductId) {
        return Single<IAPService>().GetPriceStringById(gameProductId);
    }
};
