#pragma once
#include "engine/tween.h"
#include "growth/pets/windows/pet_showcase_ui.h"
#include "ui/button.h"

// A slot for an equipped pet.
class PetEquipItemUI : public Component {
public:
    int slotId = 0;
    Part<PetShowcaseUI> pet;
    Part<Object> plusObj;
    Part<Object> lockObj;
    Part<SpriteView> ground;
    Part<Button> btnPet;
    Part<SpriteView> imgUpgradeable;

    void Created() override;
    void Initialize();
    void Disabled() override { _moveSequence.Kill(); }

    FIELDS(slotId, pet, plusObj, lockObj, ground, btnPet, imgUpgradeable)

private:
    void ShowArrow(bool isShown);
    void OnClick() const;

    bool _isUnlocked = false;
    int _petId = -1;
    UiRect* _arrow = nullptr;
    float _arrowHeight = 0;
    Tween _moveSequence;
};
