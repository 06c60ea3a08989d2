#include "economy/money/player_money_collection.h"

namespace {

// The result is never below 0 or above the largest int.
int Sum(int balance, int64_t change) {
    constexpr int64_t most = std::numeric_limits<int>::max();
    return static_cast<int>(std::clamp<int64_t>(balance + change, 0, most));
}

}

int PlayerMoneyCollection::GetMoney(MoneyType type) const {
    const PlayerMoney* money = Moneys.Find(type);
    return money ? money->Value : 0;
}

int PlayerMoneyCollection::GetValueBonus(MoneyType type) const {
    const PlayerMoney* money = Moneys.Find(type);
    return money ? money->BonusValue : 0;
}

void PlayerMoneyCollection::AddMoney(MoneyType type, int value) {
    PlayerMoney& money = Moneys[type];
    money.MoneyType = type;
    money.Value = Sum(money.Value, value);
}

void PlayerMoneyCollection::SubMoney(MoneyType type, int value) {
    if (PlayerMoney* money = Moneys.Find(type)) money->Value = Sum(money->Value, -int64_t{value});
}

void PlayerMoneyCollection::SetMoney(MoneyType type, int value) {
    Moneys[type] = {type, std::max(value, 0), 0};
}

void PlayerMoneyCollection::ChangeValueBonus(MoneyType type, int value) {
    if (PlayerMoney* money = Moneys.Find(type)) money->BonusValue = Sum(money->BonusValue, value);
}
