#include "player/save/player_service.h"

#include "base/messenger.h"
#include "engine/device.h"
#include "engine/preferences.h"
#include "player/save/player_auth_service.h"
#include "player/save/player_service_base.h"
#include "words/feature_calls.h"

namespace {

// Started together. Each service runs up to its first wait before the next one starts, and later ones rely on
// that.
constexpr std::string_view START_TOGETHER[] = {
    "MoneyService",        "WeaponService",   "SkillService",   "CampaignService",    "DungeonService",
    "ShopCampaignService", "X2SpeedService",  "BoosterService", "GearService",        "HeroService",
    "TraitService",        "SpellService",    "RelicService",   "CollectionService",  "GiftCodeClaimService",
    "TrackingService",     "TutorialService", "RateUsService",  "ExploreService",     "EndlessSaleService",
    "BilletService",       "TowerService",    "PetService",     "DailyRewardService", "LuckyCartService"};

// Started one after the other: each reads what the ones before it have loaded.
constexpr std::string_view START_IN_TURN[] = {
    "EffectService",        "SettingService",   "AdsService",   "EnergyService",  "PlayerStatService",
    "UnlockFeatureService", "AfkRewardService", "ShopService",  "FundingService", "VipCardService",
    "MainMenuShowService",  "CommunityService", "PowerService", "MineService",    "SevenDaysCarnivalService",
    "DailyQuestService"};

constexpr std::string_view RELOAD[] = {
    // Effects and stats come after the services that they are calculated from.
    "MoneyService",       "CampaignService",
    "DungeonService",     "CollectionService",
    "BilletService",      "GearService",
    "HeroService",        "TraitService",
    "RelicService",       "PetService",
    "ShopService",        "TrackingService",
    "AdsService",         "SettingService",
    "TutorialService",    "RateUsService",
    "SkillService",       "EffectService",
    "PlayerStatService",  "X2SpeedService",
    "DailyQuestService",  "UnlockFeatureService",
    "EnergyService",      "AfkRewardService",
    "FundingService",     "VipCardService",
    "EndlessSaleService", "MainMenuShowService",
    "CommunityService",   "TowerService",
    "PowerService",       "DailyRewardService",
    "MineService",        "SevenDaysCarnivalService",
    "ExploreService",     "LuckyCartService"};

bool IsKnown(std::string_view name) {
    return std::ranges::count(START_TOGETHER, name) || std::ranges::count(START_IN_TURN, name);
}

struct Registry {
    Registry() {
        std::string developers = " " + Single<Preferences>().Get("developer_devices") + " ";
        isCheating = developers.find(" " + Single<Device>().uniqueId + " ") != std::string::npos;
        LogHelper::ShowLog = isCheating;
    }

    const PlayerServiceSteps* Find(std::string_view name) const {
        auto found = joined.find(name);
        return found == joined.end() ? nullptr : &found->second;
    }

    std::map<std::string_view, PlayerServiceSteps> joined;
    bool isCheating = false;
    bool isStarting = false;
};

}

void PlayerService::Join(std::string_view name, PlayerServiceSteps steps) {
    if (!IsKnown(name)) throw std::logic_error(fmt::format("{} has no place in the start order", name));
    if (steps.ReloadData && !std::ranges::count(RELOAD, name)) {
        throw std::logic_error(fmt::format("{} has no place in the reload order", name));
    }
    Single<Registry>().joined[name] = std::move(steps);
}

Task<> PlayerService::Initialize() {
    Registry& registry = Single<Registry>();
    registry.isStarting = true;
    std::vector<Task<>> together;
    for (std::string_view name : START_TOGETHER) {
        if (const PlayerServiceSteps* steps = registry.Find(name)) together.push_back(steps->Initialize());
    }
    co_await WhenAll(std::move(together));
    for (std::string_view name : START_IN_TURN) {
        if (const PlayerServiceSteps* steps = registry.Find(name)) co_await steps->Initialize();
    }
    registry.isStarting = false;
}

bool PlayerService::IsStarting() { return Single<Registry>().isStarting; }

void PlayerService::ReloadData() {
    const Registry& registry = Single<Registry>();
    for (std::string_view name : RELOAD) {
        const PlayerServiceSteps* steps = registry.Find(name);
        // If one service fails, the others must still get the records of the new save.
        if (steps && steps->ReloadData) Guarded(steps->ReloadData);
    }
}

bool& PlayerService::IsCheating() { return Single<Registry>().isCheating; }

Task<> PlayerService::ChangeCheatStatus() {
    IsCheating() = !IsCheating();
    co_await Single<FeatureCalls>().OpenLogViewer();
    WorldMessenger::Pub(CheatStatusMessage());
}

void StampWithPlayerId(BasePlayerComponent& collection) {
    collection.PlayerId = PlayerService::PlayerAuthService().GetPlayerId();
}
