#include "economy/money/gem_exchange.h"

namespace {

int Saturated(int64_t value) {
    return static_cast<int>(std::min<int64_t>(value, std::numeric_limits<int>::max()));
}

}

GemExchangeCsv GemExchangeConfigData::GetExchangeCsv(MoneyType moneyType) const {
    auto found = exchanges.find(moneyType);
    return found == exchanges.end() ? GemExchangeCsv() : found->second;
}

void GemExchangeConfigData::ConvertData() {
    for (const GemExchangeCsv& row : rows) {
        if (row.moneyTypeValue < 1) throw RecordError(ToText(row.moneyType) + " needs a moneyTypeValue");
        exchanges[row.moneyType] = row;
    }
}

bool GemExchangeConfigData::GetGemExchange(MoneyType type, int neededAmount, int capMaxExchange,
                                           GemExchangeData& result) const {
    result = {};
    GemExchangeCsv row = GetExchangeCsv(type);
    if (row.gemValue < 1) return false;
    if (row.gemValue >= 2) {
        float exact = static_cast<float>(row.gemValue) / static_cast<float>(row.moneyTypeValue) *
                      static_cast<float>(neededAmount);
        result = {Saturated(std::max<int64_t>(static_cast<int64_t>(exact), 1)), neededAmount};
        return true;
    }
    int packs = neededAmount / row.moneyTypeValue + (neededAmount % row.moneyTypeValue != 0);
    int price = capMaxExchange > 0 ? std::min(packs, capMaxExchange) : packs;
    result = {price, Saturated(int64_t{packs} * row.moneyTypeValue)};
    return true;
}
