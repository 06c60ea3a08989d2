#include "economy/gift_code/modal_gift_code.h"

#include "economy/gift_code/gift_code_claim_service.h"
#include "windows/service/ui_service.h"

Task<> ModalGiftCode::Initialize(const Args&) {
    claimBtn->onClick.Listen(*this, [this] { OnClickClaim().Forget(); });
    inputField->onSubmit.Listen(*this, [this] { OnClickClaim().Forget(); });
    inputField->SetText("");
    co_return;
}

void ModalGiftCode::Update(float) {
    bool isWaiting = PlayerService::GiftCodeClaimService().IsWaiting();
    question->SetActive(!isWaiting);
    waiting->SetActive(isWaiting);
}

Task<> ModalGiftCode::OnClickClaim() {
    if (inputField->Text().empty()) {
        inputField->SetFocus(true);  // shows where the code belongs
        co_return;
    }
    std::string code(VarloGiftCode::Trimmed(inputField->Text()));
    std::ranges::transform(code, code.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? c - 'A' + 'a' : c; });
    Handle<ModalGiftCode> window(this);  // the player may close it meanwhile
    ResultCode result = co_await PlayerService::GiftCodeClaimService().ClaimGiftCode(std::move(code));
    if (result.LogicCode != LogicCode::SUCCESS) {
        UIService::ShowLogicCodePopup(ToNumber(result.LogicCode));
    } else if (window) {
        window->inputField->SetText("");
    }
}
