#pragma once
#include "ui/drop_down.h"
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// Sets or spends a currency.
class CheatMoney : public Component {
public:
    Part<DropDown> dropDown;
    Part<TextField> idInput;  // amount
    Part<BaseButtonUI> addMoneyBtn, subMoneyBtn;

    void Created() override;

    FIELDS(dropDown, idInput, addMoneyBtn, subMoneyBtn)
};

// Sets the level of a skill, and the player's rank.
class CheatSkill : public Component {
public:
    Part<DropDown> dropDown;
    Part<TextField> idInput;  // the level
    Part<BaseButtonUI> setLevelBtn;
    Part<DropDown> rankDropDown;
    Part<BaseButtonUI> setRankBtn;

    void Created() override;

    FIELDS(dropDown, idInput, setLevelBtn, rankDropDown, setRankBtn)

private:
    void SetRank() const;
};

// Grants a piece of gear.
class CheatGear : public Component {
public:
    Part<DropDown> gearTypeDropdown, gearRarityDropdown;
    Part<TextField> gearRarityValue, gearId;
    Part<BaseButtonUI> addBtn;
    Part<Object> wrongId;  // shown if there is no such piece

    void Created() override;

    FIELDS(gearTypeDropdown, gearRarityDropdown, gearRarityValue, gearId, addBtn, wrongId)

private:
    void AddGear() const;
};

// Grants ingots, or removes them if the amount is below 0.
class CheatBillet : public Component {
public:
    Part<DropDown> billetTypeDropdown, billetRarityDropdown;
    Part<TextField> billetAmount;
    Part<BaseButtonUI> addBtn;

    void Created() override;

    FIELDS(billetTypeDropdown, billetRarityDropdown, billetAmount, addBtn)

private:
    void AddBillets() const;
};
