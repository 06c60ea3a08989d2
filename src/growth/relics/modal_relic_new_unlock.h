#pragma once
#include "growth/relics/relic_service.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// Presents a relic that was just found.
class ModalRelicNewUnlock : public ModalView {
public:
    Part<SpriteView> relicIcon;
    Part<Label> relicName;
    Part<Label> relicOwnedEffect;
    Part<Label> relicEquippedEffect;
    Part<BaseButtonUI> equipBtn;
    // The tutorial points to these places.
    Part<UiRect> posOwnerEffect;
    Part<UiRect> posEquippedEffect;

    void Created() override;
    Task<> Initialize(const Args& args) override;

    UiRect* PosEquip() const { return equipBtn->GetObject().Find<UiRect>(); }
    Task<> EquipTutorial();

    FIELDS(relicIcon, relicName, relicOwnedEffect, relicEquippedEffect, equipBtn, posOwnerEffect,
           posEquippedEffect)

private:
    int _relicId = RelicConstant::RELIC_NONE;
    RelicType _relicType = RelicType::None;
};
