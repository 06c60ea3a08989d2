#include "growth/heroes/stat_info_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/text/stat_utils.h"
#include "economy/rewards/preview_service.h"

void StatInfoUI::FillData(StatType type, float valueInfo) {
    _type = type;
    _valueInfo = valueInfo;
    iconStat->sprite = LoadSpriteService::LoadSkillDetailIcon(type);
    txtNameStat->SetText(Localized(ToText(type)));
    txtValueStat->SetText(StatUtils::GetValueText(type, valueInfo));
    btnInfoStat->onClick.Listen(*this, [this] { ShowInfo(); });
}

void StatInfoUI::ShowInfo() const {
    float value = StatConstant::IsShownByPercent(_type) ? _valueInfo * 100 : _valueInfo;
    double shown = std::round(value * 100.0) / 100;  // "12.5", "3"
    std::string name = ToText(_type);
    PreviewService::ShowPreview(Localized(name), Localized("preview_stat_" + name, shown), iconStat->sprite,
                                *centerPreview, ResourceRarity::common);
}
