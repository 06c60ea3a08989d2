#include "economy/store/iap_confirm_service.h"

#include "base/game.h"
#include "base/log.h"

namespace {

struct Owners {
    std::map<IAPProductType, ProductOwner> byType;
};

}

void IAPConfirmService::Join(IAPProductType type, ProductOwner owner) {
    Single<Owners>().byType[type] = std::move(owner);
}

const ProductOwner* IAPConfirmService::Find(IAPProductType type) {
    const auto& owners = Single<Owners>().byType;
    auto owner = owners.find(type);
    return owner == owners.end() ? nullptr : &owner->second;
}

bool IAPConfirmService::CanBuy(const IAPProductCsv& productData) {
    const ProductOwner* owner = Find(productData.gameProductType);
    return owner && owner->CanBuy(productData.gameProductId);
}

std::string IAPConfirmService::GetName(const IAPProductCsv& productData) {
    const ProductOwner* owner = Find(productData.gameProductType);
    return owner && owner->GetName ? owner->GetName(productData.gameProductId) : productData.gameProductId;
}

bool IAPConfirmService::OnPurchaseSuccessAction(const IAPProductCsv& productData) {
    const ProductOwner* owner = Find(productData.gameProductType);
    bool isGranted = false;
    if (owner) Guarded([&] { isGranted = owner->Grant(productData.gameProductId); });
    if (!isGranted) {
        LogHelper::LogErrorFormat("[IAP]: {} was not granted", productData.gameProductId);
    }
    return isGranted;
}
