#include "growth/relics/modal_relic_detail.h"

#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "growth/relics/relic_looks.h"

void RelicItemUI::SetData(int relicId, RelicType relicType, bool showNoti,
                          std::function<void(int)> callback) {
    _relicId = relicId;
    _relicType = relicType;
    _callback = std::move(callback);
    SetSelected(false);
    ReloadData();
    SetNoti(showNoti);
}

void RelicItemUI::ReloadData() {
    const RelicService& relics = PlayerService::RelicService();
    bool isOwned = relics.IsOwnedRelic(_relicId);
    RelicLooks::Show(*relicIcon, _relicType, _relicId);
    SetSprite(isOwned);
    lockObj->SetActive(!isOwned);
    equipObj->SetActive(relics.IsRelicEquipped(_relicType, _relicId));
}

void RelicItemUI::Press() {
    BaseButtonUI::Press();
    if (_callback) _callback(_relicId);
}

void ModalRelicDetail::Created() {
    equipBtn->onClick.Listen(*this, [this] { EquipRelic(); });
    enhanceBtn->OnClick.Listen(*this, [this] { EnhanceRelic(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        if (change.Type == MoneyType::relic) ShowButtons();
    });
}

Task<> ModalRelicDetail::Initialize(const Args& args) {
    std::tie(_relicType) = args.Read<RelicType>();
    const RelicService& relics = PlayerService::RelicService();
    relicTypeName->SetText(RelicLooks::TypeName(_relicType));
    enhanceBtn->SetMoneyIcon(MoneyType::relic);
    _ids = relics.GetConfigRelicByType(_relicType);
    _items.Fill(_ids, *relicItem, *relicContainer, [&](auto& item, int id) {
        item.SetData(id, _relicType, relics.CanEnhance(id), [this](int chosen) { Select(chosen); });
    });
    int equipped = relics.GetRelicIdEquip(_relicType);
    Select(equipped == RelicConstant::RELIC_NONE ? _ids.front() : equipped);
    co_return;
}

void ModalRelicDetail::Select(int relicId) {
    if (_relicId == relicId) return;
    _relicId = relicId;
    for (size_t index = 0; int id : _ids) _items[index++].SetSelected(id == relicId);
    relicNameTxt->SetText(RelicLooks::Name(relicId));
    ShowDetail();
}

void ModalRelicDetail::ShowDetail() {
    const RelicService& relics = PlayerService::RelicService();
    RelicLooks::Show(*relicIcon, _relicType, _relicId);
    relicLevelTxt->SetText(Localized(LocalizeConstant::LV_X, relics.GetRelicLevel(_relicId)));
    ownedEffectTxt->SetText(relics.GetOwnedEffect(_relicId).GetShortDescription());
    equippedEffectTxt->SetText(relics.GetEquippedEffect(_relicId).GetShortDescription());
    ShowButtons();
}

void ModalRelicDetail::ShowButtons() {
    const RelicService& relics = PlayerService::RelicService();
    bool isOwned = relics.IsOwnedRelic(_relicId);
    int cost = 0;
    bool canRise = relics.GetEnhanceCost(_relicId, cost);
    bool isEnough = PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::relic, cost);
    notOwnedObj->SetActive(!isOwned);
    equipBtn->GetObject().SetActive(isOwned);
    equipBtn->SetInteractable(!relics.IsRelicEquipped(_relicType, _relicId));
    enhanceBtn->SetData(cost, isEnough, !isEnough);
    enhanceBtn->GetObject().SetActive(isOwned && canRise);
    enhanceNoti->SetActive(isOwned && canRise && isEnough);
    enhanceMaxObj->SetActive(isOwned && !canRise);
}

void ModalRelicDetail::EnhanceRelic() {
    RelicService& relics = PlayerService::RelicService();
    if (relics.EnhanceRelic(_relicId).LogicCode != LogicCode::SUCCESS) return;
    ShowDetail();
    levelMotion->Play();
    AudioUtils::PlayUISound(AudioClipName::merge_item).Forget();
    for (size_t index = 0; int id : _ids) _items[index++].SetNoti(relics.CanEnhance(id));
}

void ModalRelicDetail::EquipRelic() {
    PlayerService::RelicService().EquipRelic(_relicType, _relicId);
    ShowButtons();
    for (RelicItemUI* item : _items.All()) item->ReloadData();
}
