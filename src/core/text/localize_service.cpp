#include "core/text/localize_service.h"

#include "engine/device.h"
#include "engine/preferences.h"

namespace {

// Returns null if no table has the key.
const std::string* FindText(const std::vector<StringTable>& tables, std::string_view key) {
    for (const StringTable& table : tables) {
        auto text = table.texts.find(key);
        if (text != table.texts.end()) return &text->second;
    }
    return nullptr;
}

const Locale* FindLocale(std::string_view culture) {
    const std::vector<Locale>& locales = Single<Locales>().Available();
    auto exact = std::ranges::find(locales, culture, &Locale::code);
    if (exact != locales.end()) return &*exact;
    // Not for Chinese: readers of one script cannot always read the other.
    std::string_view language = culture.substr(0, culture.find('-'));
    auto related = std::ranges::find(locales, language, &Locale::Language);
    return related != locales.end() && language != "zh" ? &*related : nullptr;
}

}

Task<> LocalizeService::Initialize() {
    FirstInitLanguage();
    co_await LoadAllTablesAsync();
    if (_localeChanged) co_return;
    _localeChanged = WorldMessenger::Sub<SelectedLocaleChanged>(
        [](const SelectedLocaleChanged& message) { OnSelectedLocaleChange(message.locale); });
}

std::string LocalizeService::GetLocalizedString(std::string_view key, const std::vector<std::string>& args) {
    fmt::dynamic_format_arg_store<fmt::format_context> store;
    for (const std::string& argument : args) store.push_back(std::cref(argument));
    return GetLocalizedStringFromTable(key, store);
}

std::string LocalizeService::GetLocalizedStringFromTable(std::string_view key, fmt::format_args args) {
    const std::string* text = FindText(Single<LocalizeService>()._tables, key);
    if (!text) return fmt::format("#{}", key);
    return args.get(0) ? fmt::vformat(*text, args) : *text;
}

std::string LocalizeService::GetLocalizeResourceName(ResourceType type, int resourceId,
                                                     ResourceRarity rarity) {
    switch (type) {
        case ResourceType::money:
            return GetLocalizedString(fmt::format("money_{}", ToText(static_cast<MoneyType>(resourceId))));
        case ResourceType::blue_print_random: return GetLocalizedString("money_blueprint_random");
        case ResourceType::x2_speed: return GetLocalizedString(resourceId == 3 ? "x3_speed" : "x2_speed");
        case ResourceType::pet_random: return GetLocalizedString(ToText(rarity) + "_pet");
        case ResourceType::remove_ad:
        case ResourceType::lucky_gem_bag:
        case ResourceType::carnival_activity_point:
        case ResourceType::billet_helmet:
        case ResourceType::billet_armor:
        case ResourceType::billet_charm:
        case ResourceType::billet_spell_book: return GetLocalizedString(ToText(type));
        default: return "";
    }
}

std::string LocalizeService::GetOverrideLocalize(std::string_view tableName, std::string_view key,
                                                 const std::string& localeCode) {
    std::vector<StringTable> tables = Locales::LoadTables(localeCode);
    std::erase_if(tables, [&](const StringTable& table) { return table.name != tableName; });
    const std::string* text = FindText(tables, key);
    return text ? *text : fmt::format("#{}", key);
}

void LocalizeService::SelectLocalize(const Locale& locale) {
    Single<Locales>().Select(locale);
    SaveLanguageSelected(locale);
}

void LocalizeService::SaveLanguageSelected(const Locale& locale) {
    Single<Preferences>().Set(LocalizeTag::LANGUAGE_SELECTED, locale.code);
    Single<Preferences>().Flush();
}

std::string LocalizeService::GetLanguageSelected() {
    return Single<Preferences>().Get(LocalizeTag::LANGUAGE_SELECTED);
}

void LocalizeService::FirstInitLanguage() {
    std::string culture = GetLanguageSelected();
    if (culture.empty()) culture = Single<Device>().culture;
    if (const Locale* locale = FindLocale(culture)) Single<Locales>().Select(*locale);
}

void LocalizeService::LoadAllTables() {
    std::vector<StringTable> tables;
    // If the texts cannot be read, the game still starts and shows their keys.
    Guarded([&] { tables = Locales::LoadTables(Single<Locales>().Selected().code); });
    Single<LocalizeService>()._tables = std::move(tables);
}

Task<> LocalizeService::LoadAllTablesAsync() {
    LoadAllTables();
    co_return;
}
