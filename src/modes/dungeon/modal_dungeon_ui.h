#pragma once
#include "modes/dungeon/dungeon_service.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// One reward of a level.
class RewardDungeon : public Component {
public:
    Part<SpriteView> iconReward;
    Part<Label> txtReward;

    void Init(const Sprite* icon, const std::string& rewardText);

    FIELDS(iconReward, txtReward)
};

// A dungeon in the list: its next level, the rewards and the keys. Players without a key can get one for a
// video.
class DungeonButtonUI : public Component {
public:
    TypeDungeon gameplayMode = TypeDungeon::coming_soon;
    Part<SpriteView> keyIcon;
    Part<Object> adsIcon;
    Part<Label> keyAmountTxt;
    Part<Label> levelTxt;
    Part<BaseButtonUI> baseButtonUI;
    Part<RewardDungeon> rewardTemplates;  // hidden template for the rewards
    Part<Object> rootRewards;
    Part<Object> keyPlate, videoPlate;  // behind the number of keys or videos

    void Init();
    void ReloadData();

    FIELDS(gameplayMode, keyIcon, adsIcon, keyAmountTxt, levelTxt, baseButtonUI, rewardTemplates, rootRewards,
           keyPlate, videoPlate)

private:
    void ShowKeys();
    void OnEnterDungeonClicked();
    void WatchForKey();
    void OpenLevels() const;

    WidgetList<RewardDungeon> _rewards;
    bool _isWatching = false;
};

// The list of the dungeons.
class ModalDungeonUI : public ModalView {
public:
    std::vector<Part<DungeonButtonUI>> dungeonButtonUIs;

    std::function<void()> OnClose;

    Task<> Initialize(const Args& args) override;
    void Cleanup() override {
        if (OnClose) OnClose();
    }

    FIELDS(dungeonButtonUIs)

private:
    void ReloadData() const;
};

// Explains the dungeons. An argument can hold a function that runs after the window has closed.
class ModalDungeonInstruction : public ModalView {
public:
    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

private:
    std::function<void()> _onClose;
};
