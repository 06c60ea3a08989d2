#pragma once
#include "core/time/game_speed.h"
#include "economy/rewards/show_item_rewards.h"
#include "ui/navigation/window_view.h"

// The rewards that the player has received: a single one, some rows, or a list to scroll. When the window
// closes, the rewards fly to their counters.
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
    Part<Object> blockObj;  // covers the window while the rewards appear
    bool skippable = true;
    Part<Button> btnSkipAnim;
    Part<UiRect> posClaim;  // a tutorial points here to close the window

    std::function<void()> OnCleanUp;

    void Bind() override { _shortHeight = contentShort->size.y; }
    // Arguments: the rewards and, optionally, another title.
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
    std::optional<GameSpeed::Hold> _hold;  // pauses a fight behind the window
};

// Something new that the player can use from now on.
class ModalShowUnlockItem : public ModalView {
public:
    Part<Label> txtTitle;
    Part<SpriteView> iconWeaponUnlock;

    Task<> Initialize(const Args& args) override;

    FIELDS(txtTitle, iconWeaponUnlock)
};
