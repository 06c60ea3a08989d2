#include "lobby/afk_reward/afk_reward_service.h"

#include "core/text/localize_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "growth/pets/pet_service.h"
#include "lobby/quests/quest_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"

namespace {

int CurrentLevel() { return PlayerService::CampaignService().GetLevelPassMax(); }

bool IsOpen() { return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::afk_reward); }

}

void PlayerAfkRewardCollection::UpdateLastClaimedTime() {
    LastClaimedTime = TimeService::CurrentTime();
    TimePassLevel.clear();
    AfkPets.clear();
}

int PlayerAfkRewardCollection::GetAfkPetCount() const {
    int count = 0;
    for (const auto& [id, drawn] : AfkPets) count += drawn;
    return count;
}

// ---- the time ----

Task<> AfkRewardService::Initialize() {
    _config = &Single<Tables>().Load<AfkRewardConfigData>();
    CreateOrLoadPlayerCollection();
    SavePlayerCollection();
    RenewDaily(&PlayerAfkRewardCollection::TimeRefresh, MessageConstant::FIRST_ORDER);
    _level = CurrentLevel();
    _passCampaign = WorldMessenger::Sub<PassCampaignMessage>([this] { AddTimePassLevel(); });
    WaitForUnlock();
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    co_return;
}

void AfkRewardService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    _level = CurrentLevel();
    WaitForUnlock();
}

void AfkRewardService::OnNewDay(bool pushNotification) {
    _playerData->TotalClaimedAd = 0;
    if (pushNotification) PushNotification();
}

// Rewards gather only from the moment when the feature is unlocked.
void AfkRewardService::WaitForUnlock() {
    _unlock.Unsubscribe();
    if (IsOpen()) return;
    _unlock = WorldMessenger::Sub<UnlockNewFeatureMessage>([this](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType != FeatureType::afk_reward) return;
        _unlock.Unsubscribe();
        _playerData->UpdateLastClaimedTime();
        SavePlayerCollection();
        PushNotification();
    });
}

// Does nothing if the player has only won an old level again.
void AfkRewardService::AddTimePassLevel() {
    int level = CurrentLevel(), before = std::exchange(_level, level);
    if (level <= before || level < _config->FirstLevel()) return;
    if (before < _config->FirstLevel()) {
        _playerData->UpdateLastClaimedTime();
    } else {
        _playerData->TimePassLevel[level] = TimeService::CurrentTime();
    }
    SavePlayerCollection();
}

int AfkRewardService::GetTimeAfk() const {
    double seconds = _playerData->LastClaimedTime.Elapsed().TotalSeconds();
    return static_cast<int>(std::clamp(seconds, 0.0, static_cast<double>(GetMaxTimeAfk())));
}

std::string AfkRewardService::GetTimeAfkString() const {
    return TimeExtension::ToStringForDisplay(TimeSpan::FromSeconds(GetTimeAfk()), false, true);
}

// If the maximum was reached, the gathered rewards stay the same, and the time above the old maximum counts
// from now.
void AfkRewardService::AddBonusTimeAfk(int value) {
    if (IsMaxAfk()) _playerData->LastClaimedTime = TimeService::CurrentTime().AddSeconds(-GetMaxTimeAfk());
    _playerData->BonusTimeAfk = std::max(_playerData->BonusTimeAfk + value, 0);
    SavePlayerCollection();
}

void AfkRewardService::CheatTimeAfk(double seconds) {
    _playerData->LastClaimedTime = DateTime(_playerData->LastClaimedTime).AddSeconds(-seconds);
    SavePlayerCollection();
}

// ---- what it is worth ----

std::vector<ResourceItem> AfkRewardService::GetAllReward(int time) {
    std::vector<ResourceItem> rewards;
    float pets = 0;
    int timeLeft = 0;  // seconds that were too few for a pet, of all levels together
    auto add = [&](int level, int seconds) {
        std::ranges::move(_config->GetRewardAfk(level, seconds), std::back_inserter(rewards));
        auto [count, left] = _config->GetPetsRewardAfk(level, seconds);
        pets += count;
        timeLeft += left;
        time -= seconds;
    };
    std::vector<std::pair<DateTime, int>> victories;
    for (const auto& [level, reached] : _playerData->TimePassLevel) victories.emplace_back(reached, level);
    std::ranges::sort(victories);
    DateTime previous = _playerData->LastClaimedTime;
    for (const auto& [reached, level] : victories) {
        int seconds = static_cast<int>(
            std::clamp((reached - previous).TotalSeconds(), 0.0, static_cast<double>(std::max(time, 0))));
        if (seconds < 1) continue;
        add(level, seconds);
        previous = reached;
    }
    if (time > 0) add(CurrentLevel(), time);
    pets += _config->GetPetsRewardAfk(CurrentLevel(), timeLeft).first;

    DrawPets(static_cast<int>(pets) - _playerData->GetAfkPetCount());
    for (const auto& [id, count] : _playerData->AfkPets) {
        rewards.push_back(PlayerService::PetService().GetResourcePet(id, count));
    }
    return rewards;
}

