#pragma once
#include "engine/draw.h"
#include "ui/label.h"
#include "windows/buttons/base_button_ui.h"
#include "words/player_rank.h"
#include "words/stat_types.h"

// Widgets that show the rewards of ranks and milestones.

// A rank: its picture, its name and its colour.
class RankUI : public Component {
public:
    Part<SpriteView> icon;
    Part<Label> nameTxt;

    void FillData(PlayerRank rank);

    FIELDS(icon, nameTxt)
};

// A weapon that battles offer from now on. A tap shows its details.
class WeaponGainUI : public Component {
public:
    Part<SpriteView> icon;
    Part<Label> nameTxt;
    Part<BaseButtonUI> infoBtn;

    void Created() override;
    void FillData(int weaponId);

    FIELDS(icon, nameTxt, infoBtn)

private:
    int _weaponId = 0;
};

// A skill that has gained one level. Shows the hero's stat before and after it.
class SkillGainUI : public Component {
public:
    std::vector<Part<SpriteView>> icons;
    Part<Label> nameTxt;
    Part<Label> beforeTxt;
    Part<Label> afterTxt;

    void FillData(StatType skill);

    FIELDS(icons, nameTxt, beforeTxt, afterTxt)
};

// The effect of a new rank on the player's energy: it refills faster, or there is more of it.
class RankEnergyUI : public Component {
public:
    Part<SpriteView> icon;
    OptionalPart<Label> titleTxt;
    OptionalPart<Label> beforeTxt;
    Part<Label> afterTxt;

    void FillData(PlayerRank before, PlayerRank after);

    FIELDS(icon, titleTxt, beforeTxt, afterTxt)
};
