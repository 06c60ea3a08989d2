#pragma once
#include "base/enum_text.h"
#include "base/record.h"
#include "base/task.h"

struct StoreProduct {
    std::string id;
    bool isAvailable = true;
    std::string localizedPrice;  // as the store writes it; empty when it knows none
};

// One payment for one product.
struct StoreSale {
    std::string id;
    std::string productId;

    FIELDS(id, productId)
};

#define STORE_REFUSALS(X) \
    X(cancelled, 0) \
    X(declined, 1) \
    X(unavailable, 2) \
    X(busy, 3)
DEFINE_ENUM(StoreRefusal, STORE_REFUSALS)

// Sells products for real money. A paid sale is reported again at every start, until the game confirms that
// it was granted and saved. On a desktop no money is taken: a question replaces the payment.
class Store : public Mortal {
public:
    struct Events {
        std::function<void()> initialized;
        std::function<void(const StoreSale& sale)> purchased;
        std::function<void(const std::string& productId, StoreRefusal reason)> purchaseFailed;
    };

    virtual ~Store() = default;
    virtual void Initialize(std::vector<StoreProduct> products, Events events);
    virtual bool IsInitialized() const { return _isInitialized; }
    virtual const std::vector<StoreProduct>& Products() const { return _products; }

    virtual void Purchase(const std::string& productId);
    // Returns false if the confirmation could not be saved: the next start would report the sale again.
    virtual bool Confirm(const std::string& saleId);
    // Paid, but not confirmed yet.
    virtual const std::vector<StoreSale>& Unconfirmed() const { return _unconfirmed; }

    // Asks the player of the desktop whether to buy; set by the window with the question. Without it the
    // preference "store" answers: "buy" (also when empty) or "cancel". With "fail" every payment is declined,
    // with or without the window.
    enum class Answer { Buy, Cancel, Fail };
    std::function<Task<Answer>(const StoreProduct& product)> ask;

private:
    Task<> FinishInitialize();
    Task<> Sell(std::string productId);
    Task<Answer> Ask(StoreProduct product);
    void HandOver(const StoreSale& sale);
    bool SaveUnconfirmed();

    std::vector<StoreProduct> _products;
    Events _events;
    std::vector<StoreSale> _unconfirmed;  // kept in store.json of the data folder
    bool _isInitialized = false;
    bool _isSelling = false;
};
