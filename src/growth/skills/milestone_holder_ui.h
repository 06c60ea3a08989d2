#pragma once
#include "growth/skills/skill_gains.h"
#include "ui/progress_bar.h"

// What waits at a milestone: a new rank, which gives a weapon or a skill, or a skill alone.
struct MilestoneInfo {
    int milestoneId = 0;
    bool isRank = false;
    PlayerRank rank = PlayerRank::beginner;
    int weaponId = -1;
    StatType skillId = StatType::none;

    // Reads the tables.
    explicit MilestoneInfo(int milestone);
};

// The player wants to know more about a rank; the position is that of the picture that he has touched.
struct RankUpDetailMessage {
    Vector2 position;
    MilestoneInfo milestone;
};

// A milestone on the strip. A tap tells what it gives.
class MilestoneUI : public Component {
public:
    Part<RankUI> rank;
    Part<Object> disc;
    Part<SpriteView> skillIcon;
    Part<Label> skillTxt;
    Part<Label> expTxt;  // at which it is reached
    Part<BaseButtonUI> infoBtn;

    void FillData(int milestone);

    FIELDS(rank, disc, skillIcon, skillTxt, expTxt, infoBtn)

private:
    void ShowInfo(const MilestoneInfo& milestone) const;
};

// A stretch of the player's way with two milestones on it.
class ProgressBarUI : public Component {
public:
    Part<ProgressBar> bar;
    std::vector<Part<MilestoneUI>> milestones;

    // The first milestone and the one behind it; they are not to be seen until they grow.
    void FillData(int firstMilestone);
    Tween Grow(size_t milestone);
    // Moves it by so many of its own widths to the right of the strip.
    void SetPlace(float widths);

    FIELDS(bar, milestones)
};

// The player's experience on its way to the next two milestones. Once he has seen both, the stretch runs off
// to the left and the next one follows: two bars take turns.
class MilestoneHolderUI : public Component {
public:
    std::vector<Part<ProgressBarUI>> bars;
    Part<UiRect> indicator;
    Part<Label> expTxt;
    Part<Object> blocker;  // over the skills while the bars move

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
