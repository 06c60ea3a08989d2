#pragma once
#include "base/task.h"
#include "game/ads/ad_types.h"
#include "game/combat/stats.h"
#include "game/core/enum_utils.h"
#include "game/resource/resource_item.h"

struct EffectData;

struct RankUpMessage {};
// The effects on the hero were rebuilt.
struct PowerChangeMessage {};

struct CampaignProgress {
    int LevelPassMax = -1;
    int IndexWavePass = 0;
    int PlayCount = 0;  // of the current level
};

// What the player's own services ask of other features. Each of them joins its operations in its registration
// function; until then the defaults answer.
struct FeatureCalls {
    std::function<PlayerRank()> GetPlayerRank = [] { return PlayerRank::beginner; };
    std::function<Stats()> GetPlayerStats = [] { return Stats(); };  // of the equipped hero
    std::function<Stats(const std::vector<EffectData>&)> CalculatedStats = [](const auto&) {
        return Stats();
    };
    std::function<CampaignProgress()> GetCampaignProgress = [] { return CampaignProgress(); };

    std::function<bool()> CanActiveRemoveAd = [] { return false; };
    // Calls back with true when the video was watched to the end.
    using AdCallback = std::function<void(bool isWatched)>;
    std::function<void(AdCallback callback, AdPlacementType placement, std::string param)> ShowAd =
        [](const AdCallback& callback, AdPlacementType placement, const std::string&) {
            LogHelper::LogWarningFormat("Nobody shows videos yet, {} gets none", ToText(placement));
            callback(false);
        };

    std::function<ResourceItem(ResourceRarity rarity, int quantity)> GetRandomPetByRarity =
        [](ResourceRarity rarity, int quantity) {
            return ResourceItem(ResourceType::pet, -1, quantity, rarity, 0);
        };
    std::function<Task<>()> OpenLogViewer = []() -> Task<> { co_return; };  // does nothing when one is open

    // Grants a product as if it had been bought.
    std::function<void(const std::string& gameProductId)> GiftCodeIAPPack =
        [](const std::string& gameProductId) {
            LogHelper::LogErrorFormat("Nobody grants {}", gameProductId);
        };
};
