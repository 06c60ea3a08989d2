#pragma once
#include "core/time/game_speed.h"
#include "economy/rewards/show_item_rewards.h"
#include "ui/navigation/window_view.h"

// What the player has received: one thing, some rows, or a list to scroll through. When the window closes,
// all of it flies to where it is counted.
class ModalShowRewards : public ModalView {
public:
    Part<Label> txtTitle;
    Part<ShowItemRewardsAnim> showItemRewardsScroll;
    Part<ShowItemRewardsAnim> showItemRewardsShort;
    Part<ShowItemRewards> showItemRewardShort;
    Part<UiRect> contentScroll;
    Part<UiRect> contentShort;
    Part<UiRect> contentOneItem;
    float spacingAdd = 0;   // for each row after the first
    Part<Object> blockObj;  // lies over everything while the rewards are revealed
    bool skippable = true;
    Part<Button> btnSkipAnim;
    Part<UiRect> posClaim;  // where a tutorial points to have the window closed

    std::function<void()> OnCleanUp;

    void Bind() override { _shortHeight = contentShort->size.y; }
    // The rewards, and a title if it is another one.
    Task<> Initialize(const Args& args) override;
    void WillPopExit(const Args& args) override;
    void Cleanup() override;

    void DisableBlockClick() { blockObj->SetActive(false); }
    void HideCovers() { showItemRewardsScroll->HideCovers(); }

    FIELDS(txtTitle, showItemRewardsScroll, showItemRewardsShort, showItemRewardShort, contentScroll,
           contentShort, contentOneItem, spacingAdd, blockObj, skippable, btnSkipAnim, posClaim)

protected:
    virtual void OnShowComplete() { DisableBlockClick(); }

private:
    void ShowContent();
    void OnClickedSkip();

    std::vector<ResourceItem> _rewards;
    float _shortHeight = 0;
    std::optional<GameSpeed::Hold> _hold;  // over a fight
};

// Something new that the player may use from now on.
class ModalShowUnlockItem : public ModalView {
public:
    Part<Label> txtTitle;
    Part<SpriteView> iconWeaponUnlock;

    Task<> Initialize(const Args& args) override;

    FIELDS(txtTitle, iconWeaponUnlock)
};
