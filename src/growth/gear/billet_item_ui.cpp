#include "growth/gear/billet_item_ui.h"

#include "core/assets/load_sprite_service.h"

void BilletItemUI::Created() {
    button->onClick.Listen(*this, [this] {
        if (auto onClick = _onClick) onClick();
    });
}

BilletItemUI& BilletItemUI::Init(const PlayerBillet& targetBillet) {
    holder->sprite = LoadSpriteService::LoadHolderRarity(targetBillet.BilletRarity);
    icon->sprite = LoadSpriteService::LoadBilletIcon(targetBillet);
    return SetBilletAmount(std::to_string(targetBillet.BilletAmount)).SetSelected(false).Hide(false);
}

BilletItemUI& BilletItemUI::SetBilletAmount(std::string text) {
    amount->SetText(std::move(text));
    return *this;
}

BilletItemUI& BilletItemUI::SetSelected(bool isShown) {
    selected->SetActive(isShown);
    return *this;
}

BilletItemUI& BilletItemUI::Hide(bool isShown) {
    dim->SetActive(isShown);
    return *this;
}

BilletItemUI& BilletItemUI::SetInteractable(bool value) {
    button->SetEnabled(value);
    return *this;
}

BilletItemUI& BilletItemUI::SetClickedCallback(std::function<void()> callback) {
    _onClick = std::move(callback);
    return *this;
}
