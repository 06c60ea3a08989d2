#pragma once
#include "base/record.h"
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"
#include "words/resource_types.h"

struct PlayerMoney {
    ::MoneyType MoneyType = ::MoneyType::gold;
    int Value = 0;       // the balance, never below 0
    int BonusValue = 0;  // percent that features add, never below 0

    ::MoneyType Key() const { return MoneyType; }

    template <class F>
    void Fields(F& f) {
        f(MoneyType, "MoneyType", "money_type");
        f(Value, "Value", "money_value");
        f(BonusValue, "BonusValue", "bonus_money_value");
    }
};

// All balances of the player. A currency that the player never had has no entry.
class PlayerMoneyCollection : public BasePlayerComponent {
public:
    OrderedMap<MoneyType, PlayerMoney> Moneys;

    bool HasMoney(MoneyType type) const { return Moneys.Contains(type); }
    int GetMoney(MoneyType type) const;
    int GetValueBonus(MoneyType type) const;
    void AddMoney(MoneyType type, int value);
    void SubMoney(MoneyType type, int value);
    void SetMoney(MoneyType type, int value);  // also clears the bonus
    void ChangeValueBonus(MoneyType type, int value);

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(Moneys, "Moneys", "moneys");
    }
};

inline constexpr SaveSlotOf<PlayerMoneyCollection> MoneyCollection{PlayerCollectionName::PLAYER_MONEYS};
