#pragma once
#include "base/record.h"
#include "words/resource_types.h"

// The price of a missing amount: `gemValue` gems buy `moneyValue` of the currency.
struct GemExchangeData {
    int gemValue = 0;
    int moneyValue = 0;
};

// The price of a currency in gems.
struct GemExchangeCsv {
    MoneyType moneyType = MoneyType::gold;
    int moneyTypeValue = 0;
    int gemValue = 0;  // 0: not for sale; 1: only whole packs of moneyTypeValue; more: any amount

    FIELDS(moneyType, moneyTypeValue, gemValue)
};

struct GemExchangeConfigData {
    static constexpr std::string_view Key = "Money.Model.DataCsv.GemExchangeConfigData";
    std::vector<GemExchangeCsv> rows;
    std::map<MoneyType, GemExchangeCsv> exchanges;

    GemExchangeCsv GetExchangeCsv(MoneyType moneyType) const;
    // Returns false if the currency is not for sale. If it is sold in packs, a cap above 0 limits the gems.
    bool GetGemExchange(MoneyType type, int neededAmount, int capMaxExchange, GemExchangeData& result) const;
    void ConvertData();  // a later row of a currency replaces an earlier one
    void Loaded() { ConvertData(); }

    FIELDS(rows)
};
