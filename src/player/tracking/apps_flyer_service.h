#pragma once
#include "base/messenger.h"
#include "platform/attribution.h"
#include "platform/rewarded_ads.h"

// Logs how the player found the game.
class AppsFlyerListener : public AttributionListener {
public:
    void onConversionDataSuccess(const std::string& conversionData) override;
    void onConversionDataFail(const std::string& error) override;
    void onAppOpenAttribution(const std::string& attributionData) override;
    void onAppOpenAttributionFailure(const std::string& error) override;
};

// Reports the first steps of new players, and the revenue of videos, to the attribution service. Sends
// nothing in developer mode.
class AppsFlyerService {
public:
    AppsFlyerService();

    // Call it once, when ads are ready.
    void Initialize(const std::string& developerKey, AppsFlyerListener& listener);
    bool IsInitialize() const { return _isInitialized; }

    void LogEventFirstOpen() { LogEvent("af_first_open"); }
    void LogEventCompleteFirstTutorial() { LogEvent("af_complete_tut"); }
    void LogEventCompleteCampaign1() { LogEvent("af_complete_stage_1"); }
    void LogEventCompleteCampaign2() { LogEvent("af_complete_stage_2"); }
    void LogEventCompleteCampaign3() { LogEvent("af_complete_stage_3"); }
    void LogEventCompleteCampaign4() { LogEvent("af_complete_stage_4"); }
    void LogEventCompleteCampaign5() { LogEvent("af_complete_stage_5"); }
    void LogEventAdComplete(const std::string& placementId, const AdInfo& adInfo);

private:
    void LogEvent(const std::string& name);

    void OnNewPlayer();

    bool _isInitialized = false;
    bool _callFirstOpen = false;  // a new player came before Initialize()
    ISubscription _newPlayer;
};
