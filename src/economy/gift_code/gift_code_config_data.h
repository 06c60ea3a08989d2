#pragma once
#include "base/record.h"

// Where the gift-code server stands. Without a host the cloud folder answers: gift_code_folder.h.
struct GiftCodeAPICsv {
    std::string apiHost;
    int apiPort = 0;
    int apiVersion = 0;
    std::string apiSecretKey;
    int gameId = 0;
    // This code switches developer mode. In small letters, because the window sends all codes like that.
    // Empty if there is no such code.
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
