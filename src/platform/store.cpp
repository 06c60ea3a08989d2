#include "platform/store.h"

#include "base/random.h"
#include "engine/folders.h"
#include "engine/preferences.h"

namespace {

std::string FilePath() { return Single<Folders>().data + "/store.json"; }

// Throws if the file exists but cannot be read now: it holds paid sales and must not be replaced.
std::vector<StoreSale> LoadUnconfirmed() {
    std::optional<std::string> text = ReadFileIfThere(FilePath());
    if (!text) return {};
    try {
        return ReadRecord<std::vector<StoreSale>>(ParseJson(*text), RecordForm::Local);
    } catch (const std::exception& error) {
        LogHelper::LogException(error);
        MoveAside(FilePath());
        return {};
    }
}

}

void Store::Initialize(std::vector<StoreProduct> products, Events events) {
    _products = std::move(products);
    _events = std::move(events);
    _unconfirmed = LoadUnconfirmed();
    FinishInitialize().Forget();
}

Task<> Store::FinishInitialize() {
    co_await NextFrame(LifeHandle(this));
    _isInitialized = true;
    if (_events.initialized) Guarded(_events.initialized);
    for (const StoreSale& sale : std::vector(_unconfirmed)) HandOver(sale);
}

void Store::Purchase(const std::string& productId) { Sell(productId).Forget(); }

Task<> Store::Sell(std::string productId) {
    auto fail = [&](StoreRefusal reason) {
        if (_events.purchaseFailed) Guarded([&] { _events.purchaseFailed(productId, reason); });
    };
    auto product = std::ranges::find(_products, productId, &StoreProduct::id);
    if (!_isInitialized || product == _products.end() || !product->isAvailable) {
        co_return fail(StoreRefusal::unavailable);
    }
    if (_isSelling) co_return fail(StoreRefusal::busy);
    _isSelling = true;
    Answer answer = co_await Ask(*product);
    _isSelling = false;
    if (answer == Answer::Cancel) co_return fail(StoreRefusal::cancelled);
    if (answer == Answer::Fail) co_return fail(StoreRefusal::declined);
    StoreSale sale{RandomId(), productId};
    _unconfirmed.push_back(sale);
    if (!SaveUnconfirmed()) {  // the player must not pay for a sale that cannot be saved
        _unconfirmed.pop_back();
        co_return fail(StoreRefusal::declined);
    }
    HandOver(sale);
}

Task<Store::Answer> Store::Ask(StoreProduct product) {
    LifeHandle life(this);
    co_await NextFrame(life);
    std::string setting = Single<Preferences>().Get("store");
    if (setting == "fail") co_return Answer::Fail;
    if (!ask) co_return setting == "cancel" ? Answer::Cancel : Answer::Buy;
    try {
        Answer answer = co_await ask(product);
        co_return answer;
    } catch (...) {
        if (life.Ended()) throw;
        // The window is gone or broken, and the purchase must not hang.
        LogHelper::LogException(std::current_exception());
        co_return Answer::Cancel;
    }
}

void Store::HandOver(const StoreSale& sale) {
    if (_events.purchased) Guarded([&] { _events.purchased(sale); });
}

bool Store::Confirm(const std::string& saleId) {
    std::vector<StoreSale> before = _unconfirmed;
    std::erase_if(_unconfirmed, [&](const StoreSale& sale) { return sale.id == saleId; });
    if (_unconfirmed.size() == before.size() || SaveUnconfirmed()) return true;
    _unconfirmed = std::move(before);
    return false;
}

bool Store::SaveUnconfirmed() {
    return Guarded(
        [&] { WriteFileSafely(FilePath(), WriteJson(WriteRecord(_unconfirmed, RecordForm::Local)), true); });
}
