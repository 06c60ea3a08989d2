#include "growth/gear/gear_item_ui.h"

#include "core/assets/load_sprite_service.h"
#include "windows/service/ui_service.h"

void GearItemUI::Created() {
    button->onClick.Listen(*this, [this] { OnGearItemClicked(); });
}

GearItemUI& GearItemUI::Init(const OwnedGear& playerGear) {
    Init(playerGear ? std::optional(playerGear->ToGearData()) : std::nullopt);
    _playerGear = playerGear;
    return *this;
}

GearItemUI& GearItemUI::Init(const std::optional<GearData>& gearData) {
    _playerGear = nullptr;
    GearData gear = gearData.value_or(GearData{0, gearType, GearRarity::none, 0, false});
    gearType = gear.gearType;
    border->sprite = LoadSpriteService::LoadBorderRarity(gear.gearRarity);
    gearIcon->sprite = gearType == GearType::none
                           ? nullptr
                           : LoadSpriteService::LoadGearIcon(gear.id, gear.gearRarity, gearType);
    specialTag->SetActive(PlayerService::GearService().IsGearSpecial(gear.id, gearType));
    stepHolder->GetObject().SetActive(gear.gearRarityValue > 0);
    stepHolder->sprite = LoadSpriteService::LoadHolderLevelRarity(gear.gearRarity);
    stepText->SetText(fmt::format("+{}", gear.gearRarityValue));
    return SetLevelText("").ShowNoti(false).SetSelected(false).Hide(false);
}

GearItemUI& GearItemUI::SetLevelText(std::string text) {
    levelHolder->SetActive(!text.empty());
    levelText->SetText(std::move(text));
    return *this;
}

GearItemUI& GearItemUI::SetInteractable(bool value) {
    button->SetEnabled(value);  // the finger goes through to the list
    return *this;
}

GearItemUI& GearItemUI::SetClickedCallback(std::function<void()> callback) {
    _onClick = std::move(callback);
    return *this;
}

void GearItemUI::OnGearItemClicked() const {
    if (auto onClick = _onClick) {  // which may fill the cell anew
        onClick();
    } else if (_playerGear) {
        UIService::OpenModalAsync(ModalType::modal_gear_detail, Args(_playerGear)).Forget();
    } else {
        LogHelper::Log("PlayerGear is null");
    }
}

std::vector<GearItemUI*> GearRowUI::Show(int row, int count) {
    int inRow = std::clamp(count - row * COLUMNS, 0, COLUMNS);
    return _cells.Show(static_cast<size_t>(inRow), *cell, GetObject());
}
