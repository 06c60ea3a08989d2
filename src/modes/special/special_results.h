#pragma once
#include "economy/rewards/reward_item_ui.h"
#include "ui/navigation/window_view.h"
#include "ui/progress_bar.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"
#include "words/direction_types.h"
#include "words/resource_item.h"

// The end of a battle with the fixed bag. Whatever the player presses first leads out of it; until he has
// left, nothing else answers.
class ActivityResultSpecial : public ActivityView {
public:
    Part<SpriteView> iconHero;
    Part<BaseButtonUI> btnBg;  // everything beside the other buttons

    Task<> Initialize(const Args& args) override;
    bool GoBack() override;

    FIELDS(iconHero, btnBg)

protected:
    virtual AudioClipName Sound() const = 0;
    virtual bool IsMusicOver() const { return true; }  // while the next battle may follow at once, it is not
    // Where the next battle can begin; opened over the main menu.
    virtual Task<> OpenList() = 0;

    void LeadToList(BaseButtonUI& button);
    void LeadTo(BaseButtonUI& button, DirectionType direction);
    void Lead(BaseButtonUI& button, std::function<void()> way);
    void SetButtons(bool canPress) const;  // all that lead somewhere

private:
    Task<> LeaveToList();
    void CloseBattle();

    std::vector<BaseButtonUI*> _buttons;
};

class ActivityWinSpecial : public ActivityResultSpecial {
public:
    Part<Object> itemRewardHolder;
    Part<RewardItemUI> itemRewardTemplate;  // hidden; the rewards are its copies
    Part<Label> txtProgress;
    std::vector<Part<SpriteView>> sparks;  // more of the first reward, around them all

    void DidExit(const Args& args) override;  // what he has won flies to its counters

    FIELDS_BEYOND(ActivityResultSpecial, itemRewardHolder, itemRewardTemplate, txtProgress, sparks)

protected:
    AudioClipName Sound() const override { return AudioClipName::popup_win; }
    void ShowRewards(const std::vector<ResourceItem>& rewards);

private:
    WidgetList<RewardItemUI> _rewardItems;
};

// It costs nothing more: it shows how far he came, and where he gets stronger.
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
