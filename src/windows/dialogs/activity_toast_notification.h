#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "ui/widget_list.h"
#include "windows/service/ui_messages.h"

// A short text that rises, stays long enough to be read, and fades out.
class ToastNotificationItem : public Component {
public:
    Part<Label> contentTxt;
    float timeShow = 1;  // seconds, at least; long texts stay longer
    float timeFadeIn = 0.25f;
    float timeFadeOut = 0.5f;
    float endValueY = 150;

    void Bind() override;
    void InitData(std::string content, const UiRect* beside);
    void FadeOut();  // also called early, to make room for the next one

    FIELDS(contentTxt, timeShow, timeFadeIn, timeFadeOut, endValueY)

private:
    static constexpr float SHORT_RISE = 30;  // for a text beside something

    void FitText(std::string content);
    Vector2 PlaceBeside(const UiRect& tapped) const;

    UiRect* _rectTransform = nullptr;
    DrawGroup* _canvasGroup = nullptr;
    Tween _way;
};

// Shows short messages from all features. If one comes too soon after another, it is dropped, so that many
// taps do not pile them up.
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
