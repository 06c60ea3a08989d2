#pragma once
#include "words/resource_item.h"

// Grants all rewards and takes all costs, and reports both to analytics. It does not check whether the player
// can pay, so ask IsEnoughResource() first.
class ResourceService {
public:
    // `setupFlyResource` first prepares the widget that the icons fly to.
    static void Add(const ResourceItem& reward, EarnSource earnSource, const std::string& earnSourceId,
                    ResourceFromType fromType, bool setupFlyResource);
    static void AddAll(const std::vector<ResourceItem>& rewards, EarnSource earnSource,
                       const std::string& earnSourceId, ResourceFromType fromType, bool setupFlyResource);
    // Grants something that the player can only take once: a gift, a chest, the step of a ladder. `take`
    // checks whether there is something to take, marks it as taken, saves its record and returns the rewards,
    // or nothing. The mark and the rewards are saved together. Returns the rewards for the window:
    //
    //   std::vector<ResourceItem> DailyRewardService::ClaimReward() {
    //       return ResourceService::Claim(EarnSource::daily_reward, [this]() -> std::vector<ResourceItem> {
    //           if (std::exchange(_playerData->IsClaimed, true)) return {};
    //           SavePlayerCollection();
    //           return GetRewards(_playerData->CurrentDay);
    //       });
    //   }
    using TakeRewards = std::function<std::vector<ResourceItem>()>;
    static std::vector<ResourceItem> Claim(EarnSource earnSource, const TakeRewards& take,
                                           const std::string& earnSourceId = "");
    static void AddMoney(MoneyType type, int value, EarnSource earnSource, const std::string& earnSourceId,
                         ResourceFromType fromType);
    static void Sub(const ResourceItem& cost, SpendSource spendSource, const std::string& spendSourceId);
    static void SubAll(const std::vector<ResourceItem>& costs, SpendSource spendSource,
                       const std::string& spendSourceId);

    // Draws the random rewards. `isAddBonus` adds the bonuses of the currencies. This also changes
    // `rawRewards`, so pass a copy, never the rewards of a table or a save.
    static std::vector<ResourceItem> GetRewardConverted(std::vector<ResourceItem>& rawRewards,
                                                        bool isAddBonus);
    // Adds up items of the same type and id. The rarity of the first one stays.
    static std::vector<ResourceItem> CombineResources(const std::vector<ResourceItem>& items);
    static std::vector<ResourceItem> GetRandomBlueSprint(int numberRan);

    static double GetRemainValue(ResourceType type, int id);
    static bool IsEnoughResource(const ResourceItem& cost);
    static bool IsChip(const ResourceItem& item) {
        return item.ResourceType == ResourceType::money && item.Id == ToNumber(MoneyType::gem);
    }
    static ResourceRarity GetRarity(ResourceType type, int id);

    static constexpr std::array MoneyBlueSprintTypes = {
        MoneyType::blueprint_armor, MoneyType::blueprint_helmet, MoneyType::blueprint_spell_book,
        MoneyType::blueprint_charm};

private:
    static void Report(std::string_view eventName, const ResourceItem& item, std::string source,
                       const std::string& sourceId);
};
