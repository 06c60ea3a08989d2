#include "player/settings/modal_select_language.h"

#include "core/text/localize_service.h"
#include "windows/behaviours/scroll_rect_extension.h"
#include "windows/service/ui_service.h"

void LanguageSelectElement::InitData(const Locale& locale, bool isSelected, Callback callback) {
    languageTxt->SetText(locale.name);
    selectedObj->SetActive(isSelected);
    btn->onClick.Listen(
        *this, [locale, isSelected, callback = std::move(callback)] { callback(locale, isSelected); });
}

Task<> ModalSelectLanguage::Initialize(const Args&) {
    const Locale& selected = LocalizeService::GetSelectedLocale();
    std::vector<Locale> locales = Single<Locales>().Available();
    std::erase_if(locales, [](const Locale& locale) { return locale.code == "zh-TW"; });
    _elements.Fill(locales, *elementSample, parentRect->GetObject(), [&](auto& element, const auto& locale) {
        element.InitData(locale, locale == selected, OnClickSelect);
    });
    FitListToRows();
    ScrollRectExtension::ScrollTo(*scrollRect, selected, locales, 1, false);
    co_return;
}

// Shrinks the list to its rows; the layout contains its largest height.
void ModalSelectLanguage::FitListToRows() const {
    UiRect& list = *scrollRect->GetObject().Find<UiRect>();
    list.size.y = std::min(list.size.y, parentRect->WantedSize({}).y);
}

void ModalSelectLanguage::OnClickSelect(const Locale& locale, bool isSelected) {
    if (isSelected) return;
    // Asks in both languages: the player may not be able to read the current one.
    std::string_view key = LocalizeConstant::CONFIRM_CHANGE_LANGUAGE;
    std::string question = fmt::format("{}\n\n{}", Localized(key),
                                       LocalizeService::GetOverrideLocalize("PopUp", key, locale.code));
    UIService::OpenModalPopupConfirm([locale] { OnConfirm(locale); }, std::move(question),
                                     {.textYes = Localized(LocalizeConstant::OK),
                                      .textNo = Localized(LocalizeConstant::CANCEL),
                                      .layerModal = UiConstant::ModalPreview})
        .Forget();
}

void ModalSelectLanguage::OnConfirm(const Locale& locale) {
    LocalizeService::SelectLocalize(locale);
    ShowReloadActivity().Forget();
}

Task<> ModalSelectLanguage::ShowReloadActivity() {
    co_await UIService::OpenActivity(ActivityType::activity_reload_game, {},
                                     {.layer = UiConstant::ActivityLoading});
    UIService::CloseAllModals(UiConstant::Modals);
    UIService::CloseAllModals(UiConstant::ModalPreview);
    UIService::CloseAllActivitiesAsync(UiConstant::Activities).Forget();
}
