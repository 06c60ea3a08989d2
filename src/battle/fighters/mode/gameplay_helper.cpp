#include "battle/fighters/mode/gameplay_helper.h"

#include "base/collection_extension.h"
#include "battle/fighters/enemies/enemy_behaviour.h"
#include "battle/fighters/mode/manager_mode_base.h"
#include "core/assets/auto_hide_pooled_object.h"
#include "core/assets/path_service.h"
#include "core/sound/audio_utils.h"
#include "words/game_play_constant.h"

// ---- spawning ----

// Modes have no pool: each battle creates a new one.
ManagerModeBase& GameplayHelper::SpawnGameplayManager(GameplayMode gameplayMode) {
    std::string key = PathService::Fill(GamePlayConstant::GAMEPLAY_MODE, ToText(gameplayMode));
    const TemplateNode* node = Single<Templates>().Find(key);
    if (!node) throw std::runtime_error(fmt::format("There is no battle {}", key));
    return *Instantiate(*node).Find<ManagerModeBase>();
}

PlayerBridge& GameplayHelper::SpawnHero(int heroId, Vector2 position, Object& parent) {
    return PoolService::Spawn<PlayerBridge>(PoolType::HERO, PathService::GetHeroPath(heroId), position,
                                            parent);
}

CharacterBridge& GameplayHelper::SpawnEnemy(int enemyId, Vector2 position, Object& parent) {
    return PoolService::Spawn<CharacterBridge>(PoolType::ENEMY, PathService::GetEnemyPath(enemyId), position,
                                               parent);
}

BaseWeapon& GameplayHelper::SpawnWeapon(int weaponId) {
    return PoolService::Spawn<BaseWeapon>(PoolType::WEAPON, PathService::GetWeaponPath(weaponId));
}

Object& GameplayHelper::SpawnVfx(const std::string& nameVfx, Vector2 position, Object& parent,
                                 float timeHide) {
    Object& effect = PoolService::Spawn(PoolType::VFX, nameVfx, position, parent);
    auto* autoHide = effect.Find<AutoHidePooledObject>();
    if (!autoHide) autoHide = &effect.Add<AutoHidePooledObject>();
    autoHide->Initialize(timeHide);
    return effect;
}

void GameplayHelper::SpawnDieVfx(Vector2 position, Object& parent) {
    constexpr float seconds = 2;
    SpawnVfx(std::string(PathConstants::DIE_VFX), position, parent, seconds);
    AudioUtils::PlaySound(AudioClipName::enemy_die).Forget();
}

// ---- targets ----

namespace {

bool IsEligible(const CharacterBridge& enemy) {
    return !enemy.CharacterStatsBridge->IsDead() && !enemy.CharacterStatsBridge->IsPredictDead();
}

// Returns the enemy with the lowest score. Enemies without a score do not count. If several are equal,
// `laterWins` takes the last one, otherwise the first.
template <class Score>
CharacterBridge* FindLowest(const EnemyMap& enemies, bool laterWins, Score score) {
    CharacterBridge* best = nullptr;
    float lowest = 0;
    for (const auto& [id, enemy] : enemies) {
        std::optional<float> value = score(*enemy);
        if (!value || (best && (laterWins ? *value > lowest : *value >= lowest))) continue;
        best = enemy;
        lowest = *value;
    }
    return best;
}

template <class Score>
CharacterBridge* FindLowestEligible(const EnemyMap& enemies, bool laterWins, Score score) {
    return FindLowest(enemies, laterWins, [&](const CharacterBridge& enemy) -> std::optional<float> {
        if (!IsEligible(enemy)) return {};
        return score(enemy);
    });
}

}

