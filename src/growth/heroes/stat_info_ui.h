#pragma once
#include "windows/buttons/base_button_ui.h"
#include "words/stat_types.h"

// One stat of a fighter: picture, name and value. A tap explains it.
class StatInfoUI : public Component {
public:
    Part<SpriteView> iconStat;
    Part<Label> txtValueStat;
    Part<Label> txtNameStat;
    Part<BaseButtonUI> btnInfoStat;
    Part<UiRect> centerPreview;  // where the bubble points

    void FillData(StatType type, float valueInfo);

    FIELDS(iconStat, txtValueStat, txtNameStat, btnInfoStat, centerPreview)
};
