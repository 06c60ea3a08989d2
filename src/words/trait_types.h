#pragma once
#include "base/enum_text.h"

// A smaller number is better.
#define TRAIT_RARITIES(X) X(none, -2) X(SSS, -1) X(SS, 0) X(S, 1) X(A, 2) X(B, 3) X(C, 4) X(D, 5) X(E, 6)
DEFINE_ENUM(TraitRarity, TRAIT_RARITIES)

// Traits of the same people strengthen each other.
#define TRAIT_SYNERGIES(X) X(Dwarf, 0) X(Minotaur, 1) X(Elf, 2) X(Dragon, 3) X(Human, 4)
DEFINE_ENUM(TraitSynergy, TRAIT_SYNERGIES)
