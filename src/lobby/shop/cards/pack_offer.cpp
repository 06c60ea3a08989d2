#include "lobby/shop/cards/pack_offer.h"

#include "economy/store/iap_confirm_service.h"
#include "lobby/shop/shop_service.h"

namespace {

const IAPProductCsv* FindProduct(const std::string& gameProductId) {
    return Single<Tables>().Load<IAPProductsData>().TryGetProductData(gameProductId);
}

std::string ToBonus(const std::string& percent) { return percent.empty() ? "" : percent + "%"; }

}

PackOffer PackOffer::Of(PackType packType) {
    const ShopConfigData& config = Shop().Config();
    switch (packType) {
        case PackType::LEVEL_PACK: {
            const LevelPackCsv& pack = config.levelPackConfig;
            return {pack.gameProductId, pack.GetRewardRows(), ""};
        }
        case PackType::GEAR: {
            const GearPackCsv& pack = config.gearPackConfig;
            return {pack.gameProductId, pack.resourceItems, ToBonus(pack.bonusValue)};
        }
        case PackType::KEY_DUNGEON:
            return {config.dungeonPackConfig.gameProductId, config.dungeonPackConfig.resourceItems, ""};
        default: {
            const BundlePackCsv& pack = config.GetBundlePackCsvByType(packType);
            std::string bonus = pack.bonusReward > 0 ? std::to_string(pack.bonusReward) : "";
            return {pack.gameProductId, pack.resourceItems, ToBonus(bonus)};
        }
    }
}

bool PackOffer::IsShown(PackType packType) {
    if (Shop().Config().IsPackDuration(packType)) return Shop().CanShowDurationPack(packType);
    const IAPProductCsv* product = FindProduct(Of(packType).gameProductId);
    return IsSoldOut(packType) || (product && IAPConfirmService::CanBuy(*product));
}

bool PackOffer::IsSoldOut(PackType packType) {
    return !Shop().Config().IsPackDuration(packType) && Shop().IsUnlockPack(packType) &&
           Shop().GetNumberBought(Of(packType).gameProductId, PackResetType::daily) > 0;
}

TimeSpan PackOffer::GetTimeLeft(PackType packType) {
    if (IsSoldOut(packType)) return TimeService::GetTimeRemainEndOfDay();
    return Shop().CanShowDurationPack(packType) ? Shop().GetDurationPackDuration(packType) : TimeSpan();
}

std::string PackOffer::GetName() const {
    const IAPProductCsv* product = FindProduct(gameProductId);
    return product ? IAPConfirmService::GetName(*product) : "";
}
