#pragma once
#include "ui/drop_down.h"
#include "ui/text_field.h"
#include "windows/buttons/base_button_ui.h"

// Sets the next level of a dungeon.
class CheatDungeon : public Component {
public:
    Part<DropDown> dungeonOptions;
    Part<TextField> levelInput;
    Part<BaseButtonUI> setBtn;

    void Created() override;

    FIELDS(dungeonOptions, levelInput, setBtn)
};

// Sets the player's level and floor in the tower, and lets its last reward be claimed again.
class CheatTower : public Component {
public:
    Part<TextField> levelInput, floorInput;
    Part<BaseButtonUI> btnSetNotClaim, btnSave;

    void Created() override;

    FIELDS(levelInput, floorInput, btnSetNotClaim, btnSave)

private:
    void OnClickedSave() const;
};

// Adds seconds to the time that the idle reward pays for.
class CheatAfkReward : public Component {
public:
    Part<TextField> secondsField;
    Part<BaseButtonUI> addBtn;

    void Created() override;

    FIELDS(secondsField, addBtn)
};

// Starts an exploration that costs no energy.
class CheatExplore : public Component {
public:
    Part<BaseButtonUI> playBtn;

    void Created() override;

    FIELDS(playBtn)
};
