#pragma once
#include "player/login/firebase_logins.h"

// Who is signed in, and the ways to sign in.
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
