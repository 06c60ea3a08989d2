#pragma once
#include "core/text/locales.h"
#include "ui/navigation/window_view.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"
#include "windows/buttons/base_button_ui.h"

// A language in the list.
class LanguageSelectElement : public Component {
public:
    Part<Label> languageTxt;
    Part<BaseButtonUI> btn;
    Part<Object> selectedObj;

    using Callback = std::function<void(const Locale& locale, bool isSelected)>;
    void InitData(const Locale& locale, bool isSelected, Callback callback);

    FIELDS(languageTxt, btn, selectedObj)
};

// Changes the language, and then reloads the game.
class ModalSelectLanguage : public ModalView {
public:
    Part<LanguageSelectElement> elementSample;
    Part<UiRect> parentRect;
    Part<ScrollView> scrollRect;

    Task<> Initialize(const Args& args) override;

    FIELDS(elementSample, parentRect, scrollRect)

private:
    void FitListToRows() const;
    static void OnClickSelect(const Locale& locale, bool isSelected);
    static void OnConfirm(const Locale& locale);
    static Task<> ShowReloadActivity();

    WidgetList<LanguageSelectElement> _elements;
};
