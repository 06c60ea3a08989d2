#pragma once
#include "economy/gift_code/gift_code_client.h"
#include "economy/gift_code/gift_code_config_data.h"
#include "economy/gift_code/gift_code_message.h"
#include "player/save/player_service.h"
#include "words/result_code.h"

// Redeems the gift codes that the player enters.
class GiftCodeClaimService {
public:
    // If a code has more pieces, the server has made a mistake. Gear and random rewards count piece by piece.
    // Anything else counts as one piece, whatever its amount.
    static constexpr int MAX_PIECES = 500;

    Task<> Initialize();

    // SUCCESS only means that the code was sent. OnClaimGiftCode() gets the answer.
    Task<ResultCode> ClaimGiftCode(std::string giftCode);
    bool IsWaiting() const { return _unansweredClaims > 0; }
    void OnClaimGiftCode(int logicCode, const std::string& giftCodeData);
    void AddGiftCodeReward(const GiftCodeMessage& rewardData);

    static VarloGiftCode::AuthProvider GetDefaultAuthProvider() {
        return VarloGiftCode::AuthProvider::ANDROID_DEVICE;
    }

private:
    void SwitchDeveloperMode();
    Task<> TakeAnswer(int logicCode, std::string data);
    void SendClaim(const std::string& giftCode, const std::string& playerId);

    GiftCodeAPICsv _giftCodeConfig;
    std::optional<VarloGiftCode::GiftCodeService> _giftCodeService;  // created by the first claim
    int _unansweredClaims = 0;
};

namespace PlayerService {
inline ::GiftCodeClaimService& GiftCodeClaimService() { return Single<::GiftCodeClaimService>(); }
}
