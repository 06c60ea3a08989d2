#pragma once
#include "growth/pets/windows/modal_pet_ui.h"
#include "growth/pets/windows/pet_equip_item_ui.h"
#include "growth/pets/windows/pet_item_ui.h"

// The player has selected another pet in the details. The list selects it, too.
struct SelectedPetMessage {
    int petIndex;
};

// The tab with the owned pets and the equipped ones.
class SheetPetList : public BasePetSheet {
public:
    std::vector<Part<PetEquipItemUI>> petEquipItemUis;
    Part<PetGridUI> petGrid;
    Part<Button> quickEquipBtn;
    Part<Button> buildBtn;
    Part<Object> emptyObj;  // shown while there are no pets

    ::SheetType SheetType() const override { return ::SheetType::sheet_pet_list; }
    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override;
    void Enabled() override;

    FIELDS(petEquipItemUis, petGrid, quickEquipBtn, buildBtn, emptyObj)

private:
    void LoadEquippedPets() const;
    void ReloadData() const;
    void OnUnlockNewFeature(FeatureType feature) const;
    void OnClickBuildBtn() const;

    bool _isInit = false;
};
