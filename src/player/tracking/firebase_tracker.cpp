#include "player/tracking/firebase_tracker.h"

#include "platform/analytics.h"
#include "platform/attribution.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"
#include "player/tracking/player_tracking_collection.h"
#include "words/feature_calls.h"

namespace {

struct JoinedProperties {
    std::vector<std::optional<FirebaseTracker::Properties> (*)()> list;
};

std::string Text(std::integral auto number) { return std::to_string(number); }

ValueMap Describe(const BattleReport& battle) {
    ValueMap parameters;
    parameters.Append("battle_type", battle.battleType);
    parameters.Append("stage_id", Text(battle.stageId));
    parameters.Append("win", Text(ToNumber(battle.win)));
    parameters.Append("play_time", Text(battle.playTime));
    parameters.Append("hero_used", Text(battle.heroUse));
    parameters.Append("max_wave", Text(battle.maxWave));
    parameters.Append("reroll", Text(battle.reroll));
    parameters.Append("health", Text(battle.health));
    parameters.Append("damage", Text(battle.damage));
    parameters.Append("defense", Text(battle.defense));
    return parameters;
}

}

void FirebaseTracker::JoinProperties(std::optional<Properties> (*describe)()) {
    Single<JoinedProperties>().list.push_back(describe);
}

bool FirebaseTracker::SetUserProperties() {
    if (PlayerService::IsCheating()) return false;
    const auto& save = Single<PlayerSaveLoadService>();
    auto auth = save[AuthCollection].GetSnapshot();
    auto tracking = save[TrackingCollection].GetSnapshot();
    if (!auth || !tracking) return false;
    Properties joined;
    for (auto describe : Single<JoinedProperties>().list) {
        std::optional<Properties> properties = describe();
        if (!properties) return false;
        std::ranges::move(*properties, std::back_inserter(joined));
    }
    CampaignProgress campaign = Single<FeatureCalls>().GetCampaignProgress();

    auto& analytics = Single<Analytics>();
    analytics.SetUserProperty(UserProperty::PLAYER_ID, auth->PlayerId);
    analytics.SetUserProperty(UserProperty::APPSFLYER_ID, Single<Attribution>().DeviceId());
    analytics.SetUserProperty(UserProperty::CREATED_TIME, Text(auth->RegisterTime.UnixSeconds()));
    analytics.SetUserProperty(UserProperty::ONLINE_TIME, Text(static_cast<int64_t>(tracking->OnlineTime)));
    analytics.SetUserProperty(UserProperty::MAX_STAGE,
                              Text((campaign.LevelPassMax + 1) * 100 + campaign.IndexWavePass + 1));
    analytics.SetUserProperty(UserProperty::TOTAL_PLAY_CURRENT_LEVEL, Text(campaign.PlayCount));
    analytics.SetUserProperty(UserProperty::IAP_COUNT, Text(tracking->IAPCount));
    analytics.SetUserProperty(UserProperty::IAA_COUNT, Text(tracking->IaaCount));
    for (const auto& [name, value] : joined) analytics.SetUserProperty(name, value);
    return true;
}

void FirebaseTracker::LogEvent(std::string_view name, const ValueMap& parameters) {
    if (PlayerService::IsCheating()) return;
    Guarded([&] {
        if (SetUserProperties()) {
            Single<Analytics>().LogEvent(std::string(name), parameters);
        } else {
            LogHelper::LogWarningFormat("No report of {}: the player has no save yet", name);
        }
    });
}

void FirebaseTracker::LogEvent(std::string_view name, Parameters parameters) {
    ValueMap map;
    for (const auto& [key, value] : parameters) map.Append(key, value);
    LogEvent(name, map);
}

void FirebaseTracker::LogTutorial(int stepId, std::string_view stepName) {
    LogEvent(FirebaseEventName::TUTORIAL, {{"step_id", Text(stepId)}, {"step_name", stepName}});
}

void FirebaseTracker::LogButtonClick(std::string_view category, std::string_view name) {
    LogEvent(FirebaseEventName::BUTTON_CLICK, {{"category", category}, {"name", name}});
}

void FirebaseTracker::LogBattleCampaignEnd(const BattleReport& battle, const CampaignSpendReport& spend) {
    ValueMap parameters = Describe(battle);
    parameters.Append("gold_earn", Text(spend.goldEarn));
    parameters.Append("gold_spend_reroll", Text(spend.goldSpendReroll));
    parameters.Append("gold_spend_skill", Text(spend.goldSpendSkill));
    parameters.Append("gem_spend_reroll", Text(spend.gemSpendReroll));
    parameters.Append("gem_spend_skill", Text(spend.gemSpendSkill));
    parameters.Append("gem_spend_reroll_weapon", Text(spend.gemSpendRerollWeapon));
    LogEvent(FirebaseEventName::BATTLE_END, parameters);
}

