#pragma once
#include "growth/pets/pet_service.h"
#include "ui/label.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"

// What a pet learns at some level.
class PetEffectItem : public Component {
public:
    Part<Label> txtLevel;
    Part<Label> txtDes;
    Part<Object> goLock;
    Part<Label> txtLevelUnlock;

    void InitView(int levelRequire, std::string description, bool isLock);

    FIELDS(txtLevel, txtDes, goLock, txtLevelUnlock)
};

// Lists of such levels that begin at the last one that the pet has reached.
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

// The levels of its skill, the first of which it is born with.
class ModalPetBattleSkill : public ModalPetEffects {
public:
    void GetCellView(Object& row, int dataIndex) override;

protected:
    std::vector<PetEffectCsv> LoadItems(GearRarity rarity) const override;
};

// All that it gets with its levels.
class ModalPetUpgradeEffect : public ModalPetEffects {
public:
    void GetCellView(Object& row, int dataIndex) override;

protected:
    std::vector<PetEffectCsv> LoadItems(GearRarity rarity) const override;
};
