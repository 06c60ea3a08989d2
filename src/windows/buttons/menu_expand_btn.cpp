#include "windows/buttons/menu_expand_btn.h"

#include "windows/service/ui_service.h"

void SubMenu::Initialize() {
    Offer(*dailyRewardBtn, ModalType::modal_daily_reward);
    Offer(*settingsBtn, ModalType::modal_setting);
    _isActive = false;
    GetObject().SetActive(false);
}

void SubMenu::Offer(BaseButtonUI& entry, ModalType window) {
    entry.GetObject().SetActive(UIService::Exists(window));
    entry.onClick.Listen(*this, [this, window] {
        UIService::OpenModalAsync(window).Forget();
        Close();
    });
}

void SubMenu::OnClick() {
    if (_isActive) {
        Close();
    } else {
        Open();
    }
}

void SubMenu::Open() {
    constexpr float small = 0.6f, seconds = 0.2f;
    Object& menu = GetObject();
    _isActive = true;
    menu.SetActive(true);
    menu.Find<DrawGroup>()->canTouch = true;
    _tween.Kill();
    menu.SetScale(small);
    _tween = TweenScale(menu, {1, 1}, seconds).SetEase(Ease::out_back).SetClock(TimeKind::Real);
    _autoClose.Stop();
    _autoClose = Single<Delays>().After(*this, OPEN_TIME, [this] { Close(); });
}

void SubMenu::Close() {
    constexpr float seconds = 0.1f;
    if (!_isActive) return;
    _isActive = false;
    _autoClose.Stop();
    GetObject().Find<DrawGroup>()->canTouch = false;
    _tween.Kill();
    _tween = TweenScale(GetObject(), {0, 0}, seconds).SetEase(Ease::in_quad).SetClock(TimeKind::Real);
    _tween.OnComplete([this] { GetObject().SetActive(false); });
}

// If the screen around the menu is closed, the timer ends, too. So the menu closes here.
void SubMenu::Disabled() {
    _isActive = false;
    GetObject().SetActive(false);
}

void MenuExpandBtn::Bind() {
    BaseButtonUI::Bind();
    subMenu->Initialize();
}

void MenuExpandBtn::Press() {
    BaseButtonUI::Press();
    subMenu->OnClick();
}
