#pragma once
#include "economy/rewards/show_item_rewards.h"
#include "engine/skeleton_view.h"
#include "lobby/shop/cards/item_visible.h"
#include "lobby/shop/cards/pack_offer.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/time_remain_ui.h"

// The hero whom a player can win: his looks, his rank and his name.
class WinnableHeroUI : public Component {
public:
    Part<SkeletonView> figure;
    Part<SpriteView> heroTier;
    Part<Label> heroName;

    void Show(int heroId);

    FIELDS(figure, heroTier, heroName)
};

// The card of a pack. Its layout says which one, and it fills itself: no window has to know about it.
class ShopBundleItem : public ItemVisible {
public:
    ::PackType packType = ::PackType::REMOVE_AD_NORMAL;
    Part<BaseButtonUI> purchaseBtn;
    OptionalPart<Label> packNameTxt;
    OptionalPart<ShowItemRewards> showItemRewards;
    OptionalPart<WinnableHeroUI> hero;  // who has one shows him there, and not among the other rewards
    OptionalPart<Object> bonusReward;
    OptionalPart<Label> bonusTxt;
    OptionalPart<Object> hideObj;  // lies over it while it is sold out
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
