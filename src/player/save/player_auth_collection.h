#pragma once
#include "player/save/base_player_component.h"
#include "player/save/player_collection_name.h"

// Who the player is, and which device wrote the save last.
class PlayerAuthCollection : public BasePlayerComponent {
public:
    PlayerAuthCollection();

    std::string PlayerName;
    std::string DeviceId;  // device that registered, or last chose between two saves
    std::string DeviceModel;
    DateTime RegisterTime;
    DateTime LoginTime;
    bool IsGetSupportGift = false;
    bool IsRename = false;
    std::string Email;
    std::string LastVersionPlay;  // the highest version of the game that has played this save
    std::string VersionRegister;
    bool IsBanned = false;
    std::string BanReason;
    // False while the player must still choose between the save of this device and the one in the cloud.
    // Nothing is uploaded until then.
    bool IsSelectedConflictData = true;
    // Copied disks give two devices the same id. So each upload has a mark of its own: if the cloud has
    // neither of these two, it was written by another device, or after this disk was copied.
    std::string UploadMark;  // of the next upload, or of the last one
    std::string CloudMark;   // of the upload before

    void OnRegister();
    void OnLogin();
    // Call it before each upload. `cloudMark` is empty if the cloud has no save.
    void DrawUploadMark(std::string cloudMark);
    // True if this device, and no other, has written the cloud's copy.
    bool HasWritten(const PlayerAuthCollection& cloud) const;

    template <class F>
    void Fields(F& f) {
        BasePlayerComponent::Fields(f);
        f(PlayerName, "PlayerName", "name");
        f(DeviceId, "DeviceId", "device_id");
        f(DeviceModel, "DeviceModel", "device_model");
        f(RegisterTime, "RegisterTime", "register_time");
        f(LoginTime, "LoginTime", "login_time");
        f(IsGetSupportGift, "IsGetSupportGift", "is_get_support_gift");
        f(IsRename, "IsRename", "is_rename");
        f(Email, "Email", "email");
        f(LastVersionPlay, "LastVersionPlay", "last_version_play");
        f(VersionRegister, "VersionRegister", "version_register");
        f(IsBanned, "IsBanned", "is_banned");
        f(BanReason, "BanReason", "ban_reason");
        f(IsSelectedConflictData, "IsSelectedConflictData");
        f(UploadMark, "UploadMark", "upload_mark");
        f(CloudMark, "CloudMark");
    }
};

inline constexpr SaveSlotOf<PlayerAuthCollection> AuthCollection{PlayerCollectionName::PLAYER_AUTH};

class PlayerAuthHelper {
public:
    // Creates the record of a new player. Does not save it.
    static std::shared_ptr<PlayerAuthCollection> CreateNewPlayerAuth();
};
