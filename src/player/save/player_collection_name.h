#pragma once
#include "base/std.h"

// The names of the collections, in files and in the cloud.
struct PlayerCollectionName {
    static constexpr std::string_view PLAYER_AUTH = "player_auth";
    static constexpr std::string_view PLAYER_MONEYS = "player_moneys";
    static constexpr std::string_view PLAYER_SKILLS = "player_skills";
    static constexpr std::string_view PLAYER_CAMPAIGN = "player_campaign";
    static constexpr std::string_view PLAYER_DUNGEONS = "player_dungeons";
    static constexpr std::string_view PLAYER_GEARS = "player_gears";
    static constexpr std::string_view PLAYER_TRAITS = "player_traits";
    static constexpr std::string_view PLAYER_HERO = "player_hero";
    static constexpr std::string_view PLAYER_RELIC = "player_relic";
    static constexpr std::string_view PLAYER_SETTING = "player_setting";
    static constexpr std::string_view PLAYER_SHOP = "player_shop";
    static constexpr std::string_view PLAYER_COLLECTION = "player_collection";
    static constexpr std::string_view PLAYER_ADS = "player_ads";
    static constexpr std::string_view PLAYER_TRACKING = "player_tracking";
    static constexpr std::string_view PLAYER_TUTORIAL = "player_tutorial";
    static constexpr std::string_view PLAYER_RATE_US = "player_rate_us";
    static constexpr std::string_view PLAYER_X2_SPEED = "player_x2_speed";
    static constexpr std::string_view PLAYER_NEW_QUEST = "player_new_quest";
    static constexpr std::string_view PLAYER_UNLOCK_FEATURE = "player_unlock_feature";
    static constexpr std::string_view PLAYER_ENERGY = "player_energy";
    static constexpr std::string_view PLAYER_EXPLORE = "player_explore";
    static constexpr std::string_view PLAYER_AFK_REWARD = "player_afk_reward";
    static constexpr std::string_view PLAYER_FUNDING = "player_funding";
    static constexpr std::string_view PLAYER_VIP_CARD = "player_vip_card";
    static constexpr std::string_view PLAYER_ENDLESS_SALE = "player_endless_sale";
    static constexpr std::string_view PLAYER_MAIN_MENU_SHOW = "player_main_menu_show";
    static constexpr std::string_view PLAYER_COMMUNITY = "player_community";
    static constexpr std::string_view PlAYER_BILLET = "player_billet";
    static constexpr std::string_view PlAYER_TOWER = "player_tower";
    static constexpr std::string_view PlAYER_PET = "player_pet";
    static constexpr std::string_view PLAYER_DAILY_REWARD = "player_daily_reward";
    static constexpr std::string_view PLAYER_MINE = "player_mine";
    static constexpr std::string_view SEVEN_DAYS_CARNIVAL = "seven_days_carnival";
    static constexpr std::string_view LUCKY_CART = "lucky_cart";

    // The order in which collections are loaded, written and uploaded.
    static constexpr std::string_view SAVE_ORDER[] = {PLAYER_AUTH,
                                                      PLAYER_MONEYS,
                                                      PLAYER_SKILLS,
                                                      PLAYER_CAMPAIGN,
                                                      PLAYER_DUNGEONS,
                                                      PLAYER_GEARS,
                                                      PLAYER_TRAITS,
                                                      PLAYER_HERO,
                                                      PLAYER_RELIC,
                                                      PLAYER_SETTING,
                                                      PLAYER_SHOP,
                                                      PLAYER_COLLECTION,
                                                      PLAYER_ADS,
                                                      PLAYER_TRACKING,
                                                      PLAYER_TUTORIAL,
                                                      PLAYER_RATE_US,
                                                      PLAYER_X2_SPEED,
                                                      PLAYER_NEW_QUEST,
                                                      PLAYER_UNLOCK_FEATURE,
                                                      PLAYER_ENERGY,
                                                      PLAYER_EXPLORE,
                                                      PLAYER_AFK_REWARD,
                                                      PLAYER_FUNDING,
                                                      PLAYER_VIP_CARD,
                                                      PLAYER_ENDLESS_SALE,
                                                      PLAYER_MAIN_MENU_SHOW,
                                                      PLAYER_COMMUNITY,
                                                      PlAYER_BILLET,
                                                      PlAYER_TOWER,
                                                      PlAYER_PET,
                                                      PLAYER_DAILY_REWARD,
                                                      PLAYER_MINE,
                                                      SEVEN_DAYS_CARNIVAL,
                                                      LUCKY_CART};
};

// The name of a collection and the type of its record. A feature defines this constant below its record,
// joins it with PlayerSaveLoadService::Join, and reads it as
// Single<PlayerSaveLoadService>()[EnergyCollection].
template <class T>
struct SaveSlotOf {
    using Record = T;
    std::string_view name;
};
