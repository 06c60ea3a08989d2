#include "platform/accounts.h"

#include <filesystem>

#include "base/random.h"
#include "engine/folders.h"
#include "engine/preferences.h"
#include "platform/cloud_folder.h"

namespace {

constexpr const char* TOPIC = "accounts";

std::string UserFile() { return CloudFolder::UserFile(); }
std::string AccountFile(const std::string& id) { return Single<CloudFolder>().FileOf("accounts", id); }
// The file with the id of the account that belongs to a provider's user.
std::string LoginFile(const std::string& provider, const std::string& subject) {
    return Single<CloudFolder>().FileOf("logins", provider + " " + subject);
}
std::string LoginFile(const AccountCredential& credential) {
    return LoginFile(credential.provider, credential.idToken);
}

template <class T>
std::optional<T> ReadIfThere(const std::string& file) {
    std::optional<std::string> text = ReadFileIfThere(file);
    if (!text) return std::nullopt;
    return ReadRecord<T>(ParseJson(*text), RecordForm::Local);
}

template <class T>
void Write(const std::string& file, const T& record) {
    WriteFileSafely(file, WriteJson(WriteRecord(record, RecordForm::Local), true), true);
}

void AddProvider(AccountUser& user, const AccountCredential& credential) {
    user.providers[credential.provider] = credential.idToken;
    if (user.email.empty()) user.email = credential.idToken;
    if (user.displayName.empty()) user.displayName = user.email.substr(0, user.email.find('@'));
}

}

void Accounts::Start() {
    if (Single<CloudFolder>().isMissing) throw std::runtime_error("there are no accounts");
    // Throws if the file exists but cannot be read: otherwise the next sign-in would replace this account.
    std::optional<std::string> known = ReadFileIfThere(UserFile());
    if (!known) return;
    // If the file is damaged, the player has to sign in again.
    Guarded([&] {
        _user = std::make_shared<AccountUser>(ReadRecord<AccountUser>(ParseJson(*known), RecordForm::Local));
    });
}

void Accounts::Become(User user) {
    if (user) {
        Write(AccountFile(user->id), *user);
        Write(UserFile(), *user);
    } else {
        std::filesystem::remove(UserFile());
    }
    _user = std::move(user);
    if (stateChanged) Guarded(stateChanged);
}

Task<Accounts::User> Accounts::SignInAnonymously() {
    co_await Single<CloudFolder>().Answer({TOPIC});
    if (_user) co_return _user;  // signed in meanwhile
    auto guest = std::make_shared<AccountUser>();
    guest->id = RandomId();
    Become(guest);
    co_return guest;
}

Task<Accounts::User> Accounts::SignIn(AccountCredential credential) {
    co_await Single<CloudFolder>().Answer({TOPIC});
    auto user = std::make_shared<AccountUser>();
    if (auto owner = ReadIfThere<std::string>(LoginFile(credential))) {
        user->id = *owner;  // the save belongs to this id, even if the account's own file is missing
        Guarded([&] {
            if (auto account = ReadIfThere<AccountUser>(AccountFile(*owner))) *user = std::move(*account);
        });
    } else {
        user->id = RandomId();
        Write(LoginFile(credential), user->id);
    }
    if (!user->providers.contains(credential.provider)) AddProvider(*user, credential);
    Become(user);
    co_return user;
}

Task<Accounts::User> Accounts::Link(AccountCredential credential) {
    co_await Single<CloudFolder>().Answer({TOPIC});
    if (!_user) throw std::runtime_error("nobody is signed in");
    if (_user->providers.contains(credential.provider)) {
        // Signing in again with the same credential changes nothing.
        if (ReadIfThere<std::string>(LoginFile(credential)) == _user->id) co_return _user;
        throw std::runtime_error("the account has such a provider");
    }
    if (std::filesystem::exists(LoginFile(credential))) throw CredentialInUse(credential);
    auto linked = std::make_shared<AccountUser>(*_user);
    AddProvider(*linked, credential);
    Write(LoginFile(credential), linked->id);
    Become(linked);
    co_return linked;
}

Task<Accounts::User> Accounts::Unlink(std::string provider) {
    co_await Single<CloudFolder>().Answer({TOPIC});
    if (!_user) throw std::runtime_error("nobody is signed in");
    auto rest = std::make_shared<AccountUser>(*_user);
    auto login = rest->providers.extract(provider);
    if (!login) throw std::runtime_error("the account has no such provider");
    std::filesystem::remove(LoginFile(login.key(), login.mapped()));
    Become(rest);
    co_return rest;
}

Task<> Accounts::DeleteUser() {
    co_await Single<CloudFolder>().Answer({TOPIC});
    if (!_user) throw std::runtime_error("nobody is signed in");
    User user = _user;
    for (const auto& [provider, subject] : user->providers)
        std::filesystem::remove(LoginFile(provider, subject));
    Become(nullptr);
    std::filesystem::remove(AccountFile(user->id));
}

Task<> Accounts::SendEmailVerification(std::string) { return Single<CloudFolder>().Answer({TOPIC}); }

void Accounts::SignOut() { Become(nullptr); }

Task<GoogleUser> GoogleSignIn::SignIn() {
    co_await Single<CloudFolder>().Answer({"google"});
    std::string account = Single<Preferences>().Get("google_account");
    if (account == "none") throw std::runtime_error("the sign-in was closed");
    if (account.empty()) account = "player@example.com";
    co_return GoogleUser{account, account};
}

Task<AppleUser> AppleSignIn::QuickLogin(std::string nonce) { return Login(std::move(nonce)); }

Task<AppleUser> AppleSignIn::Login(std::string) {
    throw std::runtime_error("this device cannot sign in with Apple");
    co_return AppleUser();
}
