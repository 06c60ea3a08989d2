#pragma once
#include "base/record.h"
#include "base/task.h"

struct AccountUser {
    std::string id;
    std::string displayName;
    std::string email;
    // Sign-in providers, like "google.com", and the player's id at each. Empty for a guest.
    std::map<std::string, std::string> providers;

    bool IsAnonymous() const { return providers.empty(); }
    FIELDS(id, displayName, email, providers)
};

// Proof that the player has signed in with a provider.
struct AccountCredential {
    std::string provider;
    std::string idToken;
    std::string rawNonce;
    std::string authorizationCode;
};

// Thrown if a credential cannot be linked because it belongs to another account.
struct CredentialInUse : std::runtime_error {
    explicit CredentialInUse(AccountCredential updated)
        : std::runtime_error("the credential belongs to another account"), updated(std::move(updated)) {}
    AccountCredential updated;  // signs in to that account
};

// The player's account. The player stays signed in between runs, also without a network. On a desktop
// accounts are files in the cloud folder; other platforms provide a class of their own.
class Accounts {
public:
    using User = std::shared_ptr<const AccountUser>;

    virtual ~Accounts() = default;
    // Call it first. Throws if this build has no accounts.
    virtual void Start();
    virtual User CurrentUser() const { return _user; }

    virtual Task<User> SignInAnonymously();
    virtual Task<User> SignIn(AccountCredential credential);  // creates an account for a new credential
    virtual Task<User> Link(AccountCredential credential);    // the account keeps its id
    virtual Task<User> Unlink(std::string provider);
    virtual Task<> DeleteUser();
    virtual Task<> SendEmailVerification(std::string email);
    virtual void SignOut();

    std::function<void()> stateChanged;

private:
    void Become(User user);

    User _user;
};

struct GoogleUser {
    std::string idToken;
    std::string email;
};

// The sign-in window of Google. On a desktop it answers at once with the account that the preference
// "google_account" names; "none" closes the window.
class GoogleSignIn {
public:
    virtual ~GoogleSignIn() = default;
    virtual Task<GoogleUser> SignIn();  // throws if the player closes the window
    virtual void SignOut() {}

    std::string webClientId;
};

struct AppleUser {
    std::string identityToken;
    std::string authorizationCode;
};

// The sign-in window of Apple, which only Apple's devices have.
class AppleSignIn {
public:
    virtual ~AppleSignIn() = default;
    virtual bool IsSupported() const { return false; }
    // Both throw if there is no answer. QuickLogin() asks nothing of a player who has signed in before.
    virtual Task<AppleUser> QuickLogin(std::string nonce);
    virtual Task<AppleUser> Login(std::string nonce);
    virtual void Update() {}  // every frame
};
