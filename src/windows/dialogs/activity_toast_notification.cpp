#include "windows/dialogs/activity_toast_notification.h"

#include "ui/extension.h"

void ToastNotificationItem::Bind() {
    _rectTransform = GetObject().Find<UiRect>();
    _canvasGroup = GetObject().Find<DrawGroup>();
}

// Uses real time, so that the text also disappears above a paused battle.
void ToastNotificationItem::InitData(std::string content, const UiRect* beside) {
    constexpr float secondsPerLetter = 0.045f;
    float reading = std::max(timeShow, secondsPerLetter * static_cast<float>(content.size()));
    FitText(std::move(content));
    GetObject().SetActive(true);
    _canvasGroup->alpha = 1;
    Vector2 from = beside ? PlaceBeside(*beside) : Vector2();
    _rectTransform->position = from;
    _way.Kill();
    Sequence way(Life());
    way.Append(TweenValue(Life(), from.y, from.y + (beside ? SHORT_RISE : endValueY), timeFadeIn,
                          [this](float y) { _rectTransform->position.y = y; }));
    way.AppendInterval(reading);
    way.AppendCallback([this] { FadeOut(); });
    _way = way.Whole().SetClock(TimeKind::Real);
}

// The plate is as wide as its text; long ones wrap.
void ToastNotificationItem::FitText(std::string content) {
    constexpr float widest = 840;
    contentTxt->SetText(std::move(content));
    contentTxt->GetObject().Find<UiRect>()->size.x = contentTxt->OwnSize(widest).x + 1;
}

// Above the widget, or below it if there is no room. The position is relative to the middle of the screen,
// where other toasts are.
Vector2 ToastNotificationItem::PlaceBeside(const UiRect& tapped) const {
    constexpr float margin = 24;
    Vector2 screen{Screen::WIDTH, Single<Screen>().Height()};
    Vector2 size = _rectTransform->WantedSize(screen);
    Rect box = tapped.WorldBox();
    bool hasRoom = box.Top() + SHORT_RISE + size.y + margin <= screen.y;
    float y = hasRoom ? box.Top() + size.y / 2 : box.y - size.y / 2 - 2 * SHORT_RISE;
    float farthest = std::max(screen.x / 2 - size.x / 2 - margin, 0.0f);
    return {std::clamp(box.Center().x - screen.x / 2, -farthest, farthest), y - screen.y / 2};
}

void ToastNotificationItem::FadeOut() {
    _way.Kill();
    _way = TweenValue(Life(), _canvasGroup->alpha, 0.0f, timeFadeOut,
                      [this](float alpha) { _canvasGroup->alpha = alpha; });
    _way.SetClock(TimeKind::Real).OnComplete([this] { GetObject().SetActive(false); });
}

Task<> ActivityToastNotification::Initialize(const Args&) {
    WorldMessenger::Listen<ShowToastMessage>(*this, &ActivityToastNotification::ShowToastNotification);
    co_return;
}

void ActivityToastNotification::ShowToastNotification(const ShowToastMessage& message) {
    if (!std::exchange(_canShow, false)) return;
    Extension::StartDelayMethodRealTime(*this, DELAY, [this] { _canShow = true; });
    for (ToastNotificationItem* before : _pool.All()) {
        if (before->GetObject().IsActive()) before->FadeOut();
    }
    ToastNotificationItem& toast = _pool.Lend(*item, GetObject());
    toast.GetObject().SetSiblingIndex(GetObject().Children().size() - 1);  // above the one that fades out
    toast.InitData(message.Content, message.Beside);
}
