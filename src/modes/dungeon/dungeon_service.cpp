#include "modes/dungeon/dungeon_service.h"

#include "battle/fighters/mode/gameplay_mode_controller.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "battle/fighters/mode/wave_enemies.h"
#include "economy/money/money_service.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "modes/campaign/run/campaign_service.h"
#include "modes/waves/paid_battle.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "player/unlock/unlock_feature_service.h"
#include "windows/service/ui_service.h"

namespace {

const DungeonInfo* Find(TypeDungeon type) {
    auto found = std::ranges::find(DUNGEONS, type, &DungeonInfo::type);
    return found == std::end(DUNGEONS) ? nullptr : found;
}
template <class T>
T Ask(TypeDungeon type, T DungeonInfo::* what, T otherwise) {
    const DungeonInfo* dungeon = Find(type);
    return dungeon ? dungeon->*what : otherwise;
}

MoneyService& Money() { return PlayerService::MoneyService(); }

}

// ---- the save ----

PlayerDungeon& PlayerDungeonCollection::GetOrAdd(TypeDungeon mode) {
    PlayerDungeon& dungeon = DungeonModes[mode];
    dungeon.DungeonMode = mode;
    return dungeon;
}

bool PlayerDungeonCollection::OnDungeonWin(TypeDungeon mode, int level, int maxLevel) {
    PlayerDungeon& dungeon = GetOrAdd(mode);
    if (level != dungeon.Level) return false;
    if (level <= maxLevel) ++dungeon.Level;
    return true;
}

Task<> DungeonService::Initialize() {
    _config = &Single<Tables>().Load<DungeonConfigData>();
    _rewards = &Single<Tables>().Load<DungeonRewardConfigData>();
    CreateOrLoadPlayerCollection();
    CheckAddKeyNewDungeon();
    RenewDaily(&PlayerDungeonCollection::TimeRefresh, MessageConstant::FIRST_ORDER);
    WorldMessenger::Sub<MoneyEarnMessage>([](const MoneyEarnMessage& message) {
        if (std::ranges::count(DUNGEONS, message.Type, &DungeonInfo::key) > 0) PushNotification();
    }).AddTo(_subscriptions);
    WorldMessenger::Sub<UnlockNewFeatureMessage>([](const UnlockNewFeatureMessage& message) {
        if (std::ranges::count(DUNGEONS, message.FeatureType, &DungeonInfo::feature) > 0) PushNotification();
    }).AddTo(_subscriptions);
    co_return;
}

void DungeonService::FillNewCollection() {
    RefillKeys();
    SavePlayerCollection();
}

void DungeonService::UpdatePlayerCollection() {
    PlayerServiceOf::UpdatePlayerCollection();
    CheckAddKeyNewDungeon();
    _selectedLevels.clear();
}

// Gives the keys for a dungeon that is new in this version of the game.
void DungeonService::CheckAddKeyNewDungeon() const {
    for (::TypeDungeon mode : DungeonConstant::DUNGEON_MODES) {
        MoneyType key = GetDungeonKey(mode);
        if (!Money().HasMoney(key)) Money().SetMoney(key, DailyKeys());
    }
}

// Fills the keys up to the daily number. If the player has more, they stay and none are added.
void DungeonService::RefillKeys() const {
    for (::TypeDungeon mode : DungeonConstant::DUNGEON_MODES) {
        MoneyType key = GetDungeonKey(mode);
        if (!Money().IsHaveEnoughMoney(key, DailyKeys())) Money().SetMoney(key, DailyKeys());
    }
}

void DungeonService::OnNewDay(bool pushNotification) {
    RefillKeys();
    for (auto& [mode, dungeon] : _playerData->DungeonModes) dungeon.WatchAdNumber = 0;
    if (pushNotification) PushNotification();
}

// ---- data of the dungeons ----

