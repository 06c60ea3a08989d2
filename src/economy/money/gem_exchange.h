#pragma once
#include "base/record.h"
#include "words/resource_types.h"

// What a missing amount costs: so many gems buy so much of the currency.
struct GemExchangeData {
    int gemValue = 0;
    int moneyValue = 0;
};

// For how many gems a currency is sold.
struct GemExchangeCsv {
    MoneyType moneyType = MoneyType::gold;
    int moneyTypeValue = 0;
    int gemValue = 0;  // 0: not for sale; 1: in whole packs of moneyTypeValue; more: pro rata

    FIELDS(moneyType, moneyTypeValue, gemValue)
};

struct GemExchangeConfigData {
    static constexpr std::string_view Key = "Money.Model.DataCsv.GemExchangeConfigData";
    std::vector<GemExchangeCsv> rows;
    std::map<MoneyType, GemExchangeCsv> exchanges;

    GemExchangeCsv GetExchangeCsv(MoneyType moneyType) const;
    // False when the currency is not for sale. Above 0 the cap limits the gems, where it is sold in packs.
    bool GetGemExchange(MoneyType type, int neededAmount, int capMaxExchange, GemExchangeData& result) const;
    void ConvertData();  // a later row of a currency replaces an earlier one
    void Loaded() { ConvertData(); }

    FIELDS(rows)
};
