#pragma once
#include "base/task.h"

struct StoreProduct {
    std::string id;
    bool isAvailable = true;
    std::string localizedPrice;  // as the store writes it; empty when it knows none
};

// Sells products for real money. A product that was bought is handed over again at every start until the game
// confirms that it has granted and saved it. On a desktop no money flows: a question stands for the payment.
class Store : public Mortal {
public:
    struct Events {
        std::function<void()> initialized;
        std::function<void(const std::string& productId)> purchased;
        std::function<void(const std::string& productId, const std::string& reason)> purchaseFailed;
    };

    virtual ~Store() = default;
    virtual void Initialize(std::vector<StoreProduct> products, Events events);
    virtual bool IsInitialized() const { return _isInitialized; }
    virtual const std::vector<StoreProduct>& Products() const { return _products; }

    virtual void Purchase(const std::string& productId);
    virtual void Confirm(const std::string& productId);

    // Asks the player of the desktop whether he buys. The window with the question joins its own; until then
    // the preference "store" answers: "buy" (also when it is empty), "cancel" or "fail".
    enum class Answer { Buy, Cancel, Fail };
    std::function<Task<Answer>(const StoreProduct& product)> ask;

private:
    Task<> FinishInitialize();
    Task<> Sell(std::string productId);
    Task<Answer> Ask(StoreProduct product);
    void HandOver(const std::string& productId);
    void SaveUnconfirmed();

    std::vector<StoreProduct> _products;
    Events _events;
    std::vector<std::string> _unconfirmed;  // kept in store.json of the data folder
    bool _isInitialized = false;
    bool _isSelling = false;
};
