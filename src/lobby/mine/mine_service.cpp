#include "lobby/mine/mine_service.h"

#include "base/random.h"
#include "core/text/utility_game.h"
#include "economy/ads/ads_service.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/tracking/firebase_tracker.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

MineService::MineService()
    : _refill({.currency = MoneyType::mine_axe,
               .cap = [this] { return GetMaxAxe(); },
               .interval = [this] { return TimeSpan::FromSeconds(_config->keyRegenTime); },
               .start = [this]() -> PastTime& { return _playerData->LastTimeRegenKey; },
               .grant = [this](int axes) { AddAxe(axes, EarnSource::mine_regen); },
               .keepsRest = true}) {}

Task<> MineService::Initialize() {
    _config = &Single<Tables>().Load<MineConfigData>();
    CreateOrLoadPlayerCollection();
    CheckFloor();
    RenewDaily(&PlayerMineCollection::TimeRefresh);
    _refill.CatchUp();
    _unlock = WorldMessenger::Sub<UnlockNewFeatureMessage>([](const UnlockNewFeatureMessage& message) {
        if (message.FeatureType == FeatureType::pet_build) PushNotification();
    });
    co_return;
}

void MineService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    CheckFloor();
    _refill.CatchUp();
}

void MineService::FillNewCollection() {
    PlayerService::MoneyService().SetMoney(MoneyType::mine_axe, GetMaxAxe());
    _playerData->LayFloor(_config->GetNewRandomRoom(MineConstant::DEFAULT_LEVEL), *_config);
    SavePlayerCollection();
}

void MineService::CheckFloor() {
    if (_playerData->IsWholeFloor()) return;
    _playerData->LayFloor(_playerData->RoomType, *_config);
    SavePlayerCollection();
}

void MineService::OnNewDay(bool pushNotification) {
    _playerData->NumberOfWatchAd = 0;
    if (pushNotification) PushNotification();
}

// ---- pickaxes ----

int MineService::GetNumberAxe() const { return PlayerService::MoneyService().GetMoney(MoneyType::mine_axe); }

void MineService::AddAxe(int axe, EarnSource source) {
    Single<SaveFiles>().WriteTogether([&] {
        ResourceService::AddMoney(MoneyType::mine_axe, axe, source, "", ResourceFromType::normal);
        SavePlayerCollection();
    });
    PushNotification();
}

void MineService::SpendAxe() {
    constexpr int room = 1000;
    int place = _playerData->NewFloor + ToNumber(_playerData->RoomType) * room;
    PlayerService::MoneyService().SubMoney(MoneyType::mine_axe, 1, SpendSource::mine, std::to_string(place),
                                           true);
    _refill.Restart();
}

int MineService::GetAdLeft() const {
    return std::max(_config->maxNumberWatchAdsAxe - _playerData->NumberOfWatchAd, 0);
}

std::string MineService::GetIndexAdString() const {
    return fmt::format("({}/{})", GetAdLeft(), _config->maxNumberWatchAdsAxe);
}

void MineService::WatchAdToClaimAxe() {
    if (!CanWatchAdToClaim()) return;
    auto onWatched = [this](bool isDone) {
        if (!isDone) return;
        ++_playerData->NumberOfWatchAd;
        AddAxe(_config->axeAdRewards, EarnSource::mine_watch_ad);
        UIService::ShowReward({ResourceType::money, ToNumber(MoneyType::mine_axe), _config->axeAdRewards});
    };
    PlayerService::AdsService().ShowAd(std::move(onWatched), AdPlacementType::mine_axe);
}

void MineService::ChangeBonusMaxAxe(int bonusAxe) {
    _playerData->BonusMaxAxe = std::max(_playerData->BonusMaxAxe + bonusAxe, 0);
    _refill.Restart();
    SavePlayerCollection();
}

void MineService::ChangeBonusSpiritStoneClaim(float bonus) {
    _playerData->BonusSpiritStoneClaim = std::max(_playerData->BonusSpiritStoneClaim + bonus, 0.0f);
    SavePlayerCollection();
}

// ---- the floor ----

