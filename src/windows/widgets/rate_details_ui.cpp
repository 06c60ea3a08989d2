#include "windows/widgets/rate_details_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"

void RateUI::InitRate(std::string itemName, float rate, ResourceRarity rarity) {
    txtItemName->SetText(std::move(itemName));
    txtRate->SetText(UtilityGame::ToStatString(rate));
    imgRate->sprite = LoadSpriteService::LoadItemRateRarity(rarity);
}

void RateDetailsUI::Bind() {
    for (auto& row : rates) {
        _rows.push_back(row.Get());
        row->GetObject().SetActive(false);
    }
}

void RateDetailsUI::Init(std::span<const RateItem> items) {
    while (_rows.size() < items.size()) {
        Object& last = _rows.back()->GetObject();
        _rows.push_back(InstantiateCopy(last, *last.Parent()).Find<RateUI>());
    }
    for (size_t index = 0; index < _rows.size(); ++index) {
        bool isUsed = index < items.size();
        _rows[index]->GetObject().SetActive(isUsed);
        if (!isUsed) continue;
        const RateItem& item = items[index];
        _rows[index]->InitRate(LocalizeService::GetLocalizeResourceName(item.Type, item.Id, item.Rarity),
                               item.Rate, item.Rarity);
    }
}
