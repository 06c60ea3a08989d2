#include "platform/attribution.h"

#include "base/game.h"
#include "engine/device.h"

std::string Attribution::DeviceId() const { return Single<Device>().uniqueId; }

void Attribution::Start(const Options&, AttributionListener& listener) {
    _file.Add("started", {});
    listener.onConversionDataSuccess(R"({"af_status":"Organic"})");
}

void Attribution::SendEvent(const std::string& name, const ValueMap& values) { _file.Add(name, values); }

void Attribution::SendAdRevenue(const AdRevenueReport& report) {
    ValueMap values;
    values.Append("monetization_network", report.monetizationNetwork);
    values.Append("mediation_network", report.mediationNetwork);
    values.Append("revenue", report.revenue);
    values.Append("currency", report.currency);
    for (const auto& [name, value] : report.additionalParameters) values.Append(name, value);
    _file.Add("ad revenue", values);
}
