#pragma once
#include "base/record.h"

// What a player who has never paid owns at the first try of a campaign level.
struct FreePlayer {
    using Gear = std::array<int, 5>;   // id, rarity, step within it, level of the slot, its limit breaks
    using Pet = std::array<int, 2>;    // id, level
    using Trait = std::array<int, 3>;  // id, rarity, people

    int level = 0;
    int bought = 0;           // purchases of skills
    std::vector<int> heroes;  // levels, from the first hero on
    std::array<std::optional<Gear>, 4> gear;
    std::vector<int> relics;  // levels, in the order in which they are found
    std::vector<Pet> pets;    // those that fight
    int summoner = 1;
    std::vector<std::optional<Trait>> traits;

    FIELDS(level, bought, heroes, gear, relics, pets, summoner, traits)
};

// Returns the players by the level that they try.
std::map<int, std::vector<FreePlayer>> ReadFreePlayers();
// Gives exactly these things to the player of the running game.
void Become(const FreePlayer& player);
