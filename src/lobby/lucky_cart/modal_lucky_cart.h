#pragma once
#include "economy/rewards/special_reward.h"
#include "lobby/lucky_cart/transport_lucky_cart_controller.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// Sends a transport and plays it. What it brings is settled, paid and saved before the first cart rolls.
class ModalLuckyCart : public ModalView, public WayBack {
public:
    Part<Label> txtInstructBottom, txtInstructTop, txtMultiplyTime, txtPrice, txtProgress, txtTransportTime;
    Part<BaseButtonUI> btnTransport, btnMultiply, btnRule, btnRate, btnQuit, btnCheatTransport;
    Part<Button> btnBeside;       // around the window, while nobody may leave
    Part<Button> btnTapContinue;  // over all of it, once the transport is over
    Part<TransportLuckyCartController> transportLuckyCartController;
    Part<SpecialReward> reward;  // the hidden one that the others are copies of
    Part<Object> rewardHolder;
    Part<Object> goTopInstruction, goBottomInstruction;
    Part<Object> goTransportFree, goTransportFreeText;  // a free transport is won
    Part<Object> goTransportDone;
    Part<ProgressBar> sliderRewardProgress;
    Part<ParticleView> freeTransportFx;
    float delayShowEnded = 1;

    Task<> Initialize(const Args& args) override;
    void Enabled() override;
    void Cleanup() override;
    bool GoBack() override;

    FIELDS(txtInstructBottom, txtInstructTop, txtMultiplyTime, txtPrice, txtProgress, txtTransportTime,
           btnTransport, btnMultiply, btnRule, btnRate, btnQuit, btnCheatTransport, btnBeside, btnTapContinue,
           transportLuckyCartController, reward, rewardHolder, goTopInstruction, goBottomInstruction,
           goTransportFree, goTransportFreeText, goTransportDone, sliderRewardProgress, freeTransportFx,
           delayShowEnded)

private:
    void HandleTransporting(bool isTransport) const;
    void UpdateProgress(int count);
    void UpdateMultiply(int multiply);
    void UpdateTextPrice() const;

    void OnClickMultiply();
    void StartTransport(bool isCheat);
    void OnCartHome(const CartTransportSuccessMessage& message);
    void OnTransportComplete();
    void ShowResult();

    int _currentMultiply = 1;
    int _currentProgressCount = 0;     // carts that are home
    std::vector<CartItem> _cartItems;  // on their way; none between two transports
    bool _isEnded = false;             // its result waits to be shown
    Delays::Ticket _showResult;
    WidgetList<SpecialReward> _rewards;  // in the order of the carts
};
