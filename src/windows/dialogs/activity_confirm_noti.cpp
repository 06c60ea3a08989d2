#include "windows/dialogs/activity_confirm_noti.h"

#include "windows/service/ui_service.h"

Task<> ActivityConfirmNoti::Initialize(const Args& args) {
    confirmBtn->onClick.Listen(*this, [this] { OnConfirm(); });
    noBtn->onClick.Listen(*this, [this] { OnClose(); });
    if (args.empty()) co_return;
    auto [title, onClick, isShowClose, isBackNo] =
        args.Read<std::string, std::function<void(bool)>, bool, bool>();
    _onClick = std::move(onClick);
    txtTitle->SetText(std::move(title));
    noBtn->GetObject().SetActive(isShowClose);
    _isBackNo = isShowClose && isBackNo;
}

void ActivityConfirmNoti::OnConfirm() {
    if (std::exchange(_isConfirm, true)) return;
    // The callback may close this window.
    Handle<ActivityConfirmNoti> self(this);
    if (_onClick) _onClick(true);
    if (self) OnClose();
}

bool ActivityConfirmNoti::GoBack() {
    if (_isBackNo) OnClose();
    return true;
}

void ActivityConfirmNoti::OnClose() { UIService::HideActivity(ActivityType::activity_confirm_noti).Forget(); }

void ActivityConfirmNoti::DidExit(const Args&) {
    if (!_isConfirm && _onClick) _onClick(false);
}
