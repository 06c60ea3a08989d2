#pragma once
#include "base/record.h"
#include "base/task.h"
#include "platform/http_client.h"

// Asks the gift-code server about codes, and redeems them. It does not know the rewards.
namespace VarloGiftCode {

#define GIFT_CODE_LOGIC_CODES(X) \
    X(SUCCESS, 0) \
    X(FAIL, 1) \
    X(SERVER_ERROR, 2) \
    X(FEATURE_NOT_IMPLEMENTED, 3) \
    X(PLAYER_NOT_FOUND, 4) \
    X(INVALID_INPUT_DATA, 5) \
    X(NOT_ENOUGH_RESOURCES, 6) \
    X(INVALID_API_VERSION, 20) \
    X(INVALID_API_SECRET, 21) \
    X(INVALID_INBOUND_HASH, 22) \
    X(PERMISSION_NOT_GRANTED, 30) \
    X(GAME_NOT_FOUND, 40) \
    X(GAME_NAME_INVALID, 41) \
    X(GROUP_NAME_INVALID, 42) \
    X(GIFT_CODE_NOT_FOUND, 50) \
    X(GIFT_CODE_IS_ALREADY_USED, 51) \
    X(GIFT_CODE_IS_EXPIRED, 52) \
    X(ALREADY_CLAIMED_OTHER_FROM_SAME_GROUP, 53) \
    X(AUTH_TOKEN_INVALID, 60) \
    X(SORT_TAG_INVALID, 70) \
    X(PAGE_INVALID, 71) \
    X(SEARCH_QUERY_INVALID, 72) \
    X(SEARCH_TYPE_INVALID, 73) \
    X(GIFT_CODE_LENGTH_INVALID, 80) \
    X(GIFT_CODE_NUMBER_CREATE_INVALID, 81) \
    X(GIFT_CODE_GEN_TYPE_INVALID, 82) \
    X(GIFT_CODE_NUMBER_USAGE_INVALID, 83) \
    X(GIFT_CODE_PREFIX_INVALID, 84) \
    X(GIFT_CODE_INVALID, 85)
enum class LogicCode : int32_t { GIFT_CODE_LOGIC_CODES(ENUM_ENTRY) };

// The kind of account that a token belongs to.
enum class AuthProvider : int32_t {
    FACEBOOK = 0,
    APPLE = 1,
    GOOGLE = 2,
    WINDOWS_DEVICE = 10,
    MAC_DEVICE = 11,
    LINUX_DEVICE = 12,
    ANDROID_DEVICE = 20,
    IOS_DEVICE = 30,
    WEB = 40
};

// Returns the code without the blanks around it.
std::string_view Trimmed(std::string_view code);
// Returns it in capitals, as the server stores it.
std::string TrimmedUpper(std::string_view code);

// Reads an answer of the server. A field that is null counts as missing.
Value ParseAnswer(std::string_view json);
template <class T>
T ReadAnswer(std::string_view json) {
    return ReadRecord<T>(ParseAnswer(json), RecordForm::Local);
}

// Gets the answer: a code of the server and, with SUCCESS, the data.
using GiftCodeCallback = std::function<void(int logicCode, const std::string& giftCodeData)>;

struct GiftCodeOption {
    GiftCodeOption(std::string host, int port) : Host(std::move(host)), Port(port) {}

    std::string Host;
    int Port;
    int ApiVersion = 0;
    int GameId = 0;
    std::string SecretKey;  // signs the requests; never sent itself
    GiftCodeCallback CheckGiftCodeCallback;
    GiftCodeCallback ClaimGiftCodeCallback;
};

class GiftCodeOutbound {
public:
    GiftCodeOutbound(AuthProvider provider, std::string token);

    bool IsValid() const { return !Token.empty() && !Code.empty(); }
    // Returns the text that is signed, without the secret. It contains the code without blanks and in
    // capitals.
    std::string GetSignature(int gameId) const;
    std::string CreateHash(const std::string& secret, int gameId) const;

    AuthProvider Provider;
    std::string Token;
    std::string Code;
    int64_t CreateTime;  // of the device's clock, seconds since 1970
};

class GiftCodeService {
public:
    static constexpr std::string_view CHECK_ROUTE = "giftcode/check";
    static constexpr std::string_view CLAIM_ROUTE = "giftcode/claim";

    explicit GiftCodeService(GiftCodeOption option);

    // Both return at once. The callback in the options gets exactly one answer.
    void CheckGiftCode(const GiftCodeOutbound& outbound);
    void ClaimGiftCode(const GiftCodeOutbound& outbound);

private:
    Task<> MakeRequest(std::string url, GiftCodeOutbound outbound, GiftCodeCallback callback);

    GiftCodeOption _option;
    std::string _checkUri;
    std::string _claimUri;
};

}
