#include "player/login/firebase_logins.h"

#include <random>

#include "base/toolkit/hash_service.h"
#include "platform/within.h"

namespace {

// Returns the user, or null if the sign-in fails. Logs the error.
Task<Accounts::User> UserOrNone(Task<Accounts::User> work) {
    try {
        Accounts::User user = co_await work;
        co_return user;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
    co_return nullptr;
}

}

Task<ResultCode> FirebaseGuestLogin::LoginGuest() {
    if (Single<Accounts>().CurrentUser()) co_return LogicCode::SUCCESS;
    std::optional<Accounts::User> user =
        co_await Within(LONGEST_WAIT, UserOrNone(Single<Accounts>().SignInAnonymously()));
    co_return user && *user ? LogicCode::SUCCESS : LogicCode::FAILED;
}

Task<std::optional<GoogleUser>> FirebaseGoogleLogin::SignInGoogle(std::string googleWebClientId) {
    GoogleSignIn& google = Single<GoogleSignIn>();
    if (google.webClientId.empty()) google.webClientId = std::move(googleWebClientId);
    try {
        GoogleUser user = co_await google.SignIn();
        co_return user;
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
    co_return std::nullopt;
}

Task<ResultCode> FirebaseGoogleLogin::LoginGoogle(std::string googleWebClientId) {
    std::optional<GoogleUser> google = co_await SignInGoogle(std::move(googleWebClientId));
    if (!google) co_return LogicCode::LOGIN_GOOGLE_FAILED;
    AccountCredential credential{std::string(FirebaseAuthConstant::GOOGLE_AUTH_PROVIDER), google->idToken};
    Accounts::User user = co_await UserOrNone(Single<Accounts>().Link(credential));
    if (!user) user = co_await UserOrNone(Single<Accounts>().SignIn(credential));
    if (!user) co_return LogicCode::BINDING_GOOGLE_FAILED;
    co_await AskForVerification(google->email);
    co_return LogicCode::SUCCESS;
}

// The player is already signed in: if the mail fails, the game must still continue with the choice of the
// save.
Task<> FirebaseGoogleLogin::AskForVerification(std::string email) {
    try {
        co_await Within(LONGEST_MAIL_WAIT, Done(Single<Accounts>().SendEmailVerification(std::move(email))));
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
    }
}

Task<ResultCode> FirebaseGoogleLogin::UnbindingGoogleAccount() {
    std::string provider(FirebaseAuthConstant::GOOGLE_AUTH_PROVIDER);
    Accounts::User user = co_await UserOrNone(Single<Accounts>().Unlink(std::move(provider)));
    co_return user ? LogicCode::SUCCESS : LogicCode::FAILED;
}

Task<ResultCode> FirebaseAppleLogin::LoginApple() {
    if (!Single<AppleSignIn>().IsSupported()) co_return LogicCode::FAILED;
    std::string rawNonce = FirebaseAppleUtils::GenerateRawNonce();
    // Apple gets only the hash. The nonce itself proves later that the request came from this game.
    std::string nonce = Varlo::Core::Toolkit::Hash::HashService().Hash(rawNonce);
    std::optional<AppleUser> apple = co_await SignInApple(nonce, true);
    if (!apple) apple = co_await SignInApple(nonce, false);
    if (!apple) co_return LogicCode::BINDING_APPLE_FAILED;
    AccountCredential credential{std::string(FirebaseAuthConstant::APPLE_AUTH_PROVIDER), apple->identityToken,
                                 rawNonce, apple->authorizationCode};
    Accounts::User user = co_await BindingWithFirebase(credential);
    if (!user) user = co_await UserOrNone(Single<Accounts>().SignIn(credential));
    co_return user ? LogicCode::SUCCESS : LogicCode::BINDING_APPLE_FAILED;
}

Task<std::optional<AppleUser>> FirebaseAppleLogin::SignInApple(std::string nonce, bool isQuick) {
    AppleSignIn& client = Single<AppleSignIn>();
    std::string_view name = isQuick ? "Quick Sign In Apple" : "Sign In Apple";
    LogHelper::Log(fmt::format("[FIREBASE AUTH] {}", name));
    try {
        Task<AppleUser> login = isQuick ? client.QuickLogin(nonce) : client.Login(nonce);
        AppleUser user = co_await login;
        co_return user;
    } catch (const std::exception& error) {
        LogHelper::LogError(fmt::format("[FIREBASE AUTH] {} error={}", name, error.what()));
    }
    co_return std::nullopt;
}

// An Apple credential works only once. If the Apple account belongs to another user, the error contains a new
// credential for that user.
Task<Accounts::User> FirebaseAppleLogin::BindingWithFirebase(AccountCredential credential) {
    std::optional<AccountCredential> updated;
    try {
        Accounts::User user = co_await Single<Accounts>().Link(std::move(credential));
        co_return user;
    } catch (const CredentialInUse& error) {
        LogHelper::LogError(fmt::format("Link with Apple failed: {}", error.what()));
        updated = error.updated;
    } catch (const std::exception& error) {
        LogHelper::LogError(fmt::format("Link with Apple failed: {}", error.what()));
    }
    if (!updated) co_return nullptr;
    Accounts::User owner = co_await UserOrNone(Single<Accounts>().SignIn(*updated));
    co_return owner;
}

void FirebaseAppleLogin::Update() {
    AppleSignIn& client = Single<AppleSignIn>();
    if (client.IsSupported()) Guarded([&] { client.Update(); });
}

std::string FirebaseAppleUtils::GenerateRawNonce() {
    constexpr std::string_view alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
    static_assert(alphabet.size() == 64);
    std::random_device random;
    std::string nonce;
    while (nonce.size() < FirebaseAuthConstant::APPLE_NONCE_LENGTH)
        nonce += alphabet[random() % alphabet.size()];
    return nonce;
}
