#pragma once
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "growth/skills/milestone_holder_ui.h"
#include "growth/skills/skill_config_data.h"
#include "windows/buttons/spend_button_ui.h"
#include "windows/sheets/tab_sheet.h"

// One of the three skills that the player can buy at the present rank.
class ButtonSkillUI : public Component {
public:
    int slot = 0;
    Part<SpriteView> holder;
    Part<SpriteView> levelPlate;
    Part<SpriteView> disc;  // under the icon
    Part<SpriteView> icon;
    Part<Label> levelTxt;
    Part<Label> nameTxt;
    Part<Label> valueTxt;
    Part<SpendButtonUI> upgradeBtn;
    Part<Object> doneObj;
    Part<Object> glow;  // while it can be bought

    void Created() override;
    // Calls `action` after each purchase.
    void FillData(const SkillConfigCsv& rank, std::function<void()> action);
    void Show();
    void Upgrade();

    FIELDS(slot, holder, levelPlate, disc, icon, levelTxt, nameTxt, valueTxt, upgradeBtn, doneObj, glow)

private:
    // False if the slot is complete. Also false if the player has a new rank with other skills, until the
    // window of the new rank has closed.
    bool IsOpen() const;
    void ShowPrice();

    const SkillConfigCsv* _rank = nullptr;
    StatType _stat = StatType::none;
    std::function<void()> _action;
};

// The skills of the player's rank. The player buys them step by step to reach the next rank.
class SheetSkillUI : public TabSheet {
public:
    Part<SpriteView> rankIcon;
    Part<Label> rankTitle;
    Part<SkeletonView> hero;
    std::vector<Part<ButtonSkillUI>> slots;
    Part<MilestoneHolderUI> milestones;
    Part<ParticleView> enhanceEffect;
    Part<BaseButtonUI> statInfoBtn;

    void Created() override;
    void WillEnter(const Args& args) override;
    void ReloadUI();
    // The tutorial points to this skill.
    const UiRect* PosSkillTut() const { return slots.front()->GetObject().Find<UiRect>(); }

    FIELDS_BEYOND(TabSheet, rankIcon, rankTitle, hero, slots, milestones, enhanceEffect, statInfoBtn)

private:
    void ShowHero();

    Vector2 _heroScale;
};
