#include "lobby/shop/chests/modal_special_chest_pick.h"

#include "core/assets/load_sprite_service.h"
#include "core/assets/path_service.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "growth/gear/gear_service.h"
#include "lobby/shop/shop_service.h"
#include "windows/service/ui_service.h"

void ChestPickItem::Created() {
    btn->onClick.Listen(*this, [this] { _callback(*this); });
    infoBtn->onClick.Listen(
        *this, [this] { UIService::OpenModalAsync(ModalType::modal_gear_info, Args(_gearData)).Forget(); });
}

void ChestPickItem::Init(int gearId, GearType gearType, std::function<void(ChestPickItem&)> callback) {
    _gearData = {.id = gearId, .gearType = gearType, .gearRarity = GearRarity::legendary, .isSpecial = true};
    _callback = std::move(callback);
    icon->sprite = LoadSpriteService::LoadSprite(fmt::format("{}_{}", ToText(gearType), gearId),
                                                 PathConstants::ICON_GEAR_SPECIAL_PICK);
    itemName->SetText(
        Localized(PathService::Fill(GearUtils::GetLocalizeCostantByGearType(gearType), gearId)));
    selected->SetActive(false);
}

Task<> ModalSpecialChestPick::Initialize(const Args&) {
    std::vector<std::pair<int, GearType>> gears;
    for (GearType gearType : GearConfigData::Slots) {
        for (int id : PlayerService::GearService().GetIdsGear(gearType, true))
            gears.emplace_back(id, gearType);
    }
    _items.Fill(gears, *chestPickItem, *chestPickContent, [this](ChestPickItem& item, const auto& gear) {
        item.Init(gear.first, gear.second, [this](ChestPickItem& chosen) { Select(chosen); });
    });
    btnClaim->SetInteractable(false);
    btnClaim->onClick.Listen(*this, [this] { OnClickedClaim(); });
    co_return;
}

void ModalSpecialChestPick::Select(ChestPickItem& item) {
    _selectedItem = &item;
    for (ChestPickItem* each : _items.All()) each->selected->SetActive(each == &item);
    btnClaim->SetInteractable(true);
}

namespace {

// Closes this window before the reward opens.
Task<> CloseAndClaim(GearData gear) {
    co_await UIService::CloseModalAsync();
    PlayerService::ShopService().ClaimGuaranteedGear(gear);
}

}

void ModalSpecialChestPick::OnClickedClaim() {
    if (!_selectedItem) return;
    btnClaim->SetInteractable(false);
    CloseAndClaim(std::exchange(_selectedItem, nullptr)->Gear()).Forget();
}
