#include "lobby/lucky_cart/modal_lucky_cart.h"

#include "core/text/color_utils.h"
#include "core/text/localize_service.h"
#include "core/text/tween_extension.h"
#include "economy/money/money_service.h"
#include "windows/service/ui_service.h"

namespace {

LuckyCartService& Carts() { return PlayerService::LuckyCartService(); }

void PopIn(Object& banner) {
    constexpr float seconds = 0.4f, smallest = 0.2f;
    TweenExtension::DOShow(banner, seconds, smallest, 1).SetClock(TimeKind::Real);
}

}

// ---- opening and closing ----

Task<> ModalLuckyCart::Initialize(const Args&) {
    btnTransport->onClick.Listen(*this, [this] { StartTransport(false); });
    btnCheatTransport->onClick.Listen(*this, [this] { StartTransport(true); });
    btnMultiply->onClick.Listen(*this, [this] { OnClickMultiply(); });
    btnRule->onClick.Listen(
        *this, [] { UIService::OpenModalAsync(ModalType::modal_lucky_cart_instruction).Forget(); });
    btnRate->onClick.Listen(*this,
                            [] { UIService::OpenModalAsync(ModalType::modal_lucky_cart_rate).Forget(); });
    btnTapContinue->onClick.Listen(*this, [this] { ShowResult(); });

    HandleTransporting(false);
    _rewards.Show(static_cast<size_t>(LuckyCartService::CartCount()), *reward, *rewardHolder);
    UpdateProgress(0);
    LuckyCartService::InitCartItemsPool();
    UpdateMultiply(Carts().HasFreeTransport() ? Carts().FreeTransportMultiplyOption()
                                              : LuckyCartService::MultiplyOptions().front());
    UpdateTextPrice();
    co_return;
}

void ModalLuckyCart::Enabled() {
    WorldMessenger::Listen<TransportCompleteMessage>(*this, [this] { OnTransportComplete(); });
    WorldMessenger::Listen<CartTransportSuccessMessage>(*this, &ModalLuckyCart::OnCartHome);
}

// If the window closes during a transport, the rewards are shown anyway.
void ModalLuckyCart::Cleanup() {
    if (!_cartItems.empty()) Carts().ShowCartResult();
    LuckyCartService::ClearPoolItems();
}

bool ModalLuckyCart::GoBack() {
    bool isRiding = !_cartItems.empty();
    ShowResult();
    return isRiding;
}

// ---- between two transports ----

// Shows how many carts must arrive for a free transport: above the track during a transport, otherwise below
// it.
void ModalLuckyCart::HandleTransporting(bool isTransport) const {
    std::string need = Localized("free_transport_info", Carts().GetSuccessCartRequire());
    for (const auto& text : {&txtInstructTop, &txtInstructBottom}) (*text)->SetText(need);
    bool canWin = !Carts().ReachMaximumFreeTransport();
    goTopInstruction->SetActive(canWin && isTransport);
    goBottomInstruction->SetActive(canWin && !isTransport);
    btnRate->GetObject().SetActive(!isTransport);
    btnBeside->GetObject().SetActive(isTransport);
    for (const auto& button : {&btnMultiply, &btnTransport, &btnCheatTransport}) {
        (*button)->SetInteractable(!isTransport);
    }
    btnQuit->SetInteractable(!isTransport, false);
}

void ModalLuckyCart::UpdateProgress(int count) {
    constexpr float seconds = 0.3f;
    int carts = LuckyCartService::CartCount();
    _currentProgressCount = count;
    txtProgress->SetText(fmt::format("{}/{}", count, carts));
    sliderRewardProgress->TweenTo(static_cast<float>(count) / static_cast<float>(carts), seconds)
        .SetClock(TimeKind::Real);
}

void ModalLuckyCart::UpdateMultiply(int multiply) {
    _currentMultiply = multiply;
    txtMultiplyTime->SetText(fmt::format("x{}", multiply));
}

void ModalLuckyCart::UpdateTextPrice() const {
    if (Carts().HasFreeTransport()) return txtPrice->SetText(Localized("free"));
    TextExtension::SetTextPrice(*txtPrice, PlayerService::MoneyService().GetMoney(MoneyType::lucky_cart),
                                LuckyCartService::TransportCost() * _currentMultiply);
}

void ModalLuckyCart::OnClickMultiply() {
    if (Carts().HasFreeTransport()) {
        return UIService::ShowRefusal(Localized("cant_change_multiply_when_free_transport"),
                                      btnMultiply->GetObject().Find<UiRect>());
    }
    const std::vector<int>& options = LuckyCartService::MultiplyOptions();
    auto current = std::ranges::find(options, _currentMultiply);
    bool isLast = current == options.end() || current + 1 == options.end();
    UpdateMultiply(isLast ? options.front() : *(current + 1));
    UpdateTextPrice();
}

// ---- a transport ----

void ModalLuckyCart::StartTransport(bool isCheat) {
    if (!_cartItems.empty()) return;
    if (!isCheat && !Carts().CanTransport(_currentMultiply)) {
        return UIService::ShowRefusal(Localized("not_enough_" + ToText(MoneyType::lucky_cart)),
                                      btnTransport->GetObject().Find<UiRect>());
    }
    HandleTransporting(true);
    _cartItems = Carts().StartTransport(_currentMultiply, isCheat);
    transportLuckyCartController->StartTransport(_cartItems).Forget();
    freeTransportFx->Stop();
}

void ModalLuckyCart::OnCartHome(const CartTransportSuccessMessage& message) {
    if (_cartItems.empty()) return;  // the message comes from another window of this kind
    auto index = static_cast<size_t>(message.cartIndex);
    _rewards[index].SetData(_cartItems[index].ResourceItem, {.isShowPreview = false});
    _rewards[index].PlayAnim(false);
    UpdateProgress(_currentProgressCount + 1);
    AudioUtils::PlayUISound(AudioClipName::receive_reward).Forget();
}

void ModalLuckyCart::OnTransportComplete() {
    if (_cartItems.empty()) return;
    _isEnded = true;
    btnTapContinue->GetObject().SetActive(true);
    if (Carts().HasFreeTransport()) {
        txtTransportTime->SetText(Localized("transported_x_time", _currentProgressCount));
        goTransportFree->SetActive(true);
        PopIn(*goTransportFreeText);
        freeTransportFx->Restart();
    } else {
        PopIn(*goTransportDone);
        _showResult = Single<Delays>().After(*this, delayShowEnded, [this] { ShowResult(); }, TimeKind::Real);
    }
}

// Runs once for each transport, after a tap or after a short time.
void ModalLuckyCart::ShowResult() {
    if (!std::exchange(_isEnded, false)) return;
    _showResult.Stop();
    for (Object* shown : {&btnTapContinue->GetObject(), &*goTransportFree, &*goTransportDone}) {
        shown->SetActive(false);
    }
    _cartItems.clear();
    for (SpecialReward* card : _rewards.All()) card->Setup(false);
    HandleTransporting(false);
    UpdateTextPrice();
    UpdateProgress(0);
    Carts().ShowCartResult();
}