ResultCode MineService::OnClickWeb(const Array2DIndex& webIndex) {
    PlayerMineWeb* web = _playerData->MineWebs.Find(webIndex);
    if (web && web->IsOpen()) return LogicCode::MINI_GAME_WEB_ALREADY_OPENED;
    if (GetNumberAxe() < 1) return LogicCode::MINI_GAME_NOT_ENOUGH_TORCH;
    if (!web) return LogicCode::MINI_GAME_WEB_NOT_HAVE;
    Single<SaveFiles>().WriteTogether([&] {
        web->Hit();
        SpendAxe();
        CheckFoundChest();
        SavePlayerCollection();
    });
    PushNotification();
    return {};
}

std::vector<Array2DIndex> MineService::OnUseMagicWand(const Array2DIndex& index) {
    PlayerMineWeb* bomb = _playerData->MineWebs.Find(index);
    if (!bomb || !bomb->IsBurning()) return {};
    bomb->IsActiveItemSpecial = true;
    std::vector<Array2DIndex> hit;
    auto take = [&](const Array2DIndex& cell) {
        PlayerMineWeb* web = _playerData->MineWebs.Find(cell);
        if (!web || web->IsOpen()) return;
        web->Hit();
        hit.push_back(cell);
    };
    for (int column = 0; column < MineConstant::COLUMN; ++column) take({index.Row, column});
    for (int row = 0; row < MineConstant::ROW; ++row) take({row, index.Col});
    CheckFoundChest();
    SavePlayerCollection();
    PushNotification();
    return hit;
}

bool MineService::CanClaimReward() const {
    return IsShowChest() ||
           std::ranges::any_of(GetMineWebs(), [](const auto& web) { return web.second.CanClaimReward(); });
}

std::vector<ResourceItem> MineService::ClaimAllRewardsOpened() {
    return Claim([this] {
        std::vector<ResourceItem> rewards;
        for (auto& [index, web] : _playerData->MineWebs) {
            if (!web.CanClaimReward()) continue;
            web.IsClaimedReward = true;
            rewards.push_back(web.Reward);
        }
        return rewards;
    });
}

// Grants the rewards that `take` returns, with the player's bonus for spirit stones.
std::vector<ResourceItem> MineService::Claim(const std::function<std::vector<ResourceItem>()>& take) {
    auto convert = [&] {
        std::vector<ResourceItem> found = take();
        if (found.empty()) return found;
        _playerData->RewardClaimedCount += static_cast<int>(found.size());
        SavePlayerCollection();
        std::vector<ResourceItem> rewards =
            ResourceService::CombineResources(ResourceService::GetRewardConverted(found, true));
        auto stones = std::ranges::find(
            rewards, ResourceItem(ResourceType::money, ToNumber(MoneyType::spirit_stone), 0));
        if (stones != rewards.end()) {
            stones->Quantity +=
                UtilityGame::ToInt(_playerData->BonusSpiritStoneClaim * static_cast<float>(stones->Quantity));
        }
        return rewards;
    };
    std::vector<ResourceItem> granted =
        ResourceService::Claim(EarnSource::mine, convert, std::to_string(_playerData->NewFloor));
    if (!granted.empty()) PushNotification();
    return granted;
}

void MineService::UnlockNewRoom() {
    if (!IsClaimedRewardChest()) return;
    _playerData->OnNewFloorUnlock(_config->GetNewRandomRoom(_playerData->NewFloor + 1), *_config);
    SavePlayerCollection();
    PushNotification();
}

// ---- its chest ----

int MineService::CountOpenChestWebs() const {
    return static_cast<int>(std::ranges::count_if(
        GetIndexesOwnChest(), [this](const Array2DIndex& cell) { return GetMineWebs().At(cell).IsOpened; }));
}

bool MineService::IsUnLockChest() const {
    return CountOpenChestWebs() == static_cast<int>(GetIndexesOwnChest().size());
}

bool MineService::IsShowChest() const { return !IsClaimedRewardChest() && CountOpenChestWebs() > 0; }

