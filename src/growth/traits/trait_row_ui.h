#pragma once
#include "growth/traits/trait_service.h"
#include "ui/appear_motion.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

struct TraitLooks {
    // Returns the colour behind the letter of a rarity.
    static Color PlateOf(TraitRarity rarity);
    static void ShowRarity(SpriteView& letter, SpriteView& plate, TraitRarity rarity);
};

// One of the player's traits. A tap locks or unlocks it.
class TraitRowUI : public BaseButtonUI {
public:
    Part<Object> lockBg;
    Part<Label> description;
    Part<Label> valueTxt;
    Part<SpriteView> synergyIconImage;
    Part<SpriteView> rarityIconImage;
    Part<SpriteView> rarityPlate;
    Part<AppearMotion> rarityMotion;  // plays for a new trait
    Part<UiRect> posIconLock;         // the tutorial points to it

    void Initialize(int slot, std::function<void(TraitRowUI& row, int slot)> onClick);
    void SetLockUI(bool locked);
    void ReloadData();  // does nothing for a locked trait
    UiRect* PosIconRarity() const { return rarityIconImage->GetObject().Find<UiRect>(); }

    FIELDS_BEYOND(BaseButtonUI, lockBg, description, valueTxt, synergyIconImage, rarityIconImage, rarityPlate,
                  rarityMotion, posIconLock)

protected:
    void Press() override;

private:
    void ShowData();

    int _slot = 0;
    bool _isLocked = false;
    std::function<void(TraitRowUI&, int)> _onClick;
};

// The number of the player's traits of one people.
class TraitSynergyIcon : public Component {
public:
    TraitSynergy traitSynergy = TraitSynergy::Dwarf;
    Part<SpriteView> icon;
    Part<Object> emptyObj;
    Part<Label> quantityTxt;

    void SetData(int quantity);
    void Created() override;

    FIELDS(traitSynergy, icon, emptyObj, quantityTxt)
};

class SynergyBuffUIController : public Component {
public:
    std::vector<Part<TraitSynergyIcon>> synergyBuffUIs;

    void ShowSynergy();

    FIELDS(synergyBuffUIs)
};
