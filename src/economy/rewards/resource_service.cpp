#include "economy/rewards/resource_service.h"

#include "base/random.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_config_data.h"
#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/overlays/fly_reward_service.h"
#include "words/feature_calls.h"

namespace {

void Grant(const ResourceItem& reward) {
    const ResourceRoute* route = ResourceRoutes::Find(reward.ResourceType);
    if (!route) {
        LogHelper::LogWarningFormat("Nobody takes {}", reward.ToString());
    } else if (IsGear(reward.ResourceType)) {
        // Each piece of gear is granted as a separate item.
        ResourceItem single = reward;
        single.Quantity = 1;
        for (int piece = 0; piece < std::max(reward.Quantity, 1); ++piece) route->Add(single);
    } else {
        route->Add(reward);
    }
}

// Returns an empty text if the grant is not reported.
std::string_view EarnEventName(ResourceFromType fromType) {
    switch (fromType) {
        case ResourceFromType::normal: return FirebaseEventName::EARN_RESOURCE;
        case ResourceFromType::iap: return FirebaseEventName::BUY_RESOURCE;
        case ResourceFromType::ads:
            return Single<FeatureCalls>().CanActiveRemoveAd() ? FirebaseEventName::BUY_RESOURCE
                                                              : FirebaseEventName::EARN_RESOURCE;
        default: return {};
    }
}

ResourceItem DrawBlueprint() {
    int drawn = Single<Random>().Range(0, static_cast<int>(ResourceService::MoneyBlueSprintTypes.size()));
    return {ResourceType::money, ToNumber(ResourceService::MoneyBlueSprintTypes[static_cast<size_t>(drawn)]),
            1};
}

}

void ResourceConfigData::ConvertItemsRarity() {
    for (const ItemRarity& row : rows) {
        if (!itemsRarity.emplace(row.type, row).second) throw RecordError(ToText(row.type) + " stands twice");
    }
}

void ResourceService::Add(const ResourceItem& reward, EarnSource earnSource, const std::string& earnSourceId,
                          ResourceFromType fromType, bool setupFlyResource) {
    if (setupFlyResource) FlyRewardService::SetupFlyReward(reward.ResourceType, reward.Id);
    Grant(reward);
    if (reward == ResourceItem(ResourceType::money, ToNumber(MoneyType::gold), 0)) return;
    std::string_view eventName = EarnEventName(fromType);
    if (!eventName.empty()) Report(eventName, reward, ToText(earnSource), earnSourceId);
}

void ResourceService::AddAll(const std::vector<ResourceItem>& rewards, EarnSource earnSource,
                             const std::string& earnSourceId, ResourceFromType fromType,
                             bool setupFlyResource) {
    for (const ResourceItem& reward : rewards)
        Add(reward, earnSource, earnSourceId, fromType, setupFlyResource);
}

std::vector<ResourceItem> ResourceService::Claim(EarnSource earnSource, const TakeRewards& take,
                                                 const std::string& earnSourceId) {
    std::vector<ResourceItem> rewards;
    Single<SaveFiles>().WriteTogether([&] {
        rewards = take();
        AddAll(rewards, earnSource, earnSourceId, ResourceFromType::normal, true);
    });
    return rewards;
}

void ResourceService::AddMoney(MoneyType type, int value, EarnSource earnSource,
                               const std::string& earnSourceId, ResourceFromType fromType) {
    Add({ResourceType::money, ToNumber(type), value}, earnSource, earnSourceId, fromType, false);
}

void ResourceService::Sub(const ResourceItem& cost, SpendSource spendSource,
                          const std::string& spendSourceId) {
    if (cost.ResourceType == ResourceType::money) {
        PlayerService::MoneyService().SubMoney(static_cast<MoneyType>(cost.Id), cost.Quantity, spendSource,
                                               spendSourceId, true);
        return;
    }
    const ResourceRoute* route = ResourceRoutes::Find(cost.ResourceType);
    if (route && route->Sub) {
        route->Sub(cost);
    } else {
        Report(FirebaseEventName::SPEND_RESOURCE, cost, ToText(spendSource), spendSourceId);
    }
}

