#pragma once
#include "growth/traits/trait_service.h"
#include "ui/appear_motion.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

struct TraitLooks {
    // Behind the letter of a rarity.
    static Color PlateOf(TraitRarity rarity);
    static void ShowRarity(SpriteView& letter, SpriteView& plate, TraitRarity rarity);
};

// One of the player's traits. A tap locks it, or lets it go.
class TraitRowUI : public BaseButtonUI {
public:
    Part<Object> lockBg;
    Part<Label> description;
    Part<Label> valueTxt;
    Part<SpriteView> synergyIconImage;
    Part<SpriteView> rarityIconImage;
    Part<SpriteView> rarityPlate;
    Part<AppearMotion> rarityMotion;  // for a new one
    Part<UiRect> posIconLock;         // for whoever points at it

    void Initialize(int slot, std::function<void(TraitRowUI& row, int slot)> onClick);
    void SetLockUI(bool locked);
    void ReloadData();  // a locked one keeps what it shows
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

// How many traits of one people the player has.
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
