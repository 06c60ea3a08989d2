#pragma once
#include "base/messenger.h"
#include "base/task.h"
#include "economy/money/gem_exchange.h"
#include "economy/money/player_money_collection.h"
#include "player/save/player_service.h"
#include "player/save/player_service_base.h"
#include "windows/service/ui_messages.h"

struct MoneyChange {
    MoneyType Type;
};
struct MoneyEarnMessage {
    MoneyType Type;
    int value;  // as granted
};
struct MoneyUseMessage {
    MoneyType type;
    int value;  // as requested, even if the balance was lower
};

// Manages the player's currencies. Spending always succeeds, so ask IsHaveEnoughMoney() first. Messages come
// before the save is written, when the balance has already changed.
class MoneyService : public PlayerServiceOf<MoneyCollection> {
public:
    Task<> Initialize();

    int GetMoney(MoneyType type) const { return _playerData->GetMoney(type); }
    bool HasMoney(MoneyType type) const { return _playerData->HasMoney(type); }
    bool IsHaveEnoughMoney(MoneyType type, int value) const { return GetMoney(type) >= value; }

    // Adds money without a report to analytics. Rewards go through ResourceService.
    void AddMoney(MoneyType type, int value, bool isPub);
    // Spends money and reports it to analytics, except gold. If `isSave` is false, the caller must save.
    void SubMoney(MoneyType type, int value, SpendSource spendSource, const std::string& sourceId,
                  bool isSave);
    void SetMoney(MoneyType type, int value);

    int GetValueBonus(MoneyType type) const { return _playerData->GetValueBonus(type); }
    // Returns what the bonus adds to an amount.
    int GetFinalValueBonus(MoneyType type, int value) const;
    void ChangeValueBonus(MoneyType type, int value);

    // Returns the price in gems of a missing amount.
    bool GetGemExchange(MoneyType type, int neededAmount, int capMaxExchange, GemExchangeData& result) const {
        return _gemExchange->GetGemExchange(type, neededAmount, capMaxExchange, result);
    }
    bool GetGemExchange(MoneyType type, int neededAmount, GemExchangeData& result) const {
        return GetGemExchange(type, neededAmount, -1, result);
    }
    // Opens this offer, or says what is missing.
    void OfferGems(const NotEnoughResourceMessage& asked, int capMaxExchange = -1) const;

private:
    const GemExchangeConfigData* _gemExchange = nullptr;
    ISubscription _shortage;
};

namespace PlayerService {
inline ::MoneyService& MoneyService() { return Single<::MoneyService>(); }
}
