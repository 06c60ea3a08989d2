#pragma once
#include "base/messenger.h"
#include "ui/button.h"
#include "ui/label.h"
#include "words/gear_types.h"
#include "words/resource_item.h"

// The reward window starts to close: what it shows flies off.
struct WillCloseModalShowRewardsMessage {};

// The cell that shows a reward, a price or any other thing of the game, with its rarity, its amount and its
// marks. A tap shows what it is. Layouts take it from the shared piece "item_cell".
class ItemReward : public Component {
public:
    OptionalPart<SpriteView> holderRarity;  // the plate with its frame
    Part<SpriteView> icon;                  // currencies and small things
    Part<SpriteView> iconFull;              // heroes, weapons, ingots
    Part<SpriteView> iconGear;              // gear and pets
    OptionalPart<Object> rarityValueHolder;
    OptionalPart<SpriteView> rarityValueImg;
    OptionalPart<Label> rarityValueText;
    OptionalPart<Object> tagSpecial;
    OptionalPart<SpriteView> heroTier;
    Part<Object> holderQuantity;
    Part<Label> quantityTxt;
    OptionalPart<Button> onClickPreviewBtn;
    OptionalPart<Object> tickDone;
    Vector2 hasQuantityPos;  // of the small icon while an amount is shown

    struct Options {
        bool isShowPreview = true;
        std::function<void()> onClick;  // instead of the preview
        bool claimed = false;
        bool isRarityConfig = true;  // an item without a rarity gets the one of its kind, for good
        bool subFlyReward = false;   // flies off when the reward window closes
    };
    void SetData(ResourceItem& item, const Options& options);
    void SetData(const ResourceItemCsv& item, bool isShowPreview = true, bool isRarityConfig = true);

    const ResourceItem& Item() const { return _resourceItem; }
    ItemReward& ShowHolderQuantity(bool isShown);

    void Created() override;
    void Disabled() override { _subscription.Unsubscribe(); }

    FIELDS(holderRarity, icon, iconFull, iconGear, rarityValueHolder, rarityValueImg, rarityValueText,
           tagSpecial, heroTier, holderQuantity, quantityTxt, onClickPreviewBtn, tickDone, hasQuantityPos)

protected:
    void LoadIcon(ResourceType type, int id, ResourceRarity rarity);
    virtual void LoadValue(ResourceType type, int id, int quantity);
    void SetShowPreview(bool isShown);

private:
    void Load(ResourceItem& item, bool isShowPreview, bool isRarityConfig);
    template <class Rarity>  // of rewards or of gear
    void LoadHolder(Rarity rarity);
    void HideMarks();
    void LoadGear(ResourceType type, int id, GearRarity rarity);
    void OnClickedPreviewBtn();
    void FlyToTarget();

    ResourceItem _resourceItem;
    bool _isShowPreview = false;
    std::function<void()> _onClick;
    ISubscription _subscription;
};

// A cell with a mark for what is done.
class ItemRewardComplete : public ItemReward {
public:
    Part<Object> completeIcon;

    // What is done shows no preview any more.
    void SetComplete(bool done);

    FIELDS_BEYOND(ItemReward, completeIcon)
};