void ResourceService::SubAll(const std::vector<ResourceItem>& costs, SpendSource spendSource,
                             const std::string& spendSourceId) {
    for (const ResourceItem& cost : costs) Sub(cost, spendSource, spendSourceId);
}

void ResourceService::Report(std::string_view eventName, const ResourceItem& item, std::string source,
                             const std::string& sourceId) {
    FirebaseTracker::LogSource(eventName, item, source, sourceId, std::to_string(item.Quantity),
                               fmt::format("{}", GetRemainValue(item.ResourceType, item.Id)));
}

std::vector<ResourceItem> ResourceService::GetRewardConverted(std::vector<ResourceItem>& rawRewards,
                                                              bool isAddBonus) {
    std::vector<ResourceItem> converted;
    for (ResourceItem& raw : rawRewards) {
        bool isMoney = raw.ResourceType == ResourceType::money;
        if (isMoney && isAddBonus) {
            raw.Quantity += PlayerService::MoneyService().GetFinalValueBonus(static_cast<MoneyType>(raw.Id),
                                                                             raw.Quantity);
        }
        if (raw.ResourceType == ResourceType::blue_print_random ||
            (isMoney && raw.Id == ToNumber(MoneyType::blueprint_random))) {
            for (int unit = 0; unit < raw.Quantity; ++unit) converted.push_back(DrawBlueprint());
        } else if (raw.ResourceType == ResourceType::lucky_gem_bag) {
            converted.emplace_back(ResourceType::money, ToNumber(MoneyType::gem),
                                   Single<Random>().Range(100, 501));
        } else if (raw.ResourceType == ResourceType::pet_random) {
            for (int unit = 0; unit < raw.Quantity; ++unit) {
                converted.push_back(Single<FeatureCalls>().GetRandomPetByRarity(raw.Rarity, 1));
            }
        } else {
            converted.push_back(raw);
        }
    }
    return converted;
}

std::vector<ResourceItem> ResourceService::CombineResources(const std::vector<ResourceItem>& items) {
    std::vector<ResourceItem> combined;
    for (const ResourceItem& item : items) {
        auto known = std::ranges::find(combined, item);
        if (known == combined.end()) {
            combined.push_back(item);
        } else {
            known->Quantity += item.Quantity;
        }
    }
    return combined;
}

std::vector<ResourceItem> ResourceService::GetRandomBlueSprint(int numberRan) {
    std::vector<ResourceItem> drawn;
    for (int unit = 0; unit < numberRan; ++unit) drawn.push_back(DrawBlueprint());
    return CombineResources(drawn);
}

double ResourceService::GetRemainValue(ResourceType type, int id) {
    return type == ResourceType::money ? PlayerService::MoneyService().GetMoney(static_cast<MoneyType>(id))
                                       : 0;
}

bool ResourceService::IsEnoughResource(const ResourceItem& cost) {
    return cost.ResourceType == ResourceType::money &&
           PlayerService::MoneyService().IsHaveEnoughMoney(static_cast<MoneyType>(cost.Id), cost.Quantity);
}

ResourceRarity ResourceService::GetRarity(ResourceType type, int id) {
    const auto& kinds = Single<Tables>().Load<ResourceConfigData>().itemsRarity;
    auto kind = kinds.find(type);
    if (kind == kinds.end()) return ResourceRarity::none;
    const std::vector<ItemRarityCsv>& entries = kind->second.itemsRarity;
    if (entries.size() == 1 && entries.front().id == -1) return entries.front().rarity;
    auto entry = std::ranges::find(entries, id, &ItemRarityCsv::id);
    return entry == entries.end() ? ResourceRarity::none : entry->rarity;
}
