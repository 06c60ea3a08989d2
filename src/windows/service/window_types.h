#pragma once
#include "base/enum_text.h"

// Every window of the game. The name of a value is the key of the window's layout.

#define SCREEN_TYPES(X) X(screen_main_menu, 0) X(screen_campaign, 1) X(screen_dungeon, 2) X(screen_tower, 3)
DEFINE_ENUM(ScreenType, SCREEN_TYPES)

#define MODAL_TYPES(X) \
    X(modal_cheat, 0) \
    X(modal_info_item, 1) \
    X(modal_win_campaign, 2) \
    X(modal_lose_campaign, 3) \
    X(modal_revive_campaign, 4) \
    X(modal_booster_campaign, 5) \
    X(modal_trait_synergy, 6) \
    X(modal_trait_info, 7) \
    X(modal_trait_auto_change, 8) \
    X(modal_gear_detail, 9) \
    X(modal_setting, 10) \
    X(modal_character_upgrade, 11) \
    X(modal_gear_combine, 12) \
    X(modal_not_enough_resource, 13) \
    X(modal_relic_detail, 14) \
    X(modal_relic_new_unlocked, 15) \
    X(modal_relic_collection, 16) \
    X(modal_stat_campaign, 17) \
    X(modal_revive_hero, 18) \
    X(modal_reward_ads_campaign, 19) \
    X(modal_relic_instruction, 20) \
    X(modal_coupon, 21) \
    X(modal_confirm_noti, 22) \
    X(modal_show_rewards, 23) \
    X(modal_select_language, 24) \
    X(modal_pop_up_confirm, 25) \
    X(modal_pop_up_warning, 26) \
    X(modal_account, 27) \
    X(modal_chest_rate_info, 28) \
    X(modal_confirm_use_gem_upgrade_hero, 29) \
    X(modal_win_dungeon, 30) \
    X(modal_lose_dungeon, 31) \
    X(modal_stat_special_mode, 32) \
    X(modal_dungeon_level_select, 33) \
    X(modal_stat, 34) \
    X(modal_show_unlock_item, 35) \
    X(modal_collection, 36) \
    X(modal_dungeon_instruction, 37) \
    X(modal_gear_info, 38) \
    X(modal_x2_pack, 39) \
    X(modal_quest, 40) \
    X(modal_list_gear, 41) \
    X(modal_save_slot_ads, 42) \
    X(modal_energy, 43) \
    X(modal_rank_up, 44) \
    X(modal_skill_info, 45) \
    X(modal_funding_lobby, 46) \
    X(modal_funding, 47) \
    X(modal_explore, 48) \
    X(modal_afk_reward, 49) \
    X(modal_vip_card, 50) \
    X(modal_endless_sale, 51) \
    X(modal_milestone_reach, 52) \
    X(modal_gear_recycle, 53) \
    X(modal_special_chest_rate_info, 54) \
    X(modal_special_chest_pick, 55) \
    X(modal_show_rewards_special, 56) \
    X(modal_dungeon, 57) \
    X(modal_challenge, 58) \
    X(modal_pet, 59) \
    X(modal_pet_detail, 60) \
    X(modal_pet_summon_rate_info, 61) \
    X(modal_show_summon_pet_rewards, 62) \
    X(modal_show_highest_pet_summon, 63) \
    X(modal_pet_battle_skill, 64) \
    X(modal_pet_upgrade_effect, 65) \
    X(modal_pet_build_rate_info, 66) \
    X(modal_pet_build, 67) \
    X(modal_relic, 68) \
    X(modal_compensate_trait, 69) \
    X(modal_pet_preview, 70) \
    X(modal_daily_reward, 71) \
    X(modal_seven_days_carnival, 72) \
    X(modal_seven_days_carnival_rule, 73) \
    X(modal_mine, 74) \
    X(modal_not_enough_axe, 75) \
    X(modal_mine_instruction, 76) \
    X(modal_lucky_cart, 77) \
    X(modal_lucky_cart_instruction, 78) \
    X(modal_lucky_cart_rate, 79)
