#pragma once
#include "growth/heroes/hero_service.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"

// A level in the list: the stat that it raises, and its price if it is the next one.
class PlayerUpgradeItem : public Component {
public:
    Part<SpriteView> plate;
    Part<SpriteView> statDisc;
    Part<SpriteView> statIcon;
    Part<Object> lockObj;
    Part<Object> lineDone;  // line to the next level
    Part<Object> doneObj;
    Part<Label> statName;
    Part<Label> detailTxt;
    Part<BaseButtonUI> upgradeBtn;
    Part<Label> expShardTxt;
    Part<Label> deathCoinTxt;

    using OnClick = std::function<void(const UpgradeData& offer)>;

    void Created() override;
    void FillData(int heroId, int level, OnClick onClick);
    void Click() const { _onClick(_offer); }

    const UiRect* GetTutPos() const { return upgradeBtn->GetObject().Find<UiRect>(); }

    FIELDS(plate, statDisc, statIcon, lockObj, lineDone, doneObj, statName, detailTxt, upgradeBtn,
           expShardTxt, deathCoinTxt)

private:
    void Show();
    void ShowPrice();

    int _heroId = 0;
    int _level = 0;
    UpgradeData _offer;
    OnClick _onClick;
};

// The hero whose levels are shown, with the player's whole bonus on attack and health.
class PlayerUpgradeInfo : public Component {
public:
    Part<SpriteView> heroHolder;
    Part<SpriteView> heroIcon;
    Part<Label> heroName;
    Part<Label> levelTxt;
    Part<Label> attackTxt;
    Part<Label> healthTxt;

    void Initialize(int heroId);
    void ShowStrength(int heroId);

    FIELDS(heroHolder, heroIcon, heroName, levelTxt, attackTxt, healthTxt)
};

// The levels of a hero as a long list.
class ModalPlayerUpgrade : public ModalView, public ListViewDelegate {
public:
    Part<PlayerUpgradeInfo> info;
    Part<ListView> ladder;
    Part<BaseButtonUI> currentBtn;  // back to the level that was bought last

    // Arguments: the hero's id and, optionally, a std::function<void()> that is called after each bought
    // level.
    Task<> Initialize(const Args& args) override;
    void DidPushEnter(const Args& args) override;

    int GetNumberOfCells() const override { return _rowCount; }
    void GetCellView(Object& row, int dataIndex) override;

    // The button of the first level, which a tutorial points to. Null while the row is not visible.
    const UiRect* GetPosTut() const;

    FIELDS(info, ladder, currentBtn)

private:
    static constexpr int LEVELS_AHEAD = 100;

    int LastBought() const;  // row index
    const PlayerUpgradeItem* FirstRow() const;
    void ShowLadder();
    void Upgrade(const UpgradeData& offer);

    int _heroId = 0;
    int _rowCount = 0;
    std::function<void()> _onUpgraded;
};
