#include "growth/gear/modal_gear_list.h"

#include "base/collection_extension.h"
#include "core/text/localize_service.h"
#include "growth/gear/billet_item_ui.h"
#include "windows/service/ui_service.h"

Task<> ModalGearListUI::Initialize(const Args& args) {
    auto [gearType] = args.Read<GearType>();
    title->SetText(Localized(ToText(gearType)));
    _gears = PlayerService::GearService().GetOwnedGears(gearType);
    CollectionExtension::SortBy(_gears, [](const OwnedGear& gear) {
        return std::tuple(-ToNumber(gear->GearRarity), -gear->GearRarityValue, gear->GearId);
    });
    empty->SetActive(_gears.empty());
    list->SetDelegate(*this);
    list->Reload();
    co_return;
}

void ModalGearListUI::GetCellView(Object& row, int dataIndex) {
    size_t index = static_cast<size_t>(dataIndex) * GearRowUI::COLUMNS;
    for (GearItemUI* cell : row.Find<GearRowUI>()->Show(dataIndex, static_cast<int>(_gears.size()))) {
        OwnedGear gear = _gears[index++];
        cell->Init(gear).SetClickedCallback([this, gear] {
            PlayerService::GearService().EquipGear(gear);
            UIService::CloseModal(GetObject());
        });
    }
}

Task<> ModalGearRecycle::Initialize(const Args& args) {
    std::tie(_gear) = args.Read<OwnedGear>();
    GearRecycleCsv row = PlayerService::GearService().GetRecycleCsv(_gear->GetGearRarityInfo());
    source->Init(_gear).SetInteractable(false);
    gearLeft
        ->Init(GearData{_gear->GearId, _gear->GearType, row.gearRecycle.rarity, row.gearRecycle.rarityValue})
        .SetLevelText(fmt::format("x {}", row.gearRecycle.amount))
        .SetInteractable(false);
    PlayerBillet billets(row.billetRecycle.rarity, _gear->GearType, row.billetRecycle.amount);
    billetsLeft->GetObject().SetActive(billets.BilletAmount > 0);
    billetsLeft->Init(billets)
        .SetBilletAmount(fmt::format("x {}", billets.BilletAmount))
        .SetInteractable(false);
    downgradeBtn->onClick.Listen(*this, [this] { OnDowngradeClicked(); });
    co_return;
}

void ModalGearRecycle::OnDowngradeClicked() {
    std::vector<ResourceItem> left = PlayerService::GearService().DowngradeGear(_gear);
    if (left.empty()) return;
    UIService::CloseAllModals();
    UIService::OpenModalAsync(ModalType::modal_show_rewards, Args(left, Localized("downgrade_title")))
        .Forget();
}