MoneyType DungeonService::GetDungeonKey(::TypeDungeon dungeonMode) {
    return Ask(dungeonMode, &DungeonInfo::key, MoneyType::gem);
}
MoneyType DungeonService::GetDungeonReward(::TypeDungeon dungeonMode) {
    return Ask(dungeonMode, &DungeonInfo::reward, MoneyType::gem);
}
EarnSource DungeonService::GetEarnSource(::TypeDungeon mode) {
    return Ask(mode, &DungeonInfo::earnSource, EarnSource::dungeon);
}
std::string DungeonService::GetBattleType(::TypeDungeon mode) {
    return std::string(Ask(mode, &DungeonInfo::battleType, {}));
}
bool DungeonService::IsUnlockDungeon(::TypeDungeon typeDungeon) {
    const DungeonInfo* dungeon = Find(typeDungeon);
    return !dungeon || PlayerService::UnlockFeatureService().IsUnlocked(dungeon->feature);
}

// ---- levels ----

int DungeonService::GetCurrentDungeonLevel(::TypeDungeon mode, bool isCheckMax) const {
    const PlayerDungeon* dungeon = _playerData->DungeonModes.Find(mode);
    int level = dungeon ? dungeon->Level : DungeonConstant::DEFAULT_LEVEL;
    return isCheckMax ? std::min(level, GetMaxLevel(mode)) : level;
}

int DungeonService::GetSelectedDungeonLevel(::TypeDungeon mode) const {
    auto selected = _selectedLevels.find(mode);
    return selected == _selectedLevels.end() ? GetCurrentDungeonLevel(mode, false) : selected->second;
}

void DungeonService::SetSelectedDungeonLevel(::TypeDungeon mode, int levelSelect) {
    _selectedLevels[mode] = std::min(GetCurrentDungeonLevel(mode, false), levelSelect);
}

bool DungeonService::IsDoneTut() const {
    return std::ranges::any_of(EnumList<::TypeDungeon>::items, [this](const auto& item) {
        return GetCurrentDungeonLevel(item.first, false) > DungeonConstant::DEFAULT_LEVEL;
    });
}

// ---- keys ----

int DungeonService::GetDungeonWatchAdNumber(::TypeDungeon mode) const {
    const PlayerDungeon* dungeon = _playerData->DungeonModes.Find(mode);
    return dungeon ? dungeon->WatchAdNumber : 0;
}

// With fewer keys a day, the player keeps the keys of today.
void DungeonService::ChangeDailyBonusTicket(int value) {
    Single<SaveFiles>().WriteTogether([&] {
        _playerData->BonusTicketDaily = std::max(_playerData->BonusTicketDaily + value, 0);
        SavePlayerCollection();
        if (value <= 0) return;
        for (::TypeDungeon mode : DungeonConstant::DUNGEON_MODES) {
            Money().AddMoney(GetDungeonKey(mode), value, true);
        }
    });
}

void DungeonService::OnDungeonWatchAdSuccess(::TypeDungeon mode) {
    Single<SaveFiles>().WriteTogether([&] {
        ++_playerData->GetOrAdd(mode).WatchAdNumber;
        SavePlayerCollection();
        ResourceService::AddMoney(GetDungeonKey(mode), 1, GetEarnSource(mode), "", ResourceFromType::ads);
    });
}

// ---- rewards ----

int DungeonService::GetValueCurrentReward(::TypeDungeon mode, int levelSelect) const {
    int currency = ToNumber(GetDungeonReward(mode));
    for (const ResourceItem& reward : GetDungeonClearReward(mode, levelSelect)) {
        if (reward.Id == currency) return reward.Quantity;
    }
    return 0;
}

// Saves the price and the progress together with the rewards, and with the quests that count the victory.
std::vector<ResourceItem> DungeonService::PayLevel(::TypeDungeon mode, int level,
                                                   const std::function<void()>& mark) {
    auto take = [&] {
        mark();
        SavePlayerCollection();
        std::vector<ResourceItem> rewards = GetDungeonClearReward(mode, level);
        return ResourceService::GetRewardConverted(rewards, true);
    };
    std::vector<ResourceItem> granted;
    Single<SaveFiles>().WriteTogether([&] {
        granted = ResourceService::Claim(GetEarnSource(mode), take, std::to_string(level));
        WorldMessenger::Pub(DungeonClearMessage{mode, level});
    });
    PushNotification();
    return granted;
}

