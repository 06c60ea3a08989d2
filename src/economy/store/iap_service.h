#pragma once
#include "core/time/time_update_service.h"
#include "economy/store/iap_products_data.h"
#include "platform/store.h"

// Something was bought for real money, and granted.
struct IAPSuccessMessage {
    std::string gameProductId;
};

// The counter at which real money is spent. Who offers a product asks for its price and calls Purchase; what
// was bought reaches its owner through the IAPConfirmService, exactly once:
//
//   Purchase ─→ the store asks and is paid ─→ contents and the sale's id are saved together ─→ the store
//   hears
//                                                                                              of it
//
// A sale that the store hands over again finds its id in the save and is only confirmed.
class IAPService final : public IUpdateRealTime {
public:
    // Once the player's services run: sales left over from last time are granted then.
    void Initialize();

    // Refuses what is being paid, what is paid but not granted yet, and what its owner does not sell now.
    void Purchase(const std::string& gameProductId);
    bool CanBuy(const std::string& gameProductId) const;

    // The store's own text where it has one, else that of the table.
    std::string GetPriceStringById(const std::string& gameProductId) const;
    std::string GetPriceFromCsv(const std::string& gameProductId) const;
    float GetBasePriceFromCsv(const std::string& gameProductId) const;  // -1 when there is no such product

    // A gift code names a product. False when nothing was granted.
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
