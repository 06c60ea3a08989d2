#pragma once
#include "battle/fighters/fighter_types.h"
#include "battle/weapons/weapon_records.h"
#include "words/campaign_types.h"

// What happens in battles, of every mode. Those marked "within the battle" go over the GameplayScope channel,
// WorldMessenger::Pub<GameplayScope>(…), and reach only who stands on the battlefield; quests, windows and
// tutorials hear the others.

// ---- the modes ----

// A mode was made and is about to load.
struct OpenModeMessage {
    GameplayMode gameplayMode;
};
// A mode has cleared its field and is about to go. Not sent when another mode replaces it at once.
struct CloseModeMessage {
    GameplayMode gameplayMode;
};
// The player wants to leave a dungeon or the tower.
struct CloseModeSpecialMessage {
    GameplayMode gameplayMode;
};

// ---- the fight ----

// Within the battle: the bag hands its weapons over, and the fight of a wave begins.
struct PlayGameMessage {
    std::vector<DataWeapon> weapons;
};
// Within the battle: a freezing shot has hit the hero, one of his weapons freezes.
struct FreezeWeaponMessage {};
// Within the battle: somebody's move speed has changed.
struct CharacterChangeSpeed {};

// The hero took a hit that he could not dodge.
struct PlayerTakeDamageMessage {
    float lostHealth = 0;  // as a part of his whole health; his armour may have taken it all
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
// An enemy has left the wave, however.
struct EnemyDieMessage {
    TypeEnemy typeEnemy;
    bool isKilled = true;  // and not sent away
};

// The bag has, or may have, more cells.
struct UnlockNewSlotMessage {};

// ---- bosses ----

// The boss was announced: his bar comes in.
struct ShowBossHealthMessage {};
// Once for each boss.
struct BossDefeatedMessage {};
// A boss calls for help, one entry for each helper.
struct SpawnMinionsMessage {
    std::vector<int> minionsSpawn;
};
