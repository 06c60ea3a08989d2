#pragma once
#include "player/login/firebase_logins.h"

// The ways to sign in. Also reports who is signed in.
class VlFirebaseAuth {
public:
    VlFirebaseAuth();  // throws when this build has no accounts
    VlFirebaseAuth(const VlFirebaseAuth&) = delete;

    FirebaseGuestLogin GuestLogin;
    FirebaseGoogleLogin GoogleLogin;
    FirebaseAppleLogin AppleLogin;

    ResultCode SignOut();

private:
    void AuthStateChanged();

    Accounts::User _user;  // as last seen
};
