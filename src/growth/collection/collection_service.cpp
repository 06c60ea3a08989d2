#include "growth/collection/collection_service.h"

#include "base/messenger.h"
#include "battle/weapons/weapon_config_data.h"
#include "economy/rewards/resource_service.h"
#include "engine/tables.h"
#include "player/badges/notification_service.h"
#include "player/save/save_files.h"
#include "windows/service/ui_service.h"

Task<> CollectionService::Initialize() {
    _config = &Single<Tables>().Load<CollectionConfigData>();
    CreateOrLoadPlayerCollection();
    co_return;
}

void CollectionService::UnlockWeapon(int id, int level) {
    if (GetLevelUnlockItem(id) >= level) return;
    WeaponCollect& weapon = _playerData->WeaponsCollected[id];
    weapon.id = id;
    weapon.level = level;
    PushNotification();
    SavePlayerCollection();
}

int CollectionService::GetUnlockWeaponCount() const {
    int count = 0;
    for (const auto& [id, weapon] : _playerData->WeaponsCollected) count += weapon.level + 1;
    return count;
}

int CollectionService::GetLevelUnlockItem(int id) const {
    const WeaponCollect* weapon = _playerData->WeaponsCollected.Find(id);
    return weapon ? weapon->level : -1;
}

std::vector<int> CollectionService::GetRewardsUnlockItem(int id) const {
    const WeaponCollect* weapon = _playerData->WeaponsCollected.Find(id);
    return weapon ? weapon->levelCollectsReward : std::vector<int>();
}

// Returns the levels that are reached and whose reward was not taken yet.
std::vector<int> CollectionService::WaitingLevels(const WeaponCollect& weapon) const {
    std::vector<int> levels;
    for (const WeaponCollectionReward& reward : _config->weaponCollectionConfigs) {
        if (reward.level <= weapon.level && !weapon.HasPaid(reward.level)) levels.push_back(reward.level);
    }
    return levels;
}

bool CollectionService::CanClaimRewardWeapons(int& id) const {
    id = NO_WEAPON;
    for (const auto& [weaponId, weapon] : _playerData->WeaponsCollected) {
        if (!WaitingLevels(weapon).empty()) id = std::min(id, weaponId);
    }
    return id != NO_WEAPON;
}

bool CollectionService::GetNotification() const {
    int id = NO_WEAPON;
    return CanClaimRewardWeapons(id);
}

void CollectionService::ClaimRewardUnlockWeapon(int id, int level) {
    WeaponCollect* weapon = _playerData->WeaponsCollected.Find(id);
    if (!weapon || !std::ranges::count(WaitingLevels(*weapon), level)) return;
    weapon->levelCollectsReward.push_back(level);
    Grant({_config->GetRewardWeapon(level)}, false);
}

void CollectionService::ClaimRewardAllUnlockWeapon() {
    std::vector<ResourceItem> rewards;
    for (auto& [id, weapon] : _playerData->WeaponsCollected) {
        for (int level : WaitingLevels(weapon)) {
            weapon.levelCollectsReward.push_back(level);
            rewards.push_back(_config->GetRewardWeapon(level));
        }
    }
    if (!rewards.empty()) Grant(ResourceService::CombineResources(rewards), true);
}

void CollectionService::Grant(const std::vector<ResourceItem>& rewards, bool isFlying) {
    Single<SaveFiles>().WriteTogether([&] {
        SavePlayerCollection();
        ResourceService::AddAll(rewards, EarnSource::weapon_collection, "", ResourceFromType::normal,
                                isFlying);
    });
    PushNotification();
    UIService::ShowRewards(rewards).Forget();
    WorldMessenger::Pub(UnlockWeaponCollectionMessage());
}

void CollectionService::PushNotification() {
    NotificationService::PushNotification(NotificationType::COLLECTION);
}

void CollectionService::CheatUnlockAllWeapon() {
    constexpr int highest = 2;
    for (const WeaponConfig& weapon : Single<Tables>().Load<WeaponConfigData>().weaponConfigs) {
        UnlockWeapon(weapon.id, highest);
    }
}
