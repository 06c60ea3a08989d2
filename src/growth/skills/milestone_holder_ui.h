#pragma once
#include "growth/skills/skill_gains.h"
#include "ui/progress_bar.h"

// The reward of a milestone: a new rank with a weapon or a skill, or only a skill.
struct MilestoneInfo {
    int milestoneId = 0;
    bool isRank = false;
    PlayerRank rank = PlayerRank::beginner;
    int weaponId = -1;
    StatType skillId = StatType::none;

    // Reads the reward from the tables.
    explicit MilestoneInfo(int milestone);
};

// The player has tapped a rank to see its details. `position` is the centre of the tapped picture.
struct RankUpDetailMessage {
    Vector2 position;
    MilestoneInfo milestone;
};

// A milestone on the strip. A tap shows its reward.
class MilestoneUI : public Component {
public:
    Part<RankUI> rank;
    Part<Object> disc;
    Part<SpriteView> skillIcon;
    Part<Label> skillTxt;
    Part<Label> expTxt;  // the experience that it needs
    Part<BaseButtonUI> infoBtn;

    void FillData(int milestone);

    FIELDS(rank, disc, skillIcon, skillTxt, expTxt, infoBtn)

private:
    void ShowInfo(const MilestoneInfo& milestone) const;
};

// A part of the player's progress, with two milestones.
class ProgressBarUI : public Component {
public:
    Part<ProgressBar> bar;
    std::vector<Part<MilestoneUI>> milestones;

    // Shows the first milestone and the next one. Both are invisible until Grow().
    void FillData(int firstMilestone);
    Tween Grow(size_t milestone);
    // Moves the bar to the right, by this many of its own widths.
    void SetPlace(float widths);

    FIELDS(bar, milestones)
};

// The player's experience on the way to the next two milestones. After the player has seen the rewards of
// both, the bar moves out to the left and the next one comes in. Two bars take turns.
class MilestoneHolderUI : public Component {
public:
    std::vector<Part<ProgressBarUI>> bars;
    Part<UiRect> indicator;
    Part<Label> expTxt;
    Part<Object> blocker;  // covers the skills while the bars move

    void Created() override;
    void Init();

    FIELDS(bars, indicator, expTxt, blocker)

private:
    struct Stops {
        float fill[3];
        float indicator[3];
    };

    ProgressBarUI& Current() const { return *bars[_current]; }
    ProgressBarUI& Next() const { return *bars[1 - _current]; }
    float Along(const float (&stops)[3]) const;
    const Stops& GetStops() const;
    void ShowExp(float seconds);
    void OnSeen();
    void MoveBars();
    void TakeTurns();
    void PrepareNext();
    void PlaceIndicator(float share);

    size_t _current = 0;
    int _firstMilestone = 0;  // of the current bar
    Tween _moving;
    Tween _indicatorMoving;
};
