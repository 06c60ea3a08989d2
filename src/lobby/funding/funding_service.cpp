#include "lobby/funding/funding_service.h"

#include "core/text/localize_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "growth/traits/trait_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/dungeon/dungeon_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

Task<> FundingService::Initialize() {
    _config = &Single<Tables>().Load<FundingDataConfig>();
    CreateOrLoadPlayerCollection();
    // FIRST_ORDER runs last: the level has unlocked its features by then.
    WorldMessenger::Sub<PassCampaignMessage>([] { PushNotification(); }, MessageConstant::FIRST_ORDER)
        .AddTo(_subscriptions);
    WorldMessenger::Sub<DungeonClearMessage>([] { PushNotification(); }, MessageConstant::FIRST_ORDER)
        .AddTo(_subscriptions);
    PlayerService::TraitService().IsPackTraitPurchased = [this] {
        return IsPackPurchased(FundingType::trait);
    };
    co_return;
}

int FundingService::GetTotalReward(FundingType type) const {
    int total = 0;
    for (const FundingConfigCsv& row : GetConfig(type).fundingConfig) {
        total += row.freeReward.amount + row.paidReward.amount;
    }
    return total;
}

bool FundingService::IsUnlocked(FundingType type) {
    constexpr std::array features = {FeatureType::funding_campaign, FeatureType::funding_relic,
                                     FeatureType::funding_trait};
    return PlayerService::UnlockFeatureService().IsUnlocked(features[static_cast<size_t>(type)]);
}

int FundingService::GetLevelPassed(FundingType type) {
    if (type == FundingType::campaign) return PlayerService::CampaignService().GetLevelPassMax() - 1;
    TypeDungeon dungeon =
        type == FundingType::relic ? TypeDungeon::relic_dungeon : TypeDungeon::trait_dungeon;
    return PlayerService::DungeonService().GetCurrentDungeonLevel(dungeon, false) - 1;
}

// ---- claimable rewards ----

bool FundingService::IsRewardClaimed(FundingType type, int level, bool isPaid) const {
    const std::vector<int>& claimed = (*_playerData)[type].Claimed(isPaid);
    return std::ranges::find(claimed, level) != claimed.end();
}

bool FundingService::CanClaimReward(FundingType type, int level, bool isPaid) const {
    return level <= GetLevelPassed(type) && (!isPaid || IsPackPurchased(type)) &&
           !IsRewardClaimed(type, level, isPaid) && GetConfig(type).fundingConfig.Find(level);
}

bool FundingService::CanClaim(FundingType type) const {
    return IsUnlocked(type) &&
           std::ranges::any_of(GetConfig(type).fundingConfig, [&](const FundingConfigCsv& row) {
               return CanClaimReward(type, row.campaignLevel, false) ||
                      CanClaimReward(type, row.campaignLevel, true);
           });
}

bool FundingService::CanClaimFunding() const {
    return std::ranges::any_of(FUNDS, [this](FundingType type) { return CanClaim(type); });
}

bool FundingService::IsFundingClaimAll(FundingType type) const {
    PlayerFund& fund = (*_playerData)[type];
    size_t count = GetConfig(type).fundingConfig.size();
    return fund.FreeRewardClaimed.size() >= count && fund.PaidRewardClaimed.size() >= count;
}

bool FundingService::IsAllFundingClaim() const {
    return std::ranges::all_of(FUNDS, [this](FundingType type) { return IsFundingClaimAll(type); });
}

int FundingService::GetClaimableRewardId(FundingType type) const {
    // For dungeons, the window scrolls to the last passed level, not to the next one.
    int next = GetLevelPassed(type) + (type == FundingType::campaign ? 1 : 0);
    for (const FundingConfigCsv& row : GetConfig(type).fundingConfig) {
        int level = row.campaignLevel;
        if (level >= next || CanClaimReward(type, level, false) || CanClaimReward(type, level, true)) {
            return level;
        }
    }
    return 0;
}

// ---- buying and claiming ----

void FundingService::PurchasePack(FundingType type) {
    UIService::ShowToastNotification(Localized("purchase_success"));
    (*_playerData)[type].IsPackPurchased = true;
    SavePlayerCollection();
    PushNotification();
    WorldMessenger::Pub(PackFundingPurchasedMessage{type});
}

std::vector<ResourceItem> FundingService::ClaimReward(FundingType type, int level, bool isPaid) {
    constexpr std::array sources = {EarnSource::battle_pass, EarnSource::relic_fund, EarnSource::trait_fund};
    if (!CanClaimReward(type, level, isPaid)) return {};
    const FundingReward& reward = GetConfig(type).fundingConfig.Get(level).GetReward(isPaid);
    std::vector<ResourceItem> rewards = reward.resourceId == MoneyType::blueprint_random
                                            ? ResourceService::GetRandomBlueSprint(reward.amount)
                                            : std::vector{reward.ToItem()};
    Single<SaveFiles>().WriteTogether([&] {
        (*_playerData)[type].Claimed(isPaid).push_back(level);
        SavePlayerCollection();
        ResourceService::AddAll(rewards, sources[static_cast<size_t>(type)], std::to_string(level),
                                isPaid ? ResourceFromType::iap : ResourceFromType::normal,
                                type != FundingType::trait);
    });
    PushNotification();
    return rewards;
}

void FundingService::PushNotification() { NotificationService::PushNotification(NotificationType::FUNDING); }
