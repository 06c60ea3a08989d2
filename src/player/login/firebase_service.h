#pragma once
#include "platform/cloud_documents.h"
#include "player/login/vl_firebase_auth.h"
#include "player/login/vl_firebase_remote_config.h"

// Access to accounts, cloud documents and remote switches. Without a cloud, the game behaves as if the player
// were not signed in.
class FirebaseService {
public:
    // Call it once, before the player signs in and before a save is loaded. Never fails.
    Task<> Initialize(bool haveInternet);

    // The operations of the document throw if the cloud does not answer.
    CloudDocument GetDocument(std::string collectionName, std::string id) const {
        return {std::move(collectionName), std::move(id)};
    }

    Accounts::User GetFirebaseUser() const;  // null if the player is not signed in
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
