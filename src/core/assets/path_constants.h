#pragma once
#include <string_view>

// Keys of the assets that the code names. PathService replaces "{0}" by an id or a name.
struct PathConstants {
    static constexpr std::string_view HERO_X = "hero_{0}";
    static constexpr std::string_view ENEMY_X = "enemy_{0}";
    static constexpr std::string_view PROJECTILE_X = "projectile_{0}";
    static constexpr std::string_view ENEMY_PROJECTILE_X = "enemy_projectile_{0}";
    static constexpr std::string_view WEAPON_X = "weapon_{0}";
    static constexpr std::string_view ITEM_INVENTORY = "item_inventory";
    static constexpr std::string_view SPELL_X = "spell_{0}";
    static constexpr std::string_view SPELL_PROJECTILE_X = "spell_{0}_projectile";
    static constexpr std::string_view SPELL_BULLET_X = "spell_{0}_bullet";
    static constexpr std::string_view SPELL_PET_X = "spell_{0}_pet";
    static constexpr std::string_view PET_X = "pet_{0}";
    static constexpr std::string_view PET_SKILL_PROJECTILE_X = "pet_projectile_{0}";
    static constexpr std::string_view PET_SKILL_EFFECT_X = "pet_skill_effect_{0}";
    static constexpr std::string_view PET_ITEM_UI = "pet_item_ui";
    static constexpr std::string_view WEAPON_EFFECT_X = "weapon_effect_{0}";
    static constexpr std::string_view EFFECT_AOE = "effect_aoe_{0}";
    static constexpr std::string_view DAME_TEXT = "dame_text";
    static constexpr std::string_view FX_TEXT = "fx_text";
    static constexpr std::string_view ITEM_FLY = "ItemFly";
    static constexpr std::string_view LUCKY_CART_ITEM = "LuckyCartItem";
    static constexpr std::string_view REPORTER_BUG = "RepoterContainer";
    static constexpr std::string_view DIE_VFX = "die_vfx";
    static constexpr std::string_view MERGE_ITEM_VFX = "merge_item";
    static constexpr std::string_view SPAWN_ITEM_VFX = "spawn_item";
    static constexpr std::string_view SKILL_COUNTER_ATTACK = "skill_counter_attack";
    static constexpr std::string_view FREEZE_INSTANT_KILL = "freeze_instant_kill";
    static constexpr std::string_view HYPNOSIS_EFFECT = "hypnosis_effect";
    static constexpr std::string_view WEAPON_BLAST_EXPLOSION = "weapon_blast_explosion";
    static constexpr std::string_view EXPLOSION_BLAST = "explosion_blast";
    static constexpr std::string_view SPRITE_ITEM_INVENTORY = "{0}_{1}";
    static constexpr std::string_view SPRITE_BULLET_WEAPON = "{0}_bullet_{1}";
    static constexpr std::string_view ICON_STAT_WHITE = "{0}_white";
    static constexpr std::string_view POWER_UP_ICON = "power_up_icon";
    static constexpr std::string_view POWER_DOWN_ICON = "power_down_icon";
    static constexpr std::string_view POWER_UP_BG = "power_up_bg";
    static constexpr std::string_view POWER_DOWN_BG = "power_down_bg";
    static constexpr std::string_view POWER_UP_ARROW = "power_up_arrow";
    static constexpr std::string_view POWER_DOWN_ARROW = "power_down_arrow";
    static constexpr std::string_view BG_ITEM_SHOP_X = "bg_shop_{0}";
    static constexpr std::string_view HOLDER_BG_SHOP_X = "holder_shop_{0}";
    static constexpr std::string_view DECOR_SHOP_X = "decor_{0}";
    static constexpr std::string_view NAME_WEAPON = "name_weapon_{0}";
    static constexpr std::string_view REWARD_EXPLORE_X = "reward_explore_x";
    static constexpr std::string_view TITLE_HERO_REVIVE = "title_hero_revive";
    static constexpr std::string_view DETAIL_SHOP_CAMPAIGN_X = "shop_campaign_detail_{0}";
    static constexpr std::string_view NAME_SHOP_CAMPAIGN_X = "shop_campaign_title_{0}";

