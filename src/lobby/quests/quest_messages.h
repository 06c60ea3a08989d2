#pragma once
#include "base/enum_text.h"

// The types of quests, and their messages.

#define QUEST_TYPES(X) \
    X(buy_shop_campaign, 0) \
    X(complete_level_campaign, 1) \
    X(complete_wave_campaign, 2) \
    X(use_blast_dame, 3) \
    X(earn_currency, 4) \
    X(gain_shield, 5) \
    X(heal_hp, 6) \
    X(defeat_enemy, 7) \
    X(merge_item, 8) \
    X(open_chest_shop, 9) \
    X(reroll_item, 10) \
    X(spend_currency, 11) \
    X(daily_login, 12) \
    X(enhance_equipment, 13) \
    X(open_egg, 14) \
    X(enhance_pet, 15) \
    X(enhance_hero, 16) \
    X(challenge_tower, 17) \
    X(clear_any_dungeon, 18) \
    X(claim_afk_reward, 19) \
    X(watch_ad_daily, 20) \
    X(reach_combat_power, 21) \
    X(clear_tower, 22) \
    X(collect_weapon, 23) \
    X(kill_boss, 24) \
    X(in_app_purchase, 25) \
    X(clear_level_campaign, 26)
DEFINE_ENUM(QuestType, QUEST_TYPES)

#define QUEST_TARGETS(X) X(none, -1) X(sliver_chest, 0) X(gold_chest, 1) X(gold, 2) X(energy, 3) X(gem, 4)
DEFINE_ENUM(QuestTarget, QUEST_TARGETS)

// An idle reward was claimed.
struct AfkRewardClaimMessage {};

// A video was watched for this quest.
struct WatchAdDailyQuestMessage {
    int QuestId;
};

// For developers: adds progress to all running quests of this type.
struct CheatQuestMessage {
    QuestType questType;
    QuestTarget questTarget = QuestTarget::none;
    int targetId = -1;
    int valueQuest = 0;
};
