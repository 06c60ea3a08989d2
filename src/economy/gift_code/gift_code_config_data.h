#pragma once
#include "base/record.h"

// The address of the gift-code server. Without a host, the cloud folder is used: see gift_code_folder.h.
struct GiftCodeAPICsv {
    std::string apiHost;
    int apiPort = 0;
    int apiVersion = 0;
    std::string apiSecretKey;
    int gameId = 0;
    // This code switches developer mode on and off; empty if there is none. It must be in small letters,
    // because the window converts all codes to them.
    std::string cheatGiftCode;

    FIELDS(apiHost, apiPort, apiVersion, apiSecretKey, gameId, cheatGiftCode)
};

struct GiftCodeConfigData {
    static constexpr std::string_view Key = "GiftCode.GiftCodeConfigData";
    std::vector<GiftCodeAPICsv> rows;  // the last one is used
    GiftCodeAPICsv giftCodeApi;

    void Loaded() {
        if (!rows.empty()) giftCodeApi = rows.back();
    }

    FIELDS(rows)
};
