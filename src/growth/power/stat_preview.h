#pragma once
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/rewards/preview_service.h"
#include "words/stat_constant.h"

// Explains a stat and its value, in a bubble beside `place`.
inline void ShowStatPreview(StatType stat, float value, const UiRect& place) {
    if (StatConstant::IsShownByPercent(stat)) value *= 100;
    double shown = std::round(value * 100.0) / 100;  // "12.5", "3"
    std::string name = ToText(stat);
    PreviewService::ShowPreview(Localized(name), Localized("preview_stat_" + name, shown),
                                LoadSpriteService::LoadSkillDetailIcon(stat), place, ResourceRarity::common);
}
