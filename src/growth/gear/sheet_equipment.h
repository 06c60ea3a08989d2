#pragma once
#include "engine/tween.h"
#include "ui/navigation/containers.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/sheets/tab_sheet.h"

// The tab around the gear. It shows the hero's attack and health, and has the buttons to pets and relics.
class SheetEquipment : public TabSheet {
public:
    Part<Label> attackBuff;
    Part<Label> heathBuff;
    Part<SheetContainer> sheetContainer;
    Part<BaseButtonUI> btnOpenPet;
    Part<BaseButtonUI> btnOpenRelic;

    Task<> Initialize(const Args& args) override;
    void WillEnter(const Args& args) override;

    FIELDS_BEYOND(TabSheet, attackBuff, heathBuff, sheetContainer, btnOpenPet, btnOpenRelic)

private:
    // A number on the screen that counts to its new value.
    struct Buff {
        int shown = 0;
        Tween tween;
    };
    void ShowBuffs();
    void Count(Buff& buff, int value, Label& label, std::string_view unit);

    Buff _attack;
    Buff _health;
    bool _isInitialized = false;
};
