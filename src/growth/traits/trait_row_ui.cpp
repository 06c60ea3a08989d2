#include "growth/traits/trait_row_ui.h"

#include "core/assets/load_sprite_service.h"

Color TraitLooks::PlateOf(TraitRarity rarity) {
    switch (rarity) {
        case TraitRarity::SSS: return *Color::Parse("#FF9C86");
        case TraitRarity::SS: return *Color::Parse("#FFDD6B");
        case TraitRarity::S: return *Color::Parse("#D3B0FF");
        case TraitRarity::A: return *Color::Parse("#8CCBFF");
        case TraitRarity::B: return *Color::Parse("#B5EE7B");
        case TraitRarity::C: return *Color::Parse("#8CEBDF");
        case TraitRarity::D: return *Color::Parse("#E6B57C");
        default: return *Color::Parse("#CFC9D9");
    }
}

void TraitLooks::ShowRarity(SpriteView& letter, SpriteView& plate, TraitRarity rarity) {
    letter.sprite = LoadSpriteService::LoadTraitRarityIcon(rarity);
    plate.color = PlateOf(rarity);
}

void TraitRowUI::Initialize(int slot, std::function<void(TraitRowUI&, int)> onClick) {
    _slot = slot;
    _onClick = std::move(onClick);
    ShowData();
}

void TraitRowUI::ReloadData() {
    if (_isLocked) return;
    ShowData();
    rarityMotion->Play();
}

void TraitRowUI::ShowData() {
    const TraitService& traits = PlayerService::TraitService();
    const PlayerTrait* trait = traits.GetTraitInSlot(_slot);
    if (!trait) return;
    EffectData effect = traits.GetTraitEffectData(_slot);
    SetLockUI(trait->TraitLocked);
    description->SetText(effect.GetTargetIdNameLocalized());
    valueTxt->SetText("+" + effect.GetEffectValueText());
    TraitLooks::ShowRarity(*rarityIconImage, *rarityPlate, trait->TraitRarity);
    synergyIconImage->sprite = LoadSpriteService::LoadTraitSynergyIcon(trait->TraitSynergy);
}

void TraitRowUI::SetLockUI(bool locked) {
    _isLocked = locked;
    lockBg->SetActive(locked);
}

void TraitRowUI::Press() {
    BaseButtonUI::Press();
    if (_onClick) _onClick(*this, _slot);
}

void TraitSynergyIcon::Created() { icon->sprite = LoadSpriteService::LoadTraitSynergyIcon(traitSynergy); }

void TraitSynergyIcon::SetData(int quantity) {
    emptyObj->SetActive(quantity <= 0);
    quantityTxt->SetText(std::to_string(quantity));
}

void SynergyBuffUIController::ShowSynergy() {
    OrderedMap<TraitSynergy, int> counts = PlayerService::TraitService().GetActiveTraitSynergy();
    for (auto& counter : synergyBuffUIs) counter->SetData(counts[counter->traitSynergy]);
}
