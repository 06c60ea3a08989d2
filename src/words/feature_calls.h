#pragma once
#include "base/task.h"
#include "words/campaign_types.h"
#include "words/gear_types.h"
#include "words/hero_types.h"
#include "words/player_rank.h"
#include "words/resource_item.h"
#include "words/tutorial_types.h"

class Object;

struct RankUpMessage {};

struct CampaignProgress {
    int LevelPassMax = -1;
    int IndexWavePass = 0;
    int PlayCount = 0;  // of the current level
};

// Lets features call others that are in a higher layer of the source code. Each feature sets its functions
// when it is registered; until then the defaults apply. Code above a feature calls its service instead.
struct FeatureCalls {
    std::function<PlayerRank()> GetPlayerRank = [] { return PlayerRank::beginner; };
    std::function<int()> GetHeroEquipped = [] { return 101; };  // the hero that every player starts with
    std::function<CampaignProgress()> GetCampaignProgress = [] { return CampaignProgress(); };
    std::function<int()> GetGamePlayConfig = [] { return 0; };  // the player's variant of the levels
    // Weapons that the player has unlocked with skills. Battles offer them from then on.
    std::function<void(int weaponId)> UnlockItem = [](int) {};
    std::function<void()> ResetUnlockItem = [] {};
    std::function<bool(int weaponId)> IsItemUnlock = [](int) { return false; };
    // What battles need from windows and money, which are in higher layers. OpenBattleScreen returns null for
    // a mode without a screen, and in tests without windows.
    std::function<Task<Object*>(GameplayMode)> OpenBattleScreen = [](auto) -> Task<Object*> {
        co_return nullptr;
    };
    std::function<void()> CloseBattleScreen = [] {};
    std::function<void()> ShowTransition = [] {};  // clouds that hide the opening of a battle
    // Opens the menu after a battle. With `isPub` a menu that is already open announces itself again.
    std::function<void(bool isPub)> ReturnToMainMenu = [](bool) {};
    std::function<int(MoneyType)> GetMoney = [](MoneyType) { return 0; };
    std::function<void(MoneyType, int)> AddMoney = [](MoneyType, int) {};

    std::function<bool(TutorialFeatureType)> IsTutorialDone = [](TutorialFeatureType) { return true; };

    std::function<int()> GetMaxTicketToClaimFree = [] { return 0; };  // of the tower
    std::function<bool()> CanActiveRemoveAd = [] { return false; };

    std::function<ResourceItem(ResourceRarity rarity, int quantity)> GetRandomPetByRarity =
        [](ResourceRarity rarity, int quantity) {
            return ResourceItem(ResourceType::pet, -1, quantity, rarity, 0);
        };
    // How rewards of these types are marked.
    std::function<HeroRarity(int heroId)> GetHeroRarity = [](int) { return HeroRarity::A; };
    std::function<bool(int gearId, GearType type)> IsGearSpecial = [](int, GearType) { return false; };
    std::function<GearRarity(int petId)> GetRarityPet = [](int) { return GearRarity::common; };
    // How much of these the player owns.
    std::function<int(GearType type, GearRarity rarity)> GetBilletAmount = [](GearType, GearRarity) {
        return 0;
    };
    std::function<int()> GetCurrentActivityPoint = [] { return 0; };

    // The gift for a visit to the community page.
    std::function<bool()> CanClaimCommunityReward = [] { return false; };
    std::function<void()> ClaimCommunityReward = [] {};

    std::function<Task<>()> OpenLogViewer = []() -> Task<> { co_return; };  // does nothing when one is open
};
