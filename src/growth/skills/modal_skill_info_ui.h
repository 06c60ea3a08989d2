#pragma once
#include "growth/skills/milestone_holder_ui.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"

// A milestone in the list of all milestones.
class SkillInfoItem : public Component {
public:
    ColorRole reachedColor = ColorRole::up;
    ColorRole openColor = ColorRole::light;
    Part<ProgressBar> way;  // from the previous milestone
    Part<Label> expTxt;
    Part<RankUI> rank;
    Part<Object> skill;
    Part<SpriteView> skillIcon;
    Part<Label> skillTxt;
    Part<WeaponGainUI> weapon;
    Part<SpriteView> weaponHolder;
    Part<Object> lockObj;
    Part<Object> doneObj;

    void FillData(const MilestoneInfo& milestone);

    FIELDS(reachedColor, openColor, way, expTxt, rank, skill, skillIcon, skillTxt, weapon, weaponHolder,
           lockObj, doneObj)

private:
    void ShowWeapon(int weaponId);
    void ShowExp(int threshold);
};

// A rank of the player. It is grey until the player has reached it.
class RankTitleUI : public Component {
public:
    PlayerRank rank = PlayerRank::beginner;
    ColorRole disabledColor = ColorRole::locked;
    Part<RankUI> title;

    void Created() override;

    FIELDS(rank, disabledColor, title)
};

// Everything that skills can give: the ranks, and the milestones from the last to the first.
class ModalSkillInfoUI : public ModalView, public ListViewDelegate {
public:
    Part<ListView> ladder;

    Task<> Initialize(const Args& args) override;

    int GetNumberOfCells() const override;
    void GetCellView(Object& row, int dataIndex) override;

    FIELDS(ladder)
};
