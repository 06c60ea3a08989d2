#pragma once
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// The part of the developer panel for pets: grants and equips them, and sets levels.
class CheatPet : public Component {
public:
    Part<TextField> petIdInput;
    Part<TextField> levelInput;
    Part<TextField> countInput;
    Part<TextField> slotInput;
    Part<TextField> equipIdInput;
    Part<TextField> summonLevelInput;
    Part<TextField> buildLevelInput;
    Part<BaseButtonUI> addPetBtn;
    Part<BaseButtonUI> equipBtn;
    Part<BaseButtonUI> summonLevelBtn;
    Part<BaseButtonUI> buildLevelBtn;
    Part<BaseButtonUI> addAllBtn;

    void Created() override;

    FIELDS(petIdInput, levelInput, countInput, slotInput, equipIdInput, summonLevelInput, buildLevelInput,
           addPetBtn, equipBtn, summonLevelBtn, buildLevelBtn, addAllBtn)

private:
    void AddPet() const;
    void EquipPet() const;
};
