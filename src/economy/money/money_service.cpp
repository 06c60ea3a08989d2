#include "economy/money/money_service.h"

#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "engine/tables.h"
#include "player/tracking/firebase_tracker.h"
#include "windows/service/ui_service.h"

Task<> MoneyService::Initialize() {
    CreateOrLoadPlayerCollection();
    _gemExchange = &Single<Tables>().Load<GemExchangeConfigData>();
    _shortage = WorldMessenger::Sub<NotEnoughResourceMessage>(
        [this](const NotEnoughResourceMessage& asked) { OfferGems(asked); });
    co_return;
}

void MoneyService::AddMoney(MoneyType type, int value, bool isPub) {
    _playerData->AddMoney(type, value);
    if (isPub) {
        WorldMessenger::Pub(MoneyChange{type});
        WorldMessenger::Pub(MoneyEarnMessage{type, value});
    }
    SavePlayerCollection();
}

void MoneyService::SubMoney(MoneyType type, int value, SpendSource spendSource, const std::string& sourceId,
                            bool isSave) {
    _playerData->SubMoney(type, value);
    WorldMessenger::Pub(MoneyChange{type});
    WorldMessenger::Pub(MoneyUseMessage{type, value});
    if (isSave) SavePlayerCollection();
    if (type == MoneyType::gold) return;
    FirebaseTracker::LogSource(FirebaseEventName::SPEND_RESOURCE,
                               {ResourceType::money, ToNumber(type), value}, ToText(spendSource), sourceId,
                               std::to_string(value), std::to_string(GetMoney(type)));
}

void MoneyService::SetMoney(MoneyType type, int value) {
    _playerData->SetMoney(type, value);
    WorldMessenger::Pub(MoneyChange{type});
    SavePlayerCollection();
}

int MoneyService::GetFinalValueBonus(MoneyType type, int value) const {
    return UtilityGame::ToInt(static_cast<float>(GetValueBonus(type)) / 100 * static_cast<float>(value));
}

void MoneyService::ChangeValueBonus(MoneyType type, int value) {
    _playerData->ChangeValueBonus(type, value);
    SavePlayerCollection();
}

void MoneyService::OfferGems(const NotEnoughResourceMessage& asked, int capMaxExchange) const {
    GemExchangeData exchange;
    if (GetGemExchange(asked.currency, asked.needValue, capMaxExchange, exchange)) {
        UIService::OpenModalNotEnoughResourceAsync(
            {asked.currency, exchange.moneyValue, exchange.gemValue, asked.onConfirm})
            .Forget();
        return;
    }
    UIService::ShowRefusal(Localized(fmt::format("not_enough_{}", ToText(asked.currency))));
    if (asked.callBack) asked.callBack(false);
}
