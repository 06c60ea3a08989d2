#pragma once
#include "economy/rewards/item_reward.h"
#include "engine/tween.h"
#include "ui/navigation/window_view.h"

// Where the bubble stands, seen from the item.
enum class TypeShow { Up, Down };

// The bubble that tells what a thing is. It stands above what was tapped, or below where there is no room,
// and goes with the next touch, wherever that is. One for the whole game.
class ActivityPreviewItem : public ActivityView {
public:
    Part<Object> board;  // everything that comes and goes
    Part<UiRect> infoPopUp;
    Part<UiRect> arrowUp;    // under a bubble that stands above the item
    Part<UiRect> arrowDown;  // and over one below it
    Part<SpriteView> bgPreview;
    Part<SpriteView> titleHolder;
    Part<Label> txtTitle;
    Part<Label> txtOwnItem;
    Part<Label> txtInfoItem;
    Part<ItemReward> itemReward;
    Part<SpriteView> itemImage;  // instead of the cell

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

    Handle<const UiRect> _posItem;  // what it explains
    float _screenHeight = 0;        // for which it found its place
    Tween _tween;
};