void AfkRewardService::DrawPets(int count) {
    if (count <= 0) return;
    for (const ResourceItem& pet : PlayerService::PetService().GetRewardsPet(count)) {
        _playerData->AfkPets[pet.Id] += pet.Quantity;
    }
    SavePlayerCollection();
}

// Returns an amount and its seconds, both as whole numbers that are easy to read.
std::pair<int, int> AfkRewardService::GetRate(MoneyType type) const {
    for (const RewardAfk& rate : _config->GetRates(CurrentLevel())) {
        if (!rate.Gives(ResourceType::money, ToNumber(type)) || rate.quality <= 0) continue;
        int shown = static_cast<int>(std::ceil(rate.quality));
        return {shown,
                static_cast<int>(std::ceil(static_cast<float>(rate.timeClaim * shown) / rate.quality))};
    }
    return {};
}

std::string AfkRewardService::GetContentRewardDeathCoin() const {
    auto [count, seconds] = GetRate(MoneyType::death_coin);
    return fmt::format("{}/{}m", count, seconds / 60);
}

std::string AfkRewardService::GetContentRewardGem() const {
    auto [count, seconds] = GetRate(MoneyType::gem);
    return fmt::format("{}/{}h", count, seconds / 3600);
}

std::string AfkRewardService::GetContentAd() const {
    return Localized("bonus_afk_rewards_ad", _config->timeBonusAds / 3600,
                     _config->timeLimitAds - _playerData->TotalClaimedAd, _config->timeLimitAds);
}

// ---- taking it ----

std::vector<ResourceItem> AfkRewardService::ClaimRewardTimeAfk() {
    std::vector<ResourceItem> rewards = ResourceService::Claim(EarnSource::afk_reward, [this] {
        std::vector<ResourceItem> gathered = GetAllReward(GetTimeAfk());
        if (gathered.empty()) return gathered;
        _playerData->UpdateLastClaimedTime();
        SavePlayerCollection();
        return ResourceService::CombineResources(ResourceService::GetRewardConverted(gathered, true));
    });
    if (rewards.empty()) return rewards;
    PushNotification();
    WorldMessenger::Pub(AfkRewardClaimMessage());
    return rewards;
}

std::vector<ResourceItem> AfkRewardService::ClaimRewardTimeAfkAd() {
    if (!CanClaimedAd()) return {};
    int pets = static_cast<int>(_config->GetPetsRewardAfk(CurrentLevel(), _config->timeBonusAds).first);
    std::vector<ResourceItem> rewards = _config->GetRewardAfk(CurrentLevel(), _config->timeBonusAds);
    std::ranges::move(PlayerService::PetService().GetRewardsPet(pets), std::back_inserter(rewards));
    rewards = ResourceService::GetRewardConverted(rewards, true);
    Single<SaveFiles>().WriteTogether([&] {
        ++_playerData->TotalClaimedAd;
        SavePlayerCollection();
        ResourceService::AddAll(rewards, EarnSource::afk_reward_ad, "", ResourceFromType::ads, true);
    });
    PushNotification();
    WorldMessenger::Pub(AfkRewardClaimMessage());
    return rewards;
}

// ---- its badge ----

// The badge can ask before this service has started.
bool AfkRewardService::GetNotification() { return _playerData && IsOpen() && CanClaimReward(); }

void AfkRewardService::PushNotification() {
    NotificationService::PushNotification(NotificationType::AFK_REWARD);
}

// Refreshes the badge while the game stays open: rewards gather without any message.
void AfkRewardService::UpdateRealTime(float dt) {
    constexpr float seconds = 10;
    _sinceBadge += dt;
    if (_sinceBadge < seconds) return;
    _sinceBadge = 0;
    PushNotification();
}
