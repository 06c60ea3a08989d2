#include "economy/store/iap_products_data.h"

#include "base/log.h"

void IAPProductsData::Loaded() {
    for (const IAPProductCsv& row : _needConvertData) {
        if (!products.Add(row.gameProductId, row)) {
            LogHelper::LogError("[CSV IAP] Duplicate Game Product Id=" + row.gameProductId);
        }
    }
}

const IAPProductCsv* IAPProductsData::FindByStoreId(const std::string& storeId) const {
    for (const auto& [id, row] : products) {
        if (row.GetStoreId() == storeId) return &row;
    }
    return nullptr;
}
