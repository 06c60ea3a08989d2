#include "windows/dialogs/activity_toast_notification.h"

#include "core/text/gear_utils.h"
#include "ui/extension.h"

void ToastNotificationItem::Bind() {
    _rectTransform = GetObject().Find<UiRect>();
    _canvasGroup = GetObject().Find<DrawGroup>();
}

// In real time: what is said over a battle that stands still goes away, too.
void ToastNotificationItem::InitData(std::string content) {
    FitText(std::move(content));
    GetObject().SetActive(true);
    _canvasGroup->alpha = 1;
    TweenValue(Life(), 0.0f, endValueY, timeFadeIn, [this](float y) { _rectTransform->position.y = y; })
        .SetClock(TimeKind::Real)
        .OnComplete([this] { Extension::StartDelayMethodRealTime(*this, timeShow, [this] { FadeOut(); }); });
}

// The plate is as wide as its text; long ones wrap.
void ToastNotificationItem::FitText(std::string content) {
    constexpr float widest = 840;
    contentTxt->SetText(std::move(content));
    contentTxt->GetObject().Find<UiRect>()->size.x = contentTxt->OwnSize(widest).x + 1;
}

void ToastNotificationItem::FadeOut() {
    TweenValue(Life(), 1.0f, 0.0f, timeFadeOut, [this](float alpha) { _canvasGroup->alpha = alpha; })
        .SetClock(TimeKind::Real)
        .OnComplete([this] { GetObject().SetActive(false); });
}

Task<> ActivityToastNotification::Initialize(const Args&) {
    _pool = {item.Get()};
    WorldMessenger::Listen<ShowToastMessage>(*this, &ActivityToastNotification::ShowToastNotification);
    co_return;
}

void ActivityToastNotification::ShowToastNotification(const ShowToastMessage& message) {
    if (!std::exchange(_canShow, false)) return;
    Extension::StartDelayMethodRealTime(*this, DELAY, [this] { _canShow = true; });
    ToastNotificationItem& toast = GearUtils::GetItemUI(_pool, *item, GetObject());
    toast.GetObject().SetSiblingIndex(GetObject().Children().size() - 1);  // over the one that fades
    toast.InitData(message.Content);
}
