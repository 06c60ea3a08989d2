#include "economy/money/modal_not_enough_resource.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "economy/money/money_service.h"
#include "windows/service/ui_service.h"

Task<> ModalNotEnoughResource::Initialize(const Args& args) {
    confirmBtn->onClick.Listen(*this, [this] { OnConfirm(); });
    AudioUtils::PlayUISound(AudioClipName::refuse).Forget();
    if (args.empty()) co_return;
    std::tie(_data) = args.Read<NotEnoughResourceData>();
    ShowData();
}

void ModalNotEnoughResource::ShowData() {
    for (auto& icon : iconCurrencies) icon->sprite = LoadSpriteService::LoadMoneySprite(_data.moneyType);
    amountTxt->SetText(fmt::format("+{}", _data.moneyValue));
    description->SetText(
        Localized(PathService::Fill(LocalizeConstant::USE_GEM_INSTEAD_X, ToText(_data.moneyType))));
    bool isEnough = PlayerService::MoneyService().IsHaveEnoughMoney(MoneyType::gem, _data.gemExchange);
    confirmBtn->SetMoneyIcon(MoneyType::gem);
    confirmBtn->SetData(std::to_string(_data.gemExchange), true, !isEnough);
}

void ModalNotEnoughResource::OnConfirm() {
    _isConfirm = true;
    UIService::CloseModal();
}

void ModalNotEnoughResource::DidPopExit(const Args&) {
    if (_data.onClick) _data.onClick(_isConfirm, _data);
}
