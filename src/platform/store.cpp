#include "platform/store.h"

#include "base/record.h"
#include "engine/folders.h"
#include "engine/preferences.h"

namespace {

std::string FilePath() { return Single<Folders>().data + "/store.json"; }

std::vector<std::string> LoadUnconfirmed() {
    std::string text;
    try {
        text = ReadFile(FilePath());
    } catch (const std::exception&) {
        return {};  // nothing was ever bought
    }
    std::vector<std::string> ids;
    Guarded([&] { ids = ReadRecord<std::vector<std::string>>(ParseJson(text), RecordForm::Local); });
    return ids;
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
    for (const std::string& productId : std::vector(_unconfirmed)) HandOver(productId);
}

void Store::Purchase(const std::string& productId) { Sell(productId).Forget(); }

Task<> Store::Sell(std::string productId) {
    auto fail = [&](const char* reason) {
        if (_events.purchaseFailed) Guarded([&] { _events.purchaseFailed(productId, reason); });
    };
    auto product = std::ranges::find(_products, productId, &StoreProduct::id);
    if (!_isInitialized || product == _products.end() || !product->isAvailable) co_return fail("unavailable");
    if (_isSelling) co_return fail("another purchase is under way");
    _isSelling = true;
    Answer answer = co_await Ask(*product);
    _isSelling = false;
    if (answer == Answer::Cancel) co_return fail("cancelled");
    if (answer == Answer::Fail) co_return fail("payment declined");
    _unconfirmed.push_back(productId);
    SaveUnconfirmed();
    HandOver(productId);
}

Task<Store::Answer> Store::Ask(StoreProduct product) {
    LifeHandle life(this);
    co_await NextFrame(life);
    if (ask) {
        try {
            Answer answer = co_await ask(product);
            co_return answer;
        } catch (...) {
            if (life.Ended()) throw;
            // The window is gone or broken; the purchase must not hang.
            LogHelper::LogException(std::current_exception());
            co_return Answer::Cancel;
        }
    }
    std::string setting = Single<Preferences>().Get("store");
    co_return setting == "cancel" ? Answer::Cancel : setting == "fail" ? Answer::Fail : Answer::Buy;
}

void Store::HandOver(const std::string& productId) {
    if (_events.purchased) Guarded([&] { _events.purchased(productId); });
}

void Store::Confirm(const std::string& productId) {
    auto bought = std::ranges::find(_unconfirmed, productId);
    if (bought == _unconfirmed.end()) return;
    _unconfirmed.erase(bought);
    SaveUnconfirmed();
}

void Store::SaveUnconfirmed() {
    Guarded(
        [&] { WriteFileSafely(FilePath(), WriteJson(WriteRecord(_unconfirmed, RecordForm::Local)), true); });
}
