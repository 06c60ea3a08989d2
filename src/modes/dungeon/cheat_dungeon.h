#pragma once
#include "ui/drop_down.h"
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// For developers: sets the level of a dungeon that comes next.
class CheatDungeon : public Component {
public:
    Part<DropDown> dungeonOptions;
    Part<TextField> levelInput;
    Part<BaseButtonUI> setBtn;

    void Created() override;

    FIELDS(dungeonOptions, levelInput, setBtn)
};
