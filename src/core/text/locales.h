#pragma once
#include "base/std.h"

// A language of the game.
struct Locale {
    std::string code;  // "en", "pt-BR"
    std::string name;  // in the language itself
    std::string_view Language() const { return std::string_view(code).substr(0, code.find('-')); }
    bool operator==(const Locale& other) const { return code == other.code; }
};

// Texts by their keys.
struct StringTable {
    std::string name;
    std::map<std::string, std::string, std::less<>> texts;
};

struct SelectedLocaleChanged {
    Locale locale;
};

// The languages of the game. Each has a file, assets/text/CODE.json:
//
//   { "name": "English", "tables": { "PopUp": { "key": "Text with {0}" }, … } }
class Locales {
public:
    Locales();

    const std::vector<Locale>& Available() const { return _available; }  // sorted by code
    const Locale& Selected() const { return _selected; }                 // English until another is chosen
    // Publishes SelectedLocaleChanged if the language changes.
    void Select(const Locale& locale);

    // Returns the tables in the order of the file. Throws std::runtime_error if the file cannot be read.
    static std::vector<StringTable> LoadTables(const std::string& code);

private:
    std::vector<Locale> _available;
    Locale _selected{"en", "English"};
};
