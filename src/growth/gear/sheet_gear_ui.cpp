#include "growth/gear/sheet_gear_ui.h"

#include "base/collection_extension.h"
#include "core/assets/asset_loader_service.h"
#include "core/assets/load_sprite_service.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "growth/heroes/hero_service.h"
#include "windows/service/ui_service.h"

void BlueprintItemUI::Load() {
    icon->sprite = LoadSpriteService::LoadGearBlueprint(gearType);
    int owned = PlayerService::MoneyService().GetMoney(GearUtils::GetMoneyTypeByGearType(gearType));
    amount->SetText(std::to_string(owned));
}

Task<> SheetGearUI::Initialize(const Args&) {
    ownedGears->SetDelegate(*this);
    WorldMessenger::Listen<EarnGearMessage>(*this, &SheetGearUI::ReloadUI);
    WorldMessenger::Listen<MergeGearMessage>(*this, &SheetGearUI::ReloadUI);
    WorldMessenger::Listen<EquipGearMessage>(*this, &SheetGearUI::ReloadUI);
    WorldMessenger::Listen<UnequipGearMessage>(*this, &SheetGearUI::ReloadUI);
    WorldMessenger::Listen<UpgradeGearMessage>(*this, &SheetGearUI::ReloadUI);
    WorldMessenger::Listen<RecycleGearMessage>(*this, &SheetGearUI::ReloadUI);
    WorldMessenger::Listen<ChangeHeroMessage>(*this, &SheetGearUI::ReloadUI);
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        _isMoneyOld |=
            change.Type == MoneyType::enhance_stone ||
            (change.Type >= MoneyType::blueprint_helmet && change.Type <= MoneyType::blueprint_spell_book);
    });
    combineBtn->onClick.Listen(*this,
                               [] { UIService::OpenModalAsync(ModalType::modal_gear_combine).Forget(); });
    quickEquipBtn->onClick.Listen(*this, [] {
        bool isBetter = PlayerService::GearService().QuickEquip();
        if (!isBetter) UIService::ShowToastNotification(Localized("best_gear_worn"));
    });
    co_return;
}

void SheetGearUI::Update(float) {
    if (_isDirty) {
        LoadUI();
    } else if (_isMoneyOld) {
        LoadMoney();
    }
}

void SheetGearUI::LoadUI() {
    _isDirty = false;
    const GearService& service = PlayerService::GearService();
    _gears = service.GetOwnedGears();
    std::erase_if(_gears, [&](const auto& gear) { return gear == service.GetEquippedGear(gear->GearType); });
    CollectionExtension::SortBy(_gears, [](const OwnedGear& gear) {
        return std::tuple(-ToNumber(gear->GearRarity), -gear->GearRarityValue, !gear->IsSpecial(),
                          gear->GearType, gear->GearId);
    });
    ownedGears->Reload(ownedGears->ScrollPosition());
    empty->SetActive(_gears.empty());
    for (auto& slot : slots) LoadSlot(*slot);
    combineBtn->SetNoti(service.IsGearMergeable());
    quickEquipBtn->SetNoti(service.CanEquipItemHighest());
    LoadMoney();
    AssetLoaderService::LoadSkeletonDataAssetHero(PlayerService::HeroService().GetHeroEquipped(), *hero);
}

void SheetGearUI::LoadSlot(GearItemUI& slot) {
    const GearService& service = PlayerService::GearService();
    GearType gearType = slot.gearType;
    OwnedGear equipped = service.GetEquippedGear(gearType);
    slot.Init(equipped).SetLevelText(Localized("lv_x", service.GetGearLevel(gearType)));
    slot.SetClickedCallback([equipped, gearType] {
        equipped ? UIService::OpenModalAsync(ModalType::modal_gear_detail, Args(equipped)).Forget()
                 : UIService::OpenModalAsync(ModalType::modal_list_gear, Args(gearType)).Forget();
    });
}

void SheetGearUI::LoadMoney() {
    _isMoneyOld = false;
    const GearService& service = PlayerService::GearService();
    for (auto& blueprint : blueprints) blueprint->Load();
    for (auto& slot : slots) {
        OwnedGear equipped = service.GetEquippedGear(slot->gearType);
        slot->ShowNoti(equipped ? service.CanUpgradeGear(equipped, slot->gearType)
                                : service.CanEquip(slot->gearType));
    }
}

void SheetGearUI::GetCellView(Object& row, int dataIndex) {
    size_t index = static_cast<size_t>(dataIndex) * GearRowUI::COLUMNS;
    for (GearItemUI* cell : row.Find<GearRowUI>()->Show(dataIndex, static_cast<int>(_gears.size()))) {
        const OwnedGear& gear = _gears[index++];
        cell->Init(gear).ShowNoti(PlayerService::GearService().CanUpgradeGear(gear, gear->GearType));
    }
}

GearItemUI* SheetGearUI::FirstItem() const {
    const Object* row = ownedGears->FindRow(0);
    for (GearItemUI* cell : row ? row->FindAll<GearItemUI>() : std::vector<GearItemUI*>()) {
        if (cell->GetObject().IsActive()) return cell;
    }
    return nullptr;
}

UiRect* SheetGearUI::PosItemTut() const {
    GearItemUI* first = FirstItem();
    return first ? first->GetObject().Find<UiRect>() : nullptr;
}
