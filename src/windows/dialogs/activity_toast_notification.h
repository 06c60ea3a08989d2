#pragma once
#include "base/messenger.h"
#include "engine/tween.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "windows/service/ui_messages.h"

// A short text that rises, stays for a moment and fades away.
class ToastNotificationItem : public Component {
public:
    Part<Label> contentTxt;
    float timeShow = 1;
    float timeFadeIn = 0.25f;
    float timeFadeOut = 0.5f;
    float endValueY = 150;

    void Bind() override;
    void InitData(std::string content);

    FIELDS(contentTxt, timeShow, timeFadeIn, timeFadeOut, endValueY)

private:
    void FitText(std::string content);
    void FadeOut();

    UiRect* _rectTransform = nullptr;
    DrawGroup* _canvasGroup = nullptr;
};

// Shows what features have to say in passing. A text that comes too soon after another is dropped, so that
// taps in a row do not pile them up.
class ActivityToastNotification : public ActivityView {
public:
    static constexpr float DELAY = 1.5f;

    Part<ToastNotificationItem> item;  // the first of them; more are made as they are needed

    Task<> Initialize(const Args& args) override;

    FIELDS(item)

private:
    void ShowToastNotification(const ShowToastMessage& message);

    bool _canShow = true;
    std::vector<ToastNotificationItem*> _pool;
};
