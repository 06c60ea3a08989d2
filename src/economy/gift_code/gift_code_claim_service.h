#pragma once
#include "economy/gift_code/gift_code_client.h"
#include "economy/gift_code/gift_code_config_data.h"
#include "economy/gift_code/gift_code_message.h"
#include "player/save/player_service.h"
#include "words/result_code.h"

// Takes the gift codes that the player types.
class GiftCodeClaimService {
public:
    // More of them is a mistake of the server. Gear and what is drawn counts by the piece, as it is handed
    // out; of everything else an item is one piece, however much it is.
    static constexpr int MAX_PIECES = 500;

    Task<> Initialize();

    // SUCCESS means that the code is on its way; OnClaimGiftCode gets the answer.
    Task<ResultCode> ClaimGiftCode(std::string giftCode);
    bool IsWaiting() const { return _unansweredClaims > 0; }
    void OnClaimGiftCode(int logicCode, const std::string& giftCodeData);
    void AddGiftCodeReward(const GiftCodeMessage& rewardData);

    static VarloGiftCode::AuthProvider GetDefaultAuthProvider() {
        return VarloGiftCode::AuthProvider::ANDROID_DEVICE;
    }

private:
    void SwitchDeveloperMode();
    void SendClaim(const std::string& giftCode, const std::string& playerId);

    GiftCodeAPICsv _giftCodeConfig;
    std::optional<VarloGiftCode::GiftCodeService> _giftCodeService;  // from the first claim on
    int _unansweredClaims = 0;
};

namespace PlayerService {
inline ::GiftCodeClaimService& GiftCodeClaimService() { return Single<::GiftCodeClaimService>(); }
}
