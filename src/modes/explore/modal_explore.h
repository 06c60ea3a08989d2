#pragma once
#include "modes/explore/manager_mode_explore.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// The window of an exploration. The battle runs only while this window is open; opening it continues a saved
// exploration.
class ModalExplore : public ModalView, public WayBack {
public:
    Part<BaseButtonUI> btnExplore, btnSkip, btnClose, btnNext, btnPrev, btnVip, btnAfkReward;
    Part<Button> btnBeside;  // around the window; active during an exploration
    Part<Label> txtRewardMultiplier, txtContentExplore, txtEnergyNeed, txtDeathCoin, txtExploring;
    Part<Object> btnExploring;  // with the skip button; replaces the start button
    Part<Object> reward;        // the reward so far
    Part<Object> doors;         // buttons that open other windows
    Part<Object> activeVipCard, disActiveVipCard;
    Part<Label> txtActiveVipCard;
    Part<SpriteView> posCoin;  // target of the flying coins
    std::vector<Part<SpriteView>> animAddCoins;
    Part<SpriteView> exploreShow;

    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;
    void Cleanup() override { CloseMode(); }
    bool GoBack() override;

    FIELDS(btnExplore, btnSkip, btnClose, btnNext, btnPrev, btnVip, btnAfkReward, btnBeside,
           txtRewardMultiplier, txtContentExplore, txtEnergyNeed, txtDeathCoin, txtExploring, btnExploring,
           reward, doors, activeVipCard, disActiveVipCard, txtActiveVipCard, posCoin, animAddCoins,
           exploreShow)

private:
    void BindButtons();
    Task<> OpenMode();
    void CloseMode();
    void LeadTo(BaseButtonUI& button, ModalType window);
    void Refuse(const BaseButtonUI& button) const;
    void CheckActiveVipCard() const;

    void Choose(int step);
    void ShowOption() const;
    void ShowEnergy() const;
    void OnExploreClicked();
    void OnSkipClicked();
    void ShowExploring(bool isExploring);
    void ShowRun();
    void OnEndExplore();

    void ChangeValueReward(const ExploreEnemyDead& dead);
    void PlayAddCoin();
    Vector2 PlaceInWindow(Vector2 place) const;

    Handle<ManagerModeExplore> _mode;
    Sprite _picture;  // a copy, which the window can show after the battle has closed
    int _indexExplore = 0;
    int _multiplierReward = 1;
    int _valueReward = 0;
    bool _isExploring = false;
    Tween _typing;
    Tween _rising;
};
