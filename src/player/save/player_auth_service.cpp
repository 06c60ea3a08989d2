#include "player/save/player_auth_service.h"

#include "core/text/utility_game.h"
#include "player/login/firebase_service.h"
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"
#include "player/save/save_files.h"

PlayerAuthService::PlayerAuthService() { CreateOrLoadPlayerCollection(); }

void PlayerAuthService::CreateOrLoadPlayerCollection() {
    if (_playerAuth) return;
    UpdatePlayerCollection();
    if (!_playerAuth->VersionRegister.empty()) return;
    _playerAuth->VersionRegister = _playerAuth->LastVersionPlay;
    SavePlayerCollection();
}

void PlayerAuthService::SavePlayerCollection() {
    // The account stays the same when the save is replaced, so its record is never out of date.
    _playerAuth->JoinCurrentSave();
    Single<PlayerSaveLoadService>()[AuthCollection].SaveData(_playerAuth);
}

void PlayerAuthService::UpdatePlayerCollection() {
    _playerAuth = Single<PlayerSaveLoadService>()[AuthCollection].GetSnapshot();
    if (_playerAuth) return;
    LogHelper::LogError("PLAYER AUTHENTICATION NULL");
    _playerAuth = PlayerAuthHelper::CreateNewPlayerAuth();
}

bool PlayerAuthService::IsPlayerAbTest() const {
    try {
        std::string first = VlFirebaseRemoteConfig::GetStringValue(RemoteConfigParam::VERSION_USER_AB_TEST);
        return UtilityGame::GetBundleCode(_playerAuth->VersionRegister) >= UtilityGame::GetBundleCode(first);
    } catch (const std::exception&) {
        return false;
    }
}

bool PlayerAuthService::IsAccountConnected(AuthBinding binding) {
    Accounts::User user = Single<FirebaseService>().GetFirebaseUser();
    return user && std::ranges::any_of(user->providers, [&](const auto& provider) {
               return provider.first.find(ToText(binding)) != std::string::npos;
           });
}

bool PlayerAuthService::IsAccountConnectedToAnyProvider() {
    Accounts::User user = Single<FirebaseService>().GetFirebaseUser();
    return user && !user->IsAnonymous();
}

void PlayerAuthService::SetSelectedConflictData(bool isSelected) {
    _playerAuth->IsSelectedConflictData = isSelected;
    SavePlayerCollection();
    // Otherwise a power cut could bring back the answer for another account.
    Single<SaveFiles>().ForceToDisk();
}

void PlayerAuthService::OnLogin() {
    _playerAuth->OnLogin();
    SavePlayerCollection();
}
