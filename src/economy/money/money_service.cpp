#include "economy/money/money_service.h"

#include "base/messenger.h"
#include "core/text/utility_game.h"
#include "economy/rewards/resource_routes.h"
#include "engine/tables.h"
#include "player/save/player_save_load_service.h"
#include "player/tracking/firebase_tracker.h"

MoneyService& PlayerService::MoneyService() { return Single<::MoneyService>(); }

void RegisterMoney() {
    Single<Tables>().Register<GemExchangeConfigData>();
    PlayerService::Join("MoneyService", PlayerServiceSteps::Of<MoneyService>());
    // Spends of money have a way of their own, which reports them.
    ResourceRoutes::Join(ResourceType::money, {.Add = [](const ResourceItem& item) {
                             PlayerService::MoneyService().AddMoney(static_cast<MoneyType>(item.Id),
                                                                    item.Quantity, true);
                         }});
    auto changeBonus = [](const ResourceItem& item, int percent) {
        PlayerService::MoneyService().ChangeValueBonus(static_cast<MoneyType>(item.Id), percent);
    };
    ResourceRoutes::Join(ResourceType::bonus_money,
                         {.Add = [=](const ResourceItem& item) { changeBonus(item, item.Quantity); },
                          .Sub = [=](const ResourceItem& item) { changeBonus(item, -item.Quantity); }});
}

Task<> MoneyService::Initialize() {
    CreateOrLoadPlayerCollection();
    _gemExchange = &Single<Tables>().Load<GemExchangeConfigData>();
    co_return;
}

void MoneyService::CreateOrLoadPlayerCollection() {
    if (!_playerMoney) UpdatePlayerCollection();
}

void MoneyService::SavePlayerCollection() {
    Single<PlayerSaveLoadService>().MoneyCollection.SaveData(_playerMoney);
}

void MoneyService::UpdatePlayerCollection() {
    _playerMoney = LoadedOrNewCollection(Single<PlayerSaveLoadService>().MoneyCollection);
}

void MoneyService::AddMoney(MoneyType type, int value, bool isPub) {
    _playerMoney->AddMoney(type, value);
    if (isPub) {
        WorldMessenger::Pub(MoneyChange{type});
        WorldMessenger::Pub(MoneyEarnMessage{type, value});
    }
    SavePlayerCollection();
}

void MoneyService::SubMoney(MoneyType type, int value, SpendSource spendSource, const std::string& sourceId,
                            bool isSave) {
    _playerMoney->SubMoney(type, value);
    WorldMessenger::Pub(MoneyChange{type});
    WorldMessenger::Pub(MoneyUseMessage{type, value});
    if (isSave) SavePlayerCollection();
    if (type == MoneyType::gold) return;
    FirebaseTracker::LogSource(FirebaseEventName::SPEND_RESOURCE,
                               {ResourceType::money, ToNumber(type), value}, ToText(spendSource), sourceId,
                               std::to_string(value), std::to_string(GetMoney(type)));
}

void MoneyService::SetMoney(MoneyType type, int value) {
    _playerMoney->SetMoney(type, value);
    WorldMessenger::Pub(MoneyChange{type});
    SavePlayerCollection();
}

int MoneyService::GetFinalValueBonus(MoneyType type, int value) const {
    return UtilityGame::ToInt(static_cast<float>(GetValueBonus(type)) / 100 * static_cast<float>(value));
}

void MoneyService::ChangeValueBonus(MoneyType type, int value) {
    _playerMoney->ChangeValueBonus(type, value);
    SavePlayerCollection();
}
