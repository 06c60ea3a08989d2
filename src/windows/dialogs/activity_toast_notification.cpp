#include "windows/dialogs/activity_toast_notification.h"

#include "ui/extension.h"

namespace {
constexpr float shortRise = 30;  // of a toast beside the finger
}

void ToastNotificationItem::Bind() {
    _rectTransform = GetObject().Find<UiRect>();
    _canvasGroup = GetObject().Find<DrawGroup>();
}

// In real time: what is said over a battle that stands still goes away, too.
void ToastNotificationItem::InitData(std::string content, const UiRect* beside) {
    constexpr float secondsPerLetter = 0.045f;
    float reading = std::max(timeShow, secondsPerLetter * static_cast<float>(content.size()));
    FitText(std::move(content));
    GetObject().SetActive(true);
    _canvasGroup->alpha = 1;
    Vector2 from = beside ? PlaceAbove(*beside) : Vector2();
    _rectTransform->position = from;
    _way.Kill();
    Sequence way(Life());
    way.Append(TweenValue(Life(), from.y, from.y + (beside ? shortRise : endValueY), timeFadeIn,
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

// From the middle of the screen, where it rests by itself; all of it stays on the screen.
Vector2 ToastNotificationItem::PlaceAbove(const UiRect& tapped) const {
    constexpr float margin = 24;
    Vector2 screen{Screen::WIDTH, Single<Screen>().Height()};
    Vector2 half = _rectTransform->WantedSize(screen) * 0.5f;
    Rect box = tapped.WorldBox();
    auto fit = [](float place, float half, float length) {
        return std::clamp(place, std::min(half + margin, length / 2),
                          std::max(length - half - margin, length / 2));
    };
    return Vector2{fit(box.Center().x, half.x, screen.x), fit(box.Top() + half.y, half.y, screen.y - shortRise)} -
           screen * 0.5f;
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
    toast.GetObject().SetSiblingIndex(GetObject().Children().size() - 1);  // over the one that fades
    toast.InitData(message.Content, message.Beside);
}
