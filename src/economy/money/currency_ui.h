#pragma once
#include "base/messenger.h"
#include "economy/money/money_service.h"
#include "engine/tween.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/overlays/fly_reward_service.h"

// Shows the player's balance of one currency. A button on the same object leads to more of it. Icons of
// rewards fly here. Until the first one has arrived, the old number stays. If the widget has its own
// DrawGroup, it is drawn above the windows meanwhile. Layouts use it as the shared piece "currency".
class CurrencyUI : public Component, public IFlyReward {
public:
    Part<SpriteView> icon;
    MoneyType currencyType = MoneyType::gold;
    Part<Label> valueTxt;
    OptionalPart<Object> plus;   // shown if a tap leads somewhere
    OptionalPart<Object> about;  // shown if not; explains the currency
    bool registerMoneyFly = false;

    void ReInit(MoneyType moneyType);
    // Draws the counter above a tutorial that darkens the screen.
    void StandAboveTutorial(bool isAbove);
    // Shows this much less than the player owns, until a window has announced it.
    void Withhold(int amount) { _withheld = amount; }

    void Bind() override;
    void Created() override { Initialize(); }
    void Enabled() override;
    void Disabled() override;

    ::ResourceType ResourceType() const override { return ::ResourceType::money; }
    int TargetId() const override { return ToNumber(currencyType); }
    const Sprite* Icon() const override { return icon->sprite; }
    Vector2 EndPos() const override { return icon->GetObject().WorldPosition(); }
    Vector2 IconSize() const override { return icon->size; }
    void SetupFly() override { _disableUpdateMoneyImmediately = true; }
    void OnStartFly(int startValue) override;
    void OnReachTarget() override;
    const Mortal* HandleOwner() const override { return Component::HandleOwner(); }

    template <class F>
    void Fields(F& f) {
        FIELD_EACH(icon, currencyType, valueTxt, plus, about, registerMoneyFly)
        f(_flyCurrencyOrder, "flyCurrencyOrder");
    }

protected:
    virtual void Initialize();
    virtual std::string TextOf(int amount) const;
    void LoadValueCurrency();

private:
    void Show(int amount);
    int Balance() const;
    void CountToBalance();
    void ChooseOrder();
    void OnMoneyChange(const MoneyChange& change);
    bool CanClick() const;
    void OnClickCurrency() const;

    int _flyCurrencyOrder = 3400;
    BaseButtonUI* _btn = nullptr;
    DrawGroup* _currencyCanvas = nullptr;
    int _currentMoney = 0;  // as shown on the screen
    int _withheld = 0;
    bool _disableUpdateMoneyImmediately = false;
    int _flights = 0;  // flights that have not arrived yet
    bool _isAboveTutorial = false;
    Tween _count;
    Tween _beat;
};

// Shows all digits. For tower tickets, also the number up to which they are free.
class CurrencyShowMaxUI : public CurrencyUI {
protected:
    std::string TextOf(int amount) const override;
};
