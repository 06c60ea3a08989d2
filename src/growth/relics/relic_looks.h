#pragma once
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "growth/relics/relic_service.h"

// Names and pictures of relics, for the windows.
struct RelicLooks {
    static std::string Name(int relicId) {
        return Localized(PathService::Fill(LocalizeConstant::RELIC_NAME, relicId));
    }
    static std::string TypeName(RelicType type) {
        return Localized(PathService::Fill(LocalizeConstant::RELIC_TYPE_NAME, ToText(type)));
    }
    // A relic that is not found yet only shows its outline.
    static void Show(SpriteView& icon, RelicType type, int relicId) {
        constexpr Color shadow{0.2f, 0.13f, 0.3f, 0.8f};
        icon.sprite = LoadSpriteService::LoadRelicIcon(type, relicId);
        icon.color = PlayerService::RelicService().IsOwnedRelic(relicId) ? Color() : shadow;
    }
};
