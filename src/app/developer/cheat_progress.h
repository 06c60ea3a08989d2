#pragma once
#include "ui/drop_down.h"
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// Sets the player's level in the campaign, and the variant of the campaign.
class CheatCampaign : public Component {
public:
    Part<TextField> levelInput, configInput;
    Part<BaseButtonUI> setLevelBtn, setConfigBtn;

    void Created() override;

    FIELDS(levelInput, configInput, setLevelBtn, setConfigBtn)
};

// Marks lessons as done. A running lesson continues to its end.
class CheatTutorial : public Component {
public:
    Part<DropDown> dropDown;
    Part<BaseButtonUI> doneTut, doneAllTut;

    void Created() override;

    FIELDS(dropDown, doneTut, doneAllTut)
};

// Adds progress to all running quests of one type.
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