CharacterBridge* GameplayHelper::FindTarget(TargetType targetType, const EnemyMap& enemies,
                                            CharacterBridge* player) {
    switch (targetType) {
        case TargetType::PLAYER: return player;
        case TargetType::CLOSEST_ENEMY: return FindClosestEnemy(enemies, player);
        case TargetType::RANDOM_ENEMY: return FindRandomEnemy(enemies);
        case TargetType::HIGHEST_HP_ENEMY: return FindHighestHpEnemy(enemies);
        case TargetType::LOWEST_HP_ENEMY: return FindLowestHpEnemy(enemies);
        case TargetType::HIGHEST_DMG_ENEMY: return FindHighestDmgEnemy(enemies);
    }
    return nullptr;
}

CharacterBridge* GameplayHelper::GetSpellTarget(TargetType targetType) {
    ManagerModeBase* mode = ManagerModeBase::instance();
    return mode ? FindTarget(targetType, mode->enemiesInSpellRange, mode->Player.Get()) : nullptr;
}

CharacterBridge* GameplayHelper::GetTargetInGame(TargetType targetType) {
    ManagerModeBase* mode = ManagerModeBase::instance();
    return mode ? FindTarget(targetType, mode->enemiesInAttackRange, mode->Player.Get()) : nullptr;
}

CharacterBridge* GameplayHelper::FindClosestEnemy(const EnemyMap& enemies, const CharacterBridge* player) {
    if (!player) return nullptr;
    return FindLowestEligible(enemies, true, [&](const CharacterBridge& enemy) {
        return std::abs(enemy.Place().x - player->Place().x);
    });
}

CharacterBridge* GameplayHelper::FindRandomEnemy(const EnemyMap& enemies) {
    std::vector<CharacterBridge*> eligible;
    for (const auto& [id, enemy] : enemies) {
        if (IsEligible(*enemy)) eligible.push_back(enemy);
    }
    return CollectionExtension::GetRandomItem(eligible);
}

CharacterBridge* GameplayHelper::FindHighestHpEnemy(const EnemyMap& enemies) {
    return FindLowestEligible(enemies, false, [](const CharacterBridge& enemy) {
        return -enemy.CharacterStatsBridge->GetCurrentHealth();
    });
}

CharacterBridge* GameplayHelper::FindLowestHpEnemy(const EnemyMap& enemies) {
    return FindLowestEligible(enemies, false, [](const CharacterBridge& enemy) {
        return enemy.CharacterStatsBridge->GetCurrentHealth();
    });
}

CharacterBridge* GameplayHelper::FindHighestDmgEnemy(const EnemyMap& enemies) {
    CharacterBridge* found = FindLowestEligible(enemies, false, [](const CharacterBridge& enemy) {
        return -enemy.CharacterStatsBridge->GetCurrentAttack();
    });
    return found && found->CharacterStatsBridge->GetCurrentAttack() > 0 ? found : nullptr;
}

// Bosses cannot be hypnotized.
CharacterBridge* GameplayHelper::FindClosestEnemyToHypnosis(const EnemyMap& enemies,
                                                            const CharacterBridge* player) {
    EnemyMap willing;
    for (const auto& [id, enemy] : enemies) {
        bool isBoss = !dynamic_cast<const EnemyBehaviour*>(enemy->CharacterBehaviour);
        if (!isBoss && !IsHypnosisEnemy(*enemy)) willing.Add(id, enemy);
    }
    return FindClosestEnemy(willing, player);
}

bool GameplayHelper::IsHypnosisEnemy(const CharacterBridge& enemy) {
    auto* behaviour = dynamic_cast<const EnemyBehaviour*>(enemy.CharacterBehaviour);
    return behaviour && behaviour->IsHypnosis();
}

CharacterBridge* GameplayHelper::FindClosestEnemyToEnemy(const EnemyMap& enemies,
                                                         const CharacterBridge* currentEnemy) {
    if (!currentEnemy) return nullptr;
    return FindLowest(enemies, true, [&](const CharacterBridge& enemy) -> std::optional<float> {
        if (&enemy == currentEnemy) return {};
        return Distance(enemy.Place(), currentEnemy->Place());
    });
}
