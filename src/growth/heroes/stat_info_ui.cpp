#include "growth/heroes/stat_info_ui.h"

#include "core/text/stat_utils.h"
#include "growth/power/stat_preview.h"

void StatInfoUI::FillData(StatType type, float valueInfo) {
    iconStat->sprite = LoadSpriteService::LoadSkillDetailIcon(type);
    txtNameStat->SetText(Localized(ToText(type)));
    txtValueStat->SetText(StatUtils::GetValueText(type, valueInfo));
    btnInfoStat->onClick.Listen(
        *this, [this, type, valueInfo] { ShowStatPreview(type, valueInfo, *centerPreview); });
}
