#pragma once
#include "growth/pets/pet_service.h"
#include "ui/label.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"

// A level of the pet, and what the pet gains there.
class PetEffectItem : public Component {
public:
    Part<Label> txtLevel;
    Part<Label> txtDes;
    Part<Object> goLock;
    Part<Label> txtLevelUnlock;

    void InitView(int levelRequire, std::string description, bool isLock);

    FIELDS(txtLevel, txtDes, goLock, txtLevelUnlock)
};

// A list of such levels. It opens near the last one that the pet has reached.
class ModalPetEffects : public ModalView, public ListViewDelegate {
public:
    Part<ListView> recyclingList;
    Part<SpriteView> imgBorder;
    Part<SpriteView> imgAvatar;

    Task<> Initialize(const Args& args) override;
    int GetNumberOfCells() const override { return static_cast<int>(_itemsData.size()); }

    FIELDS(recyclingList, imgBorder, imgAvatar)

protected:
    virtual std::vector<PetEffectCsv> LoadItems(GearRarity rarity) const = 0;
    bool IsReached(const PetEffectCsv& row) const;

    std::vector<PetEffectCsv> _itemsData;
    int _petId = PetConstant::PET_NONE;
};

// The levels of the pet's skill. Every pet has the first one from the start.
class ModalPetBattleSkill : public ModalPetEffects {
public:
    void GetCellView(Object& row, int dataIndex) override;

protected:
    std::vector<PetEffectCsv> LoadItems(GearRarity rarity) const override;
};

// Everything that the pet gains with its levels.
class ModalPetUpgradeEffect : public ModalPetEffects {
public:
    void GetCellView(Object& row, int dataIndex) override;

protected:
    std::vector<PetEffectCsv> LoadItems(GearRarity rarity) const override;
};
