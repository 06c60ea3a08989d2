#include "player/login/vl_firebase_auth.h"

#include "platform/analytics.h"

VlFirebaseAuth::VlFirebaseAuth() {
    Accounts& accounts = Single<Accounts>();
    accounts.Start();
    accounts.stateChanged = [this] { AuthStateChanged(); };
    AuthStateChanged();
    LogHelper::Log("[FIREBASE AUTH] Initialize done");
}

void VlFirebaseAuth::AuthStateChanged() {
    Accounts::User user = Single<Accounts>().CurrentUser();
    if (user == _user) return;
    if (!user) LogHelper::Log(fmt::format("[FIREBASE AUTH] Signed out ID = {}", _user->id));
    _user = user;
    if (!user) return;
    LogHelper::Log(fmt::format("[FIREBASE AUTH] Signed in ID = {}", user->id));
    // An error in the report must not stop the sign-in.
    Guarded([&] { Single<Analytics>().SetUserProperty("user_id", user->id); });
}

ResultCode VlFirebaseAuth::SignOut() {
    try {
        GoogleLogin.SignOutGoogle();
        Single<Accounts>().SignOut();
        return LogicCode::SUCCESS;
    } catch (const std::exception& error) {
        LogHelper::LogError(fmt::format("SIGN OUT EXCEPTION: {}", error.what()));
        return LogicCode::FAILED;
    }
}
