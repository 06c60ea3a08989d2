#pragma once
#include "platform/accounts.h"
#include "words/result_code.h"

struct FirebaseAuthConstant {
    static constexpr std::string_view GOOGLE_AUTH_PROVIDER = "google.com";
    static constexpr std::string_view APPLE_AUTH_PROVIDER = "apple.com";
    static constexpr size_t APPLE_NONCE_LENGTH = 32;
};

// Signs new players in as guests: they have no provider, and their save stays on the device.
class FirebaseGuestLogin {
public:
    static constexpr double LONGEST_WAIT = 5;  // seconds; the first start waits for the sign-in

    Task<ResultCode> LoginGuest();
};

// Links a Google account to the current user. If it already belongs to another user, signs in as that user;
// the previous user is given up.
class FirebaseGoogleLogin {
public:
    static constexpr double LONGEST_MAIL_WAIT = 5;

    Task<ResultCode> LoginGoogle(std::string googleWebClientId);
    Task<ResultCode> UnbindingGoogleAccount();
    void SignOutGoogle() { Single<GoogleSignIn>().SignOut(); }

private:
    Task<std::optional<GoogleUser>> SignInGoogle(std::string googleWebClientId);
    Task<> AskForVerification(std::string email);
};

// The same for Apple accounts, on devices that support them.
class FirebaseAppleLogin {
public:
    Task<ResultCode> LoginApple();
    void Update();  // every frame

private:
    Task<std::optional<AppleUser>> SignInApple(std::string nonce, bool isQuick);
    Task<Accounts::User> BindingWithFirebase(AccountCredential credential);
};

class FirebaseAppleUtils {
public:
    // Returns a random text of letters (without the capital W), digits and "-._".
    static std::string GenerateRawNonce();
};
