#pragma once
#include "modes/explore/manager_mode_explore.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/service/window_types.h"

// Looks at an exploration, which lives as long as this window; one that was left goes on.
class ModalExplore : public ModalView, public WayBack {
public:
    Part<BaseButtonUI> btnExplore, btnSkip, btnClose, btnNext, btnPrev, btnVip, btnAfkReward;
    Part<Button> btnBeside;  // around the window, while nobody may leave
    Part<Label> txtRewardMultiplier, txtContentExplore, txtEnergyNeed, txtDeathCoin, txtExploring;
    Part<Object> btnExploring;  // with the skip button, instead of the start
    Part<Object> reward;        // what has been earned so far
    Part<Object> doors;         // to other windows
    Part<Object> activeVipCard, disActiveVipCard;
    Part<Label> txtActiveVipCard;
    Part<SpriteView> posCoin;  // where the coins fly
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
    Sprite _picture;  // outlives the battle
    int _indexExplore = 0;
    int _multiplierReward = 1;
    int _valueReward = 0;
    bool _isExploring = false;
    Tween _typing;
    Tween _rising;
};
