#pragma once
#include "economy/rewards/show_item_rewards.h"
#include "engine/skeleton_view.h"
#include "lobby/shop/cards/item_visible.h"
#include "lobby/shop/cards/pack_offer.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/time_remain_ui.h"

// A hero that players can win: figure, rank and name.
class WinnableHeroUI : public Component {
public:
    Part<SkeletonView> figure;
    Part<SpriteView> heroTier;
    Part<Label> heroName;

    void Show(int heroId);

    FIELDS(figure, heroTier, heroName)
};

// The card of a pack. The layout sets `packType`, and the card fills itself: its window does not need to know
// about it.
class ShopBundleItem : public ItemVisible {
public:
    ::PackType packType = ::PackType::REMOVE_AD_NORMAL;
    Part<BaseButtonUI> purchaseBtn;
    OptionalPart<Label> packNameTxt;
    OptionalPart<ShowItemRewards> showItemRewards;
    OptionalPart<WinnableHeroUI> hero;  // shows the hero of the pack, instead of a cell among the rewards
    OptionalPart<Object> bonusReward;
    OptionalPart<Label> bonusTxt;
    OptionalPart<Object> hideObj;  // covers the card while the pack is sold out
    OptionalPart<TimeRemainUI> timeRemainUI;

    void Created() override;
    void Enabled() override { ShowData(); }
    virtual void ShowData();
    const std::string& GameProductId() const override { return _offer.gameProductId; }

    FIELDS(packType, purchaseBtn, packNameTxt, showItemRewards, hero, bonusReward, bonusTxt, hideObj,
           timeRemainUI)

protected:
    const ResourceRows& Contents() const { return _offer.resourceItems; }
    virtual void OnPurchase();

private:
    void ShowRewards() const;

    PackOffer _offer;
};
