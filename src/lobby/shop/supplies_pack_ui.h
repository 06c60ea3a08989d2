#pragma once
#include "lobby/shop/supplies_pack_csv.h"
#include "economy/rewards/show_item_rewards.h"

// The offer of a pack that holds what the player has run out of.
class SuppliesPackUI : public Component {
public:
    Part<Label> titleText;
    Part<Label> valueTxt;
    Part<Label> priceText;
    Part<ShowItemRewards> showItemRewards;
    Part<Button> purchaseBtn;

    void Created() override;
    void InitData(const SuppliesPackCsv& pack);

    template <class F>
    void Fields(F& f) {
        f(titleText, "titleText");
        f(valueTxt, "valueTxt");
        f(priceText, "priceText");
        f(showItemRewards, "showItemRewards");
        f(purchaseBtn, "purchaseBtn");
    }

private:
    std::string _gameProductId;
};
