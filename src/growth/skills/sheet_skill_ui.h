#pragma once
#include "engine/skeleton_view.h"
#include "growth/skills/skill_config_data.h"
#include "windows/buttons/spend_button_ui.h"
#include "windows/sheets/tab_sheet.h"

// One of the three skills that the player's rank sells.
class ButtonSkillUI : public Component {
public:
    int slot = 0;
    Part<SpriteView> holder;
    Part<SpriteView> icon;
    Part<Label> levelTxt;
    Part<Label> nameTxt;
    Part<Label> valueTxt;
    Part<SpendButtonUI> upgradeBtn;
    Part<Object> doneObj;

    void Created() override;
    void FillData(const SkillConfigCsv& rank);
    void Show();

    FIELDS(slot, holder, icon, levelTxt, nameTxt, valueTxt, upgradeBtn, doneObj)

private:
    // The player may have a new rank already, which sells other skills: then he learns of that first.
    bool IsOpen() const;
    void Upgrade();
    void ShowPrice();

    const SkillConfigCsv* _rank = nullptr;
    StatType _stat = StatType::none;
};

// The skills of the player's rank, which he buys step by step to reach the next one.
class SheetSkillUI : public TabSheet {
public:
    Part<SpriteView> rankIcon;
    Part<Label> rankTitle;
    Part<Label> expTxt;  // on the way to the next milestone
    Part<SkeletonView> hero;
    std::vector<Part<ButtonSkillUI>> slots;

    void Created() override;
    void WillEnter(const Args& args) override;

    FIELDS_BEYOND(TabSheet, rankIcon, rankTitle, expTxt, hero, slots)

private:
    void ReloadUI();
    void OnUpgraded();
    void ShowExp();
    void ShowHero();
};
