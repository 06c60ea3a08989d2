#pragma once
#include "base/table_rows.h"
#include "words/tutorial_types.h"

// What the player is led to do in one row of a step.
#define TUTORIAL_TYPES(X) \
    X(none, 0) \
    X(open_main_sheet, 1) \
    X(open_other_sheet, 2) \
    X(open_main_screen, 3) \
    X(upgrade_skill, 4) \
    X(show_dialog, 5) \
    X(open_main_sheet_hard_tut, 6) \
    X(open_chest_sliver, 7) \
    X(click_item_gear, 8) \
    X(equip_gear, 9) \
    X(click_dungeon, 10) \
    X(open_other_sheet_hard_tut, 11) \
    X(change_trait, 12) \
    X(show_info_trait, 13) \
    X(click_lock_trait, 14) \
    X(show_synergy_trait, 15) \
    X(find_relic, 16) \
    X(relic_owned, 17) \
    X(relic_equip, 18) \
    X(relic_equip_click, 19) \
    X(info_unlock_weapon, 20) \
    X(open_explore, 21) \
    X(click_explore, 22) \
    X(close_reward, 23) \
    X(play_campaign, 24) \
    X(open_wave_reward, 25) \
    X(open_hero_enhance, 26) \
    X(enhance_hero, 27) \
    X(trigger_pack_main_sheet, 28) \
    X(click_collection, 29) \
    X(click_quest, 30) \
    X(open_screen_campaign, 31) \
    X(click_x2_speed, 32) \
    X(active_x2_speed, 33) \
    X(open_dungeon, 34) \
    X(show_anim_unlock_feature, 35) \
    X(click_campaign_save_slot, 36) \
    X(click_unlock_save_slot, 37) \
    X(reach_way_campaign, 38) \
    X(open_relic, 39) \
    X(open_pet_summon, 40) \
    X(click_summon_pet, 41)
DEFINE_ENUM(TutorialType, TUTORIAL_TYPES)

#define TUTORIAL_UNLOCK_TYPES(X) \
    X(feature_unlocked, 1) \
    X(enough_money, 2) \
    X(level_campaign, 3) \
    X(level_dungeon, 4) \
    X(anim_feature_unlocked, 5) \
    X(other_tutorial_done, 6)
DEFINE_ENUM(TutorialUnlockType, TUTORIAL_UNLOCK_TYPES)

struct TutorialConstant {
    static constexpr int DEFAULT_FIRST_STEP = 1;
    static constexpr int INFINITY_REQUIRE = -1;  // does not end by counting
};

struct TutorialData {
    int subStepId = 0;
    TutorialType tutorialType = TutorialType::none;
    int targetId = -1;  // the meaning of both ids depends on the type
    int requireId = -1;
    int requireNumber = 1;
    bool finishStep = false;   // the end of this row ends the whole step
    std::string extraContent;  // key of its text

    int Key() const { return subStepId; }
    FIELDS(subStepId, tutorialType, targetId, requireId, requireNumber, finishStep, extraContent)
};

struct TutorialStepCsv {
    int stepId = TutorialConstant::DEFAULT_FIRST_STEP;
    bool isSequential = false;  // rows run one after the other, otherwise all at once
    TableRows<TutorialData> tutorialData;

    int Key() const { return stepId; }
    FIELDS(stepId, isSequential, tutorialData)
};

struct TutorialUnlockConditionValueCsv {
    TutorialUnlockType tutorialUnlockType = TutorialUnlockType::feature_unlocked;
    int targetId = -1;
    int targetValue = 0;

    TutorialUnlockType Kind() const { return tutorialUnlockType; }
    FIELDS(tutorialUnlockType, targetId, targetValue)
};

// The lessons for new players: their conditions and their steps.
struct TutorialDataConfig {
    static constexpr std::string_view Key = "Tutorial.TutorialDataConfig";
    OrderedMap<TutorialFeatureType, std::vector<TutorialUnlockConditionValueCsv>> unlockConditions;
    OrderedMap<TutorialFeatureType, TableRows<TutorialStepCsv>> tutorials;

    // Returns null if there is no such step.
    const TutorialStepCsv* TryGetTutorialOfStep(TutorialFeatureType feature, int step) const {
        const auto* steps = tutorials.Find(feature);
        return steps ? steps->Find(step) : nullptr;
    }

    FIELDS(unlockConditions, tutorials)
};
