#include "lobby/shop/chests/modal_chest_rate.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "growth/gear/gear_service.h"
#include "lobby/shop/shop_service.h"

namespace {

// With two decimals at most.
std::string ToPercent(float rate) { return fmt::format("{:g}%", std::nearbyint(rate * 10'000) / 100); }

}

void GearRateReviewUI::FillData(const ChestRate& data) {
    itemReward->SetData(data.item);
    itemReward->ShowHolderQuantity(data.item.resourceValue > 0);
    txtRate->SetText(ToPercent(data.rate));
}

void ChestRateItem::FillData(ResourceRarity rarity, const std::vector<ChestRate>& rates) {
    bool isOther = rarity == ResourceRarity::none;
    float total = 0;
    for (const ChestRate& row : rates) total += row.rate;
    rarityName->SetText(Localized(isOther ? "other" : ToText(rarity)));
    rateTxt->SetText(Localized("gear_rate_info_description", ToPercent(total)));
    holderTitle->sprite = LoadSpriteService::LoadInfoRarity(
        isOther ? GearRarity::common : GearUtils::GetGearRarityByResourceRarity(rarity));
    ShowCells(rates);
}

void ChestRateItem::FillDataSpecialGear(float specialRate) {
    std::vector<ChestRate> rates;
    for (GearType gearType : GearConfigData::Slots) {
        for (int id : PlayerService::GearService().GetIdsGear(gearType, true)) {
            ResourceType type = GearUtils::GetResourceTypeByGearType(gearType);
            rates.push_back({{type, id, 0, ResourceRarity::legendary, 0}, 0});
        }
    }
    for (ChestRate& row : rates) row.rate = specialRate / static_cast<float>(rates.size());
    rateTxt->SetText(Localized("special_gear_rate_info_description", ToPercent(specialRate)));
    ShowCells(rates);
}

void ChestRateItem::ShowCells(const std::vector<ChestRate>& rates) {
    _cells.Fill(rates, *gearRate, *posInfoRewards,
                [](GearRateReviewUI& cell, const ChestRate& row) { cell.FillData(row); });
}

Task<> ModalChestRate::Initialize(const Args& args) {
    const ShopConfigData& config = PlayerService::ShopService().Config();
    const bool* isSpecial = args.Find<bool>(0);
    const ChestType* wanted = args.Find<ChestType>(1);
    ChestType chestType = wanted ? *wanted : ChestType::SILVER;
    bool isOfSpecial = isSpecial && *isSpecial;
    chestName->SetText(Localized(isOfSpecial                    ? "chest_special"
                                 : chestType == ChestType::GOLD ? "chest_gold"
                                                                : "chest_silver"));
    rateSpecial->GetObject().SetActive(isOfSpecial);
    if (isOfSpecial) rateSpecial->FillDataSpecialGear(config.chestSpecialConfig.specialRate);
    ChestRates found = isOfSpecial ? config.GetWeightedListSpecial() : config.GetWeightedList(chestType);
    std::vector<std::pair<ResourceRarity, std::vector<ChestRate>>> rates(found.begin(), found.end());
    std::ranges::sort(rates, std::greater(), [](const auto& row) { return row.first; });
    _rows.Fill(rates, *rateItem, *container,
               [](ChestRateItem& row, const auto& data) { row.FillData(data.first, data.second); });
    scrollRect->SetVerticalPosition(1);
    co_return;
}
