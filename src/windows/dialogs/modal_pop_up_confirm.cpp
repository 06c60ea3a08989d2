#include "windows/dialogs/modal_pop_up_confirm.h"

#include "windows/service/ui_service.h"

Task<> ModalPopUpConfirm::Initialize(const Args& args) {
    if (args.empty()) co_return;
    std::tie(_data) = args.Read<ModalConfirmData>();
    SetData();
}

void ModalPopUpConfirm::SetData() {
    title->SetText(_data.title);
    content->SetText(_data.content);
    buttonYes->SetButtonName(_data.textYes);
    buttonNo->SetButtonName(_data.textNo);
    buttonYes->onClick.Listen(*this, [this] { OnClickYes(); });
    buttonNo->onClick.Listen(*this, [this] { OnClickNo(); });
    buttonNo->GetObject().SetActive(_data.haveNoButton);
    if (horizontalLayoutGroup) horizontalLayoutGroup->isReversed = _data.reverseButton;
}

void ModalPopUpConfirm::OnClickYes() {
    _onClickYes = true;
    UIService::CloseModal(GetObject());
}

void ModalPopUpConfirm::OnClickNo() { UIService::CloseModal(GetObject()); }

void ModalPopUpConfirm::DidPopExit(const Args&) {
    const auto& chosen = _onClickYes ? _data.onYesClick : _data.onNoClick;
    if (chosen) chosen();
}
