#pragma once
#include "ui/drop_down.h"
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// Sets how far the player is in the campaign, and which variant of it he plays.
class CheatCampaign : public Component {
public:
    Part<TextField> levelInput, configInput;
    Part<BaseButtonUI> setLevelBtn, setConfigBtn;

    void Created() override;

    FIELDS(levelInput, configInput, setLevelBtn, setConfigBtn)
};

// Marks lessons as done. One that is running goes on to its end.
class CheatTutorial : public Component {
public:
    Part<DropDown> dropDown;
    Part<BaseButtonUI> doneTut, doneAllTut;

    void Created() override;

    FIELDS(dropDown, doneTut, doneAllTut)
};

// Moves the running quests of a kind on.
class CheatQuest : public Component {
public:
    Part<DropDown> dropDownType, dropDownTarget;
    Part<TextField> valueInput, idQuestInput;
    Part<BaseButtonUI> setProgressBtn;

    void Created() override;

    FIELDS(dropDownType, dropDownTarget, valueInput, idQuestInput, setProgressBtn)
};

// Sets the game's clock forward.
class CheatTimeUI : public Component {
public:
    Part<TextField> inputTimeCheat;  // seconds
    Part<BaseButtonUI> addTimeCheatBtn;

    void Created() override;

    FIELDS(inputTimeCheat, addTimeCheatBtn)
};