void MineService::CheckFoundChest() {
    if (!IsUnLockChest() || std::exchange(_playerData->Chest.IsPushTracking, true)) return;
    FirebaseTracker::LogFindMineChest(_playerData->NewFloor);
}

std::vector<bool> MineService::GenerateRandomBool() {
    PlayerMineChest& chest = _playerData->Chest;
    if (!chest.ChestCellResults.empty()) return chest.ChestCellResults;
    chest.ChestCellResults.resize(MineConstant::MAX_CHEST_UPGRADE);
    std::vector<size_t> taps;
    while (taps.size() < chest.ChestCellResults.size()) taps.push_back(taps.size());
    Single<Random>().Shuffle(taps);
    for (int left = _config->GetIndexChestRarity(_playerData->NewFloor, chest.ChestGrade); left > 0; --left) {
        auto next = static_cast<ResourceRarity>(ToNumber(chest.ChestGrade) + 1);
        if (!_config->mineChestRewardMap.Find(next)) break;  // chests have no rewards for a higher grade
        chest.ChestGrade = next;
        if (taps.empty()) continue;
        chest.ChestCellResults[taps.back()] = true;
        taps.pop_back();
    }
    SavePlayerCollection();
    return chest.ChestCellResults;
}

std::vector<ResourceItem> MineService::ClaimChestReward() {
    if (!IsUnLockChest() || IsClaimedRewardChest()) return {};
    GenerateRandomBool();
    return Claim([this] {
        _playerData->Chest.IsClaimedRewardChest = true;
        return _config->GetChestRewardByGrade(_playerData->Chest.ChestGrade);
    });
}

// ---- auto mode ----

Task<> MineService::AutoOpen(LifeHandle window, std::function<void()> onUnlockNewRoom,
                             std::function<void()> onFinish,
                             std::function<void(const std::vector<Array2DIndex>&)> onOpenIndexSuccess) {
    constexpr double beforeHit = 0.15, afterHit = 0.1, atNewFloor = 0.75;
    _autoWindow = window;
    auto collect = [this] {
        for (const auto& rewards : {ClaimAllRewardsOpened(), ClaimChestReward()}) {
            _autoRewards.insert(_autoRewards.end(), rewards.begin(), rewards.end());
        }
    };
    while (CanAuto() && IsAuto()) {
        co_await Seconds(beforeHit, window);
        if (!IsAuto()) break;
        if (!IsUnLockChest()) {
            Single<SaveFiles>().WriteTogether([&] {
                Array2DIndex target = ChooseAutoTarget();
                OnClickWeb(target);
                onOpenIndexSuccess({target});  // in auto mode, a bomb explodes during this call
                collect();
            });
        }
        if (IsUnLockChest()) {
            collect();
            co_await Seconds(beforeHit, window);
            onUnlockNewRoom();
            co_await Seconds(atNewFloor, window);
        }
        co_await Seconds(afterHit, window);
    }
    onFinish();
}

std::vector<ResourceItem> MineService::TakeAutoRewards() {
    return ResourceService::CombineResources(std::exchange(_autoRewards, {}));
}

// Chooses the rest of a chest that was found, otherwise cracked ice, otherwise any brick.
Array2DIndex MineService::ChooseAutoTarget() const {
    auto isClosed = [this](const Array2DIndex& cell) { return !GetMineWebs().At(cell).IsOpened; };
    if (CountOpenChestWebs() > 0) return *std::ranges::find_if(GetIndexesOwnChest(), isClosed);
    std::vector<Array2DIndex> closed;
    for (const auto& [index, web] : GetMineWebs()) {
        if (web.IsCracked()) return index;
        if (!web.IsOpen()) closed.push_back(index);
    }
    return closed[static_cast<size_t>(Single<Random>().Range(0, static_cast<int>(closed.size())))];
}

// ---- badge ----

void MineService::PushNotification() { NotificationService::PushNotification(NotificationType::MINE); }

bool MineService::GetNotification() const {
    return _playerData && PlayerService::UnlockFeatureService().IsUnlocked(FeatureType::pet_build) &&
           (CanAuto() || CanClaimReward());
}
