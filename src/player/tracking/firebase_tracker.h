#pragma once
#include "base/record.h"
#include "platform/rewarded_ads.h"
#include "words/campaign_types.h"
#include "words/resource_item.h"

struct FirebaseEventName {
    static constexpr std::string_view TUTORIAL = "tutorial";
    static constexpr std::string_view BUTTON_CLICK = "button_click";
    static constexpr std::string_view BATTLE_END = "battle_end";
    static constexpr std::string_view PURCHASE_CLICK = "purchase_click";
    static constexpr std::string_view BATTLE_AD = "battle_ad";
    static constexpr std::string_view EARN_RESOURCE = "earn_resource";
    static constexpr std::string_view BUY_RESOURCE = "buy_resource";
    static constexpr std::string_view SPEND_RESOURCE = "spend_resource";
    static constexpr std::string_view AD_REVENUE_REPORT = "ad_impression";
    static constexpr std::string_view PRODUCT_SHOW = "product_show";
    static constexpr std::string_view QUEST = "quest";
    static constexpr std::string_view LOADING_50 = "loading_50";
    static constexpr std::string_view GEAR = "gear";
    static constexpr std::string_view PET = "pet";
    static constexpr std::string_view PET_SUMMON = "pet_summon";
    static constexpr std::string_view PET_BUILD = "pet_build";
    static constexpr std::string_view MINE = "mine";
};

struct UserProperty {
    static constexpr const char* PLAYER_ID = "player_id";
    static constexpr const char* APPSFLYER_ID = "appsflyer_id";
    static constexpr const char* CREATED_TIME = "created_timestamp";
    static constexpr const char* ONLINE_TIME = "online_time";
    static constexpr const char* MAX_STAGE = "max_stage";
    static constexpr const char* TOTAL_PLAY_CURRENT_LEVEL = "total_play_current_level";
    static constexpr const char* IAP_COUNT = "iap_count";
    static constexpr const char* IAA_COUNT = "iaa_count";
    static constexpr const char* REMAINING_DEATH_COIN = "remaining_death_coin";
    static constexpr const char* REMAINING_GEM = "remaining_gem";
    static constexpr const char* REMAINING_ENERGY = "remaining_energy";
};

// The categories and names of LogButtonClick.
struct ButtonCategory {
    static constexpr std::string_view MAIN_MENU = "main_menu";
    static constexpr std::string_view EQUIPMENT = "equipment";
    static constexpr std::string_view PET = "pet";
};
struct ButtonName {
    static constexpr std::string_view SHOP = "shop";
    static constexpr std::string_view HERO = "hero";
    static constexpr std::string_view STAT = "stat";
    static constexpr std::string_view EQUIPMENT = "equipment";
    static constexpr std::string_view DUNGEON = "dungeon";
    static constexpr std::string_view CAMPAIGN = "campaign";
    static constexpr std::string_view CHALLENGE = "challenge";
    static constexpr std::string_view PET = "pet";
    static constexpr std::string_view PET_BUILD = "pet_build";
};

#define PRODUCT_SHOW_POSITION_TYPES(X) X(main_menu, 0) X(shop, 1)
DEFINE_ENUM(ProductShowPositionType, PRODUCT_SHOW_POSITION_TYPES)

// The result of a battle.
struct BattleReport {
    std::string battleType;
    int stageId = 0;
    BattleResult win = BattleResult::lose;
    int64_t playTime = 0;  // seconds
    int heroUse = 0;
    int maxWave = 0;
    int reroll = 0;
    int health = 0;
    int damage = 0;
    int defense = 0;
};
// What the player has earned and spent in a run of the campaign.
struct CampaignSpendReport {
    int goldEarn = 0;
    int goldSpendReroll = 0;
    int goldSpendSkill = 0;
    int gemSpendReroll = 0;
    int gemSpendSkill = 0;
    int gemSpendRerollWeapon = 0;  // for new offers of merchants
};

// Reports what the player does: one function for each event. Every report also updates the player's
// properties. Sends nothing in developer mode. Errors do not reach the caller.
class FirebaseTracker {
public:
    static void LogTutorial(int stepId, std::string_view stepName);
    static void LogButtonClick(std::string_view category, std::string_view name);
    static void LogBattleCampaignEnd(const BattleReport& battle, const CampaignSpendReport& spend);
    static void LogBattleEnd(const BattleReport& battle);
    static void LogClickPurchase(std::string_view gameProductId);
    static void LogBattleAd(int stageId, std::string_view placement, std::string_view placementDetail);
    static void LogFirstClear(const std::vector<int>& waves);
    static void LogSource(std::string_view eventName, const ResourceItem& resource, std::string_view source,
                          std::string_view sourceId, std::string_view value, std::string_view remainingValue);
    static void LogSpecialStat(int statId, EarnSource source);
    static void LogAdsImpression(const std::optional<AdInfo>& adInfo);
    // timeLeft is reported only if it is above 0.
    static void LogProductShow(std::string_view productId, ProductShowPositionType positionType,
                               double timeLeft);
    static void LogGearUpgrade(std::string_view action, std::string_view gearId, std::string_view rarity,
                               int level);
    static void LogLoading50();
    static void LogFindMineChest(int levelMine);
    static void LogSummonPet(int summonLevel, int lvSummonCount);
    static void LogBuildPet(int buildLevel, int lvBuildCount);
    // petId is empty for summons: they are not about a single pet.
    static void LogPet(std::string_view petId, std::string_view action, std::string_view actionDetail);
    static void LogQuestClaim(int questId, std::string_view questType, std::string_view description);

    static std::string GetPetActionDetail(std::string_view action, const std::vector<std::string>& param);
    // The properties of the player that a feature adds to every report. `describe` returns nothing if they
    // are not known yet.
    using Properties = std::vector<std::pair<const char*, std::string>>;
    static void JoinProperties(std::optional<Properties> (*describe)());
    // Returns false if nothing was set: in developer mode, and for new players without a save.
    static bool SetUserProperties();

private:
    using Parameters = std::initializer_list<std::pair<const char*, Value>>;
    static void LogEvent(std::string_view name, Parameters parameters);
    static void LogEvent(std::string_view name, const ValueMap& parameters);
};
