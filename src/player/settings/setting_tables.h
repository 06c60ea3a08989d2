#pragma once
#include "base/record.h"

// Words that are not allowed in a name.
struct BannedWordConfigData {
    static constexpr std::string_view Key = "Setting.BannedWordConfigData";
    struct BannedWord {
        std::string bannedWord;
        FIELDS(bannedWord)
    };
    std::vector<BannedWord> rows;
    std::vector<std::string> bannedWords;

    void ConvertData() {
        for (const BannedWord& row : rows) bannedWords.push_back(row.bannedWord);
    }
    void Loaded() { ConvertData(); }
    FIELDS(rows)
};

// Web addresses, or pages that ship with the game, like "pages/privacy.html". An empty link has no button.
struct LinkConfigData {
    static constexpr std::string_view Key = "Setting.LinkConfigData";
    std::string community;
    std::string feedback;
    std::string privacyPolicy;
    // Where players can download and update the game.
    std::string playStore;
    std::string appStore;
    std::string desktopStore;

    const std::string& Store() const {
#if defined(__ANDROID__)
        return playStore;
#elif defined(__APPLE__)
        return appStore;
#else
        return desktopStore;
#endif
    }

    FIELDS(community, feedback, privacyPolicy, playStore, appStore, desktopStore)
};
