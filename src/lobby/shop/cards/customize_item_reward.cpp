#include "lobby/shop/cards/customize_item_reward.h"

#include "windows/service/ui_service.h"

void CustomizeItemReward::Created() {
    ItemReward::Created();
    for (const auto& button : {btnCustomEmpty, btnCustomSwap}) {
        button->onClick.Listen(*this, [this] { OnClickedCustom(); });
    }
}

void CustomizeItemReward::SetDataSelect(PackType packType, int idCustomize, int idInPack, int idReward,
                                        bool canSelect) {
    _packType = packType;
    _idCustomize = idCustomize;
    _currentIdInPack = idInPack;
    _idReward = idReward;
    ShowChoice(!canSelect || idReward >= 0, canSelect);
}

void CustomizeItemReward::ReloadData(int idReward) {
    _idReward = idReward;
    ShowChoice(true, true);
}

void CustomizeItemReward::ShowChoice(bool isChosen, bool canSwap) {
    selectCustomEmptyObj->SetActive(!isChosen);
    haveRewardObj->SetActive(isChosen);
    btnCustomSwap->GetObject().SetActive(isChosen && canSwap);
}

void CustomizeItemReward::OnClickedCustom() const {
    UIService::OpenActivity(ActivityType::activity_select_item_customize,
                            Args(_packType, _idCustomize, _currentIdInPack, _idReward))
        .Forget();
}
