#include "modes/campaign/shop/shop_campaign_service.h"

#include "base/random.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"

namespace {

bool IsStat(const ShopOptionConfigCsv& option) {
    return option.effectType == EffectType::stat_change || option.effectType == EffectType::base_stat_change;
}

// Stats that grow by a percentage. An extra life has a sentence instead.
bool IsShareOfStat(const ShopOptionConfigCsv& option) {
    return IsStat(option) && !option.GetEffectData(1, false).IsEffectValueNormal();
}

std::string Percent(float value) { return fmt::format("{:g}", value * 100); }

const Sprite* LoadOfRarity(std::string_view name, int id) {
    std::string rarity = PathService::LowerName(ShopCampaignService::GetRarity(id));
    return LoadSpriteService::LoadSprite(PathService::Fill(name, rarity),
                                         PathConstants::SHOP_CAMPAIGN_SPRITE_ATLAS);
}

// Returns the text for all other items. It is the same for all levels.
std::string Sentence(const ShopOptionConfigCsv& option) {
    bool isShare = option.effectType == EffectType::regen_health;
    return Localized(PathService::Fill(PathConstants::DETAIL_SHOP_CAMPAIGN_X, option.id),
                     isShare ? Percent(option.limitBaseValue) : fmt::format("{:g}", option.limitBaseValue));
}

}

const ShopCampaignCsv& ShopCampaignService::Config() { return Single<Tables>().Load<ShopCampaignCsv>(); }

// ---- goods ----

std::vector<ShopCampaignData> ShopCampaignService::GetListCanUpgrade() {
    const CampaignService& campaign = PlayerService::CampaignService();
    std::vector<ShopCampaignData> offers;
    for (const ShopOptionConfigCsv& option : Config().shopOptionConfig) {
        int currentLevel = 0;
        if (!campaign.CanUpgradeShopItem(option, currentLevel)) continue;
        int next = currentLevel + 1;
        bool isLevelMax = option.levelMax >= 0 && next >= option.levelMax;
        offers.push_back({option.id, next, campaign.CurrentWave(), isLevelMax});
    }
    return offers;
}

std::vector<ShopCampaignData> ShopCampaignService::GetRandomListShop(int& numberShopCanUpgrade) {
    std::vector<ShopCampaignData> offer = GetListCanUpgrade();
    numberShopCanUpgrade = static_cast<int>(offer.size());
    Single<Random>().Shuffle(offer);
    auto isCommon = [](const ShopCampaignData& data) { return GetRarity(data.ShopId) == RarityEnum::COMMON; };
    auto special = std::ranges::find_if_not(offer, isCommon);
    std::optional<ShopCampaignData> rare;
    if (special != offer.end()) rare = *special;
    std::erase_if(offer, std::not_fn(isCommon));
    offer.resize(std::min(offer.size(), static_cast<size_t>(std::max(Config().indexItemShopShow - 1, 0))));
    if (rare) offer.push_back(*rare);
    Single<Random>().Shuffle(offer);
    return offer;
}

std::vector<EffectData> ShopCampaignService::GetTotalOwnedEffect() {
    std::vector<EffectData> effects;
    for (const auto& [id, bought] : PlayerService::CampaignService().GetAllOwnedShop()) {
        if (Option(id).isInfinityAdd) effects.push_back(Config().GetEffectData(id, bought.Level, true));
    }
    return effects;
}

// The first merchant of a run sells the cheapest item for 25 gold at most: players who pack every weapon
// arrive with little gold.
bool ShopCampaignService::IsWelcomeOffer(int id) {
    const CampaignService& campaign = PlayerService::CampaignService();
    const std::vector<ShopCampaignData>& offer = campaign.ShopOffer();
    auto cost = [](const ShopCampaignData& data) { return Option(data.ShopId).cost; };
    return campaign.CurrentWave() == CampaignService::Config().waveToShop + 1 && !offer.empty() &&
           std::ranges::min_element(offer, {}, cost)->ShopId == id;
}

int ShopCampaignService::GetCostToBuyItem(int id) {
    constexpr int welcome = 25;
    int cost = IsWelcomeOffer(id) ? std::min(Option(id).cost, welcome) : Option(id).cost;
    const auto& hero = PlayerService::CampaignService().currentPlayer;
    float discount = hero ? hero->CharacterBuffSpecialStatsBridge->bonuses.DiscountShopCampaign : 0;
    return UtilityGame::ToInt(static_cast<float>(cost) * (1 - std::clamp(discount, 0.0f, 1.0f)));
}

// ---- texts and pictures ----

std::string ShopCampaignService::GetNameShopItem(int id) {
    return Localized(PathService::Fill(PathConstants::NAME_SHOP_CAMPAIGN_X, id));
}

std::optional<StatType> ShopCampaignService::FindStat(int id) {
    const ShopOptionConfigCsv& option = Option(id);
    return IsStat(option) ? std::optional(static_cast<StatType>(option.effectTargetId)) : std::nullopt;
}

std::string ShopCampaignService::GetDetailShopItem(int id, int level) {
    const ShopOptionConfigCsv& option = Option(id);
    if (!IsShareOfStat(option)) return Sentence(option);
    return fmt::format("<b><size=130%><color=#A4BA87>+{}%</color></size></b> \n<size=80%>{}% => {}%</size>",
                       Percent(GetEffectShop(id, level).effectValue),
                       Percent(option.GetEffectValueByLevel(level - 1)),
                       Percent(option.GetEffectValueByLevel(level)));
}

std::string ShopCampaignService::GetGain(int id, int level) {
    if (!IsShareOfStat(Option(id))) return GetNameShopItem(id);
    return fmt::format("{} +{}%", Localized(ToText(*FindStat(id))),
                       Percent(GetEffectShop(id, level).effectValue));
}

std::string ShopCampaignService::GetDetailShopItemInfo(int id, int level) {
    const ShopOptionConfigCsv& option = Option(id);
    if (!IsShareOfStat(option)) return Sentence(option);
    return fmt::format("{} +{}%", Localized(ToText(*FindStat(id))),
                       Percent(option.GetEffectValueByLevel(level)));
}

const Sprite* ShopCampaignService::LoadBgShopCampaign(int id) {
    return LoadOfRarity(PathConstants::BG_ITEM_SHOP_X, id);
}

const Sprite* ShopCampaignService::LoadHolderBgShopCampaign(int id) {
    return LoadOfRarity(PathConstants::HOLDER_BG_SHOP_X, id);
}

const Sprite* ShopCampaignService::LoadDecorShopCampaign(int id) {
    return LoadOfRarity(PathConstants::DECOR_SHOP_X, id);
}

const Sprite* ShopCampaignService::GetIconShopSkill(int id) {
    const ShopOptionConfigCsv& option = Option(id);
    return LoadSpriteService::LoadSprite(
        IsStat(option) ? ToText(static_cast<StatType>(option.effectTargetId)) : ToText(option.effectType),
        PathConstants::SHOP_CAMPAIGN_SPRITE_ATLAS);
}