DEFINE_ENUM(ModalType, MODAL_TYPES)

#define ACTIVITY_TYPES(X) \
    X(activity_gold_drop, 0) \
    X(activity_start_game, 1) \
    X(activity_toast_notification, 2) \
    X(activity_short_reward, 3) \
    X(activity_booster_campaign, 4) \
    X(activity_data_conflict_select, 5) \
    X(activity_first_reward_campaign, 6) \
    X(activity_show_level_pack, 7) \
    X(activity_reload_game, 8) \
    X(activity_touch_effect, 9) \
    X(activity_confirm_noti, 10) \
    X(activity_open_chest, 11) \
    X(activity_reward_fly, 12) \
    X(activity_force_update, 13) \
    X(activity_show_starter_pack, 14) \
    X(activity_loading, 15) \
    X(activity_tutorial, 16) \
    X(activity_tutorial_dialog, 17) \
    X(activity_stop_touch_screen, 18) \
    X(activity_show_hero_ads, 19) \
    X(activity_rate_us, 20) \
    X(activity_win_campaign, 21) \
    X(activity_lose_campaign, 22) \
    X(activity_revive_campaign, 23) \
    X(activity_pack_gem, 24) \
    X(activity_show_energy_pack, 25) \
    X(activity_boss_fight, 26) \
    X(activity_transition, 27) \
    X(activity_preview_item, 28) \
    X(activity_toast_power, 29) \
    X(activity_remove_ad_pack, 30) \
    X(activity_win_dungeon, 31) \
    X(activity_lose_dungeon, 32) \
    X(activity_win_tower, 33) \
    X(activity_lose_tower, 34) \
    X(activity_tower, 35) \
    X(activity_purchase_ticket_tower, 36) \
    X(activity_drag_tutorial, 37) \
    X(activity_show_customize_gear, 38) \
    X(activity_select_item_customize, 39) \
    X(activity_not_enough_resource, 40) \
    X(activity_pet_duration_pack, 41) \
    X(activity_pack_offer, 42)
DEFINE_ENUM(ActivityType, ACTIVITY_TYPES)

// Tabs within a window.
#define SHEET_TYPES(X) \
    X(none, -1) \
    X(sheet_shop, 0) \
    X(sheet_skill, 1) \
    X(sheet_campaign, 2) \
    X(sheet_gear, 3) \
    X(sheet_change_hero, 4) \
    X(sheet_relic, 5) \
    X(sheet_trait, 6) \
    X(sheet_equipment, 7) \
    X(sheet_dungeon, 8) \
    X(sheet_weapon_collection, 9) \
    X(sheet_enemy_collection, 10) \
    X(sheet_mission_collection, 11) \
    X(sheet_funding_campaign, 12) \
    X(sheet_funding_relic, 13) \
    X(sheet_funding_trait, 14) \
    X(sheet_shop_chest, 15) \
    X(sheet_shop_bundle, 16) \
    X(sheet_shop_hero, 17) \
    X(sheet_shop_currency, 18) \
    X(sheet_pet_summon, 19) \
    X(sheet_pet_list, 20)
DEFINE_ENUM(SheetType, SHEET_TYPES)

// The names of the layers in which windows open.
struct UiConstant {
    static constexpr std::string_view Screens = "Screens";
    static constexpr std::string_view Modals = "Modals";
    static constexpr std::string_view Activities = "Activities";
    static constexpr std::string_view ActivitiesNotification = "ActivitiesNotification";
    static constexpr std::string_view ModalPreview = "ModalPreview";
    static constexpr std::string_view ActivityTutorial = "ActivityTutorial";
    static constexpr std::string_view ActivityLoading = "ActivityLoading";
    static constexpr std::string_view ModalNotification = "ModalNotification";
    static constexpr std::string_view ActivityStopTouchScreen = "ActivityStopTouchScreen";
};
