#pragma once
#include <filesystem>

#include "economy/money/player_money_collection.h"
#include "engine/device.h"
#include "engine/folders.h"
#include "engine/frame_loop.h"
#include "engine/preferences.h"
#include "platform/cloud_folder.h"
#include "player/login/firebase_service.h"
#include "player/login/login_service.h"
#include "player/save/player_auth_service.h"
#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"
#include "player/save/raw_player_collection.h"
#include "tests/full_disk.h"

inline constexpr SaveSlotOf<RawPlayerCollection> PetCollection{PlayerCollectionName::PlAYER_PET};

// One run of the game on one device: a data folder of its own, and a cloud folder that others may share. The
// run ends with this object. A new object on the same folder is the next start.
class PlayedDevice {
public:
    PlayedDevice(const std::string& dataFolder, const std::string& cloudFolder) {
        Single<Folders>().data = dataFolder;
        Single<DeviceClock>().Hold(DateTime::FromDate(2026, 5, 4, 12));
        Single<Preferences>().Set("cloud_folder", cloudFolder);
        if (!cloudFolder.empty()) std::filesystem::create_directories(cloudFolder);
        PlayerSaveLoadService::Join(AuthCollection);
        PlayerSaveLoadService::Join(MoneyCollection);
    }

    template <class T>
    T Await(Task<T> task) {
        for (int frame = 0; frame < 1000 && !task.IsDone(); ++frame) PassFrame();
        if (!task.IsDone()) throw std::runtime_error("the task does not end");
        return task.Result();
    }
    void Pass(double seconds) {
        for (double left = seconds; left > 1e-9; left -= FRAME) PassFrame();
    }
    void PassFrame() {
        Single<DeviceClock>().Advance(FRAME);
        Single<FrameLoop>().Run(FRAME);
    }

    // Does what the loading screen does.
    LogicCode Start() {
        bool isOnline = Single<Device>().isNetworkReachable;
        FirebaseService& firebase = Single<FirebaseService>();
        Await(firebase.Initialize(isOnline));
        if (firebase.GetPlayerId().empty())
            Await(Single<LoginService>().Login(AuthMethod::LOGIN_GUEST, isOnline));
        return Await(Save().LoadDataPlayer()).LogicCode;
    }

    static PlayerSaveLoadService& Save() { return Single<PlayerSaveLoadService>(); }
    static PlayerAuthService& Auth() { return PlayerService::PlayerAuthService(); }

    // Two collections stand for all others: the money and the pets.
    static void SetGold(int amount) {
        auto money = std::make_shared<PlayerMoneyCollection>();
        money->SetMoney(MoneyType::gold, amount);
        Save()[MoneyCollection].SaveData(money);
    }
    static int Gold() {
        auto money = Save()[MoneyCollection].GetSnapshot();
        return money ? money->GetMoney(MoneyType::gold) : 0;
    }
    static void SetPets(const std::string& name) {
        auto pets = std::make_shared<RawPlayerCollection>();
        pets->Data.Set("name", name);
        Save()[PetCollection].SaveData(pets);
    }
    static std::string Pets() {
        auto pets = Save()[PetCollection].GetSnapshot();
        return pets ? *pets->Data.Find("name")->As<std::string>() : "";
    }

private:
    static constexpr double FRAME = 0.1;
    Game _game;
};
