#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"

// The side of the item where the bubble is.
enum class TypeShow { Up, Down };

// A bubble that explains an item. It is above the tapped widget, or below it if there is no room. The next
// touch closes it, wherever that is. The whole game uses one bubble.
class ActivityPreviewItem : public ActivityView {
public:
    Part<Object> board;  // everything that can be seen
    Part<UiRect> infoPopUp;
    Part<UiRect> arrowUp;    // for a bubble above the item
    Part<UiRect> arrowDown;  // for a bubble below it
    Part<SpriteView> bgPreview;
    Part<SpriteView> titleHolder;
    Part<Label> txtTitle;
    Part<Label> txtOwnItem;
    Part<Label> txtInfoItem;
    Part<ItemReward> itemReward;
    Part<SpriteView> itemImage;  // replaces `itemReward`

    void FillData(ResourceItem item, const UiRect& posItemPreview, std::string_view keyPreview);
    void FillData(std::string title, std::string description, const Sprite* icon,
                  const UiRect& posItemPreview, ResourceRarity rarity);
    void OnCloseClicked();
    void ForceClosePreview();

    void Bind() override;
    bool GoBack() override;
    void Update(float seconds) override;

    FIELDS(board, infoPopUp, arrowUp, arrowDown, bgPreview, titleHolder, txtTitle, txtOwnItem, txtInfoItem,
           itemReward, itemImage)

private:
    void Open(std::string title, std::string description, ResourceRarity rarity,
              const UiRect& posItemPreview);
    void CalculateAnchorPreset();
    void SetPosBoard(AnchorPreset preset, TypeShow type);

    Handle<const UiRect> _posItem;  // the item that it explains
    float _screenHeight = 0;        // of the screen when the place was chosen
    Tween _tween;
};
