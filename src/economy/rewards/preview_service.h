#pragma once
#include "ui/ui_rect.h"
#include "words/resource_item.h"

// Explains a reward that the player has tapped, in a bubble beside it or in a window.
class PreviewService {
public:
    static void ShowPreview(const ResourceItem& item, const UiRect& posItem);
    // Shows a bubble with this text and picture.
    static void ShowPreview(std::string title, std::string description, const Sprite* icon,
                            const UiRect& posItem, ResourceRarity rarity);
    static void ForceClosePreview();
    // Describes a bonus. Returns an empty text for anything else.
    static std::string GetContentPreview(ResourceType type, int resourceId, int value, ResourceRarity rarity);
};
