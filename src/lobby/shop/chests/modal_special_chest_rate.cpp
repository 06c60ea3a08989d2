#include "lobby/shop/chests/modal_special_chest_rate.h"

#include "core/text/localize_service.h"
#include "lobby/shop/shop_service.h"

Task<> ModalSpecialChestRate::Initialize(const Args&) {
    const ShopConfigData& config = PlayerService::ShopService().Config();
    const GearService& gears = PlayerService::GearService();
    float percent = config.chestSpecialConfig.specialRate * 100;
    specialRateInfoDescriptionTxt->SetText(
        Localized("special_gear_rate_info_description", fmt::format("{:g}%", percent)));
    size_t count = 0;
    std::vector<GearRate> specials;
    for (GearType type : GearConfigData::Slots) {
        size_t ofType = gears.GetIdsGear(type, true).size();
        specials.push_back({type, GearRarity::legendary, percent * static_cast<float>(ofType)});
        count += ofType;
    }
    for (GearRate& special : specials) special.rate /= static_cast<float>(count);
    Show(_specialCells, *specialChestContent, specials, true);

    std::vector<GearRate> rates = config.GetWeightedList();
    std::ranges::sort(rates, std::greater(), [](const GearRate& row) {
        return std::tuple(row.gearRarity, row.rate, -ToNumber(row.gearType));
    });
    Show(_cells, *chestContent, rates, false);
    co_return;
}

void ModalSpecialChestRate::Show(Cells& cells, Object& content, const std::vector<GearRate>& rates,
                                 bool isSpecial) {
    std::vector<std::pair<GearData, float>> gears;
    for (const GearRate& row : rates) {
        std::vector<int> ids = PlayerService::GearService().GetIdsGear(row.gearType, isSpecial);
        for (int id : ids) {
            gears.push_back(
                {{.id = id, .gearType = row.gearType, .gearRarity = row.gearRarity, .isSpecial = isSpecial},
                 row.rate});
        }
    }
    cells.Fill(gears, *gearItem, content, [](GearItemInfoUI& cell, const auto& gear) {
        cell.Init(gear.first);
        cell.SetPercent(gear.second);
    });
}
