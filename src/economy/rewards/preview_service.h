#pragma once
#include "ui/ui_rect.h"
#include "words/resource_item.h"

// Shows what a reward is when the player taps it: in a bubble beside it, or in a window of its own.
class PreviewService {
public:
    static void ShowPreview(const ResourceItem& item, const UiRect& posItem);
    // A bubble with given texts and picture.
    static void ShowPreview(std::string title, std::string description, const Sprite* icon,
                            const UiRect& posItem, ResourceRarity rarity);
    static void ForceClosePreview();
    // What a bonus does, in words; empty for anything else.
    static std::string GetContentPreview(ResourceType type, int resourceId, int value, ResourceRarity rarity);
};
