#include "modes/campaign/screen/modal_stat_campaign.h"

#include "base/messenger.h"
#include "core/text/stat_utils.h"
#include "economy/rewards/preview_service.h"
#include "modes/campaign/campaign_messages.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/campaign/shop/shop_campaign_service.h"
#include "windows/service/ui_service.h"
#include "words/stat_constant.h"

// ---- a stat ----

void StatInfoCampaign::FillData(StatType type, float valueInfo, float valueIncrease) {
    float parts = StatConstant::IsShownByPercent(type) ? 100 : 1;  // the preview shows whole numbers, too
    StatInfoUI::FillData(type, std::round((valueInfo + valueIncrease) * parts) / parts);
    std::string text = StatUtils::GetValueText(type, valueInfo);
    if (valueIncrease > 0)
        text += fmt::format(" <color=#BAE85C>+{}</color>", StatUtils::GetValueText(type, valueIncrease));
    txtValueStat->SetText(text);
}

// ---- a purchase ----

namespace {

ResourceRarity RarityOf(int idShop) {
    switch (ShopCampaignService::GetRarity(idShop)) {
        case RarityEnum::EPIC: return ResourceRarity::epic;
        case RarityEnum::RARE: return ResourceRarity::rare;
        default: return ResourceRarity::common;
    }
}

// Returns what the purchase adds to a stat; empty if it has another effect.
StatData IncreaseOf(const ShopCampaignData& purchase, const CharacterStatsBridge& hero) {
    const ShopOptionConfigCsv& option = ShopCampaignService::Config().shopOptionConfig.Get(purchase.ShopId);
    bool isBaseStat = option.effectType == EffectType::base_stat_change;
    if (!isBaseStat && option.effectType != EffectType::stat_change) return {};
    auto stat = static_cast<StatType>(option.effectTargetId);
    float value = option.GetEffectValueByLevel(purchase.Level);
    if (StatConstant::IsShownByPercent(stat)) return {stat, value};
    return {stat, value * (isBaseStat ? hero.GetStat(stat) : hero.BaseStats().GetStat(stat))};
}

}

void ShopCampaignInfoUI::FillData(int id, int level) {
    iconShopCampaign->sprite = ShopCampaignService::GetIconShopSkill(id);
    int levels = std::max(ShopCampaignService::GetLevelMaxShopItem(id), 1);
    for (int star = 0; auto& picture : starLevel) {
        picture->GetObject().SetActive(star < levels);
        picture->SetSprite(level > star++ ? "ui/star_on" : "ui/star_off");
    }
    infoBtn->onClick.Listen(*this, [this, id, level] { ShowInfo(id, level); });
}

void ShopCampaignInfoUI::ShowInfo(int id, int level) const {
    PreviewService::ShowPreview(ShopCampaignService::GetNameShopItem(id),
                                ShopCampaignService::GetDetailShopItemInfo(id, level),
                                iconShopCampaign->sprite, *infoBtn->GetObject().Find<UiRect>(), RarityOf(id));
}

// ---- the window ----

Task<> ModalStatCampaign::Initialize(const Args&) {
    const CampaignService& campaign = PlayerService::CampaignService();
    BindQuit(*btnExitCampaign);
    btnExitCampaign->GetObject().SetActive(!campaign.IsLevelTutorial());
    std::vector<ShopCampaignData> bought;
    for (const auto& [id, purchase] : campaign.GetAllOwnedShop()) bought.push_back(purchase);
    std::ranges::sort(bought, {}, &ShopCampaignData::ShopId);
    ShowPurchases(bought);
    ShowStats(bought);
    co_return;
}

void ModalStatCampaign::ShowPurchases(const std::vector<ShopCampaignData>& bought) {
    emptyShopCampaign->SetActive(bought.empty());
    contentShopCampaign->SetActive(!bought.empty());
    scrollRectShopCampaignInfo->canScroll = static_cast<int>(bought.size()) > numberShopLarge;
    _purchases.Fill(
        bought, *shopCampaignInfoUI, *rotShopCampaignInfo,
        [](auto& row, const ShopCampaignData& purchase) { row.FillData(purchase.ShopId, purchase.Level); });
}

void ModalStatCampaign::ShowStats(const std::vector<ShopCampaignData>& bought) {
    const Handle<PlayerBridge>& player = PlayerService::CampaignService().currentPlayer;
    if (!player) return;
    const CharacterStatsBridge& hero = *player->CharacterStatsBridge;
    Stats increase;
    for (const ShopCampaignData& purchase : bought) {
        StatData added = IncreaseOf(purchase, hero);
        increase.AddStat(added.statType, added.valueType);
    }
    _stats.Fill(StatConstant::StatTypeViewSimplified, *statInfoUI, *rotStatInfo,
                [&](auto& row, StatType stat) {
                    float added = increase.GetStat(stat);
                    row.FillData(stat, hero.GetStat(stat) - added, added);
                });
}

void ModalStatCampaign::Quit() {
    UIService::CloseAllModals();
    WorldMessenger::Pub(CloseCampaignMessage());
    WorldMessenger::Pub(FailCampaignMessage());
}
