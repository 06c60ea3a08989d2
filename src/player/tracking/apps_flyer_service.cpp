#include "player/tracking/apps_flyer_service.h"

#include "player/save/player_save_load_service.h"
#include "player/save/player_service.h"

void AppsFlyerListener::onConversionDataSuccess(const std::string& conversionData) {
    LogHelper::Log("onConversionDataSuccess", conversionData);
}
void AppsFlyerListener::onConversionDataFail(const std::string& error) {
    LogHelper::Log("onConversionDataFail", error);
}
void AppsFlyerListener::onAppOpenAttribution(const std::string& attributionData) {
    LogHelper::Log("onAppOpenAttribution", attributionData);
}
void AppsFlyerListener::onAppOpenAttributionFailure(const std::string& error) {
    LogHelper::Log("onAppOpenAttributionFailure", error);
}

AppsFlyerService::AppsFlyerService()
    : _newPlayer(WorldMessenger::Sub<NewPlayerMessage>(this, &AppsFlyerService::OnNewPlayer)) {}

void AppsFlyerService::OnNewPlayer() {
    if (_isInitialized) {
        LogEventFirstOpen();
    } else {
        _callFirstOpen = true;
    }
}

void AppsFlyerService::Initialize(const std::string& developerKey, AppsFlyerListener& listener) {
    auto& attribution = Single<Attribution>();
    LogHelper::Log("[APPSFLYER] AppsFlyerID: " + attribution.DeviceId());
    attribution.Start({.developerKey = developerKey, .isDebug = true, .canCollectDeviceId = true}, listener);
    _isInitialized = true;
    if (_callFirstOpen) LogEventFirstOpen();
}

void AppsFlyerService::LogEvent(const std::string& name) {
    if (PlayerService::IsCheating()) return;
    Guarded([&] { Single<Attribution>().SendEvent(name, {}); });
}

void AppsFlyerService::LogEventAdComplete(const std::string& placementId, const AdInfo& adInfo) {
    if (PlayerService::IsCheating()) return;
    ValueMap parameters;
    parameters.Append("country", adInfo.CountryCode);
    parameters.Append("ad_unit", adInfo.AdUnitIdentifier);
    parameters.Append("ad_type", "reward_ads");
    parameters.Append("placement", placementId);
    Guarded([&] {
        Single<Attribution>().SendAdRevenue({.monetizationNetwork = adInfo.NetworkName,
                                             .mediationNetwork = "applovinmax",
                                             .revenue = adInfo.Revenue,
                                             .currency = "USD",
                                             .additionalParameters = std::move(parameters)});
    });
}
