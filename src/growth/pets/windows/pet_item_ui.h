#pragma once
#include "growth/pets/pet_service.h"
#include "ui/button.h"
#include "ui/label.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"

// The cell of an owned pet.
class PetItemUI : public Component {
public:
    Part<SpriteView> icon;
    Part<SpriteView> holderRarity;
    Part<Label> levelTxt;
    Part<Object> notiObj;
    Part<Object> selectedObj;
    Part<Object> holderStatusTxt;  // says that it is equipped
    Part<Button> selectBtn;
    Part<DrawGroup> canvasGroup;

    int PetId = PetConstant::PET_NONE;
    Event<> onSelected;

    void Created() override;
    void Initialize(int petId);
    void PlayAnim(float duration);
    void ReloadData();
    void SetSelected(bool isSelected) { selectedObj->SetActive(isSelected); }

    FIELDS(icon, holderRarity, levelTxt, notiObj, selectedObj, holderStatusTxt, selectBtn, canvasGroup)
};

// All owned pets, the best ones first, and the one that is chosen among them.
class PetGridUI : public Component {
public:
    Part<PetItemUI> petItemUI;  // the hidden cell that the others are copies of
    Part<Object> parent;
    OptionalPart<ScrollView> strip;  // where they stand side by side: it begins at the chosen one

    Event<int> onSelected;  // the index of a tapped cell

    // Tapped cells choose themselves. With the animation they appear one after the other.
    Task<> LoadOwnedPetsUI(bool isShowAnim);
    void ReloadData();
    void ReloadPet(int petId);
    void Select(int index);
    // False when nobody shows this pet.
    bool SelectPet(int petId);
    int CurrentPetId() const;  // -1 without any

    FIELDS(petItemUI, parent, strip)

private:
    WidgetList<PetItemUI> _items;
    std::vector<PetItemUI*> _shown;
    int _petIndex = 0;
    int _load = 0;
};
