#pragma once

struct EquipPetMessage {
    int slotId;
    int petId;
};
struct UnEquipPetMessage {
    int slotId;
};
struct UpgradePetMessage {
    int petId;
};

// Pets were summoned. `totalSummon` counts them since the summoner's last level.
struct SummonPetMessage {
    int summonCount;
    int totalSummon;
};
struct LevelUpSummonPetMessage {
    int newLevel;
};
// The player has received pets for a video.
struct SummonPetAdsMessage {
    int SummonCount;
};
// A new day has begun: the player can watch videos for pets again.
struct RefreshAdsSummonPetMessage {};

struct BuildPetLevelUpMessage {
    int newLevel;
};
// The player has accepted the new traits of a pet.
struct UpdateTraitMessage {
    int petId;
};
struct LockUnlockTraitMessage {};
