#pragma once
#include "words/resource_item.h"

// The door through which every reward is granted and every cost taken, and reported. Nothing here tests
// whether the player can pay: ask IsEnoughResource first.
class ResourceService {
public:
    // With setupFlyResource the widget that the icons fly to is made ready first.
    static void Add(const ResourceItem& reward, EarnSource earnSource, const std::string& earnSourceId,
                    ResourceFromType fromType, bool setupFlyResource);
    static void AddAll(const std::vector<ResourceItem>& rewards, EarnSource earnSource,
                       const std::string& earnSourceId, ResourceFromType fromType, bool setupFlyResource);
    // Pays once what the player has earned: a gift, a chest, the step of a ladder. `take` tests whether there
    // is something, marks it as taken, saves its record and gives the rewards; none when there is nothing to
    // take. Mark and rewards are saved at once. Gives what the window then shows:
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

    // Draws what is random among the rewards. With isAddBonus the bonus percents of the currencies are added,
    // to the raw rewards too: hand over fresh ones, none that a table or a save owns.
    static std::vector<ResourceItem> GetRewardConverted(std::vector<ResourceItem>& rawRewards,
                                                        bool isAddBonus);
    // Adds up items of one kind and id; the first one's rarity stays.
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