void FirebaseTracker::LogBattleEnd(const BattleReport& battle) {
    LogEvent(FirebaseEventName::BATTLE_END, Describe(battle));
}

void FirebaseTracker::LogClickPurchase(std::string_view gameProductId) {
    LogEvent(FirebaseEventName::PURCHASE_CLICK, {{"product_id", gameProductId}});
}

void FirebaseTracker::LogBattleAd(int stageId, std::string_view placement, std::string_view placementDetail) {
    LogEvent(FirebaseEventName::BATTLE_AD, {{"battle_type", "CAMPAIGN"},
                                            {"stage_id", Text(stageId)},
                                            {"placement", placement},
                                            {"placement_detail", placementDetail}});
}

void FirebaseTracker::LogFirstClear(const std::vector<int>& waves) {
    LogEvent(FirebaseEventName::EARN_RESOURCE,
             {{"source", "first_clear"}, {"source_id", fmt::format("{}", fmt::join(waves, ","))}});
}

void FirebaseTracker::LogSource(std::string_view eventName, const ResourceItem& resource,
                                std::string_view source, std::string_view sourceId, std::string_view value,
                                std::string_view remainingValue) {
    LogEvent(eventName, {{"item_category", ToNumber(resource.ResourceType)},
                         {"item_id", resource.Id},
                         {"source", source},
                         {"source_id", sourceId},
                         {"value", value},
                         {"remaining_value", remainingValue}});
}

void FirebaseTracker::LogSpecialStat(int statId, EarnSource source) {
    LogEvent(FirebaseEventName::EARN_RESOURCE, {{"source", ToText(source)}, {"source_id", Text(statId)}});
}

void FirebaseTracker::LogAdsImpression(const std::optional<AdInfo>& adInfo) {
    if (!adInfo) {
        Guarded(SetUserProperties);
        return;
    }
    LogEvent(FirebaseEventName::AD_REVENUE_REPORT, {{"ad_platform", "appLovin"},
                                                    {"ad_source", adInfo->NetworkName},
                                                    {"ad_unit_name", adInfo->AdUnitIdentifier},
                                                    {"ad_format", adInfo->AdFormat},
                                                    {"currency", "USD"},
                                                    {"placement", adInfo->Placement},
                                                    {"value", adInfo->Revenue}});
}

void FirebaseTracker::LogProductShow(std::string_view productId, ProductShowPositionType positionType,
                                     double timeLeft) {
    LogEvent(FirebaseEventName::PRODUCT_SHOW,
             {{"product_id", productId},
              {"position", ToText(positionType)},
              {"time_left", timeLeft > 0 ? Value(fmt::format("{}", timeLeft)) : Value()}});
}

void FirebaseTracker::LogGearUpgrade(std::string_view action, std::string_view gearId,
                                     std::string_view rarity, int level) {
    LogEvent(FirebaseEventName::GEAR,
             {{"action", action}, {"gear_id", gearId}, {"rarity", rarity}, {"level", level}});
}

void FirebaseTracker::LogLoading50() { LogEvent(FirebaseEventName::LOADING_50, ValueMap()); }

void FirebaseTracker::LogFindMineChest(int levelMine) {
    LogEvent(FirebaseEventName::MINE, {{"level", levelMine}});
}

void FirebaseTracker::LogSummonPet(int summonLevel, int lvSummonCount) {
    LogEvent(FirebaseEventName::PET_SUMMON, {{"level", summonLevel}, {"point", lvSummonCount}});
}

void FirebaseTracker::LogBuildPet(int buildLevel, int lvBuildCount) {
    LogEvent(FirebaseEventName::PET_BUILD, {{"level", buildLevel}, {"point", lvBuildCount}});
}

void FirebaseTracker::LogPet(std::string_view petId, std::string_view action, std::string_view actionDetail) {
    LogEvent(FirebaseEventName::PET,
             {{"pet_id", petId}, {"action", action}, {"action_detail", actionDetail}});
}

void FirebaseTracker::LogQuestClaim(int questId, std::string_view questType, std::string_view description) {
    LogEvent(FirebaseEventName::QUEST,
             {{"quest_id", questId}, {"quest_type", questType}, {"quest_content", description}});
}

std::string FirebaseTracker::GetPetActionDetail(std::string_view action,
                                                const std::vector<std::string>& param) {
    if (action == "build" || action == "confirm_build") return fmt::format("{}", fmt::join(param, ","));
    return action == "upgrade" && !param.empty() ? param.front() : std::string();
}
