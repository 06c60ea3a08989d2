#include "modes/tower/tower_service.h"

#include "core/text/localize_service.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "modes/waves/paid_battle.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

TowerService::TowerService()
    : _refill({.currency = MoneyType::tower_ticket,
               .cap = [this] { return GetMaxTicketToClaimFree(); },
               .interval = [this] { return TimeSpan::FromSeconds(Tickets().timeToAddTicket); },
               .start = [this]() -> PastTime& { return _playerData->TimeGetTicket; },
               .grant =
                   [this](int tickets) {
                       AddTicket(tickets, EarnSource::tower_ticket_refill, "", ResourceFromType::normal);
                   },
               .onTick = [](TimeSpan remain) { WorldMessenger::Pub(TicketTowerCoolDownMessage{remain}); },
               .onFull = [] { WorldMessenger::Pub(TicketFullMessage()); }}) {}

Task<> TowerService::Initialize() {
    towerConfigData = &Single<Tables>().Load<TowerConfigData>();
    CreateOrLoadPlayerCollection();
    CheckPlace();
    if (!IsUnlockAuto()) _playerData->IsAutoPlay = false;
    _refill.CatchUp();
    RenewDaily(&PlayerTowerCollection::TimeRefresh, MessageConstant::FIRST_ORDER);
    _unlock = WorldMessenger::Sub<UnlockNewFeatureMessage>([](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == FeatureType::tower) PushNotification();
    });
    ShowDoneAnim();
    co_return;
}

void TowerService::FillNewCollection() {
    if (CanAddTicket()) {
        PlayerService::MoneyService().SetMoney(MoneyType::tower_ticket, GetMaxTicketToClaimFree());
    }
    SavePlayerCollection();
}

void TowerService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    CheckPlace();
    _refill.CatchUp();
    ShowDoneAnim();
}

// There is no level or floor below 1, whatever a damaged save says.
void TowerService::CheckPlace() {
    if (CurrentLevel() < 1) SetLevel(1);
    if (CurrentFloor() < 1) SetFloor(1);
}

void TowerService::OnNewDay(bool pushNotification) {
    _playerData->OnNewDayRefresh();
    if (pushNotification) PushNotification();
}

// ---- level and floor ----

void TowerService::SetLevel(int level) {
    _playerData->Level = std::max(level, 1);
    SavePlayerCollection();
}
void TowerService::SetFloor(int floor) {
    _playerData->Floor = std::max(floor, 1);
    SavePlayerCollection();
}

std::vector<ResourceItem> TowerService::OnTowerFloorWin() {
    ClearTowerMessage message{CurrentLevel(), CurrentFloor()};
    std::vector<ResourceItem> granted;
    Single<SaveFiles>().WriteTogether([&] {
        if (CurrentFloor() >= NumberFloor()) granted = ClaimRewardPassLevel();
        auto take = [this] {
            std::vector<ResourceItem> rewards = GetRewardsFloor();
            GoUp();
            return rewards;
        };
        std::vector<ResourceItem> floor =
            ResourceService::Claim(EarnSource::tower, take, std::to_string(GetSourceId()));
        granted.insert(granted.begin(), floor.begin(), floor.end());
        WorldMessenger::Pub(message);
    });
    PushNotification();
    return ResourceService::CombineResources(granted);
}

void TowerService::GoUp() {
    if (++_playerData->Floor > NumberFloor()) {
        ++_playerData->Level;
        _playerData->Floor = 1;
        _playerData->IsClaimedPassLevel = false;
    }
    SavePlayerCollection();
}

bool TowerService::IsShowAnimChangeFloor() const {
    return _oldFloor < CurrentFloor() || _oldLevel < CurrentLevel();
}
void TowerService::ShowDoneAnim() {
    _oldLevel = CurrentLevel();
    _oldFloor = CurrentFloor();
}

Task<> TowerService::OpenGamePlayModeTower() {
    return OpenPaidBattle(
        GameplayMode::tower,
        [this] {
            StartBattle();
            SpendTicket(1, SpendSource::start_tower, "");
        },
        [this] { AddTicket(1, EarnSource::tower, "", ResourceFromType::normal); });
}

// ---- tickets ----

int TowerService::GetTicket() { return PlayerService::MoneyService().GetMoney(MoneyType::tower_ticket); }

