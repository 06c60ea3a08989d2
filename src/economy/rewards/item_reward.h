#pragma once
#include "base/messenger.h"
#include "ui/button.h"
#include "ui/label.h"
#include "words/gear_types.h"
#include "words/resource_item.h"

// The reward window begins to close. Its rewards fly to their counters.
struct WillCloseModalShowRewardsMessage {};

// The cell of a reward, a price or any other item, with its rarity, its amount and its marks. A tap explains
// the item. Layouts use it as the shared piece "item_cell".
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
    Vector2 hasQuantityPos;  // position of `icon` while an amount is shown

    struct Options {
        bool isShowPreview = true;
        std::function<void()> onClick;  // replaces the preview
        bool claimed = false;
        bool isRarityConfig = true;  // an item without a rarity permanently gets that of its type
        bool subFlyReward = false;   // flies to its counter when the reward window closes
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

// A cell with a mark for a finished item.
class ItemRewardComplete : public ItemReward {
public:
    Part<Object> completeIcon;

    // A finished item has no preview.
    void SetComplete(bool done);

    FIELDS_BEYOND(ItemReward, completeIcon)
};
