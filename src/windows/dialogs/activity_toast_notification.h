#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/service/ui_messages.h"

// A short text that rises, stays until it is read and fades away.
class ToastNotificationItem : public Component {
public:
    Part<Label> contentTxt;
    float timeShow = 1;  // at least
    float timeFadeIn = 0.25f;
    float timeFadeOut = 0.5f;
    float endValueY = 150;

    void Bind() override;
    void InitData(std::string content, const UiRect* beside);
    void FadeOut();  // also before its time, for the next one

    FIELDS(contentTxt, timeShow, timeFadeIn, timeFadeOut, endValueY)

private:
    static constexpr float SHORT_RISE = 30;  // beside something

    void FitText(std::string content);
    Vector2 PlaceBeside(const UiRect& tapped) const;

    UiRect* _rectTransform = nullptr;
    DrawGroup* _canvasGroup = nullptr;
    Tween _way;
};

// Shows what features have to say in passing. A text that comes too soon after another is dropped, so that
// taps in a row do not pile them up.
class ActivityToastNotification : public ActivityView {
public:
    static constexpr float DELAY = 1.5f;

    Part<ToastNotificationItem> item;

    Task<> Initialize(const Args& args) override;

    FIELDS(item)

private:
    void ShowToastNotification(const ShowToastMessage& message);

    bool _canShow = true;
    WidgetList<ToastNotificationItem> _pool;
};
