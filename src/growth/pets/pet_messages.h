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

// Pets were summoned, and how many since the summoner last rose.
struct SummonPetMessage {
    int summonCount;
    int totalSummon;
};
struct LevelUpSummonPetMessage {
    int newLevel;
};
// A video has given so many pets.
struct SummonPetAdsMessage {
    int SummonCount;
};
// A new day: there are videos again.
struct RefreshAdsSummonPetMessage {};

struct BuildPetLevelUpMessage {
    int newLevel;
};
// The new traits of a pet count from now on.
struct UpdateTraitMessage {
    int petId;
};
struct LockUnlockTraitMessage {};
