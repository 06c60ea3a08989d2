#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "growth/pets/pet_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/ui_service.h"

std::vector<ResourceItem> PetService::SummonPets(int count, int eggRequire, int gemRequire, bool isFree) {
    std::vector<ResourceItem> pets;
    Single<SaveFiles>().WriteTogether([&] {
        if (isFree || PaySummon(count, eggRequire, gemRequire)) pets = GetSummonPets(count);
    });
    if (!pets.empty()) PushPetNotification();
    return pets;
}

// Pays with eggs or with gems, never with both.
bool PetService::PaySummon(int count, int eggRequire, int gemRequire) const {
    ::MoneyService& money = PlayerService::MoneyService();
    bool hasEggs = money.IsHaveEnoughMoney(MoneyType::egg, eggRequire);
    if (!hasEggs && !money.IsHaveEnoughMoney(MoneyType::gem, gemRequire)) {
        UIService::OpenActivityNotEnoughResource(MoneyType::gem);
        return false;
    }
    money.SubMoney(hasEggs ? MoneyType::egg : MoneyType::gem, hasEggs ? eggRequire : gemRequire,
                   SpendSource::pet_summon, fmt::format("x{}", count), true);
    FirebaseTracker::LogPet("", "summon", hasEggs ? "egg" : "gem");
    return true;
}

ResourceItem PetService::GetRandomPet() const {
    return GetResourcePet(Config().GetRandomPetByRarity(CurrentSummoner().GetRandomRarity()), 1);
}

std::vector<ResourceItem> PetService::GetSummonPets(int count) {
    std::vector<ResourceItem> pets;
    PlayerPetSummon& summon = _playerData->PetSummon;
    for (int drawn = 0; drawn < count; ++drawn) {
        pets.push_back(GetRandomPet());
        _playerData->AddPet(pets.back().Id, 1);
        if (IsSummonLevelMax()) continue;
        ++summon.SummonLevelPetCount;
        CheckLevelUpSummon();  // after a new level the other pets have better odds
    }
    FirebaseTracker::LogSummonPet(CurrentSummonerLevel(), summon.SummonLevelPetCount);
    WorldMessenger::Pub(SummonPetMessage{count, summon.SummonLevelPetCount});
    SavePlayerCollection();
    return pets;
}

void PetService::CheckLevelUpSummon() {
    PlayerPetSummon& summon = _playerData->PetSummon;
    while (!IsSummonLevelMax() && summon.SummonLevelPetCount >= CurrentSummoner().summonTimeToLevelUp) {
        summon.SummonLevelPetCount -= CurrentSummoner().summonTimeToLevelUp;
        ++summon.PetSummonerLevel;
        WorldMessenger::Pub(LevelUpSummonPetMessage{summon.PetSummonerLevel});
    }
}

int PetService::PetSummonAdsCount() const {
    const PetSummonAdsCsv& rule = Config().petSummonAdsConfig;
    int grown = GetPlayerPetSummon().SummonPetAdCount * rule.increaseCountEachTime;
    return std::min(GetPriceInfoBySummonType(SummonType::SummonAds).summonCount + grown, rule.maxCount);
}

int PetService::RemainAdsCount() const {
    return std::max(Config().petSummonAdsConfig.adsPerDay - GetPlayerPetSummon().SummonPetAdPerDayCount, 0);
}

void PetService::SummonPetsByAds(std::function<void(std::vector<ResourceItem>)> onSummoned) {
    if (ReachMaxAdSummonPetToday()) {
        return UIService::ShowToastNotification(Localized("daily_free_summon_reached"));
    }
    PlayerService::AdsService().ShowAd(
        [this, onSummoned = std::move(onSummoned)](bool isWatched) {
            if (!isWatched) return;
            int count = PetSummonAdsCount();
            ++_playerData->PetSummon.SummonPetAdCount;
            ++_playerData->PetSummon.SummonPetAdPerDayCount;
            std::vector<ResourceItem> pets = GetSummonPets(count);
            PushPetNotification();
            FirebaseTracker::LogPet("", "summon", "ads");
            WorldMessenger::Pub(SummonPetAdsMessage{count});
            if (onSummoned) onSummoned(std::move(pets));
        },
        AdPlacementType::summon_pet);
}

void PetService::UpdateSkipAnimation(bool isSkip) {
    _playerData->PetSummon.SkipAnimation = isSkip;
    SavePlayerCollection();
}

std::vector<ResourceItem> PetService::GetRewardsPet(int count) const {
    std::vector<ResourceItem> pets;
    for (int drawn = 0; drawn < count; ++drawn) pets.push_back(GetRandomPet());
    return ResourceService::CombineResources(pets);
}

bool PetService::CanShowSummonNotification() const {
    int eggs = GetPriceInfoBySummonType(SummonType::SummonX15).eggRequire;
    return !ReachMaxAdSummonPetToday() ||
           PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::egg, eggs);
}

void PetService::CheatSummonPetLevel(int level) {
    _playerData->PetSummon.SummonLevelPetCount = 0;
    _playerData->PetSummon.PetSummonerLevel = std::max(level, 1);
    WorldMessenger::Pub(LevelUpSummonPetMessage{_playerData->PetSummon.PetSummonerLevel});
    SavePlayerCollection();
}
