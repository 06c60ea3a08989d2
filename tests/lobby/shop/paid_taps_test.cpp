#include "economy/money/money_service.h"
#include "economy/vip_card/modal_vip_card.h"
#include "lobby/endless_sale/modal_endless_sale.h"
#include "lobby/funding/modal_funding_ui.h"
#include "platform/store.h"
#include "tests/app/played_game.h"

namespace {

using enum MoneyType;

// Hasty fingers on all that is claimed and bought outside the shop.
class PaidTaps : public testing::Test {
public:
    PaidTaps() {
        game.PassUntilMainScreen();
        Single<Store>().ask = nullptr;  // paid at once
        PlayerService::CampaignService().CheatLevelMaxCampaign(24);
        game.PassUntil(PlayedGame::CanTouchMainScreen, 120);  // new features fly first
    }
    void Open(ModalType window, const Args& args = {}) {
        UIService::OpenModalAsync(window, args).Forget();
        game.Pass(1);
    }
    // Touches it twice within one frame and once more 50 ms later. Gives how much money that brought.
    int TapHastily(const Component& widget, MoneyType money) {
        int before = PlayerService::MoneyService().GetMoney(money);
        Vector2 place = widget.GetObject().Find<UiRect>()->WorldBox().Center();
        game.Touch(InputEvent::Kind::PointerDown, place);
        game.Touch(InputEvent::Kind::PointerUp, place);
        game.TapAt(place);
        game.TapAt(place);
        game.Pass(3);
        if (game.OpenWindow()->Key() == "modal_show_rewards") game.PressBack();
        game.Pass(2);  // nothing can be touched while the rewards fly
        return PlayerService::MoneyService().GetMoney(money) - before;
    }
    // The first of a list that is not hidden.
    template <class Row>
    static const Row& Find(const char* window, const std::function<bool(const Row&)>& isIt) {
        for (const Row* row : PlayedGame::Find(window)->FindAll<Row>()) {
            if (row->GetObject().IsActive() && isIt(*row)) return *row;
        }
        throw std::runtime_error(std::string(window) + " has no such row");
    }

    TemporaryFolder folder;
    PlayedGame game{folder.path};
};

TEST_F(PaidTaps, CardsAreBoughtOnceAndPayOnceADay) {
    Open(ModalType::modal_vip_card);
    const auto& window = *PlayedGame::Find("modal_vip_card")->Find<ModalVipCard>();
    const VipCardUI& lifetime = *window.cards.front();
    EXPECT_EQ(TapHastily(*lifetime.btnBuyVipCard, gem), 800);
    EXPECT_EQ(TapHastily(*window.btnClaimDailyRewardFree, gem), 10);
    for (int day = 0; day < 2; ++day) {
        Single<DeviceClock>().Hold(TimeService::NextDayMidNight());
        game.Pass(2);
        EXPECT_EQ(TapHastily(*window.btnClaimDailyRewardFree, gem), 10) << "the window was open all night";
        EXPECT_EQ(TapHastily(*lifetime.btnClaimDaily, gem), 30);
    }
}

TEST_F(PaidTaps, AFundIsBoughtOnceAndItsLevelsPayOnce) {
    Open(ModalType::modal_funding, Args(FundingType::campaign));
    auto canTake = [](const FundingItem& item) { return item.notiObj->IsActiveSelf(); };
    auto take = [&](MoneyType money) {
        return TapHastily(*Find<FundingItem>("modal_funding", canTake).itemReward, money);
    };
    EXPECT_EQ(take(death_coin), 125);
    EXPECT_EQ(take(death_coin), 150);
    const auto& fund = *PlayedGame::Find("sheet_funding_campaign")->Find<SheetFundingUI>();
    EXPECT_EQ(TapHastily(*fund.purchaseBtn, gem), 0);
    EXPECT_FALSE(fund.purchaseBtn->GetObject().IsActive());
    for (int level : {5, 10}) EXPECT_EQ(take(gem), 100) << level;
}

TEST_F(PaidTaps, AStepOfASaleIsTakenOnce) {
    PlayerService::EndlessSaleService().UnlockEndlessPack(EndlessType::gear);
    Open(ModalType::modal_endless_sale);
    auto isNext = [](const EndlessSaleUI& step) { return step.canClaimObj->IsActiveSelf(); };
    auto next = [&]() -> const EndlessSaleUI& { return Find<EndlessSaleUI>("modal_endless_sale", isNext); };
    auto hasDot = [] { return PlayedGame::Find("screen_main_menu/sale/badge/dot")->IsActiveSelf(); };
    EXPECT_TRUE(hasDot());
    for (int free = 0; free < 2; ++free) EXPECT_EQ(TapHastily(*next().btnClaim, silver_key), 1);
    EXPECT_FALSE(hasDot()) << "the next step is not free";
    EXPECT_EQ(TapHastily(*next().btnBuy, gold_key), 3);
    EXPECT_TRUE(hasDot());
    EXPECT_EQ(TapHastily(*next().btnClaim, silver_key), 1);
}

}
