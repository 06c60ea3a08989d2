#include "economy/money/currency_ui.h"

#include "core/assets/load_sprite_service.h"
#include "player/direction/direction_service.h"
#include "windows/service/ui_service.h"
#include "words/feature_calls.h"

void CurrencyUI::Bind() {
    _btn = GetObject().Find<BaseButtonUI>();
    _currencyCanvas = GetObject().Find<DrawGroup>();
}

void CurrencyUI::Initialize() {
    WorldMessenger::Listen<MoneyChange>(*this, &CurrencyUI::OnMoneyChange);
    if (_btn) _btn->onClick.Listen(*this, [this] { OnClickCurrency(); });
    ReInit(currencyType);
}

void CurrencyUI::ReInit(MoneyType moneyType) {
    bool isTarget = registerMoneyFly && IsRunning();
    if (isTarget) FlyRewardService::UnRegisterRewardType(*this);
    currencyType = moneyType;
    if (isTarget) FlyRewardService::RegisterRewardType(*this);
    icon->sprite = LoadSpriteService::LoadMoneySprite(currencyType);
    if (_btn) _btn->SetInteractable(CanClick(), false);
    if (plus) plus->SetActive(CanClick());
    if (about) about->SetActive(!CanClick());
    LoadValueCurrency();
}

void CurrencyUI::Enabled() {
    // Forgets flights that never arrived.
    _flights = 0;
    LoadValueCurrency();
    if (registerMoneyFly) FlyRewardService::RegisterRewardType(*this);
}

void CurrencyUI::Disabled() {
    if (registerMoneyFly) FlyRewardService::UnRegisterRewardType(*this);
}

// ---- the number ----

std::string CurrencyUI::TextOf(int amount) const { return UtilityGame::ToSuffixString(amount, true); }

void CurrencyUI::Show(int amount) {
    _currentMoney = amount;
    valueTxt->SetText(TextOf(amount));
}

int CurrencyUI::Balance() const { return PlayerService::MoneyService().GetMoney(currencyType) - _withheld; }

void CurrencyUI::LoadValueCurrency() {
    _count.Kill();
    ChooseOrder();
    Show(Balance());
}

void CurrencyUI::CountToBalance() {
    constexpr float counting = 0.5f;
    _count.Kill();
    _count = TweenValue(Life(), _currentMoney, Balance(), counting, [this](int amount) { Show(amount); });
    _count.SetClock(TimeKind::Real).OnComplete([this] { ChooseOrder(); });
}

void CurrencyUI::OnMoneyChange(const MoneyChange& change) {
    // The icons that are about to fly show this change.
    if (std::exchange(_disableUpdateMoneyImmediately, false)) return;
    if (change.Type == currencyType) CountToBalance();
}

// ---- flights ----

// Draws the counter above the windows while icons fly to it, and above a tutorial that explains it.
void CurrencyUI::ChooseOrder() {
    constexpr int aboveTutorial = 4200;
    if (!_currencyCanvas) return;
    _currencyCanvas->hasOrder = _isAboveTutorial || _flights > 0;
    _currencyCanvas->order = _isAboveTutorial ? aboveTutorial : _flyCurrencyOrder;
}

void CurrencyUI::StandAboveTutorial(bool isAbove) {
    _isAboveTutorial = isAbove;
    ChooseOrder();
}

void CurrencyUI::OnStartFly(int startValue) {
    ++_flights;
    ChooseOrder();
    if (startValue < 0) return;
    _count.Kill();
    Show(startValue);
}

void CurrencyUI::OnReachTarget() {
    constexpr float beat = 0.08f, largest = 1.2f;
    _flights = std::max(_flights - 1, 0);
    CountToBalance();
    // The icon beats once for each flight that arrives.
    _beat.Kill(true);
    _beat =
        TweenScale(icon->GetObject(), {largest, largest}, beat).SetLoops(6, true).SetClock(TimeKind::Real);
}

// ---- the button ----

bool CurrencyUI::CanClick() const {
    switch (currencyType) {
        case MoneyType::energy: return true;
        case MoneyType::gem:
        case MoneyType::death_coin: return DirectionService::Exists(DirectionType::shop);
        case MoneyType::tower_ticket: return UIService::Exists(ActivityType::activity_purchase_ticket_tower);
        default: return false;
    }
}

void CurrencyUI::OnClickCurrency() const {
    auto goToShop = [this](ShopTarget target) {
        const auto* tapped = GetObject().Find<UiRect>();
        if (!DirectionService::IsUnlockDirection(DirectionType::shop, tapped)) return;
        UIService::CloseAllModals();
        UIService::CloseAllActivitiesAsync().Forget();
        DirectionService::GoToFeature(DirectionType::shop, ToNumber(target));
    };
    switch (currencyType) {
        case MoneyType::energy: UIService::OpenModalAsync(ModalType::modal_energy).Forget(); break;
        case MoneyType::gem: goToShop(ShopTarget::GEM); break;
        case MoneyType::death_coin: goToShop(ShopTarget::DEATH_COIN); break;
        case MoneyType::tower_ticket:
            UIService::OpenActivity(ActivityType::activity_purchase_ticket_tower).Forget();
            break;
        default: break;
    }
}

// ---- the other kinds ----

std::string CurrencyShowMaxUI::TextOf(int amount) const {
    if (currencyType != MoneyType::tower_ticket) return std::to_string(amount);
    return fmt::format("{}/{}", amount, Single<FeatureCalls>().GetMaxTicketToClaimFree());
}
