#pragma once
#include "platform/cloud_documents.h"
#include "player/login/vl_firebase_auth.h"
#include "player/login/vl_firebase_remote_config.h"

// The game's front to accounts, cloud documents and remote switches. Where there is no cloud it goes on as if
// nobody were signed in.
class FirebaseService {
public:
    // Once, before anybody signs in or a save is loaded. Never fails.
    Task<> Initialize(bool haveInternet);

    // Its operations throw when the cloud does not answer.
    CloudDocument GetDocument(std::string collectionName, std::string id) const {
        return {std::move(collectionName), std::move(id)};
    }

    Accounts::User GetFirebaseUser() const;  // null when nobody is signed in
    std::string GetPlayerId() const;
    std::string GetEmail() const;

    Task<ResultCode> LoginGuest();
    Task<ResultCode> LoginGoogle();
    Task<ResultCode> LoginApple();
    void UpdateLoginApple();  // every frame
    ResultCode SignOut();
    Task<ResultCode> UnbindingGoogleAccount();
    Task<> DeleteAuthenticationAccount();

    VlFirebaseRemoteConfig RemoteConfig;

private:
    std::optional<VlFirebaseAuth> _auth;
};
