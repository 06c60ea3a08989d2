#include "economy/gift_code/gift_code_claim_service.h"

#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/gift_code/gift_code_folder.h"
#include "economy/rewards/resource_routes.h"
#include "economy/rewards/resource_service.h"
#include "economy/store/iap_service.h"
#include "engine/tables.h"
#include "player/account/account_service.h"
#include "player/login/firebase_service.h"
#include "player/login/login_service.h"
#include "player/save/player_auth_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

namespace {

bool IsGrantedPieceByPiece(const ResourceItem& item) {
    return IsGear(item.ResourceType) || item.ResourceType == ResourceType::blue_print_random ||
           item.ResourceType == ResourceType::pet_random ||
           item == ResourceItem(ResourceType::money, ToNumber(MoneyType::blueprint_random), 0);
}

// The code is used up, so the player must be told.
void ShowNothingGranted() { UIService::ShowLogicCodePopup(ToNumber(LogicCode::GIFT_CODE_REWARD_IS_EMPTY)); }

std::vector<ResourceItem> WhatCanBeGranted(const GiftCodeMessage& message) {
    std::vector<ResourceItem> rewards;
    int left = GiftCodeClaimService::MAX_PIECES;
    for (ResourceItem& item : message.GetRewards()) {
        if (left == 0) {
            LogHelper::LogErrorFormat("A gift code holds more than {} pieces",
                                      GiftCodeClaimService::MAX_PIECES);
            break;
        }
        bool isPiecewise = IsGrantedPieceByPiece(item);
        if (isPiecewise) item.Quantity = std::min(item.Quantity, left);
        left -= isPiecewise ? std::max(item.Quantity, 1) : 1;
        rewards.push_back(item);
    }
    rewards = ResourceService::GetRewardConverted(rewards, false);
    // The connection is not encrypted, and the answer can contain things that only another version has.
    std::erase_if(rewards, [](const ResourceItem& item) {
        if (item.Quantity >= 0 && ResourceRoutes::CanGrant(item)) return false;
        LogHelper::LogErrorFormat("A gift code names what cannot be granted: {}", item.ToString());
        return true;
    });
    return rewards;
}

}

Task<> GiftCodeClaimService::Initialize() {
    _giftCodeConfig = Single<Tables>().Load<GiftCodeConfigData>().giftCodeApi;
    co_return;
}

Task<ResultCode> GiftCodeClaimService::ClaimGiftCode(std::string giftCode) {
    if (giftCode.empty()) co_return LogicCode::GIFT_CODE_IS_EMPTY;
    if (giftCode == _giftCodeConfig.cheatGiftCode) {
        SwitchDeveloperMode();
        co_return LogicCode::SUCCESS;
    }
    if (!UtilityGame::CheckInternetConnection()) co_return LogicCode::NEED_CONNECT_INTERNET;
    std::string playerId = PlayerService::PlayerAuthService().GetPlayerId();
    if (playerId.empty()) {
        co_await Single<LoginService>().Login(AuthMethod::LOGIN_GUEST);
        playerId = Single<FirebaseService>().GetPlayerId();  // the save gets it at the next start
    }
    SendClaim(giftCode, playerId);
    co_return LogicCode::SUCCESS;
}

void GiftCodeClaimService::SwitchDeveloperMode() {
    PlayerService::ChangeCheatStatus().Forget();
    std::string message = PlayerService::IsCheating() ? "Cheat ACTIVE" : "Cheat NOT ACTIVE";
    LogHelper::ShowLog = true;
    LogHelper::Log(message);
    UIService::ShowToastNotification(message);
}

void GiftCodeClaimService::SendClaim(const std::string& giftCode, const std::string& playerId) {
    auto onAnswer = [this](int logicCode, const std::string& data) { TakeAnswer(logicCode, data).Forget(); };
    VarloGiftCode::GiftCodeOutbound outbound(GetDefaultAuthProvider(), playerId);
    outbound.Code = giftCode;
    ++_unansweredClaims;
    if (_giftCodeConfig.apiHost.empty()) {
        VarloGiftCode::ClaimFromFolder(std::move(outbound), onAnswer).Forget();
        return;
    }
    if (!_giftCodeService) {
        VarloGiftCode::GiftCodeOption option(_giftCodeConfig.apiHost, _giftCodeConfig.apiPort);
        option.ApiVersion = _giftCodeConfig.apiVersion;
        option.GameId = _giftCodeConfig.gameId;
        option.SecretKey = _giftCodeConfig.apiSecretKey;
        option.ClaimGiftCodeCallback = onAnswer;
        _giftCodeService.emplace(std::move(option));
    }
    _giftCodeService->ClaimGiftCode(outbound);
}

// A code only works once. Its rewards must go to the save that the player keeps.
Task<> GiftCodeClaimService::TakeAnswer(int logicCode, std::string data) {
    while (Single<AccountService>().IsSaveInQuestion()) co_await NextFrame();
    --_unansweredClaims;
    OnClaimGiftCode(logicCode, data);
}

void GiftCodeClaimService::OnClaimGiftCode(int logicCode, const std::string& giftCodeData) {
    if (logicCode != 0) {
        UIService::ShowToastNotification(Localized(fmt::format("gift_code_error_{}", logicCode)));
        return;
    }
    GiftCodeMessage message;
    try {
        message = VarloGiftCode::ReadAnswer<GiftCodeMessage>(giftCodeData);
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        ShowNothingGranted();
        return;
    }
    Guarded([&] { AddGiftCodeReward(message); });
}

void GiftCodeClaimService::AddGiftCodeReward(const GiftCodeMessage& rewardData) {
    std::vector<ResourceItem> rewards = WhatCanBeGranted(rewardData);
    bool isGranted = !rewards.empty();
    if (isGranted) {
        // A code only works once, so the rewards are saved together.
        Single<SaveFiles>().WriteTogether([&] {
            ResourceService::AddAll(rewards, EarnSource::gift_code, "", ResourceFromType::normal, true);
        });
        UIService::ShowRewards(std::move(rewards)).Forget();
    }
    const std::string& pack = rewardData.IAPPack;
    if (!pack.empty() && Single<IAPService>().GiftCodeIAPPack(pack)) isGranted = true;
    if (!isGranted && (!pack.empty() || !rewardData.Rewards.empty())) ShowNothingGranted();
}
