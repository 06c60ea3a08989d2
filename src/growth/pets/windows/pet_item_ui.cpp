#include "growth/pets/windows/pet_item_ui.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "engine/tween.h"

void PetItemUI::Created() {
    selectBtn->onClick.Listen(*this, [this] { onSelected.Raise(); });
}

void PetItemUI::Initialize(int petId) {
    PetId = petId;
    SetSelected(false);
    icon->sprite = LoadSpriteService::LoadPetIcon(petId);
    holderRarity->sprite =
        LoadSpriteService::LoadHolderRarity(PlayerService::PetService().GetPetRarity(petId));
    ReloadData();
}

void PetItemUI::PlayAnim(float duration) {
    Single<Tweens>().KillAll(GetObject());
    canvasGroup->canTouch = false;
    canvasGroup->alpha = 0;
    TweenValue(Life(), 0.0f, 1.0f, duration, [this](float alpha) { canvasGroup->alpha = alpha; })
        .SetEase(Ease::in_cubic)
        .OnComplete([this] { canvasGroup->canTouch = true; });
}

void PetItemUI::ReloadData() {
    const PetService& pets = PlayerService::PetService();
    levelTxt->SetText(Localized(LocalizeConstant::LV_X, pets.GetPetLevel(PetId)));
    notiObj->SetActive(pets.CanShowPetNotify(PetId));
    holderStatusTxt->SetActive(pets.IsEquipped(PetId));
}

Task<> PetGridUI::LoadOwnedPetsUI(bool isShowAnim) {
    constexpr float appearTime = 0.15f;
    int load = ++_load;
    std::vector<const PlayerPet*> pets = PlayerService::PetService().GetPetsOwned();
    std::ranges::sort(pets, std::greater(), &PlayerPet::PetId);
    _shown = _items.Show(pets.size(), *petItemUI, *parent);
    for (int index = 0; index < std::ssize(_shown); ++index) {
        PetItemUI& item = *_shown[index];
        item.Initialize(pets[index]->PetId);
        item.onSelected.Listen(*this, [this, index] {
            Select(index);
            onSelected.Raise(index);
        });
        item.canvasGroup->alpha = isShowAnim ? 0 : 1;
    }
    Select(_petIndex);
    if (!isShowAnim) co_return;
    for (PetItemUI* item : std::vector(_shown)) {
        if (load != _load) co_return;
        item->PlayAnim(appearTime);
        co_await NextFrame(Life());
    }
}

void PetGridUI::ReloadData() {
    for (PetItemUI* item : _shown) item->ReloadData();
}

void PetGridUI::ReloadPet(int petId) {
    for (PetItemUI* item : _shown) {
        if (item->PetId == petId) item->ReloadData();
    }
}

void PetGridUI::Select(int index) {
    _petIndex = std::clamp(index, 0, std::max(static_cast<int>(_shown.size()) - 1, 0));
    for (int shown = 0; shown < std::ssize(_shown); ++shown) _shown[shown]->SetSelected(shown == _petIndex);
}

bool PetGridUI::SelectPet(int petId) {
    auto item = std::ranges::find(_shown, petId, &PetItemUI::PetId);
    if (item == _shown.end()) return false;
    Select(static_cast<int>(item - _shown.begin()));
    float last = std::max(static_cast<float>(_shown.size()) - 1, 1.0f);
    if (strip) strip->SetPosition({static_cast<float>(_petIndex) / last, 1});
    return true;
}

int PetGridUI::CurrentPetId() const {
    return _shown.empty() ? PetConstant::PET_NONE : _shown[static_cast<size_t>(_petIndex)]->PetId;
}
