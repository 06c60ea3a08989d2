#include "economy/store/iap_confirm_service.h"
#include "economy/store/iap_products_data.h"
#include "economy/vip_card/modal_vip_card.h"
#include "engine/tables.h"
#include "lobby/endless_sale/modal_endless_sale.h"
#include "lobby/funding/modal_funding_ui.h"
#include "platform/store.h"
#include "tests/app/taps.h"

namespace {

using enum MoneyType;

// Taps quickly on everything that is claimed and bought outside the shop.
class PaidTaps : public Taps {
public:
    PaidTaps() : Taps(24) { Single<Store>().ask = nullptr; }  // payments succeed at once
    void Open(ModalType window, const Args& args = {}) {
        UIService::OpenModalAsync(window, args).Forget();
        game.Pass(1);
    }
    // Taps the widget several times and returns how much money that gave.
    int TakeHastily(const Component& widget, MoneyType money) {
        int before = Money(money);
        TapHastily(widget.GetObject().Find<UiRect>()->WorldBox().Center());
        game.Pass(3);
        if (game.OpenWindow()->Key() == "modal_show_rewards") game.PressBack();
        game.Pass(2);  // nothing can be touched while the rewards fly
        return Money(money) - before;
    }
    // Returns the first active row of the window for which `isIt` returns true.
    template <class Row>
    static const Row& Find(const char* window, const std::function<bool(const Row&)>& isIt) {
        for (const Row* row : PlayedGame::Find(window)->FindAll<Row>()) {
            if (row->GetObject().IsActive() && isIt(*row)) return *row;
        }
        throw std::runtime_error(std::string(window) + " has no such row");
    }
};

// The question about a payment shows this name. A missing text shows its key, like "#gem_pack".
TEST_F(PaidTaps, EveryProductHasAName) {
    for (const auto& [id, product] : Single<Tables>().Load<IAPProductsData>().products) {
        EXPECT_THAT(IAPConfirmService::GetName(product), testing::Not(testing::StartsWith("#"))) << id;
    }
}

TEST_F(PaidTaps, CardsAreBoughtOnceAndPayOnceADay) {
    Open(ModalType::modal_vip_card);
    const auto& window = *PlayedGame::Find("modal_vip_card")->Find<ModalVipCard>();
    const VipCardUI& lifetime = *window.cards.front();
    EXPECT_EQ(TakeHastily(*lifetime.btnBuyVipCard, gem), 800);
    EXPECT_EQ(TakeHastily(*window.btnClaimDailyRewardFree, gem), 10);
    for (int day = 0; day < 2; ++day) {
        PassMidnight();
        EXPECT_EQ(TakeHastily(*window.btnClaimDailyRewardFree, gem), 10) << "the window was open all night";
        EXPECT_EQ(TakeHastily(*lifetime.btnClaimDaily, gem), 30);
        EXPECT_FALSE(lifetime.btnClaimDaily->IsInteractable());
    }
}

TEST_F(PaidTaps, AFundIsBoughtOnceAndItsLevelsPayOnce) {
    Open(ModalType::modal_funding, Args(FundingType::campaign));
    auto canTake = [](const FundingItem& item) { return item.notiObj->IsActiveSelf(); };
    auto take = [&](MoneyType money) {
        return TakeHastily(*Find<FundingItem>("modal_funding", canTake).itemReward, money);
    };
    EXPECT_EQ(take(death_coin), 125);
    EXPECT_EQ(take(death_coin), 150);
    const auto& fund = *PlayedGame::Find("sheet_funding_campaign")->Find<SheetFundingUI>();
    EXPECT_EQ(TakeHastily(*fund.purchaseBtn, gem), 0);
    EXPECT_FALSE(fund.purchaseBtn->GetObject().IsActive());
    for (int level : {5, 10}) EXPECT_EQ(take(gem), 100) << level;
}

TEST_F(PaidTaps, AStepOfASaleIsTakenOnce) {
    PlayerService::EndlessSaleService().UnlockEndlessPack(EndlessType::gear);
    Open(ModalType::modal_endless_sale);
    auto isNext = [](const EndlessSaleUI& step) { return step.canClaimObj->IsActiveSelf(); };
    auto next = [&]() -> const EndlessSaleUI& { return Find<EndlessSaleUI>("modal_endless_sale", isNext); };
    auto hasDot = [] { return IsShown("screen_main_menu/sale/badge/dot"); };
    EXPECT_TRUE(hasDot());
    for (int free = 0; free < 2; ++free) EXPECT_EQ(TakeHastily(*next().btnClaim, silver_key), 1);
    EXPECT_FALSE(hasDot()) << "the next step is not free";
    EXPECT_EQ(TakeHastily(*next().btnBuy, gold_key), 3);
    EXPECT_TRUE(hasDot());
    EXPECT_EQ(TakeHastily(*next().btnClaim, silver_key), 1);
}

}
