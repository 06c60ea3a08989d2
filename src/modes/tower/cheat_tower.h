#pragma once
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// For developers: puts the player on a floor, and gives him another chest.
class CheatTower : public Component {
public:
    Part<TextField> levelInput, floorInput;
    Part<BaseButtonUI> btnSetNotClaim, btnSave;

    void Created() override;

    FIELDS(levelInput, floorInput, btnSetNotClaim, btnSave)
};
