#include "lobby/shop/supplies/supplies_pack_csv.h"

namespace {

std::vector<MoneyType> ReadMoneyTypes(std::string_view names) {
    std::vector<MoneyType> types;
    while (true) {
        size_t comma = names.find(',');
        auto type = ParseEnum<MoneyType>(names.substr(0, comma));
        if (!type) throw RecordError(fmt::format("{} is no currency", names.substr(0, comma)));
        types.push_back(*type);
        if (comma == std::string_view::npos) return types;
        names.remove_prefix(comma + 1);
    }
}

}

void SuppliesPackConfigData::Loaded() {
    for (const SuppliesPackCsv& pack : _suppliesPackCsv) {
        if (!_suppliesPacksByMoneyType.Add(ReadMoneyTypes(pack.moneyType), pack) ||
            !_suppliesPacksByProductIds.Add(pack.gameProductId, pack)) {
            throw RecordError(pack.gameProductId + " stands twice");
        }
    }
}

const SuppliesPackCsv* SuppliesPackConfigData::TryGetSuppliesPackCsv(
    const std::vector<MoneyType>& moneyTypes) const {
    return _suppliesPacksByMoneyType.Find(moneyTypes);
}
