#include "player/save/player_auth_collection.h"

#include "base/random.h"
#include "core/text/utility_game.h"
#include "core/time/time_service.h"
#include "engine/device.h"
#include "player/login/firebase_service.h"

namespace {

// Returns -1 for an unreadable version, so that it counts as the oldest.
int CodeOf(std::string_view version) {
    try {
        return UtilityGame::GetBundleCode(version);
    } catch (const std::invalid_argument&) {
        return -1;
    }
}

}

PlayerAuthCollection::PlayerAuthCollection() : RegisterTime(LastSaveTime), LoginTime(LastSaveTime) {}

void PlayerAuthCollection::OnRegister() {
    const Device& device = Single<Device>();
    DateTime now = TimeService::CurrentTime();
    if (PlayerName.empty()) PlayerName = fmt::format("Player_{}", now.UnixSeconds());
    if (LastVersionPlay.empty()) LastVersionPlay = device.appVersion;
    if (VersionRegister.empty()) VersionRegister = device.appVersion;
    DeviceId = device.uniqueId;
    DeviceModel = device.model;
    RegisterTime = now;
}

void PlayerAuthCollection::OnLogin() {
    const std::string& version = Single<Device>().appVersion;
    if (CodeOf(LastVersionPlay) < CodeOf(version)) LastVersionPlay = version;
    LoginTime = TimeService::CurrentTime();
}

void PlayerAuthCollection::DrawUploadMark(std::string cloudMark) {
    CloudMark = std::move(cloudMark);
    UploadMark = RandomId();
}

bool PlayerAuthCollection::HasWritten(const PlayerAuthCollection& cloud) const {
    return cloud.DeviceId == Single<Device>().uniqueId &&
           (cloud.UploadMark == UploadMark || cloud.UploadMark == CloudMark);
}

std::shared_ptr<PlayerAuthCollection> PlayerAuthHelper::CreateNewPlayerAuth() {
    auto record = std::make_shared<PlayerAuthCollection>();
    if (Accounts::User user = Single<FirebaseService>().GetFirebaseUser()) {
        record->PlayerId = user->id;
        record->PlayerName = user->displayName;
        record->Email = user->email;
    }
    record->LastVersionPlay = Single<Device>().appVersion;
    record->OnRegister();
    return record;
}
