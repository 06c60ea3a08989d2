#pragma once
#include "platform/report_file.h"

// Hears which advertisement brought the player to the game.
class AttributionListener {
public:
    virtual void onConversionDataSuccess(const std::string& conversionData) = 0;
    virtual void onConversionDataFail(const std::string& error) = 0;
    virtual void onAppOpenAttribution(const std::string& attributionData) = 0;
    virtual void onAppOpenAttributionFailure(const std::string& error) = 0;

protected:
    ~AttributionListener() = default;
};

struct AdRevenueReport {
    std::string monetizationNetwork;
    std::string mediationNetwork;
    double revenue = 0;
    std::string currency;
    ValueMap additionalParameters;
};

// Reports to the advertising campaign that brought the player. On a desktop there is none: the reports are
// lines in the file attribution.txt in the data folder.
class Attribution {
public:
    struct Options {
        std::string developerKey;
        bool isDebug = false;
        bool canCollectDeviceId = false;
    };

    virtual ~Attribution() = default;
    virtual std::string DeviceId() const;
    virtual void Start(const Options& options, AttributionListener& listener);
    virtual void SendEvent(const std::string& name, const ValueMap& values);
    virtual void SendAdRevenue(const AdRevenueReport& report);

private:
    ReportFile _file{"attribution.txt"};
};
