#pragma once
#include <fmt/args.h>

#include "base/messenger.h"
#include "base/task.h"
#include "core/text/locales.h"
#include "core/text/localize_constant.h"
#include "words/resource_types.h"

struct LocalizeTag {
    static constexpr std::string_view LANGUAGE_SELECTED = "language_selected";
};

// Selects the language and finds the texts. For a missing text it returns "#key", so that the mistake can be
// seen.
class LocalizeService {
public:
    // Call it at the start and at each reload.
    Task<> Initialize();

    // Replaces {0}, {1} … by the arguments. Too few of them throw fmt::format_error, but without any the text
    // is returned as it is.
    template <class... Args>
    static std::string GetLocalizedString(std::string_view key, const Args&... args) {
        return GetLocalizedStringFromTable(key, fmt::make_format_args(args...));
    }
    static std::string GetLocalizedString(std::string_view key, const std::vector<std::string>& args);
    static std::string GetLocalizedStringFromTable(std::string_view key, fmt::format_args args);
    static std::string GetLocalizeQuest(bool isEnglish, std::string_view key,
                                        const std::vector<std::string>& args) {
        return GetLocalizedString(key, args);
    }
    // Returns an empty text for types that have no name of their own.
    static std::string GetLocalizeResourceName(ResourceType type, int resourceId, ResourceRarity rarity);
    // Returns a text in another language than the selected one.
    static std::string GetOverrideLocalize(std::string_view tableName, std::string_view key,
                                           const std::string& localeCode);

    // The player's choice, saved on this device.
    static void SelectLocalize(const Locale& locale);
    static void SaveLanguageSelected(const Locale& locale);
    static std::string GetLanguageSelected();
    static const Locale& GetSelectedLocale() { return Single<Locales>().Selected(); }

    // Selects the saved language, or that of the device if none was saved. Changes nothing if the game does
    // not have it.
    static void FirstInitLanguage();
    static void LoadAllTables();
    static Task<> LoadAllTablesAsync();
    static void OnSelectedLocaleChange(const Locale& locale) { LoadAllTables(); }

private:
    std::vector<StringTable> _tables;
    std::optional<ISubscription> _localeChanged;
};

// Short form for windows.
template <class... Args>
std::string Localized(std::string_view key, const Args&... args) {
    return LocalizeService::GetLocalizedString(key, args...);
}
