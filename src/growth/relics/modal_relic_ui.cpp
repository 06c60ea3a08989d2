#include "growth/relics/modal_relic_ui.h"

#include "core/assets/load_sprite_service.h"
#include "windows/service/modal_turn.h"

void RelicEquippedUI::Created() {
    selectBtn->onClick.Listen(*this, [this] {
        UIService::OpenModalAsync(ModalType::modal_relic_detail, Args(relicType)).Forget();
    });
}

void RelicEquippedUI::Initialize() {
    const RelicService& relics = PlayerService::RelicService();
    RelicId = relics.GetRelicIdEquip(relicType);
    relicIcon->sprite = LoadSpriteService::LoadRelicIcon(relicType, RelicId);
    bool isFound = relics.IsHasRelicByType(relicType);
    selectBtn->SetInteractable(isFound);
    lockObj->SetActive(!isFound);
}

void ModalRelicUI::Created() {
    auto open = [](ModalType window) { return [window] { UIService::OpenModalAsync(window).Forget(); }; };
    findRelicBtn->onClick.Listen(*this, [this] { FindRelic().Forget(); });
    collectionBtn->onClick.Listen(*this, open(ModalType::modal_relic_collection));
    infoBtn->onClick.Listen(*this, open(ModalType::modal_relic_instruction));
    WorldMessenger::Listen<RelicEquippedMessage>(*this, &ModalRelicUI::ReloadRelicEquipped);
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::relic) ReloadFindButton();
    });
}

Task<> ModalRelicUI::Initialize(const Args&) {
    findRelicBtn->SetMoneyIcon(MoneyType::relic);
    ReloadRelicEquipped();
    ReloadFindButton();
    co_return;
}

void ModalRelicUI::ReloadRelicEquipped() {
    for (auto& relic : relicEquipped) relic->Initialize();
}

void ModalRelicUI::ReloadFindButton() {
    const RelicService& relics = PlayerService::RelicService();
    int cost = 0;
    bool isAnyLeft = relics.GetFindCost(cost);
    bool isEnough = PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::relic, cost);
    findRelicBtn->SetData(cost, isEnough, !isEnough);
    notiObj->SetActive(isAnyLeft && isEnough);
    findRelicBtn->GetObject().SetActive(isAnyLeft);
    allDoneBtn->SetActive(!isAnyLeft);
    relicFoundTxt->SetText(relics.GetRelicDiscovered());
}

Task<> ModalRelicUI::FindRelic() {
    int relicId = RelicConstant::RELIC_NONE;
    auto relicType = RelicType::None;
    if (!PlayerService::RelicService().UnlockNewRelic(relicId, relicType)) co_return;
    ReloadFindButton();
    ReloadRelicEquipped();
    // The window of the last find may still be closing.
    co_await OpenModalInTurn(ModalType::modal_relic_new_unlocked, Args(relicId, relicType));
}
