#include "player/login/firebase_service.h"

#include "engine/preferences.h"
#include "platform/crash_reports.h"

Task<> FirebaseService::Initialize(bool haveInternet) {
    LogHelper::Log(fmt::format("[FIREBASE CORE] Initialize, internet = {}", haveInternet));
    Guarded([] { Single<CrashReports>().SetCollectionEnabled(true); });
    Guarded([&] { _auth.emplace(); });
    co_await RemoteConfig.Initialize();
}

Accounts::User FirebaseService::GetFirebaseUser() const {
    return _auth ? Single<Accounts>().CurrentUser() : nullptr;
}

std::string FirebaseService::GetPlayerId() const {
    Accounts::User user = GetFirebaseUser();
    return user ? user->id : std::string();
}

std::string FirebaseService::GetEmail() const {
    Accounts::User user = GetFirebaseUser();
    return user ? user->email : std::string();
}

Task<ResultCode> FirebaseService::LoginGuest() {
    if (!_auth) co_return LogicCode::FAILED;
    ResultCode result = co_await _auth->GuestLogin.LoginGuest();
    co_return result;
}

Task<ResultCode> FirebaseService::LoginGoogle() {
    if (!_auth) co_return LogicCode::LOGIN_GOOGLE_FAILED;
    ResultCode result =
        co_await _auth->GoogleLogin.LoginGoogle(Single<Preferences>().Get("google_web_client_id"));
    co_return result;
}

// This version of the game hides the button for it.
Task<ResultCode> FirebaseService::LoginApple() { co_return LogicCode::FAILED; }

void FirebaseService::UpdateLoginApple() {
    if (_auth) _auth->AppleLogin.Update();
}

ResultCode FirebaseService::SignOut() { return _auth ? _auth->SignOut() : ResultCode(LogicCode::FAILED); }

Task<ResultCode> FirebaseService::UnbindingGoogleAccount() {
    if (!_auth) co_return LogicCode::FAILED;
    ResultCode result = co_await _auth->GoogleLogin.UnbindingGoogleAccount();
    co_return result;
}

Task<> FirebaseService::DeleteAuthenticationAccount() {
    if (!GetFirebaseUser()) co_return;
    try {
        co_await Single<Accounts>().DeleteUser();
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
}
