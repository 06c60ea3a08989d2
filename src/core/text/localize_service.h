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

// Chooses the language and finds the texts. A key without a text shows as "#key", so that it is seen.
class LocalizeService {
public:
    // At start and at each reload.
    Task<> Initialize();

    // The arguments fill {0}, {1} …; too few of them throw fmt::format_error.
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
    // Empty for kinds that have no name of their own.
    static std::string GetLocalizeResourceName(ResourceType type, int resourceId, ResourceRarity rarity);
    // A text of another language than the selected one.
    static std::string GetOverrideLocalize(std::string_view tableName, std::string_view key,
                                           const std::string& localeCode);

    // The player's choice, kept on this device.
    static void SelectLocalize(const Locale& locale);
    static void SaveLanguageSelected(const Locale& locale);
    static std::string GetLanguageSelected();
    static const Locale& GetSelectedLocale() { return Single<Locales>().Selected(); }

    // The saved choice, else the language of the device, else the selection stays.
    static void FirstInitLanguage();
    static void LoadAllTables();
    static Task<> LoadAllTablesAsync();
    static void OnSelectedLocaleChange(const Locale& locale) { LoadAllTables(); }

private:
    std::vector<StringTable> _tables;
    std::optional<ISubscription> _localeChanged;
};

// The same in short, for whoever writes a window.
template <class... Args>
std::string Localized(std::string_view key, const Args&... args) {
    return LocalizeService::GetLocalizedString(key, args...);
}
