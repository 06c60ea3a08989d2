#pragma once
#include "economy/rewards/special_reward.h"
#include "lobby/lucky_cart/transport_lucky_cart_controller.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// Starts a transport and plays it. The result is drawn, paid and saved before the first cart moves.
class ModalLuckyCart : public ModalView, public WayBack {
public:
    Part<Label> txtInstructBottom, txtInstructTop, txtMultiplyTime, txtPrice, txtProgress, txtTransportTime;
    Part<BaseButtonUI> btnTransport, btnMultiply, btnRule, btnRate, btnQuit, btnCheatTransport;
    Part<Button> btnBeside;       // around the window; catches taps during a transport
    Part<Button> btnTapContinue;  // covers the window after a transport; shows the result
    Part<TransportLuckyCartController> transportLuckyCartController;
    Part<SpecialReward> reward;  // hidden template for the rewards
    Part<Object> rewardHolder;
    Part<Object> goTopInstruction, goBottomInstruction;
    Part<Object> goTransportFree, goTransportFreeText;  // shown if a free transport is won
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
    int _currentProgressCount = 0;     // carts that have arrived
    std::vector<CartItem> _cartItems;  // of the running transport; empty between two transports
    bool _isEnded = false;             // the transport is over, but its result is not shown yet
    Delays::Ticket _showResult;
    WidgetList<SpecialReward> _rewards;  // in the order of the carts
};
