#include "lobby/afk_reward/modal_afk_reward.h"

#include "core/assets/asset_loader_service.h"
#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/heroes/hero_service.h"
#include "growth/pets/pet_service.h"
#include "lobby/afk_reward/afk_reward_service.h"
#include "windows/service/ui_service.h"

namespace {
AfkRewardService& Service() { return PlayerService::AfkRewardService(); }
}

Task<> ModalAfkReward::Initialize(const Args&) {
    btnClaim->onClick.Listen(*this, [this] { ClaimClicked(); });
    btnClaimAds->onClick.Listen(*this, [this] { ClaimAdsClicked(); });
    ShowCamp();
    ShowTime();
    ShowRewards();
    ShowVideos();
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
    WorldMessenger::Listen<NewDayMessage>(*this, [this] { ShowVideos(); }, MessageConstant::FIRST_ORDER);
    co_return;
}

void ModalAfkReward::ShowCamp() const {
    AssetLoaderService::LoadSkeletonDataAssetHero(PlayerService::HeroService().GetHeroEquipped(), *hero);
    std::vector<const PlayerPet*> pets = PlayerService::PetService().GetPetsEquipped();
    pet->GetObject().SetActive(!pets.empty());
    if (!pets.empty()) AssetLoaderService::LoadSkeletonDataAssetPet(pets.front()->PetId, *pet);
}

void ModalAfkReward::ShowTime() const {
    std::string time = Service().GetTimeAfkString();
    bool isFull = Service().IsMaxAfk();
    timeClaimReward->SetText(isFull ? fmt::format("{} ({})", time, Localized("max_reached")) : time);
    timeClaimReward->SetRole(isFull ? ColorRole::down : ColorRole::light);
}

void ModalAfkReward::ShowRewards() {
    std::vector<ResourceItem> rewards =
        ResourceService::CombineResources(Service().GetAllReward(Service().GetTimeAfk()));
    btnClaim->SetInteractable(!rewards.empty());
    auto showMoney = [&](MoneyType type, Label& text) {
        auto money = std::ranges::find(rewards, ResourceItem(ResourceType::money, ToNumber(type), 0));
        text.SetText(std::to_string(money == rewards.end() ? 0 : money->Quantity));
        if (money != rewards.end()) rewards.erase(money);
    };
    showMoney(MoneyType::gem, *txtValueGem);
    showMoney(MoneyType::death_coin, *txtValueDeathCoin);
    txtInfoGem->SetText(Service().GetContentRewardGem());
    txtInfoDeathCoin->SetText(Service().GetContentRewardDeathCoin());
    _cells.Fill(rewards, *rewardPrefabs, *rewardParent,
                [](ItemReward& cell, ResourceItem& item) { cell.SetData(item, {}); });
}

void ModalAfkReward::ShowVideos() const {
    txtRewardAd->SetText(Service().GetContentAd());
    btnClaimAds->SetInteractable(Service().CanClaimedAd());
}

void ModalAfkReward::ClaimClicked() {
    UIService::ShowRewards(Service().ClaimRewardTimeAfk()).Forget();
    ShowTime();
    ShowRewards();
}

// The player gets the reward even if this window has closed during the video.
void ModalAfkReward::ClaimAdsClicked() {
    auto pay = [window = Handle(*this)](bool isWatched) {
        if (!isWatched) return;
        UIService::ShowRewards(Service().ClaimRewardTimeAfkAd()).Forget();
        if (window) window->ShowVideos();
    };
    PlayerService::AdsService().ShowAd(pay, AdPlacementType::afk_reward);
}

void ModalAfkReward::UpdateRealTime(float dt) {
    constexpr float seconds = 10;
    ShowTime();
    _sinceRewards += dt;
    if (_sinceRewards < seconds) return;
    _sinceRewards = 0;
    ShowRewards();
}