std::vector<ResourceItem> DungeonService::OnDungeonWin(::TypeDungeon mode) {
    int level = GetSelectedDungeonLevel(mode);
    return PayLevel(mode, level, [&] {
        Money().SubMoney(GetDungeonKey(mode), 1, SpendSource::dungeon_win, ToText(mode), true);
        if (!_playerData->OnDungeonWin(mode, level, GetMaxLevel(mode))) return;
        SetSelectedDungeonLevel(mode, GetCurrentDungeonLevel(mode, false));
    });
}

// Without a key, a sweep uses up one of the day's videos instead.
Task<std::vector<ResourceItem>> DungeonService::OnDungeonSweep(::TypeDungeon mode, int quantity) {
    int level = std::min(GetCurrentDungeonLevel(mode, false) - 1, GetMaxLevel(mode));
    std::vector<ResourceItem> total;
    for (int pass = 0; pass < quantity; ++pass) {
        std::vector<ResourceItem> granted = PayLevel(mode, level, [&] {
            if (Money().IsHaveEnoughMoney(GetDungeonKey(mode), 1)) {
                Money().SubMoney(GetDungeonKey(mode), 1, SpendSource::dungeon_win, ToText(mode), true);
            } else {
                ++_playerData->GetOrAdd(mode).WatchAdNumber;
            }
        });
        total.insert(total.end(), granted.begin(), granted.end());
        co_await Frames(1);
    }
    total = ResourceService::CombineResources(total);
    UIService::ShowRewards(total).Forget();
    co_return total;
}

// ---- badges ----

bool DungeonService::GetNotification(::TypeDungeon typeDungeon) const {
    return Ask(typeDungeon, &DungeonInfo::hasBadge, false) && IsUnlockDungeon(typeDungeon) &&
           (Money().IsHaveEnoughMoney(GetDungeonKey(typeDungeon), 1) ||
            GetDungeonWatchAdNumber(typeDungeon) < GetDungeonRegenWatchAdMaxNumber(typeDungeon));
}

bool DungeonService::GetNotification() const {
    return std::ranges::any_of(DungeonConstant::DUNGEON_MODES,
                               [this](::TypeDungeon mode) { return GetNotification(mode); });
}

void DungeonService::PushNotification() { NotificationService::PushNotification(NotificationType::DUNGEON); }

// ---- the present battle ----

Task<> DungeonService::OpenGamePlayModeDungeon(::TypeDungeon typeDungeon, int level) {
    return OpenPaidBattle(GameplayMode::dungeon, [this, typeDungeon, level] {
        SetSelectedDungeonLevel(typeDungeon, level);
        TypeDungeon = typeDungeon;
        CurrentLevel = GetSelectedDungeonLevel(typeDungeon);
    });
}

void DungeonService::LoadNewDungeon() {
    CurrentWave = 1;
    _level = _config->GetConfigLevel(TypeDungeon, CurrentLevel);
    Money().SetMoney(MoneyType::gold, 0);
    const ManagerModeBase* mode = ManagerModeBase::instance();
    if (mode && mode->Player) mode->Player->CharacterBuffSpecialStatsBridge->CheckMoneyStartGame();
}

std::vector<int> DungeonService::GetDataSpawnEnemies() const {
    WaveDungeonConfig wave = _config->GetConfigWave(TypeDungeon, CurrentLevel, CurrentWave);
    return WaveEnemies::GetSpawnEnemies(CampaignService::Config().GetWaveLayoutConfig(wave.layoutId),
                                        wave.wavePoint);
}

void DungeonService::CheatLevelDungeon(::TypeDungeon mode, int levelSelect) {
    _playerData->GetOrAdd(mode).Level = levelSelect;
    SavePlayerCollection();
}
