#pragma once
#include "lobby/endless_sale/endless_sale_config_data.h"
#include "lobby/popups/main_menu_show_data_config.h"
#include "lobby/popups/player_main_menu_show_collection.h"
#include "player/save/player_service_base.h"

// Windows that the home screen opens by itself: once after their feature was unlocked, or once a day.
class MainMenuShowService : public PlayerServiceOf<MainMenuShowCollection> {
public:
    Task<> Initialize();
    void UpdatePlayerCollection() override;

    bool IsShow(FeatureType featureType) const;  // true if its window is due
    // True if this chain of offers has opened since the program started, and its window was not shown yet.
    bool IsShowEndless(EndlessType type) const;
    void SetShowFeature(FeatureType featureType, bool isShow);
    void SetShowFeatureEndless(FeatureType featureType, bool isShow, EndlessType type);

    // Opens the first window that is due, in the order in which they first became due. Returns false if there
    // is none.
    bool ShowMainMenu();

private:
    void OnNewDay(bool pushNotification) override;
    void LoadData();
    void Arm(FeatureType featureType);
    bool CanOpen(const MainMenuShowConfig& row) const;

    const MainMenuShowDataConfig* _config = nullptr;
    std::vector<EndlessType> _endlessTypeShows;
    Subscriptions _subscriptions;
};

namespace PlayerService {
inline ::MainMenuShowService& MainMenuShowService() { return Single<::MainMenuShowService>(); }
}
