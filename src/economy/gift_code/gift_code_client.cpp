#include "economy/gift_code/gift_code_client.h"

#include "base/date_time.h"
#include "base/toolkit/hash_service.h"

namespace VarloGiftCode {

namespace {

// The answer of the server.
struct GiftCodeInbound {
    int Code = 0;
    std::string Data;

    template <class F>
    void Fields(F& f) {
        f(Code, "code");
        f(Data, "data");
    }
};

void Answer(const GiftCodeCallback& callback, int logicCode, const std::string& data = {}) {
    if (callback) Guarded([&] { callback(logicCode, data); });
}

}

std::string_view Trimmed(std::string_view code) {
    constexpr std::string_view blanks = " \t\r\n\v\f";
    size_t first = code.find_first_not_of(blanks);
    if (first == code.npos) return {};
    return code.substr(first, code.find_last_not_of(blanks) - first + 1);
}

std::string TrimmedUpper(std::string_view code) {
    std::string result(Trimmed(code));
    std::ranges::transform(result, result.begin(),
                           [](char c) { return c >= 'a' && c <= 'z' ? c - 'a' + 'A' : c; });
    return result;
}

Value ParseAnswer(std::string_view json) {
    Value answer = ParseJson(json);
    if (ValueMap* fields = answer.As<ValueMap>()) {
        ValueMap written;
        for (auto& [name, value] : *fields) {
            if (!value.IsNull()) written.Append(name, std::move(value));
        }
        *fields = std::move(written);
    }
    return answer;
}

GiftCodeOutbound::GiftCodeOutbound(AuthProvider provider, std::string token)
    : Provider(provider), Token(std::move(token)), CreateTime(Single<DeviceClock>().UtcNow().UnixSeconds()) {}

std::string GiftCodeOutbound::GetSignature(int gameId) const {
    return fmt::format("{}{}{}{}{}", static_cast<int>(Provider), Token, TrimmedUpper(Code), gameId,
                       CreateTime);
}

std::string GiftCodeOutbound::CreateHash(const std::string& secret, int gameId) const {
    return Single<Varlo::Core::Toolkit::Hash::HashService>().Hash(GetSignature(gameId) + secret);
}

GiftCodeService::GiftCodeService(GiftCodeOption option) : _option(std::move(option)) {
    std::string server = fmt::format("http://{}:{}/", _option.Host, _option.Port);
    _checkUri = server + std::string(CHECK_ROUTE);
    _claimUri = server + std::string(CLAIM_ROUTE);
}

void GiftCodeService::CheckGiftCode(const GiftCodeOutbound& outbound) {
    MakeRequest(_checkUri, outbound, _option.CheckGiftCodeCallback).Forget();
}

void GiftCodeService::ClaimGiftCode(const GiftCodeOutbound& outbound) {
    MakeRequest(_claimUri, outbound, _option.ClaimGiftCodeCallback).Forget();
}

Task<> GiftCodeService::MakeRequest(std::string url, GiftCodeOutbound outbound, GiftCodeCallback callback) {
    if (!outbound.IsValid()) co_return Answer(callback, static_cast<int>(LogicCode::INVALID_INPUT_DATA));
    int logicCode = static_cast<int>(LogicCode::FAIL);
    std::string data;
    try {
        HttpRequest request{.url = std::move(url), .isFresh = true};
        request.headers = {{"api_version", std::to_string(_option.ApiVersion)}};
        request.form =
            HttpRequest::Fields{{"auth_provider", std::to_string(static_cast<int>(outbound.Provider))},
                                {"auth_token", outbound.Token},
                                {"code", outbound.Code},
                                {"game_id", std::to_string(_option.GameId)},
                                {"create_time", std::to_string(outbound.CreateTime)},
                                {"hash", outbound.CreateHash(_option.SecretKey, _option.GameId)}};
        HttpResponse response = co_await Single<HttpClient>().Send(std::move(request));
        if (response.error.empty()) {
            auto inbound = ReadAnswer<GiftCodeInbound>(response.text);
            logicCode = inbound.Code;
            if (logicCode == 0) data = inbound.Data;
        }
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
    Answer(callback, logicCode, data);
}

}
