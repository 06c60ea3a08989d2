// Grants what the player has paid for.
#include "economy/rewards/resource_routes.h"
#include "economy/rewards/resource_service.h"
#include "lobby/shop/shop_service.h"
#include "modes/campaign/run/campaign_service.h"
#include "windows/service/ui_service.h"

namespace {

bool IsMissing(const void* row, const std::string& gameProductId) {
    if (!row) LogHelper::LogErrorFormat("[IAP]: Purchase failed! {} not found!", gameProductId);
    return !row;
}

}

// Grants all rewards, or none if one of them cannot be granted.
bool ShopService::Give(const std::string& gameProductId, const std::vector<ResourceItem>& rewards,
                       EarnSource earnSource) {
    if (!std::ranges::all_of(rewards, ResourceRoutes::CanGrant)) return false;
    ResourceService::AddAll(rewards, earnSource, gameProductId, ResourceFromType::iap, true);
    UIService::ShowRewards(rewards).Forget();
    return true;
}

void ShopService::OnPurchase(const std::string& gameProductId, PackResetType packResetType) {
    _playerData->AddProductBought(gameProductId);
    if (packResetType == PackResetType::daily) _playerData->AddProductBoughtResetByDay(gameProductId, 1);
    SavePlayerCollection();
}

bool ShopService::OnPurchaseBundle(const std::string& gameProductId) {
    const BundlePackCsv* bundle = Config().TryGetBundlePackCsv(gameProductId);
    if (IsMissing(bundle, gameProductId)) return false;
    std::vector<ResourceItem> rewards = GetRewards(*bundle);
    if (!Give(gameProductId, ResourceService::GetRewardConverted(rewards, true))) return false;
    OnPurchase(gameProductId, bundle->packResetType);
    if (!CanBuyBundle(gameProductId, bundle->packResetType, bundle->limitedBuy)) {
        OnPackFinishedWatch(bundle->packType);
    }
    WorldMessenger::Pub(ShopBundlePurchasedMessage{gameProductId});
    return true;
}

bool ShopService::OnPurchaseGem(const std::string& gameProductId) {
    const ShopBuyGemCsv* pack = Config().TryGetShopBuyGem(gameProductId);
    if (IsMissing(pack, gameProductId)) return false;
    if (!Give(gameProductId, {{ResourceType::money, ToNumber(MoneyType::gem), pack->gemQuantity}}))
        return false;
    OnPurchase(gameProductId, PackResetType::none);
    WorldMessenger::Pub(*pack);
    return true;
}

bool ShopService::OnPurchaseLevelPack() {
    const LevelPackCsv& pack = Config().levelPackConfig;
    if (!Give(pack.gameProductId, pack.GetRewards())) return false;
    _playerData->BoughtLevelPack(PlayerService::CampaignService().GetLevelPassMax());
    OnPurchase(pack.gameProductId, PackResetType::none);
    WorldMessenger::Pub(ShopPurchaseLevelPack());
    WorldMessenger::Pub(ShopBundlePurchasedMessage{pack.gameProductId});
    return true;
}

bool ShopService::OnPurchaseGearPack() {
    const GearPackCsv& pack = Config().gearPackConfig;
    std::vector<ResourceItem> rewards = pack.GetRewards();
    rewards = ResourceService::CombineResources(ResourceService::GetRewardConverted(rewards, true));
    if (!Give(pack.gameProductId, rewards)) return false;
    OnPurchase(pack.gameProductId, PackResetType::daily);
    WorldMessenger::Pub(ShopPurchaseGearPack());
    return true;
}

bool ShopService::OnPurchaseDungeonPack() {
    const DungeonPackCsv& pack = Config().dungeonPackConfig;
    if (!Give(pack.gameProductId, pack.GetRewards())) return false;
    OnPurchase(pack.gameProductId, PackResetType::daily);
    WorldMessenger::Pub(ShopPurchaseDungeonPack());
    return true;
}

bool ShopService::OnPurchaseSuppliesPack(const std::string& gameProductId) {
    const SuppliesPackCsv* pack = FindSuppliesPack(gameProductId);
    if (IsMissing(pack, gameProductId)) return false;
    std::vector<ResourceItem> rewards = pack->GetRewards();
    rewards = ResourceService::GetRewardConverted(rewards, true);
    if (!Give(gameProductId, rewards, EarnSource::supplies_pack)) return false;
    WorldMessenger::Pub(ShopPurchasedSuppliesPackMessage());
    return true;
}
