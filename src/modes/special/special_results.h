#pragma once
#include "economy/rewards/reward_item_ui.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"
#include "words/direction_types.h"
#include "words/resource_item.h"

// The window after a battle with a fixed bag. Every button leads out of the battle; after the first press all
// of them are inactive.
class ActivityResultSpecial : public ActivityView {
public:
    Part<SpriteView> iconHero;
    Part<BaseButtonUI> btnBg;  // the area around the other buttons

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    FIELDS(iconHero, btnBg)

protected:
    virtual AudioClipName Sound() const = 0;
    virtual bool IsMusicOver() const { return true; }  // false if the next battle can follow at once
    // Opens the list in which the player can start the next battle.
    virtual Task<> OpenList() = 0;

    void LeadToList(BaseButtonUI& button);
    void LeadTo(BaseButtonUI& button, DirectionType direction);
    void Lead(BaseButtonUI& button, std::function<void()> way);
    void SetButtons(bool canPress) const;  // of all buttons that lead out

private:
    Task<> LeaveToList();
    void CloseBattle();

    std::vector<BaseButtonUI*> _buttons;
};

class ActivityWinSpecial : public ActivityResultSpecial {
public:
    Part<Object> itemRewardHolder;
    Part<RewardItemUI> itemRewardTemplate;  // hidden template for the rewards
    Part<Label> txtProgress;
    std::vector<Part<SpriteView>> sparks;  // around the rewards; show the first of them

    void DidExit(const Args& args) override;  // the rewards fly to their counters

    FIELDS_BEYOND(ActivityResultSpecial, itemRewardHolder, itemRewardTemplate, txtProgress, sparks)

protected:
    AudioClipName Sound() const override { return AudioClipName::popup_win; }
    void ShowRewards(const std::vector<ResourceItem>& rewards);

private:
    WidgetList<RewardItemUI> _rewardItems;
};

// The window after a defeat. It shows the progress, and leads to places where the hero can become stronger.
class ActivityLoseSpecial : public ActivityResultSpecial {
public:
    Part<ProgressBar> progress;
    Part<Label> progressTxt;
    Part<BaseButtonUI> btnGear, btnStat;

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(ActivityResultSpecial, progress, progressTxt, btnGear, btnStat)

protected:
    AudioClipName Sound() const override { return AudioClipName::popup_lose; }
    struct Way {
        int done = 0, all = 1;
    };
    virtual Way GetProgress() const = 0;
};
