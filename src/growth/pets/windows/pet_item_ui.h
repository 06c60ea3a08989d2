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
    Part<Object> holderStatusTxt;  // shown if the pet is equipped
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

// All owned pets, highest id first. One of them is selected.
class PetGridUI : public Component {
public:
    Part<PetItemUI> petItemUI;  // hidden; the cells are its copies
    Part<Object> parent;
    OptionalPart<ScrollView> strip;  // only if the cells stand in one row: scrolls to the selected pet

    Event<int> onSelected;  // the index of a tapped cell

    // Fills the grid. A tapped cell becomes the selected one. With the animation, the cells appear one after
    // the other.
    Task<> LoadOwnedPetsUI(bool isShowAnim);
    void ReloadData();
    void ReloadPet(int petId);
    void Select(int index);
    // Returns false if the grid does not show this pet.
    bool SelectPet(int petId);
    int CurrentPetId() const;  // -1 if there are no pets

    FIELDS(petItemUI, parent, strip)

private:
    WidgetList<PetItemUI> _items;
    std::vector<PetItemUI*> _shown;
    int _petIndex = 0;
    int _load = 0;
};
