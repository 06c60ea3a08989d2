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
    border->sprite = LoadSpriteService::LoadBorderRarity(gear.gearRarity);
    gearIcon->sprite = gear.gearType == GearType::none
                           ? nullptr
                           : LoadSpriteService::LoadGearIcon(gear.id, gear.gearRarity, gear.gearType);
    specialTag->SetActive(PlayerService::GearService().IsGearSpecial(gear.id, gear.gearType));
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

// The star of special gear moves aside for the red dot.
GearItemUI& GearItemUI::ShowNoti(bool isShown) {
    constexpr float corner = -22, beside = -68;
    specialTag->Find<UiRect>()->position.x = isShown ? beside : corner;
    return Show(*noti, isShown);
}

// These two badges reach beyond the cell and its veil, so they fade instead.
GearItemUI& GearItemUI::Hide(bool isHidden) {
    constexpr float faint = 0.4f;
    for (Object* badge : {&stepHolder->GetObject(), &*specialTag}) {
        badge->Find<DrawGroup>()->alpha = isHidden ? faint : 1;
    }
    return Show(*dim, isHidden);
}

GearItemUI& GearItemUI::SetInteractable(bool value) {
    button->SetEnabled(value);  // a disabled button lets touches through to the list
    return *this;
}

GearItemUI& GearItemUI::SetClickedCallback(std::function<void()> callback) {
    _onClick = std::move(callback);
    return *this;
}

void GearItemUI::OnGearItemClicked() const {
    if (auto onClick = _onClick) {  // a copy, because the call may fill this cell anew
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
