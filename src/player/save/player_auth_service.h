#pragma once
#include "base/enum_text.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_service_base.h"

// The providers that an account can be linked to.
#define AUTH_BINDINGS(X) X(google, 0) X(apple, 1)
DEFINE_ENUM(AuthBinding, AUTH_BINDINGS)

// Knows who the player is. The constructor reads the save, so use this service only after the save is loaded.
class PlayerAuthService : public PlayerServiceBase {
public:
    PlayerAuthService();

    void CreateOrLoadPlayerCollection() override;
    void SavePlayerCollection() override;
    void UpdatePlayerCollection() override;

    const std::string& GetPlayerId() const { return _playerAuth->PlayerId; }
    const std::string& GetPlayerName() const { return _playerAuth->PlayerName; }
    DateTime GetRegisterTime() const { return _playerAuth->RegisterTime; }
    // True if the player began with a version that takes part in the test of campaign variants.
    bool IsPlayerAbTest() const;

    // These two ask who is signed in, not what the save says. Only a linked account has a save in the cloud.
    static bool IsAccountConnected(AuthBinding binding);
    static bool IsAccountConnectedToAnyProvider();

    bool IsSelectedConflictData() const { return _playerAuth->IsSelectedConflictData; }
    void SetSelectedConflictData(bool isSelected);

    void OnLogin();

private:
    std::shared_ptr<PlayerAuthCollection> _playerAuth;
};

namespace PlayerService {
inline ::PlayerAuthService& PlayerAuthService() { return Single<::PlayerAuthService>(); }
}
