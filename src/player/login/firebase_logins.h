#pragma once
#include "platform/accounts.h"
#include "words/result_code.h"

struct FirebaseAuthConstant {
    static constexpr std::string_view GOOGLE_AUTH_PROVIDER = "google.com";
    static constexpr std::string_view APPLE_AUTH_PROVIDER = "apple.com";
    static constexpr size_t APPLE_NONCE_LENGTH = 32;
};

// Every new player is a guest: somebody without a provider, whose save stays on the device.
class FirebaseGuestLogin {
public:
    static constexpr double LONGEST_WAIT = 5;  // the first start waits for it

    Task<ResultCode> LoginGuest();
};

// Links Google to the current user. When the Google account belongs to another user already, the player
// becomes that one; the user he was stays behind.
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

// The same with Apple, where the device has it.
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
    // Texts that nobody can guess, of letters (no W), digits and "-._".
    static std::string GenerateRawNonce();
};