void TowerService::SpendTicket(int ticket, SpendSource spendSource, const std::string& sourceId) {
    Single<SaveFiles>().WriteTogether([&] {
        PlayerService::MoneyService().SubMoney(MoneyType::tower_ticket, ticket, spendSource, sourceId, true);
        _refill.Restart();
        SavePlayerCollection();
    });
    PushNotification();
}

void TowerService::AddTicket(int ticket, EarnSource earnSource, const std::string& earnSourceId,
                             ResourceFromType resourceFromType) {
    Single<SaveFiles>().WriteTogether([&] {
        ResourceService::AddMoney(MoneyType::tower_ticket, ticket, earnSource, earnSourceId,
                                  resourceFromType);
        if (earnSource == EarnSource::add_ticket_tower_by_gem) _playerData->NumberBuyTicket += ticket;
        SavePlayerCollection();
    });
    PushNotification();
}

int TowerService::GetMaxTicketToBuy() const {
    return std::max(Tickets().numberToBuyInDay - _playerData->NumberBuyTicket, 0);
}

bool TowerService::BuyTicketByGem(int ticketValue) {
    if (ticketValue < 1 || ticketValue > GetMaxTicketToBuy()) {
        UIService::ShowRefusal(Localized("buy_max_ticket_in_day"));
        return false;
    }
    int price = GetTicketPrice(ticketValue);
    MoneyService& money = PlayerService::MoneyService();
    if (!money.IsHaveEnoughMoney(MoneyType::gem, price)) {
        UIService::OpenActivityNotEnoughResource(MoneyType::gem);
        return false;
    }
    return Single<SaveFiles>().WriteTogether([&] {
        money.SubMoney(MoneyType::gem, price, SpendSource::buy_ticket_tower, "", true);
        AddTicket(ticketValue, EarnSource::add_ticket_tower_by_gem, "", ResourceFromType::normal);
    });
}

int TowerService::GetAdTicketLeft() const {
    return std::max(Tickets().maxAdWatchInDay - _playerData->NumberWatchAdTicket, 0);
}

std::string TowerService::GetTextAdTicket() const {
    return Localized("get_free", GetAdTicketLeft(), Tickets().maxAdWatchInDay);
}

void TowerService::AddTicketByAd(std::function<void(bool isAdded)> onDone) {
    auto onWatched = [this, onDone = std::move(onDone)](bool isWatched) {
        if (isWatched) {
            Single<SaveFiles>().WriteTogether([&] {
                ++_playerData->NumberWatchAdTicket;
                AddTicket(1, EarnSource::add_ticket_tower_by_ad, "", ResourceFromType::ads);
            });
        }
        onDone(isWatched);
    };
    PlayerService::AdsService().ShowAd(std::move(onWatched), AdPlacementType::add_tower_ticket);
}

// ---- the chest of a cleared level ----

std::vector<ResourceItem> TowerService::ClaimRewardPassLevel() {
    auto take = [this]() -> std::vector<ResourceItem> {
        if (std::exchange(_playerData->IsClaimedPassLevel, true)) return {};
        SavePlayerCollection();
        return GetRewardsLevel();
    };
    std::vector<ResourceItem> granted =
        ResourceService::Claim(EarnSource::tower_clear, take, std::to_string(CurrentLevel() - 1));
    PushNotification();
    return granted;
}

void TowerService::SetNotClaimPassLevel() {
    _playerData->IsClaimedPassLevel = false;
    SavePlayerCollection();
    PushNotification();
}

// ---- auto play ----

bool TowerService::IsUnlockAuto() const {
    return std::pair(CurrentLevel(), CurrentFloor()) >=
           std::pair(towerConfigData->levelUnlockAuto, towerConfigData->floorUnlockAuto);
}

void TowerService::SetAuto(bool isAuto) {
    if (!IsUnlockAuto()) {
        return UIService::ShowRefusal(Localized("unlock_auto_tower", towerConfigData->levelUnlockAuto,
                                                towerConfigData->floorUnlockAuto));
    }
    _playerData->IsAutoPlay = isAuto;
    SavePlayerCollection();
}

// ---- badge ----

void TowerService::PushNotification() { NotificationService::PushNotification(NotificationType::TOWER); }

bool TowerService::GetNotification() const {
    return PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::tower) &&
           (CanSpendTicket() || CanClaimRewardPassLevel());
}