    // Atlases
    static constexpr std::string_view ICON_CURRENCY_SPRITE_ATLAS = "spriteatlas-icon_currency";
    static constexpr std::string_view ICON_LOBBY_ATLAS = "spriteatlas-lobby";
    static constexpr std::string_view ICON_RANK_SPRITE_ATLAS = "spriteatlas-icon_rank";
    static constexpr std::string_view SIGBAG_SPRITE_ATLAS = "spriteatlas-sigbag";
    static constexpr std::string_view HERO_ICON_SPRITE_ATLAS = "spriteatlas-icon_hero";
    static constexpr std::string_view RARITY_ICON_SPRITE_ATLAS = "spriteatlas-icon_rarity";
    static constexpr std::string_view RELIC_ICON_SPRITE_ATLAS = "spriteatlas-icon_relic";
    static constexpr std::string_view PET_ICON_SPRITE_ATLAS = "spriteatlas-icon_pet";
    static constexpr std::string_view PET_BG_EFFECT_ATLAS = "spriteatlas-holder_pet_bg_effect";
    static constexpr std::string_view HOLDER_PET_RARITY_ATLAS = "spriteatlas-holder_pet_rarity";
    static constexpr std::string_view HOLDER_ATLAS = "spriteatlas-holder";
    static constexpr std::string_view HOLDER_RATE_ATLAS = "spriteatlas-holder_rate";
    static constexpr std::string_view HOLDER_RATE_DETAIL_ATLAS = "spriteatlas-holder_rate_detail";
    static constexpr std::string_view HOLDER_TITLE_POPUP_ATLAS = "spriteatlas-holder_title_popup";
    static constexpr std::string_view COLLECTION_SPRITE_ATLAS = "spriteatlas-collection";
    static constexpr std::string_view ICON_WEAPON_SPRITE_ATLAS = "spriteatlas-weapon_icon";
    static constexpr std::string_view ICON_WEAPON_EFFECT_SPRITE_ATLAS = "spriteatlas-weapon_effect_icon";
    static constexpr std::string_view WEAPON_INFO_RARITY_SPRITE_ATLAS = "spriteatlas-weapon_info_rarity";
    static constexpr std::string_view WEAPON_INFO_OTHER_SPRITE_ATLAS = "spriteatlas-weapon_info_other";
    static constexpr std::string_view WEAPON_SPRITE_ATLAS = "spriteatlas-equipment_weapon";
    static constexpr std::string_view BULLET_SPRITE_ATLAS = "spriteatlas-bullet_weapon";
    static constexpr std::string_view ICON_STAT_SPRITE_ATLAS = "spriteatlas-icon_stat";
    static constexpr std::string_view ICON_STAT_WHITE_ATLAS = "spriteatlas-icon_stat_white";
    static constexpr std::string_view ICON_SKILL_DETAIL_SPRITE_ATLAS = "spriteatlas-icon_skill_detail";
    static constexpr std::string_view TRAIT_SYNERGY_SPRITE_ATLAS = "spriteatlas-icon_trait_synergy";
    static constexpr std::string_view TRAIT_SYNERGY_EFFECT_SPRITE_ATLAS =
        "spriteatlas-icon_trait_synergy_effect";
    static constexpr std::string_view GEAR_STAT_SPRITE_ATLAS = "spriteatlas-icon_gear_stat";
    static constexpr std::string_view GEAR_BLUEPRINT_ATLAS = "spriteatlas-icon_gear_blueprint";
    static constexpr std::string_view GEAR_SPRITE_ATLAS = "spriteatlas-icon_gear_{0}";
    static constexpr std::string_view BILLET_SPRITE_ATLAS = "spriteatlas-icon_billet_{0}";
    static constexpr std::string_view GEAR_RARITY_ATLAS = "spriteatlas-icon_gear_rarity_{0}";
    static constexpr std::string_view ICON_DUNGEON_SPRITE_ATLAS = "spriteatlas-dungeon_reward_holder";
    static constexpr std::string_view ICON_WAVE_CAMPAIGN_ATLAS = "spriteatlas-icon_wave_campaign";
    static constexpr std::string_view ICON_CAMPAIGN_SPRITE_ATLAS = "spriteatlas-icon_campaign";
    static constexpr std::string_view SHOP_GEM_SPRITE_ATLAS = "spriteatlas-shop_gem";
    static constexpr std::string_view SHOP_SPEND_SPRITE_ATLAS = "spriteatlas-shop_spend";
    static constexpr std::string_view SHOP_CAMPAIGN_SPRITE_ATLAS = "spriteatlas-shop_campaign";
    static constexpr std::string_view SKILL_ATLAS = "spriteatlas-skill";
    static constexpr std::string_view SKILL_REWARD_SPRITE_ATLAS = "spriteatlas-icon_skill_reward";
    static constexpr std::string_view FUNDING_LOBBY_ATLAS = "spriteatlas-funding_lobby";
    static constexpr std::string_view ICON_GEAR_SPECIAL_PICK = "spriteatlas-special_pick";
    static constexpr std::string_view ENDLESS_SALE_ATLAS = "spriteatlas-endless_sale";
    static constexpr std::string_view MINE_SPRITE_ATLAS = "spriteatlas-mine";
    static constexpr std::string_view POWER_SPRITE_ATLAS = "spriteatlas-power";
    static constexpr std::string_view PREVIEW_ITEM_ATLAS = "spriteatlas-preview_item";
};

// Pictures of the features in the lobby atlas.
struct IconName {
    static constexpr std::string_view ICON_SKILL = "icon_skill";
    static constexpr std::string_view ICON_HERO = "icon_hero";
    static constexpr std::string_view ICON_GEAR = "icon_gear";
    static constexpr std::string_view ICON_CAMPAIGN = "icon_campaign";
    static constexpr std::string_view ICON_DUNGEON = "icon_dungeon";
    static constexpr std::string_view ICON_CHALLENGE = "icon_challenge";
    static constexpr std::string_view ICON_EXPLORE = "icon_explore";
    static constexpr std::string_view ICON_SHOP = "icon_shop";
    static constexpr std::string_view ICON_LUCKY_CART = "icon_lucky_cart";
    static constexpr std::string_view ICON_MINE = "icon_mine";
};
