#pragma once
#include "battle/fighters/fighter_types.h"
#include "battle/weapons/weapon_records.h"
#include "words/campaign_types.h"

// Messages about battles of every mode. Those marked "within the battle" use the GameplayScope channel,
// WorldMessenger::Pub<GameplayScope>(…), and are for objects of the battle. Quests, windows and tutorials
// listen to the others.

// ---- the modes ----

// A mode was created and is about to load.
struct OpenModeMessage {
    GameplayMode gameplayMode;
};
// A battle was closed and the main menu is about to open. Not sent if another mode replaces it at once.
struct CloseModeMessage {
    GameplayMode gameplayMode;
};
// The player wants to leave a dungeon or the tower.
struct CloseModeSpecialMessage {
    GameplayMode gameplayMode;
};

// ---- the fight ----

// Within the battle: the fight of a wave begins with these weapons from the bag.
struct PlayGameMessage {
    std::vector<DataWeapon> weapons;
};
// Within the battle: a freezing shot has hit the hero, and one weapon freezes.
struct FreezeWeaponMessage {};
// Within the battle: the walking speed of a fighter has changed.
struct CharacterChangeSpeed {};

// The hero took a hit and did not dodge it.
struct PlayerTakeDamageMessage {
    float lostHealth = 0;  // share of the maximum health; 0 if the armour took it all
};
struct GainShieldMessage {
    int numberShield = 0;
};
struct HealHpMessage {
    int hpHeal = 0;
};
struct UseBlastDameMessage {
    int dameBlast = 0;
};
// An enemy has left the wave.
struct EnemyDieMessage {
    TypeEnemy typeEnemy;
    bool isKilled = true;  // false if it was sent away
};

// The bag may have more cells now.
struct UnlockNewSlotMessage {};

// ---- bosses ----

// The boss was announced; its health bar appears.
struct ShowBossHealthMessage {};
// Sent once for each boss.
struct BossDefeatedMessage {};
// A boss calls helpers. The list has the enemy id of each one.
struct SpawnMinionsMessage {
    std::vector<int> minionsSpawn;
};
