#include "core/text/locales.h"

#include <filesystem>

#include "base/messenger.h"
#include "base/record.h"
#include "engine/folders.h"

namespace {

struct LocaleFile {
    std::string name;
    OrderedMap<std::string, std::map<std::string, std::string, std::less<>>> tables;
    FIELDS(name, tables)
};

LocaleFile ReadLocale(const std::string& code) {
    std::string path = fmt::format("{}/text/{}.json", Single<Folders>().assets, code);
    try {
        return ReadRecord<LocaleFile>(ParseJson(ReadFile(path)), RecordForm::Table);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}: {}", path, error.what()));
    }
}

}

Locales::Locales() {
    std::error_code ignored;  // without texts the game shows the keys
    for (const auto& file :
         std::filesystem::directory_iterator(Single<Folders>().assets + "/text", ignored)) {
        if (file.path().extension() != ".json") continue;
        std::string code = file.path().stem();
        Guarded([&] { _available.push_back({code, ReadLocale(code).name}); });
    }
    std::ranges::sort(_available, {}, &Locale::code);
}

void Locales::Select(const Locale& locale) {
    if (locale == _selected) return;
    _selected = locale;
    WorldMessenger::Pub(SelectedLocaleChanged{locale});
}

std::vector<StringTable> Locales::LoadTables(const std::string& code) {
    std::vector<StringTable> tables;
    for (auto& [name, texts] : ReadLocale(code).tables) tables.push_back({name, std::move(texts)});
    return tables;
}
