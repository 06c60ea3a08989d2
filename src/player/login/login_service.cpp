#include "player/login/login_service.h"

#include "core/text/utility_game.h"
#include "player/login/firebase_service.h"

Task<ResultCode> LoginService::Login(int authMethod) {
    return Login(authMethod, UtilityGame::CheckInternetConnection());
}

Task<ResultCode> LoginService::Login(int authMethod, bool haveInternet) {
    if (!haveInternet) co_return OnOfflineLogin(authMethod);
    ResultCode result = co_await OnOnlineLogin(authMethod);
    co_return result;
}

Task<ResultCode> LoginService::OnOnlineLogin(int authMethod) {
    FirebaseService& firebase = Single<FirebaseService>();
    if (authMethod == AuthMethod::LOGIN_AUTO) authMethod = GetDefaultAuthMethod();
    ResultCode result = LogicCode::FAILED;
    switch (authMethod) {
        case AuthMethod::LOGIN_GUEST: result = co_await firebase.LoginGuest(); break;
        case AuthMethod::LOGIN_GOOGLE:
            co_await firebase.LoginGuest();  // Google needs a user to be linked to
            result = co_await firebase.LoginGoogle();
            break;
        case AuthMethod::LOGIN_APPLE: result = co_await firebase.LoginApple(); break;
        default: LogHelper::LogError(fmt::format("Login {} is not implemented", authMethod));
    }
    co_return result;
}

ResultCode LoginService::OnOfflineLogin(int authMethod) {
    bool needsNobody = authMethod == AuthMethod::LOGIN_GUEST || authMethod == AuthMethod::LOGIN_AUTO;
    return needsNobody ? LogicCode::SUCCESS : LogicCode::NEED_CONNECT_INTERNET;
}

ResultCode LoginService::SignOut() { return Single<FirebaseService>().SignOut(); }
