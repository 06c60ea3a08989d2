#pragma once
#include "base/std.h"

// A language that the game speaks.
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

// The languages that ship, one file each: assets/text/CODE.json
//
//   { "name": "English", "tables": { "PopUp": { "key": "Text with {0}" }, … } }
class Locales {
public:
    Locales();

    const std::vector<Locale>& Available() const { return _available; }  // by code
    const Locale& Selected() const { return _selected; }                 // English until one was chosen
    // Publishes SelectedLocaleChanged when it is another one.
    void Select(const Locale& locale);

    // In the order of the file. Throws std::runtime_error for a file that cannot be read.
    static std::vector<StringTable> LoadTables(const std::string& code);

private:
    std::vector<Locale> _available;
    Locale _selected{"en", "English"};
};
