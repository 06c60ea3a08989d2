#pragma once
#include "app/start/register_features.h"
#include "core/text/localize_service.h"
#include "economy/energy/energy_service.h"
#include "economy/gift_code/gift_code_claim_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "economy/store/iap_service.h"
#include "engine/device.h"
#include "engine/folders.h"
#include "growth/power/power_service.h"
#include "platform/analytics.h"
#include "player/save/player_auth_collection.h"
#include "player/save/player_save_load_service.h"
#include "player/settings/setting_service.h"
#include "player/tracking/tracking_service.h"
#include "player/unlock/unlock_feature_service.h"
#include "tests/engine/engine_fixture.h"
#include "tests/temporary_folder.h"
#include "words/feature_calls.h"

// Keeps the events that the game reports.
class RecordedAnalytics : public Analytics {
public:
    void LogEvent(const std::string& name, const ValueMap& parameters) override {
        events.push_back(name + " " + WriteJson(parameters));
        if (onEvent) onEvent();
    }
    void SetUserProperty(const std::string& name, const std::string& value) override {
        properties[name] = value;
    }

    std::vector<std::string> events;
    std::function<void()> onEvent;
    std::map<std::string, std::string> properties;
};

// A new player on a new device, at ten in the morning, with the tables that ship. A test of a later feature
// names its registration: PlayerTest({RegisterAds}).
class PlayerTest : public HasFolder, public EngineTest {
public:
    explicit PlayerTest(std::initializer_list<void (*)()> features = {}) {
        Single<Folders>().data = folder.path;
        clock.Hold(MORNING);
        for (auto join :
             {RegisterBattleTables, RegisterPlayerSave, RegisterTracking, RegisterUnlock, RegisterSettings,
              RegisterMoney, RegisterRewards, RegisterEnergy, RegisterPower, RegisterGiftCode}) {
            join();
        }
        for (auto join : features) join();
        auto& save = Single<PlayerSaveLoadService>();
        for (const auto& slot : save.Slots()) slot->Initialize("player-1");
        save[AuthCollection].SaveData(std::make_shared<PlayerAuthCollection>());
        save[TrackingCollection].SaveData(
            std::make_shared<PlayerTrackingCollection>());  // without this record, no events are sent
    }

    void Start() { PlayerService::Initialize().Result(); }
    // Lets time pass, on the clock of the device, too.
    void Live(double seconds) {
        for (double left = seconds; left > 1e-9; left -= FRAME) {
            clock.Advance(FRAME);
            PassFrame();
        }
    }
    // Sets the clock forward, or back, and gives the game time to notice.
    void PassDays(int days) {
        clock.Advance(days * 24 * 3600.0);
        Live(2);
    }
    // Only for games with RegisterStore.
    void Buy(const std::string& product) {
        Single<IAPService>().Purchase(product);
        PassFrame();
    }
    static int Money(MoneyType type) { return PlayerService::MoneyService().GetMoney(type); }
    static void SetMoney(MoneyType type, int value) { PlayerService::MoneyService().SetMoney(type, value); }

    static inline const DateTime MORNING = DateTime::FromDate(2026, 3, 4, 10);
    DeviceClock& clock = Single<DeviceClock>();
    RecordedAnalytics& analytics =
        static_cast<RecordedAnalytics&>(game.Provide<Analytics>(std::make_unique<RecordedAnalytics>()));
    Subscriptions subscriptions;
};
