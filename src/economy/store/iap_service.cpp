#include "economy/store/iap_service.h"

#include "core/text/localize_service.h"
#include "economy/store/iap_confirm_service.h"
#include "engine/tables.h"
#include "player/account/account_service.h"
#include "player/save/player_auth_service.h"
#include "player/save/player_save_load_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "player/tracking/tracking_service.h"
#include "windows/service/ui_service.h"

const IAPProductsData& IAPService::Catalogue() const { return Single<Tables>().Load<IAPProductsData>(); }

void IAPService::Initialize() {
    if (std::exchange(_isInitialized, true)) return;
    std::vector<StoreProduct> products;
    for (const auto& [id, row] : Catalogue().products) products.push_back({.id = row.GetStoreId()});
    Single<Store>().Initialize(
        std::move(products),
        {.purchased = [this](const StoreSale& sale) { Settle(sale); },
         .purchaseFailed = [this](const std::string& storeId,
                                  StoreRefusal reason) { OnPurchaseFailed(storeId, reason); }});
    Single<TimeUpdateService>().RegisterUpdateRealTime(*this);
}

// ---- prices ----

std::string IAPService::GetPriceStringById(const std::string& gameProductId) const {
    const Store& store = Single<Store>();
    const IAPProductCsv* row = Catalogue().TryGetProductData(gameProductId);
    if (!store.IsInitialized() || !row) return GetPriceFromCsv(gameProductId);
    for (const StoreProduct& product : store.Products()) {
        if (product.isAvailable && product.id == row->GetStoreId() && !product.localizedPrice.empty()) {
            return product.localizedPrice;
        }
    }
    return GetPriceFromCsv(gameProductId);
}

std::string IAPService::GetPriceFromCsv(const std::string& gameProductId) const {
    const IAPProductCsv* row = Catalogue().TryGetProductData(gameProductId);
    return row ? fmt::format("${}", row->GetStorePrice()) : "";
}

float IAPService::GetBasePriceFromCsv(const std::string& gameProductId) const {
    const IAPProductCsv* row = Catalogue().TryGetProductData(gameProductId);
    return row ? row->GetStorePrice() : -1;
}

// ---- buying ----

bool IAPService::CanBuy(const std::string& gameProductId) const {
    const IAPProductCsv* row = Catalogue().TryGetProductData(gameProductId);
    return row && IAPConfirmService::CanBuy(*row) && !IsPaid(*row);
}

// True if a sale of the product is paid, but not granted yet.
bool IAPService::IsPaid(const IAPProductCsv& product) {
    return std::ranges::any_of(Single<Store>().Unconfirmed(), [&](const StoreSale& sale) {
        return sale.productId == product.GetStoreId() &&
               !PlayerService::TrackingService().HasGranted(sale.id);
    });
}

void IAPService::Purchase(const std::string& gameProductId) {
    const IAPProductCsv* row = Catalogue().TryGetProductData(gameProductId);
    if (row && IsPaid(*row)) return UIService::ShowToastNotification(Localized("purchase_waits"));
    if (!CanBuy(gameProductId)) return LogHelper::Log("[IAP]: not for sale now: " + gameProductId);
    FirebaseTracker::LogClickPurchase(gameProductId);
    Single<Store>().Purchase(row->GetStoreId());
}

void IAPService::OnPurchaseFailed(const std::string& storeId, StoreRefusal reason) const {
    LogHelper::Log(fmt::format("[IAP]: {} {}", storeId, ToText(reason)));
    if (reason == StoreRefusal::cancelled || reason == StoreRefusal::busy) return;
    UIService::ShowToastNotification(Localized("purchase_failed"));
}

// ---- paid sales ----

// Called for each sale until it is confirmed to the store.
void IAPService::Settle(const StoreSale& sale) {
    if (Single<AccountService>().IsSaveInQuestion()) return;
    bool isNew = !PlayerService::TrackingService().HasGranted(sale.id);
    if (isNew && !Grant(sale)) return;
    if (CanConfirm() && Single<Store>().Confirm(sale.id)) {
        PlayerService::TrackingService().ForgetSale(sale.id);
    }
    if (!isNew) return;
    Single<PlayerSaveLoadService>().ForceSaveAll(false);
    WorldMessenger::Pub(IAPSuccessMessage{Catalogue().FindByStoreId(sale.productId)->gameProductId});
}

bool IAPService::Grant(const StoreSale& sale) {
    if (_ungrantable.contains(sale.id)) return false;
    const IAPProductCsv* row = Catalogue().FindByStoreId(sale.productId);
    bool isGranted = false;
    if (row) {
        Single<SaveFiles>().WriteTogether([&] {
            isGranted = IAPConfirmService::OnPurchaseSuccessAction(*row);
            if (isGranted) PlayerService::TrackingService().AddSale(sale.id);
        });
    }
    if (isGranted) return true;
    _ungrantable.insert(sale.id);
    LogHelper::LogErrorFormat("[IAP]: {} is paid, but nobody grants it", sale.productId);
    UIService::ShowToastNotification(Localized("purchase_waits"));
    return false;
}

// While the player has not chosen between two saves, or while the disk is full, granted contents can still be
// lost. Then the store must report the sale again, so it is not confirmed yet.
bool IAPService::CanConfirm() {
    return PlayerService::PlayerAuthService().IsSelectedConflictData() &&
           !Single<SaveFiles>().IsWaitingForRoom();
}

void IAPService::UpdateRealTime(float) {
    for (const StoreSale& sale : std::vector(Single<Store>().Unconfirmed())) Settle(sale);
}

bool IAPService::GiftCodeIAPPack(const std::string& gameProductId) const {
    const IAPProductCsv* row = Catalogue().TryGetProductData(gameProductId);
    if (!row) return false;
    bool isGranted = false;
    Single<SaveFiles>().WriteTogether([&] { isGranted = IAPConfirmService::OnPurchaseSuccessAction(*row); });
    return isGranted;
}
