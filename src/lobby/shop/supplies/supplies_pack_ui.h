#pragma once
#include "economy/rewards/show_item_rewards.h"
#include "lobby/shop/supplies/supplies_pack_csv.h"

// Offers a pack with the currencies that the player lacks.
class SuppliesPackUI : public Component {
public:
    Part<Label> titleText;
    Part<Label> valueTxt;
    Part<Label> priceText;
    Part<ShowItemRewards> showItemRewards;
    Part<Button> purchaseBtn;

    void Created() override;
    void InitData(const SuppliesPackCsv& pack);

    FIELDS(titleText, valueTxt, priceText, showItemRewards, purchaseBtn)

private:
    std::string _gameProductId;
};
